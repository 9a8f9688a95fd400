import type { TextStyle } from 'react-native'
import { pv } from '@/components/kit/scale'

export const STANDALONE_EMOJI_SCALE = 4
export const TITLE_EMOJI_SCALE = 20 / 7
const INLINE_EMOJI_SCALE = 1.15
/** A hand's small letters are set large on the same lines, which an emoji of their size would burst. */
const INLINE_EMOJI_LINE_SHARE = 0.85

/** For an emoji among letters: slightly larger, and lowered so that it sits on their line. */
export const buildInlineEmojiStyle = ({ fontFamily, color, fontSize = 16, lineHeight }: TextStyle): TextStyle => ({
  fontFamily,
  color,
  fontSize: Math.min(fontSize * INLINE_EMOJI_SCALE, (lineHeight ?? Infinity) * INLINE_EMOJI_LINE_SHARE),
  lineHeight,
  transform: [{ translateY: 2 }],
})

/** They are drawn higher than their font size: lines no higher than that would lie over each other. */
const STANDALONE_EMOJI_LINE = 1.2

/** For emojis that have a line to themselves. */
export const standaloneEmojiStyle = (size: number): TextStyle => ({
  fontSize: size,
  lineHeight: size * STANDALONE_EMOJI_LINE,
  marginTop: pv(26),
})
