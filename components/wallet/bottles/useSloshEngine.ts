import { useEffect, useEffectEvent, useState } from 'react'
import { frameOf, type LiquidFrame } from '@/components/kit/liquid/bottle/bottleEngine'
import { runLiquid } from '@/components/kit/liquid/motion/liquidMotion'
import { createLiquid, excite } from '@/components/kit/liquid/motion/physics'

const SENSOR_MS = 16
/** Of how many display frames one is drawn. */
const FRAMES = { lively: 2, calm: 6 }

type Listener = (frame: LiquidFrame) => void

function createEngine() {
  const liquid = createLiquid()
  const listeners = new Set<Listener>()
  return {
    liquid,
    listeners,
    bump: (energy: number) => excite(liquid, energy),
    subscribe: (listener: Listener) => {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
  }
}

export type SloshEngine = Pick<ReturnType<typeof createEngine>, 'bump' | 'subscribe'>

/** The one liquid of all bottles on a shelf and of what stands behind them. A calm one is drawn less often. */
export function useSloshEngine(isRunning: boolean, isCalm: boolean): SloshEngine {
  const [engine] = useState(createEngine)
  const emit = useEffectEvent((time: number, count: number) => {
    if (count % (isCalm ? FRAMES.calm : FRAMES.lively) !== 0) return
    const frame = frameOf(engine.liquid, time)
    for (const listener of engine.listeners) listener(frame)
  })
  useEffect(() => {
    if (!isRunning) return
    let count = 0
    return runLiquid(engine.liquid, { sensorMs: SENSOR_MS }, time => emit(time, ++count)).stop
  }, [engine, isRunning])
  return engine
}
