/*
 * Draws a proposed word as a pressable chip and animates its entrance. The delay passed in sets
 * when the chip appears, so a row of them can come in one after another. The animation belongs to
 * the mount and not to the props: later renders change the text or the colours without replaying
 * it.
 */
import { useEffect, useState } from 'react'
import { Animated, Easing, Pressable, StyleSheet } from 'react-native'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { NATIVE_DRIVER as useNativeDriver } from '@/device/drawing/animation'
import type { WordCandidate } from '@/services/account/user'

type Props = WordCandidate & { delayMs: number; onPress: () => void }

/** A word that is proposed, with how often it was written. It pops up once, when its turn has come. */
export function CandChip({ word, count, delayMs, onPress }: Props) {
  const { card, soil, stone } = useColors()
  // The initializer runs once, so the animated values survive renders and the first delay is kept.
  // If the list changes and the chip gets another delayMs, its entrance doesn't start again.
  const [{ opacity, scale, delay }] = useState(() => ({
    opacity: new Animated.Value(0),
    scale: new Animated.Value(0.5),
    delay: delayMs,
  }))
  useEffect(() => {
    // Both tracks wait for the same delay. With 300 ms, the chip is opaque at 480, has grown from
    // half size to 1.1 at 540, and then springs back to 1. The spring needs no delay, as it
    // follows in the sequence.
    const entrance = Animated.parallel([
      Animated.timing(opacity, { toValue: 1, delay, duration: 180, easing: Easing.out(Easing.quad), useNativeDriver }),
      Animated.sequence([
        Animated.timing(scale, {
          toValue: 1.1,
          delay,
          duration: 240,
          easing: Easing.out(Easing.cubic),
          useNativeDriver,
        }),
        Animated.spring(scale, { toValue: 1, tension: 170, friction: 6, useNativeDriver }),
      ]),
    ])
    entrance.start()
    // Stops a chip that is removed before or during its entrance, so that no animation runs on
    // after it.
    return () => entrance.stop()
  }, [opacity, scale, delay])
  return (
    <Animated.View style={{ opacity, transform: [{ scale }] }}>
      <Pressable
        role="button"
        aria-label={`${word} ${count}번`}
        onPress={onPress}
        style={({ pressed }) => [styles.chip, { backgroundColor: card }, pressed && styles.pressed]}
      >
        <Text style={[styles.word, { color: soil[900] }]}>{word}</Text>
        <Text style={[styles.count, { color: stone[500] }]}>{count}</Text>
      </Pressable>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: vs(6),
    paddingVertical: pv(13),
    paddingHorizontal: vs(16),
    borderRadius: radius.full,
  },
  pressed: { opacity: 0.7 },
  word: { fontSize: 17, lineHeight: 25, fontWeight: 600 },
  count: { fontSize: 13 },
})
