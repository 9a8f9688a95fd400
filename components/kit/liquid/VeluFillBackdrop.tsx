import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { useScreenActive } from '@/components/kit/screens/active'
import { LiquidSurface, surfaceOf } from './LiquidSurface'
import { runLiquid } from './liquidMotion'
import { createLiquid, easeOutCubic, FILL_ANIM_MS, FILL_START_ENERGY } from './physics'
import { useLiquidTouches } from './useLiquidTouches'
import { useMeasuredSize } from './useMeasuredSize'

const SENSOR_MS = 16

type Props = {
  color: string
  /** How high the liquid rises, in percent of the height. */
  targetPct: number
  /** Called once, when the liquid has risen. */
  onFilled?: () => void
  /** In place of the measured width. */
  width?: number
}

/** Fills its parent with liquid that rises from below, and that splashes when touched. */
export function VeluFillBackdrop({ color, targetPct, onFilled, width }: Props) {
  const isActive = useScreenActive()
  const window = useWindowDimensions()
  const [measured, measure] = useMeasuredSize()
  const size = { width: width ?? measured?.width ?? window.width, height: measured?.height ?? window.height }
  const liquid = useRef(createLiquid(FILL_START_ENERGY))
  const startedAt = useRef<number | null>(null)
  const filled = useRef(false)
  const [surface, setSurface] = useState(() => surfaceOf(createLiquid(), size, size.height))

  const draw = useEffectEvent((time: number) => {
    if (startedAt.current === null) startedAt.current = time
    const progress = Math.min(1, (time - startedAt.current) / FILL_ANIM_MS)
    const levelY = size.height * (1 - (targetPct / 100) * easeOutCubic(progress))
    setSurface(surfaceOf(liquid.current, size, levelY))
    if (progress < 1 || filled.current) return
    filled.current = true
    onFilled?.()
  })
  useEffect(() => {
    if (isActive) return runLiquid(liquid.current, { sensorMs: SENSOR_MS }, draw).stop
  }, [isActive])

  return (
    <View style={StyleSheet.absoluteFill} onLayout={measure} {...useLiquidTouches(liquid)}>
      <LiquidSurface size={size} surface={surface} color={color} />
    </View>
  )
}
