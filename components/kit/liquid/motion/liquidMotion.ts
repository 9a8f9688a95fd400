import { type MotionSample, motionSensor } from '@/device/system/motion'
import {
  frameSeconds,
  haltLiquid,
  type Liquid,
  motionGauge,
  SHAKE_GAIN,
  shakeLiquid,
  stepLiquid,
  TILT_SIGN,
} from './physics'
import { uprightAngle } from './upright'

const STALL_MS = 1500

/** Notices a sensor that has gone silent or repeats itself. */
function createSensorWatch() {
  let last = -1
  let changedAt = Date.now()
  return {
    sample: (time: number | undefined) => {
      if (time !== undefined && time === last) return
      last = time ?? -1
      changedAt = Date.now()
    },
    /** Yes at most once for each silence of 1.5 s. */
    stalled: () => {
      if (Date.now() - changedAt <= STALL_MS) return false
      changedAt = Date.now()
      return true
    },
  }
}

/** Lets the liquid feel how the device is held and shaken. Without a sensor it only waves. */
function feelMotion(liquid: Liquid, sensorMs: number, shakeGain: number, onFirstReading?: () => void) {
  const watch = createSensorWatch()
  let interval = sensorMs
  let stopped = false
  let hasRead = false
  let subscription: { remove: () => void } | null = null

  const take = ({ accelerationIncludingGravity: gravity, acceleration }: MotionSample) => {
    watch.sample(gravity?.timestamp)
    motionGauge.update(gravity?.timestamp)
    if (gravity && Number.isFinite(gravity.x + gravity.y)) {
      liquid.target = uprightAngle(gravity) * TILT_SIGN
      if (!hasRead) onFirstReading?.()
      hasRead = true
    }
    if (acceleration) shakeLiquid(liquid, acceleration, shakeGain)
  }
  const attach = () => {
    subscription?.remove()
    subscription = motionSensor.addListener(take)
  }
  const start = async () => {
    if (!(await motionSensor.isAvailable()) || stopped) return
    motionSensor.setInterval(interval)
    attach()
  }
  start().catch(() => {})

  return {
    setInterval: (ms: number) => {
      interval = ms
      if (subscription) motionSensor.setInterval(ms)
    },
    reviveIfStalled: () => {
      if (subscription && watch.stalled()) attach()
    },
    stop: () => {
      stopped = true
      subscription?.remove()
    },
  }
}

type Options = {
  sensorMs: number
  shakeGain?: number
  baseEnergy?: number
  /** The least time between two steps; display frames in between are left out. */
  frameMs?: number
  /** The device has told for the first time how it is held. */
  onFirstReading?: () => void
}

/** Moves a liquid with the display's frames until it is stopped. */
export function runLiquid(
  liquid: Liquid,
  { sensorMs, shakeGain = SHAKE_GAIN, baseEnergy, frameMs = 0, onFirstReading }: Options,
  onFrame: (time: number, seconds: number) => void,
) {
  const motion = feelMotion(liquid, sensorMs, shakeGain, onFirstReading)
  let steppedAt: number | null = null
  let stopped = false
  let request = requestAnimationFrame(frame)

  function frame(time: number) {
    motion.reviveIfStalled()
    if (steppedAt === null || time - steppedAt >= frameMs) {
      const seconds = frameSeconds(time, steppedAt)
      steppedAt = time
      stepLiquid(liquid, seconds, baseEnergy)
      onFrame(time, seconds)
    }
    if (!stopped) request = requestAnimationFrame(frame)
  }
  return {
    setSensorInterval: motion.setInterval,
    stop: () => {
      stopped = true
      cancelAnimationFrame(request)
      motion.stop()
      haltLiquid(liquid)
    },
  }
}
