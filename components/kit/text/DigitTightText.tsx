import type { StyleProp, TextStyle } from 'react-native'
import { Text } from './Text'
import { textStyle } from './textStyle'

/** A text set close, in which numbers keep their natural spacing: they would crowd. */
export function DigitTightText({ text, style }: { text: string; style?: StyleProp<TextStyle> }) {
  const { fontFamily } = textStyle(style, 1, false)
  return (
    <Text style={style}>
      {text.split(/(\d+(?:[.,]\d+)*)/).map((run, i) =>
        /\d/.test(run) ? (
          // biome-ignore lint/suspicious/noArrayIndexKey: a run is its place
          <Text key={i} style={{ fontFamily, letterSpacing: 0 }}>
            {run}
          </Text>
        ) : (
          run
        ),
      )}
    </Text>
  )
}
