import { useEffect, useState } from 'react'
import { Animated } from 'react-native'
import { runLiquid } from '@/components/kit/liquid/motion/liquidMotion'
import { angleDegOf, createLiquid } from '@/components/kit/liquid/motion/physics'
import { squarePivot } from './squarePivot'

const STEP_MS = 33
/** A smaller turn, in radians, moves nothing that can be seen. */
const UNSEEN = 0.001

/** The surface of a liquid in a square, which stays level with the ground while it `isLive`. */
export function useLevelSurface(side: number, level: number, isLive: boolean) {
  const [liquid] = useState(() => createLiquid())
  const [surface] = useState(() => ({
    angleDeg: new Animated.Value(0),
    pivot: new Animated.ValueXY(squarePivot(side, level, 0)),
    /** 1 until the device has told how it is held, then 0 for good. */
    wobbleGain: new Animated.Value(1),
  }))

  useEffect(() => {
    let shown = 0
    const show = () => {
      shown = liquid.angle
      surface.angleDeg.setValue(angleDegOf(liquid))
      surface.pivot.setValue(squarePivot(side, level, shown))
    }
    show()
    if (!isLive) return
    const options = { sensorMs: STEP_MS, frameMs: STEP_MS, onFirstReading: () => surface.wobbleGain.setValue(0) }
    return runLiquid(liquid, options, () => {
      if (Math.abs(liquid.angle - shown) > UNSEEN) show()
    }).stop
  }, [liquid, surface, side, level, isLive])

  return surface
}
