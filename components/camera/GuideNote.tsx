/*
 * Fades a text in, holds it and fades it out, then removes itself. Both fades run as one sequence
 * per mounting, so a new `text` changes the words but doesn't show the note again.
 */
import { useEffect, useState } from 'react'
import { Animated, Easing, StyleSheet } from 'react-native'
import { Text } from '@/components/kit/text/Text'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { WHITE } from './colors'

const IN = { toValue: 1, duration: 220, easing: Easing.out(Easing.quad), useNativeDriver: NATIVE_DRIVER }
/**
 * The delay counts from the end of the fade-in, so the note is gone after 220 + 3200 + 320 = 3740
 * ms.
 */
const OUT = { toValue: 0, delay: 3200, duration: 320, useNativeDriver: NATIVE_DRIVER }

/** A hint that shows for a few seconds, once. */
export function GuideNote({ text }: { text: string }) {
  const [opacity] = useState(() => new Animated.Value(0))
  const [isOver, setOver] = useState(false)
  useEffect(() => {
    const showing = Animated.sequence([Animated.timing(opacity, IN), Animated.timing(opacity, OUT)])
    // `finished` is false when the cleanup stops the sequence, so an unmounted note sets no state.
    showing.start(({ finished }) => finished && setOver(true))
    return () => showing.stop()
  }, [opacity])
  if (isOver) return null
  return (
    <Animated.View role="status" aria-live="polite" style={[styles.box, { opacity }]}>
      <Text style={styles.text}>{text}</Text>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  box: {
    position: 'absolute',
    top: 8,
    maxWidth: '92%',
    paddingVertical: 10,
    paddingHorizontal: 16,
    borderRadius: 14,
    backgroundColor: 'rgba(40,40,40,0.94)',
    pointerEvents: 'none',
  },
  text: { fontSize: 16, lineHeight: 22, fontWeight: 600, textAlign: 'center', color: WHITE },
})
