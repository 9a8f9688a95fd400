import type { StyleProp, TextStyle } from 'react-native'
import { HandwritingLetterView } from '@/components/handwriting/page/HandwritingLetterView'
import { vs } from '@/components/kit/scale'
import { letterText, useColors } from '@/components/kit/theme'
import type { LinkPreview } from '@/domain/records/linkPreview'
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
}

/** The body of a letter, whatever form it is stored in. */
export function LetterBody({ text, linkPreview, style, zoomable }: Props) {
  const { body } = letterText(useColors())
  if (isHandwrittenBody(text)) return <HandwritingLetterView body={text} zoomable={zoomable} {...BLEED} />
  return <WrapText text={text || '(내용 없음)'} style={[body, style]} gap={WORD_GAP} linkPreview={linkPreview} />
}
