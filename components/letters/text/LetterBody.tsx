import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { letterText, useColors } from '@/components/kit/theme'
import type { LinkPreview } from '@/domain/records/linkPreview'
import { isHandwrittenBody } from '@/formats/handwrittenBody'
import { WrapText } from './WrapText'

const WORD_GAP = 7

/** Handwritten pages are stored as strokes, which must never show as text. */
function HandwrittenNote() {
  const { soil } = useColors()
  return (
    <View style={styles.note}>
      <FontIcon name="brush-outline" size={vs(28)} color={soil[600]} />
      <Text style={[styles.noteText, { color: soil[700] }]}>
        {'손으로 쓴 편지예요\n이 버전에서는 아직 펼칠 수 없어요'}
      </Text>
    </View>
  )
}

type Props = {
  text: string
  linkPreview?: LinkPreview | null
  /** Goes over the theme's style of a letter's body: the reader's font. */
  style?: StyleProp<TextStyle>
}

/** The body of a letter, whatever form it is stored in. */
export function LetterBody({ text, linkPreview, style }: Props) {
  const { body } = letterText(useColors())
  if (isHandwrittenBody(text)) return <HandwrittenNote />
  return <WrapText text={text || '(내용 없음)'} style={[body, style]} gap={WORD_GAP} linkPreview={linkPreview} />
}

const styles = StyleSheet.create({
  note: { alignItems: 'center', gap: vs(12), paddingVertical: pv(40) },
  noteText: { fontSize: 15, lineHeight: 23, textAlign: 'center' },
})
