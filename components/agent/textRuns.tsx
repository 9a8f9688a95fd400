import type { ReactNode } from 'react'
import type { TextStyle } from 'react-native'
import { Text } from '@/components/kit/text/Text'
import { WITHIN_LINE } from '@/device/drawing/textLines'
import { emojiSpans } from '@/domain/letters/text/emojiRuns'

const LATIN = /([A-Za-z0-9]+(?:[.,:/%+-][A-Za-z0-9]+)*)/

// A run inherits nothing from the text around it that `Text` has a default for, so each is handed that text's style.

/** Latin letters and digits look cramped at the spacing of Korean: each run of them gets its own. */
export const latinRuns = (text: string, style: TextStyle): ReactNode[] =>
  text.split(LATIN).map((run, place) =>
    place % 2 === 0 ? (
      run
    ) : (
      // biome-ignore lint/suspicious/noArrayIndexKey: a run is its place
      <Text key={place} style={[style, { letterSpacing: 0 }]}>
        {run}
      </Text>
    ),
  )

/** An emoji shows in any colour. In a text that must not be seen, a space of one em keeps its room. */
export function hiddenRuns(text: string, style: TextStyle, emojiWidth: number): ReactNode[] {
  const spans = emojiSpans(text)
  const before = (place: number, end?: number) => latinRuns(text.slice(spans[place - 1]?.[1] ?? 0, end), style)
  const space = [style, WITHIN_LINE, { fontSize: emojiWidth, letterSpacing: 0 }]
  return [
    ...spans.flatMap(([start], place) => [
      before(place, start),
      <Text key={start} style={space}>
        {'\u3000'}
      </Text>,
    ]),
    before(spans.length),
  ]
}
