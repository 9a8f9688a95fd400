import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { runLiquid } from '@/components/kit/liquid/motion/liquidMotion'
import { createMovingLevel } from '@/components/kit/liquid/motion/movingLevel'
import { createLiquid, FILL_ANIM_MS, FILL_START_ENERGY } from '@/components/kit/liquid/motion/physics'
import { useLiquidTouches } from '@/components/kit/liquid/motion/useLiquidTouches'
import { useScreenActive } from '@/components/kit/screens/active'
import { PaintedEdge } from '@/components/kit/screens/PaintedEdge'
import { useMeasuredSize } from '@/components/kit/useMeasuredSize'
import { useWindowSize } from '@/device/drawing/windowSize'
import { LiquidClip } from './LiquidClip'
import { LiquidSurface, surfaceOf } from './LiquidSurface'

const SENSOR_MS = 16

type Props = {
  color: string
  /** How high the liquid stands, in percent of the height. To another target it moves from where it is, with a splash. */
  targetPct: number
  /** Called once, when the liquid has risen for the first time. */
  onFilled?: () => void
  /** In place of the measured width. */
  width?: number
  backWave?: boolean
  /** Seen only where the liquid is. */
  children?: ReactNode
}

/** Fills its parent with liquid that rises from below, and that splashes when touched. Only it is drawn anew each frame. */
export function VeluFillBackdrop({ color, targetPct, onFilled, width, backWave, children }: Props) {
  const isActive = useScreenActive()
  const window = useWindowSize()
  const [measured, measure] = useMeasuredSize()
  const size = { width: width ?? measured?.width ?? window.width, height: measured?.height ?? window.height }
  const liquid = useRef(createLiquid())
  const [moveLevel] = useState(createMovingLevel)
  const filled = useRef(false)
  const [surface, setSurface] = useState(() => surfaceOf(createLiquid(), size, size.height))

  const draw = useEffectEvent((time: number) => {
    const { level, elapsedMs } = moveLevel(Math.min(1, targetPct / 100), time)
    if (elapsedMs === 0) liquid.current.energy = FILL_START_ENERGY
    setSurface(surfaceOf(liquid.current, size, size.height * (1 - level)))
    if (filled.current || elapsedMs < FILL_ANIM_MS) return
    filled.current = true
    onFilled?.()
  })
  useEffect(() => {
    if (isActive) return runLiquid(liquid.current, { sensorMs: SENSOR_MS }, draw).stop
  }, [isActive])

  return (
    <View style={StyleSheet.absoluteFill} onLayout={measure} {...useLiquidTouches(liquid)}>
      <PaintedEdge color={color} />
      <LiquidSurface size={size} surface={surface} color={color} backWave={backWave} />
      {children && (
        <LiquidClip {...size} fillY={surface.levelY} angleDeg={surface.angleDeg}>
          {children}
        </LiquidClip>
      )}
    </View>
  )
}
