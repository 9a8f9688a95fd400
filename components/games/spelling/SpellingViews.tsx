/*
 * Draws the options of a spelling question and, at the end, the list of questions with their wrong
 * spellings dimmed. The options spring in together, the wrong ones fade once the question is
 * answered, and the group shrinks away when `isLeaving` is set. Nothing brings it back after that,
 * so the next question needs a new mount.
 */
import { type Ref, useEffect, useRef, useState } from 'react'
import { Animated, Easing, Pressable, StyleSheet, View } from 'react-native'
import { INK } from '@/components/games/kit/GameScaffold'
import { SummaryIn } from '@/components/games/kit/PopIn'
import { spring } from '@/components/kit/motion/animations'
import { useSpringIn } from '@/components/kit/motion/useSpringIn'
import { gv, hs, pv } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { fonts } from '@/components/kit/theme'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { isFocusFree } from '@/device/input/focus/keyboard'
import type { SpellingQuestion } from '@/domain/records/wallet/games'

/**
 * Exported because the game waits for just as long before it takes the question away; a shorter
 * wait would cut the animation off.
 */
export const OPTIONS_LEAVE_MS = 180
const WRONG_OPACITY = 0.2

const sized = (fontSize: number, leading: number) => ({ fontSize, lineHeight: Math.round(fontSize * leading) })
/**
 * Longer spellings get smaller type: up to 8 characters 40, up to 12 characters 32, beyond that
 * 26. The line height is rounded, so 26 × 1.3 = 33.8 becomes 34.
 */
const optionSize = ({ length }: string) => sized(length <= 8 ? 40 : length <= 12 ? 32 : 26, 1.3)
/**
 * Sizes are smaller than above because the options of a question share one row here.
 */
const summarySize = ({ length }: string) => sized(length <= 6 ? 30 : length <= 8 ? 26 : length <= 12 ? 23 : 20, 1.35)

type OptionProps = { ref?: Ref<View>; text: string; isWrong: boolean; onPick?: (text: string) => void }

function Option({ ref, text, isWrong, onPick }: OptionProps) {
  // Two separate values, so that the fade of a wrong option can run while its bounce is still
  // going on.
  const [{ opacity, scale }] = useState(() => ({ opacity: new Animated.Value(1), scale: new Animated.Value(1) }))
  useEffect(() => {
    if (isWrong)
      Animated.timing(opacity, { toValue: WRONG_OPACITY, duration: 260, useNativeDriver: NATIVE_DRIVER }).start()
  }, [isWrong, opacity])
  // The option is pressed in at once, overshoots to 1.3 and settles at 1. onPick does not wait for
  // the bounce.
  const pick = () => {
    scale.setValue(0.78)
    Animated.sequence([
      spring(scale, 1.3, { speed: 50, bounciness: 0 }),
      spring(scale, 1, { speed: 14, bounciness: 16 }),
    ]).start()
    onPick?.(text)
  }
  // Leaving out onPick disables the option, which is how a caller keeps further picks away.
  return (
    <Pressable ref={ref} role="button" disabled={!onPick} onPress={pick} style={styles.option}>
      <Animated.View style={{ opacity, transform: [{ scale }] }}>
        <Text style={[styles.spelling, optionSize(text)]}>{text}</Text>
      </Animated.View>
    </Pressable>
  )
}

type Props = { question: SpellingQuestion; isLeaving: boolean; onPick?: (text: string) => void }

export function SpellingOptions({ question: { options, answered, correct }, isLeaving, onPick }: Props) {
  const shown = useSpringIn(0, 1, { speed: 14, bounciness: 18 })
  // The keys went with the question before.
  const first = useRef<View>(null)
  // Runs once per mount and gives the focus to the first option, but only when it is free, so it
  // is not taken from elsewhere.
  useEffect(() => {
    if (isFocusFree()) first.current?.focus()
  }, [])
  useEffect(() => {
    if (isLeaving)
      Animated.timing(shown, {
        toValue: 0,
        duration: OPTIONS_LEAVE_MS,
        easing: Easing.in(Easing.cubic),
        useNativeDriver: NATIVE_DRIVER,
      }).start()
  }, [isLeaving, shown])
  // The spring may pass 1, and the interpolation goes on beyond its range: 1.1 gives a scale of
  // 1.07, which makes the bounce visible.
  const scale = shown.interpolate({ inputRange: [0, 1], outputRange: [0.3, 1] })
  // Just the option at place 0 gets the ref for the focus. Before the answer no option is marked
  // wrong, so nothing gives the correct one away.
  return (
    <Animated.View style={[styles.options, { opacity: shown, transform: [{ scale }] }]}>
      {options.map((text, place) => (
        <Option
          key={text}
          ref={place ? undefined : first}
          text={text}
          isWrong={answered && text !== correct}
          onPick={onPick}
        />
      ))}
    </Animated.View>
  )
}

/**
 * The wrong spellings are hidden from screen readers, which cannot convey the dimming, so only the
 * correct one is read out.
 */
export const SpellingSummary = ({ questions }: { questions: SpellingQuestion[] }) => (
  <SummaryIn style={styles.summary}>
    {questions.map(({ id, options, correct }) => (
      <View key={id} style={styles.row}>
        {options.map(text => (
          <Text
            key={text}
            aria-hidden={text !== correct}
            style={[styles.spelling, styles.half, summarySize(text), text !== correct && styles.wrong]}
          >
            {text}
          </Text>
        ))}
      </View>
    ))}
  </SummaryIn>
)

/**
 * `wrong` has the same opacity at which a faded option comes to rest, so a wrong spelling looks
 * alike in both places.
 */
const styles = StyleSheet.create({
  options: { position: 'absolute', top: '24%', left: 0, right: 0, marginTop: gv(100) },
  option: { paddingVertical: pv(26), paddingHorizontal: hs(16) },
  spelling: { fontFamily: fonts.letter, letterSpacing: -1, textAlign: 'center', color: INK },
  // Centred above the button, which long spellings would otherwise reach on a short screen.
  summary: {
    position: 'absolute',
    top: '19%',
    bottom: gv(280),
    left: 28,
    right: 28,
    justifyContent: 'center',
    gap: gv(30),
    pointerEvents: 'none',
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  half: { flex: 1 },
  wrong: { opacity: WRONG_OPACITY },
})
