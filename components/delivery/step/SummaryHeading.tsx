/*
 * Shows the summary as a heading: a fixed opening line, the lines of the heading, an optional
 * pulsing label beside the last of them, and the remarks below. Whether there is an edit label
 * decides between a plain view and a button around the same sentence. The button gives a haptic
 * tap before it calls back.
 */
import { useEffect, useState } from 'react'
import { Animated, Pressable, StyleSheet, View } from 'react-native'
import { spring } from '@/components/kit/motion/animations'
import { pv, vs } from '@/components/kit/scale'
import { DigitTightText } from '@/components/kit/text/DigitTightText'
import { PostcardWordContext } from '@/components/kit/text/postcardWords'
import { Text } from '@/components/kit/text/Text'
import { fonts, radius, useColors } from '@/components/kit/theme'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { tapHaptic } from '@/device/system/haptics'
import type { Summary } from '@/domain/delivery/texts'
import { STEP_MARGIN } from './Question'

const PULSE_AFTER_MS = 1500

export const SUMMARY_TEXT = { fontFamily: fonts.letter, fontSize: 24, lineHeight: 34, letterSpacing: -1 }

/** Pulses once, a while after it has appeared. */
function EditMark({ label }: { label: string }) {
  const { card, soil } = useColors()
  // Made in a state initialiser so that one value lasts over all renders. A new one at each render
  // would restart the effect, which depends on it.
  const [scale] = useState(() => new Animated.Value(1))
  useEffect(() => {
    // The delay belongs to the first step: the mark rests at full size for 1500 ms, shrinks to
    // 0.82 within 90 ms, then springs back to 1.
    const pulse = Animated.sequence([
      Animated.timing(scale, { toValue: 0.82, duration: 90, delay: PULSE_AFTER_MS, useNativeDriver: NATIVE_DRIVER }),
      spring(scale, 1, { speed: 18, bounciness: 30 }),
    ])
    pulse.start()
    // Ends a pulse that is still waiting or running when the mark goes away.
    return () => pulse.stop()
  }, [scale])
  return (
    <Animated.View style={[styles.mark, { backgroundColor: card, transform: [{ scale }] }]}>
      <Text style={[styles.markText, { color: soil[900] }]}>{label}</Text>
    </Animated.View>
  )
}

type Props = { summary: Summary; remarks: string[]; onEdit: () => void }

/** When the letter arrives, as a sentence. Where that can be changed, the whole sentence is the button. */
export function SummaryHeading({ summary, remarks, onEdit }: Props) {
  const { heading, editLabel } = summary
  const { soil, stone } = useColors()
  const text = [SUMMARY_TEXT, { color: soil[900] }]
  // Of a heading with three lines, the first two are joined into one text and the third shares its
  // row with the mark. A heading of one line leaves the joined text empty.
  const sentence = (
    <>
      <Text style={text}>이 편지는</Text>
      <PostcardWordContext value={false}>
        <DigitTightText text={heading.slice(0, -1).join('\n')} style={text} />
      </PostcardWordContext>
      <View style={styles.lastLine}>
        <Text style={[text, styles.shrinking]}>{heading.at(-1)}</Text>
        {editLabel && <EditMark label={editLabel} />}
      </View>
      {remarks.length > 0 && <Text style={[styles.remarks, { color: stone[500] }]}>{remarks.join('\n')}</Text>}
    </>
  )
  if (!editLabel) return <View style={styles.heading}>{sentence}</View>
  return (
    <Pressable
      role="button"
      style={styles.heading}
      onPress={() => {
        tapHaptic()
        onEdit()
      }}
    >
      {sentence}
    </Pressable>
  )
}

/**
 * The mark's negative margin takes back 6 of the 10 it pads above and below, so that it adds less
 * to the height of the last line. `shrinking` lets a long last line wrap beside the mark instead
 * of pushing it out.
 */
const styles = StyleSheet.create({
  heading: { marginHorizontal: STEP_MARGIN, paddingTop: pv(14), paddingBottom: pv(22) },
  lastLine: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: vs(8) },
  shrinking: { flexShrink: 1 },
  mark: { marginVertical: -pv(6), paddingVertical: pv(10), paddingHorizontal: vs(16), borderRadius: radius.full },
  markText: { fontSize: 15, lineHeight: 20, fontWeight: 600 },
  remarks: { marginTop: pv(12), fontSize: 14, lineHeight: 21 },
})
