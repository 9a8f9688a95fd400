import { isValidElement, type ReactNode } from 'react'
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native'
import { FONT_SCALE } from '@/components/kit/scale'
import { BETWEEN_WORDS } from '@/device/drawing/wordBreak'
import { hasEmojiOrFlag } from '@/domain/letters/text/emojiRuns'
import { useFontScaleStore } from '@/stores/look/fontScale'

export const useEffectiveFontScale = (): number => useFontScaleStore(store => store.scale) * FONT_SCALE

const familyOf = (weight: TextStyle['fontWeight']) => {
  const value = weight === 'bold' ? 700 : Number.parseInt(String(weight), 10)
  if (value >= 700) return 'Pretendard-Bold'
  if (value >= 600) return 'Pretendard-SemiBold'
  if (value >= 500) return 'Pretendard-Medium'
  return 'Pretendard-Regular'
}

export const holdsEmoji = (children: ReactNode): boolean => {
  if (typeof children === 'string') return hasEmojiOrFlag(children)
  if (Array.isArray(children)) return children.some(holdsEmoji)
  return isValidElement<{ children?: ReactNode }>(children) && holdsEmoji(children.props.children)
}

/** Android takes a wholly transparent colour for none at all, and draws its text in black. */
const UNSEEN = '#00000001'

/** Picks the face from the weight and applies the text size. The app's faces carry their weight themselves. */
export function textStyle(style: StyleProp<TextStyle>, fontScale: number, withEmoji: boolean): TextStyle {
  const { fontWeight, fontFamily = familyOf(fontWeight), ...flat } = StyleSheet.flatten(style) ?? {}
  const lineHeight = flat.lineHeight ?? (withEmoji ? Math.round((flat.fontSize ?? 14) * 1.3) : undefined)
  const result: TextStyle = { ...BETWEEN_WORDS, ...flat, fontFamily }
  if (!/^(Pretendard|MaruBuri)-/.test(fontFamily)) result.fontWeight = fontWeight
  if (flat.color === 'transparent') result.color = UNSEEN
  if (flat.fontSize !== undefined) result.fontSize = flat.fontSize * fontScale
  if (lineHeight !== undefined) result.lineHeight = lineHeight * fontScale
  if (flat.letterSpacing !== undefined) result.letterSpacing = flat.letterSpacing * fontScale
  return result
}

/** Holds single lines of which only the width matters. */
export const MEASURING: ViewStyle = {
  position: 'absolute',
  top: 0,
  left: 0,
  width: 4000,
  alignItems: 'flex-start',
  opacity: 0,
  pointerEvents: 'none',
}
