/*
 * Feeds invented motion readings to the app from a slider that sets an angle and a button that
 * adds a shake. Both live in state, and an effect turns them into a reading every 16 ms for
 * feedMotion while the screen is active. A change of angle, shake count or activity clears the
 * timer and starts a new one. Where feedMotion is missing, nothing is drawn.
 */
import { useEffect, useState } from 'react'
import { type GestureResponderEvent, StyleSheet, View } from 'react-native'
import { UnderlineButton } from '@/components/kit/buttons/UnderlineButton'
import { vs } from '@/components/kit/scale'
import { useScreenActive } from '@/components/kit/screens/active'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { feedMotion } from '@/device/system/motion'
import { clamp } from '@/domain/math/clamp'

const GRAVITY = 9.8
const SAMPLE_MS = 16
/**
 * Sideways acceleration, one entry per tick: 7 entries at 16 ms make a shake of 112 ms.
 */
const SHAKE = [0, 14, 2, 18, 4, 10, 0]

const sample = (angleDeg: number, shake: number) => {
  const angle = (angleDeg * Math.PI) / 180
  // At 0° x is 0 and y is -9.8; at 90° x is 9.8 and y is about 0. With z at 0 the device turns
  // only in the plane of its screen.
  const held = { x: GRAVITY * Math.sin(angle), y: -GRAVITY * Math.cos(angle), z: 0 }
  return {
    accelerationIncludingGravity: { ...held, timestamp: performance.now() / 1000 },
    acceleration: { x: shake, y: 0, z: 0 },
  }
}

/** Stands in for the motion sensor where there is none: turns the device by hand, and shakes it. */
export function TiltPanel() {
  const colors = useColors()
  const isActive = useScreenActive()
  // Starts at 1, so that a touch before the first layout does not divide by zero.
  const [width, setWidth] = useState(1)
  const [angleDeg, setAngleDeg] = useState(0)
  // A count and not a flag: each press gives a new value, which restarts the effect.
  const [shakes, setShakes] = useState(0)
  useEffect(() => {
    if (!isActive) return
    // Before the first press the index starts past the end, where the missing entry reads as 0.
    let at = shakes ? 0 : SHAKE.length
    const timer = setInterval(() => feedMotion?.(sample(angleDeg, SHAKE[at++] ?? 0)), SAMPLE_MS)
    return () => clearInterval(timer)
  }, [angleDeg, shakes, isActive])
  // Must stay below the hooks, which have to run in the same order on each render.
  if (!feedMotion) return null

  const turn = ({ nativeEvent }: GestureResponderEvent) => {
    // A touch at 150 on a track 200 wide gives 0.75 * 360 - 180 = 90°, and the knob goes to (90 +
    // 180) / 3.6 = 75%. The knob lets touches through, so that locationX is measured from the
    // track.
    setAngleDeg(Math.round(360 * clamp(nativeEvent.locationX / width, 0, 1)) - 180)
  }
  return (
    <View style={styles.panel}>
      <View
        role="slider"
        aria-label="기울기"
        collapsable={false}
        aria-valuetext={`${angleDeg}°`}
        style={[styles.track, { backgroundColor: colors.soil[100] }]}
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
        onStartShouldSetResponder={() => true}
        onResponderTerminationRequest={() => false}
        onResponderGrant={turn}
        onResponderMove={turn}
      >
        <View style={[styles.knob, { left: `${(angleDeg + 180) / 3.6}%`, backgroundColor: colors.soil[900] }]} />
      </View>
      <Text style={[styles.angle, { color: colors.soil[600] }]}>{`${angleDeg}°`}</Text>
      <UnderlineButton onPress={() => setShakes(shakes + 1)}>흔들기</UnderlineButton>
    </View>
  )
}

const styles = StyleSheet.create({
  panel: { flexDirection: 'row', alignItems: 'center', gap: vs(12) },
  track: { flex: 1, height: 28, borderRadius: radius.full },
  knob: {
    position: 'absolute',
    top: 2,
    width: 24,
    height: 24,
    marginLeft: -12,
    borderRadius: 12,
    pointerEvents: 'none',
  },
  angle: { fontSize: 14, width: 44, textAlign: 'right' },
})
