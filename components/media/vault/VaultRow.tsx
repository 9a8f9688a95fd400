/*
 * Provides what a vault can show in its strip: a scrolling row of thumbnails, a line of text, or a
 * failure with a retry button. The row takes the caller's container style out of the other props
 * and merges it with its own, because the spread that follows would otherwise replace the gap and
 * padding.
 */
import type { ComponentProps } from 'react'
import { StyleSheet, View } from 'react-native'
import { UnderlineButton } from '@/components/kit/buttons/UnderlineButton'
import { pv, vs } from '@/components/kit/scale'
import { FadingRow } from '@/components/kit/scrolling/FadingRow'
import { Text } from '@/components/kit/text/Text'
import { spacing, useColors } from '@/components/kit/theme'

/** The thumbnails of a vault, from one edge of the screen to the other. */
export const VaultRow = ({ contentContainerStyle, ...row }: Omit<ComponentProps<typeof FadingRow>, 'color'>) => (
  <View style={styles.row}>
    <FadingRow
      color={useColors().soil[25]}
      alwaysBounceHorizontal
      contentContainerStyle={[styles.thumbs, contentContainerStyle]}
      {...row}
    />
  </View>
)

/** Stands where the thumbnails would. */
export const VaultNote = ({ text }: { text: string }) => (
  <Text style={[styles.note, { color: useColors().stone[500] }]}>{text}</Text>
)

export const VaultFailure = ({ onRetry }: { onRetry: () => void }) => (
  <View style={styles.failure}>
    <VaultNote text="보관함을 열지 못했어요" />
    <UnderlineButton onPress={onRetry}>다시 시도</UnderlineButton>
  </View>
)

/**
 * The negative margin cancels a parent's side padding of `spacing.xl`, and the same padding inside
 * puts the first thumbnail back in line with the page.
 */
const styles = StyleSheet.create({
  row: { marginHorizontal: -spacing.xl },
  thumbs: { gap: vs(10), paddingHorizontal: spacing.xl },
  note: { fontSize: 14, lineHeight: 21, textAlign: 'center' },
  failure: { alignItems: 'center', gap: pv(12) },
})
