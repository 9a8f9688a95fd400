import { type ReactNode, useState } from 'react'
import { View } from 'react-native'
import { Text } from '@/components/kit/text/Text'
import { MEASURING, useEffectiveFontScale } from '@/components/kit/text/textStyle'
import { reportLines, type TextLine } from '@/device/drawing/textLines'
import { type BriefingLayout, computeSpans, piecesBetween, type Span } from '@/domain/agent/briefingLayout'
import { emojiSpans } from '@/domain/letters/text/emojiRuns'
import { pieceRuns } from './pieceRuns'
import type { MessageStyle } from './sizes'

export type Box = { left: number; top: number; width: number; height: number }

const EMOJI = '😀'

/**
 * Where the links and marks of a message lie. A text tells only its lines, so the way from the start of a line to a
 * place in it is measured on an unseen copy. `reporter` belongs on the text, and `rulers` beside it.
 */
export function usePlaces(layout: BriefingLayout, style: MessageStyle) {
  const { fullStr, pieces, links, marks } = layout
  const fontScale = useEffectiveFontScale()
  const [reported, setReported] = useState<TextLine[]>()
  const [widths, setWidths] = useState<ReadonlyMap<string, number>>(new Map())
  const lines = computeSpans(reported ?? [], fullStr)

  const [reporter] = useState(() =>
    reportLines(next => setReported(known => (JSON.stringify(known) === JSON.stringify(next) ? known : next))),
  )

  const keyOf = (text: string) => `${fontScale} ${text}`
  const unmeasured = new Map<string, Span>()
  const widthTo = ({ start }: Span, end: number) => {
    const key = keyOf(fullStr.slice(start, end))
    if (end > start && !widths.has(key)) unmeasured.set(key, { start, end })
    return end > start ? widths.get(key) : 0
  }
  const boxIn = (line: TextLine & Span, from: number, to: number): Box | undefined => {
    const [left, right] = [widthTo(line, from), widthTo(line, to)]
    if (left === undefined || right === undefined) return
    return { left: line.x + left, top: line.y, width: right - left, height: line.height }
  }

  /** From the start of its line to the end of its label. */
  const linkBoxes = links.map(({ end }) => {
    const line = lines.find(span => span.start < end && end <= span.end)
    return line && boxIn(line, line.start, end)
  })
  /** One for each line that it runs through. */
  const markBoxes = marks.map(({ from, to }) => {
    const boxes = lines
      .filter(({ start, end }) => start < end && start < to && from < end)
      .map(line => boxIn(line, Math.max(from, line.start), Math.min(to, line.end)))
    return boxes.every(box => box !== undefined) ? boxes : []
  })

  const emojiWidth = widths.get(keyOf(EMOJI))
  const ruler = (key: string, content: ReactNode) => (
    <Text
      key={key}
      numberOfLines={1}
      style={style}
      onLayout={({
        nativeEvent: {
          layout: { width },
        },
      }) => {
        // On a covered screen nothing has a width yet.
        if (width > 0) setWidths(known => new Map(known).set(key, width))
      }}
    >
      {content}
    </Text>
  )
  const needsEmoji = !emojiWidth && !unmeasured.has(keyOf(EMOJI)) && emojiSpans(fullStr).length > 0
  const rulers = (needsEmoji || unmeasured.size > 0) && (
    <View aria-hidden style={MEASURING}>
      {[...unmeasured].map(([key, span]) => ruler(key, pieceRuns(piecesBetween(pieces, span), style)))}
      {needsEmoji && ruler(keyOf(EMOJI), EMOJI)}
    </View>
  )
  return {
    lines,
    /** The text has told its lines, and nothing can be placed by them. */
    isLost: !!reported && lines.length === 0,
    linkBoxes,
    markBoxes,
    emojiWidth: emojiWidth ? emojiWidth / fontScale : 1.2 * style.fontSize,
    reporter,
    rulers,
  }
}
