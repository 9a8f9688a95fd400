/*
 * Shows one example sentence and swaps it for the next on a timer, beginning at a random entry and
 * wrapping round at the end of the list. It is placed by the caller's style, lets touches through
 * and is hidden from screen readers, so the input beneath it stays usable.
 */
import { useEffect, useState } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { FadeUpText } from '@/components/kit/motion/FadeUp'
import { useColors } from '@/components/kit/theme'
import { FIRST_SENTENCE_EXAMPLES } from '@/data/examples/firstSentences'

const EXAMPLE_MS = 3200

/** Sentences that others might write, one after the other, for those who don't know how to begin. */
export function RollingExample({ style }: { style: StyleProp<ViewStyle> }) {
  const colors = useColors()
  const [index, setIndex] = useState(() => Math.floor(Math.random() * FIRST_SENTENCE_EXAMPLES.length))
  useEffect(() => {
    // The updater gets the current index, so the effect needn't run again for each sentence. With
    // 5 sentences, index 4 leads to (4 + 1) % 5 = 0.
    const rolling = setInterval(() => setIndex(shown => (shown + 1) % FIRST_SENTENCE_EXAMPLES.length), EXAMPLE_MS)
    // Without this the timer would go on after the example is gone.
    return () => clearInterval(rolling)
  }, [])
  return (
    <View style={[styles.example, style]} aria-hidden>
      <FadeUpText numberOfLines={2} style={[styles.text, { color: colors.stone[300] }]}>
        {FIRST_SENTENCE_EXAMPLES[index]}
      </FadeUpText>
    </View>
  )
}

const styles = StyleSheet.create({
  example: { position: 'absolute', pointerEvents: 'none' },
  text: { fontSize: 22, fontWeight: 700, lineHeight: 28 },
})
