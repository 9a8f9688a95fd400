import { runLiquid } from '@/components/kit/liquid/motion/liquidMotion'
import { angleDegOf, createLiquid, type Liquid } from '@/components/kit/liquid/motion/physics'

const SHAKE_GAIN = 2.9
const SLOWEST_SENSOR_MS = 50

export type LiquidFrame = {
  /** The time of the display frame in ms. */
  ts: number
  angle: number
  angleDeg: number
  energy: number
  phase: number
}

export function frameOf(liquid: Liquid, ts: number): LiquidFrame {
  const { angle, energy, phase } = liquid
  return { ts, angle, angleDeg: angleDegOf(liquid), energy, phase }
}

type Subscriber = { onFrame: (frame: LiquidFrame) => void; sensorMs: number }

/** All bottles on screen hold the same moving liquid: one frame loop and one sensor serve them all. */
const liquid = createLiquid()
const subscribers = new Set<Subscriber>()
let running: ReturnType<typeof runLiquid> | null = null

const wantedSensorMs = () => Math.min(SLOWEST_SENSOR_MS, ...[...subscribers].map(({ sensorMs }) => sensorMs))

function emit(ts: number) {
  const frame = frameOf(liquid, ts)
  // A copy, since they may come and go while they are called.
  for (const { onFrame } of [...subscribers]) onFrame(frame)
}

/** Calls `onFrame` with every display frame until the function given back is called. */
export function subscribeVeluBottleEngine(onFrame: Subscriber['onFrame'], sensorMs: number): () => void {
  const subscriber = { onFrame, sensorMs }
  subscribers.add(subscriber)
  if (running) running.setSensorInterval(wantedSensorMs())
  else running = runLiquid(liquid, { sensorMs: wantedSensorMs(), shakeGain: SHAKE_GAIN }, emit)
  return () => {
    if (!subscribers.delete(subscriber)) return
    if (subscribers.size > 0) running?.setSensorInterval(wantedSensorMs())
    else {
      running?.stop()
      running = null
    }
  }
}
