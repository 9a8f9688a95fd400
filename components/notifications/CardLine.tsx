import { StyleSheet, type TextStyle } from 'react-native'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { ON_ONE_LINE } from '@/device/drawing/wordBreak'
import { unbreakable } from '@/domain/korean/lineBreaks'
import { splitEmojiRuns } from '@/domain/letters/text/emojiRuns'
import type { Highlight } from '@/domain/notifications/item'
import { segmentsOf } from '@/domain/notifications/segments'

const FONT_SIZE = 17
export const LINE_HEIGHT = 22

type Run = { text: string; style?: TextStyle }
type Props = { text: string; highlight: readonly Highlight[]; seen: boolean }

/** What a notification says. Once it was seen, nothing but its time looks different from the rest. */
export function CardLine({ text, highlight, seen }: Props) {
  const { green, soil, stone } = useColors()
  const line = [styles.line, { color: seen ? stone[400] : soil[900] }]
  const tones: Record<string, TextStyle> = {
    gray: { color: stone[300], fontWeight: 400, fontSize: 16 },
    ...(!seen && { strong: { fontWeight: 700 }, green: { color: green[600] } }),
  }
  const runs = segmentsOf(text, highlight).flatMap((segment): Run[] => {
    const tone = segment.highlight?.tone
    if (tone)
      return [
        { text: ON_ONE_LINE ? segment.text : unbreakable(segment.text), style: { ...tones[tone], ...ON_ONE_LINE } },
      ]
    // No line begins with a dot, nor does the one before the time end a line.
    const words = segment.text.replaceAll(' · ', '\u00A0· ').replace(/· $/, '·\u00A0')
    return splitEmojiRuns(words).map(run => ({ text: run.text, style: run.emoji ? styles.emoji : undefined }))
  })
  return (
    <Text style={line}>
      {runs.map(({ text, style }, i) =>
        style ? (
          // biome-ignore lint/suspicious/noArrayIndexKey: a run has nothing but its place
          <Text key={i} style={[line, style]}>
            {text}
          </Text>
        ) : (
          text
        ),
      )}
    </Text>
  )
}

const styles = StyleSheet.create({
  line: { fontSize: FONT_SIZE, lineHeight: LINE_HEIGHT, fontWeight: 500 },
  emoji: { fontSize: FONT_SIZE * 0.92 },
})
