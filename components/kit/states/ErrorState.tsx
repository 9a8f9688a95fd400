import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native'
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
  /** The space between message and `sub`. */
  subGap?: number
  messageStyle?: StyleProp<TextStyle>
  children?: ReactNode
}

/** Fills the place of what could not be loaded, with a way to try again. */
export function ErrorState({
  message,
  sub,
  onAction,
  actionLabel = '다시 시도',
  messageScale = 1,
  subGap = 16,
  messageStyle,
  children,
}: Props) {
  const { soil, stone } = useColors()
  const size = { fontSize: 36 * messageScale, lineHeight: 50 * messageScale, letterSpacing: -messageScale }
  return (
    <View style={styles.page} role="alert">
      <Text style={[styles.message, size, { color: soil[900] }, messageStyle]}>{message}</Text>
      {!!sub && <Text style={[styles.sub, { marginTop: subGap - GAP, color: stone[400] }]}>{sub}</Text>}
      {onAction && <UnderlineButton onPress={onAction}>{actionLabel}</UnderlineButton>}
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: vs(GAP) },
  message: { fontFamily: fonts.letter, textAlign: 'center' },
  sub: { fontSize: 14, lineHeight: 21, letterSpacing: -0.3, textAlign: 'center' },
})
