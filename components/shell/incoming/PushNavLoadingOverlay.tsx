/*
 * Lays a dark, see-through layer with a spinner over the app while the store's flag is on. The
 * opacity comes from useFade, and as long as that gives nothing, no layer is drawn.
 */
import { Animated, StyleSheet } from 'react-native'
import { useFade } from '@/components/kit/motion/useFade'
import { elevationOrderOnly } from '@/components/kit/shadow'
import { Spinner } from '@/components/kit/states/Spinner'
import { usePushLoadingStore } from '@/stores/app/pushLoading'

const FADE_OUT_MS = 180

/** Lies over everything while the screen of a tapped notification gets ready. */
export function PushNavLoadingOverlay() {
  const visible = usePushLoadingStore(store => store.visible)
  const opacity = useFade(visible, FADE_OUT_MS)
  return (
    opacity && (
      <Animated.View style={[styles.scrim, { opacity }]}>
        <Spinner size={64} color="#fff" />
      </Animated.View>
    )
  )
}

/**
 * The 10_000 is one less than the toast layer's 10_001 and far above the top band's 999. The
 * spread stands last, so its keys win over those before it.
 */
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
