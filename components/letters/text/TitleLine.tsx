import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native'
import { Text } from '@/components/kit/text/Text'
import { hasEmojiOrFlag, isEmojiOnlyLine, splitEmojiRuns } from '@/domain/letters/text/emojiRuns'
import { buildInlineEmojiStyle, standaloneEmojiStyle, TITLE_EMOJI_SCALE } from './emojiStyles'

/** One of the lines that `layoutTitle` makes of a title. */
export function TitleLine({ line, style }: { line: string; style?: StyleProp<TextStyle> }) {
  const base = StyleSheet.flatten(style) ?? {}
  if (isEmojiOnlyLine(line)) {
    return <Text style={[base, standaloneEmojiStyle((base.fontSize ?? 28) * TITLE_EMOJI_SCALE)]}>{line.trim()}</Text>
  }
  // An empty text has no height in a browser.
  if (!hasEmojiOrFlag(line)) return <Text style={base}>{line || ' '}</Text>
  return (
    <View style={styles.runs}>
      {splitEmojiRuns(line).map(({ text, emoji }, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a run is its place
        <Text key={place} style={emoji ? buildInlineEmojiStyle(base) : [base, styles.words]}>
          {text}
        </Text>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  runs: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline' },
  words: { flexShrink: 1 },
})
