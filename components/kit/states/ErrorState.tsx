/*
 * Centres a message in the room its parent gives, and under it an optional second line, an
 * underlined button and any children. The block as a whole is an alert that a screen reader
 * announces at once. Without `onAction` there is no button, whatever `actionLabel` says.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { UnderlineButton } from '@/components/kit/buttons/UnderlineButton'
import { vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { fonts, useColors } from '@/components/kit/theme'

const GAP = 32

type Props = {
  /** Two or three short lines. */
  message: string
  sub?: string
  onAction?: () => void
  actionLabel?: string
  messageScale?: number
  children?: ReactNode
}

/** Fills the place of what could not be loaded, with a way to try again. */
export function ErrorState({ message, sub, onAction, actionLabel = '다시 시도', messageScale = 1, children }: Props) {
  const { soil, stone } = useColors()
  // One factor keeps size, line height and letter spacing in proportion: 0.5 gives 18, 25 and
  // -0.5.
  const size = { fontSize: 36 * messageScale, lineHeight: 50 * messageScale, letterSpacing: -messageScale }
  return (
    <View accessible role="alert" aria-live="assertive" style={styles.page}>
      <Text style={[styles.message, size, { color: soil[900] }]}>{message}</Text>
      {!!sub && <Text style={[styles.sub, { color: stone[400] }]}>{sub}</Text>}
      {onAction && <UnderlineButton onPress={onAction}>{actionLabel}</UnderlineButton>}
      {children}
    </View>
  )
}

/**
 * The negative top margin of `sub` draws it nearer to the message than the page's gap would.
 */
const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: vs(GAP) },
  message: { fontFamily: fonts.letter, textAlign: 'center' },
  sub: { marginTop: -GAP / 2, fontSize: 14, lineHeight: 21, letterSpacing: -0.3, textAlign: 'center' },
})
