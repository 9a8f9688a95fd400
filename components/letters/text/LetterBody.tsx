import { type StyleProp, StyleSheet, type TextStyle } from 'react-native'
import { HandwritingText } from '@/components/handwriting/glyphs/HandwritingText'
import { HandwritingLetterView } from '@/components/handwriting/page/HandwritingLetterView'
import { vs } from '@/components/kit/scale'
import { letterText, useColors } from '@/components/kit/theme'
import { splitForHandwriting } from '@/domain/glyphs/layout'
import type { LinkPreview } from '@/domain/records/letters/linkPreview'
import type { GlyphSet } from '@/formats/glyphSet'
import { isHandwrittenBody } from '@/formats/handwrittenBody'
import { WrapText } from './WrapText'

const WORD_GAP = 7
/** What runs over the edge of a handwritten page shows in the margins of the sheet. */
const BLEED = { bleedX: vs(20), bleedTop: vs(18) }

type Props = {
  text: string
  linkPreview?: LinkPreview | null
  /** Goes over the theme's style of a letter's body: the reader's font. */
  style?: StyleProp<TextStyle>
  /** Whether handwritten pages can be enlarged. */
  zoomable?: boolean
  /** The writer's own hand, and the letter's id, which makes it vary in the same way each time. */
  handwriting?: GlyphSet | null
  seed?: string
}

/** A text in its writer's hand, but for the lines with a web address. The first of those has the link's card. */
function TextInHand({ text, linkPreview, style, handwriting, seed = '' }: Props & { handwriting: GlyphSet }) {
  const color = StyleSheet.flatten(style)?.color
  const segments = splitForHandwriting(text)
  const cardLine = segments.find(({ type, text }) => type === 'plain' && /https?:\/\//i.test(text))?.line
  return segments.map(({ type, text: part, line }) =>
    type === 'hw' ? (
      <HandwritingText key={line} text={part} handwriting={handwriting} color={color} seed={seed} />
    ) : (
      <WrapText
        key={line}
        text={part}
        style={style}
        gap={WORD_GAP}
        linkPreview={line === cardLine ? linkPreview : null}
      />
    ),
  )
}

/** The body of a letter, whatever form it is stored in. */
export function LetterBody({ text, linkPreview, style, zoomable, handwriting, seed }: Props) {
  const { body } = letterText(useColors())
  if (isHandwrittenBody(text)) return <HandwritingLetterView body={text} zoomable={zoomable} {...BLEED} />
  if (handwriting && text) {
    return (
      <TextInHand text={text} linkPreview={linkPreview} style={[body, style]} handwriting={handwriting} seed={seed} />
    )
  }
  return <WrapText text={text || '(내용 없음)'} style={[body, style]} gap={WORD_GAP} linkPreview={linkPreview} />
}
