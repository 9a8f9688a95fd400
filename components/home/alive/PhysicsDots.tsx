import { useEffect, useRef, useState } from 'react'
import { Animated, type LayoutChangeEvent, StyleSheet, View } from 'react-native'
import { frameSeconds } from '@/components/kit/liquid/motion/physics'
import { MovingView } from '@/device/drawing/movingView'
import { motionSensor } from '@/device/system/motion'
import {
  type Box,
  DOT,
  isAtRest,
  isTiltedAnew,
  kick,
  pullOf,
  seededBox,
  stepBox,
  stillAfter,
  stillFromNow,
} from './dotPhysics'

const SENSOR_MS = 33

/** Lets the dots feel how the device is held; without a sensor they fall straight down. Gives the function that ends it. */
function followTilt(box: Box, onTilt: () => void) {
  let isStopped = false
  let listening: { remove: () => void } | undefined
  const start = async () => {
    if (!(await motionSensor.isAvailable()) || isStopped) return
    motionSensor.setInterval(SENSOR_MS)
    listening = motionSensor.addListener(({ accelerationIncludingGravity: reading }) => {
      box.pull = (reading && pullOf(reading)) ?? box.pull
      onTilt()
    })
  }
  start().catch(() => {})
  return () => {
    isStopped = true
    listening?.remove()
  }
}

const show = ({ dots }: Box, places: Animated.ValueXY[]) => {
  for (const [i, { at }] of dots.entries()) places[i]?.setValue(at)
}

/** Moves the dots until they lie still, and again whenever the device is tilted. Gives the function that ends it. */
function play(box: Box, places: Animated.ValueXY[]) {
  let still = stillFromNow(box)
  let frame = 0
  const stepFrom = (steppedAt: number | null) => {
    frame = requestAnimationFrame(time => {
      const seconds = frameSeconds(time, steppedAt)
      stepBox(box, seconds)
      show(box, places)
      still = stillAfter(box, still, seconds)
      if (!isAtRest(still)) stepFrom(time)
    })
  }
  stepFrom(null)
  const stopFollowing = followTilt(box, () => {
    if (!isAtRest(still) || !isTiltedAnew(box, still)) return
    still = stillFromNow(box)
    stepFrom(null)
  })
  return () => {
    cancelAnimationFrame(frame)
    stopFollowing()
  }
}

type Props = {
  active: boolean
  /** One for each of the four dots. */
  dotScale: Animated.Value[]
  color: string
}

/** Dots that fill their parent and fall with the tilt of the device. They jump when they are first active. */
export function PhysicsDots({ active, dotScale, color }: Props) {
  const [places] = useState(() => dotScale.map(() => new Animated.ValueXY()))
  const [laidOut, setLaidOut] = useState<{ size: string; box: Box }>()
  const hasJumped = useRef(false)

  const seed = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    const size = `${layout.width} ${layout.height}`
    // A browser gives no size to a screen that lies behind another.
    if (layout.width === 0 || size === laidOut?.size) return
    const box = seededBox(layout.width, layout.height)
    show(box, places)
    setLaidOut({ size, box })
  }

  useEffect(() => {
    if (!active || !laidOut) return
    const { box } = laidOut
    if (!hasJumped.current) kick(box, Math.random)
    hasJumped.current = true
    return play(box, places)
  }, [active, laidOut, places])

  return (
    <View style={styles.field} onLayout={seed}>
      {places.map(({ x, y }, i) => (
        <MovingView
          // biome-ignore lint/suspicious/noArrayIndexKey: they are always the same four
          key={i}
          style={{
            ...styles.dot,
            backgroundColor: color,
            transform: [{ translateX: x }, { translateY: y }, { scale: dotScale[i] ?? 1 }],
          }}
        />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  field: { position: 'absolute', inset: 0, pointerEvents: 'none' },
  dot: { position: 'absolute', left: -DOT / 2, top: -DOT / 2, width: DOT, height: DOT, borderRadius: DOT / 2 },
})
