/*
 * Shows how far the song has played and turns touches and key steps into seeks. Position, duration
 * and `seekTo` come from the reading audio store, which `readingSound` fills. While a finger is
 * down, a local share between 0 and 1 takes the place of the store's position, so the bar and both
 * times follow the finger; the player is asked to seek only on release. Steps by key go through
 * `step` and seek at once.
 */
import { useEffect, useRef, useState } from 'react'
import { Animated, type GestureResponderEvent, StyleSheet, View } from 'react-native'
import { useArrowKeys } from '@/components/kit/motion/useArrowKeys'
import { fv } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { radius } from '@/components/kit/theme'
import { stepActions } from '@/device/input/touch/stepActions'
import { clamp } from '@/domain/math/clamp'
import { minutesAndSeconds } from '@/domain/time/minutesAndSeconds'
import { useReadingAudioStore } from '@/stores/letters/readingAudio'
import { playedShare } from './playback'

const STEP_SECONDS = 5

/**
 * Reads the store at the moment of the call, so it works with the latest position without being
 * made anew on each render. At position 3, a `by` of -1 gives -2, which is clamped to 0. Without a
 * known duration or a published `seekTo`, nothing happens.
 */
function step(by: number) {
  const { position, duration, seekTo } = useReadingAudioStore.getState()
  if (duration > 0) seekTo?.(clamp(position + by * STEP_SECONDS, 0, duration))
}

/** Where the song stands, and the times before and after that. A finger or the arrow keys move it. */
export function ScrubBar({ width }: { width: number }) {
  const { position, duration, seekTo } = useReadingAudioStore()
  const leftEdge = useRef(0)
  // Null means that no finger is on the bar. A share of 0 is a real place, so tests must be
  // against null.
  const [scrub, setScrub] = useState<number | null>(null)
  const [thickness] = useState(() => new Animated.Value(10))
  const isScrubbing = scrub !== null
  // Height is a layout property, which the native driver can't animate.
  useEffect(() => {
    Animated.timing(thickness, { toValue: isScrubbing ? 20 : 10, duration: 140, useNativeDriver: false }).start()
  }, [isScrubbing, thickness])
  const view = useArrowKeys(step)

  // With the left edge at 20 and a width of 300, a finger at 170 gives 150 / 300 = 0.5. A finger
  // beyond either end gives 0 or 1.
  const shareAt = ({ nativeEvent }: GestureResponderEvent) =>
    clamp((nativeEvent.pageX - leftEdge.current) / width, 0, 1)
  const share = scrub ?? playedShare({ position, duration })
  const shown = isScrubbing ? share * duration : position
  return (
    <View style={{ width }}>
      <View
        ref={view}
        accessible
        role="slider"
        tabIndex={0}
        aria-label="재생 위치"
        aria-valuemin={0}
        aria-valuemax={Math.floor(duration)}
        aria-valuenow={Math.floor(shown)}
        aria-valuetext={minutesAndSeconds(shown)}
        {...stepActions(step)}
        style={styles.touchArea}
        onStartShouldSetResponder={() => true}
        onResponderTerminationRequest={() => false}
        onResponderGrant={event => {
          // Must be set before `shareAt` reads it in the next statement. Later moves then need
          // only `pageX`.
          leftEdge.current = event.nativeEvent.pageX - event.nativeEvent.locationX
          setScrub(shareAt(event))
        }}
        onResponderMove={event => setScrub(shareAt(event))}
        onResponderTerminate={() => setScrub(null)}
        onResponderRelease={event => {
          // A touch taken away by the system drops the share without a seek; only a release gets
          // here.
          if (duration > 0) seekTo?.(shareAt(event) * duration)
          setScrub(null)
        }}
      >
        <Animated.View style={[styles.track, { height: thickness }]}>
          <View style={[styles.played, { width: share * width }]} />
        </Animated.View>
      </View>
      <View style={styles.times}>
        <Text style={styles.time}>{minutesAndSeconds(shown)}</Text>
        {duration > 0 && <Text style={styles.time}>-{minutesAndSeconds(Math.max(0, duration - shown))}</Text>}
      </View>
    </View>
  )
}

/**
 * The touch area is taller than the track, even at its thickest. The track takes no touches
 * itself, so `locationX` counts from the touch area's edge.
 */
const styles = StyleSheet.create({
  touchArea: { height: 34, justifyContent: 'center' },
  track: {
    borderRadius: radius.full,
    overflow: 'hidden',
    backgroundColor: 'rgba(255,255,255,0.2)',
    pointerEvents: 'none',
  },
  played: { flex: 1, backgroundColor: 'rgba(255,255,255,0.92)' },
  times: { flexDirection: 'row', justifyContent: 'space-between' },
  time: { fontSize: fv(13), lineHeight: fv(18), fontVariant: ['tabular-nums'], color: 'rgba(255,255,255,0.66)' },
})
