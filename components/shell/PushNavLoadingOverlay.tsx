/*
 * Fades a dark layer with a spinner in and out as the push loading store asks. The store's visible
 * gives the direction, while isDrawn keeps the layer mounted until the fade-out has ended.
 */
import { useEffect, useState } from 'react'
import { Animated, Easing, StyleSheet } from 'react-native'
import { NATIVE_DRIVER } from '../../device/animation'
import { usePushLoadingStore } from '../../stores/pushLoading'
import { Spinner } from '../kit/Spinner'
import { elevationOrderOnly } from '../kit/shadow'

const FADE_IN = { toValue: 1, duration: 150, easing: Easing.out(Easing.quad), useNativeDriver: NATIVE_DRIVER }
const FADE_OUT = { toValue: 0, duration: 180, easing: Easing.in(Easing.quad), useNativeDriver: NATIVE_DRIVER }

/** Lies over everything while the screen of a tapped notification gets ready. */
export function PushNavLoadingOverlay() {
  const visible = usePushLoadingStore(store => store.visible)
  const [isDrawn, setDrawn] = useState(false)
  const [opacity] = useState(() => new Animated.Value(0))
  // Mounts in the same pass in which visible turns true; the effect then starts the fade from
  // opacity 0.
  if (visible && !isDrawn) setDrawn(true)

  useEffect(() => {
    if (!isDrawn) return
    const fade = Animated.timing(opacity, visible ? FADE_IN : FADE_OUT)
    fade.start(({ finished }) => {
      // A fade that was stopped reports finished as false, so a layer wanted again halfway through
      // its fade-out is not removed.
      if (finished && !visible) setDrawn(false)
    })
    // Ends the running fade before the opposite one starts, which goes on from the opacity
    // reached.
    return () => fade.stop()
  }, [visible, isDrawn, opacity])

  if (!isDrawn) return null
  return (
    <Animated.View style={[styles.scrim, { opacity }]}>
      <Spinner size={64} color="#fff" />
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  scrim: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(13,11,9,0.55)',
    zIndex: 10_000,
    elevation: 10_000,
    ...elevationOrderOnly,
  },
})
