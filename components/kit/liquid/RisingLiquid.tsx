import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { LiquidFrame } from '@/components/kit/liquid/bottle/bottleEngine'
import { createMovingLevel } from '@/components/kit/liquid/motion/movingLevel'
import { BASE_ENERGY, ENERGY_DECAY_PER_SEC, FILL_START_ENERGY } from '@/components/kit/liquid/motion/physics'
import { useMeasuredSize } from '@/components/kit/useMeasuredSize'
import { clamp } from '@/domain/math/clamp'
import { LiquidSurface, type Surface, surfaceOf } from './LiquidSurface'

const LOWEST_DRAWN = 0.0005

type Props = {
  /** From 0 to 1. The liquid comes from below, and moves on to each new level with a splash. */
  level: number
  color: string
  opacity?: number
  /** How much of the lower edge lies under the system's bar: the level is counted from above it. */
  bottomInset?: number
  /** Whose tilt and waves it follows, at the pace of their frames. Without any it rests. */
  subscribe?: (onFrame: (frame: LiquidFrame) => void) => () => void
}

/** Liquid that stands in its parent, behind the content. It takes no touches. */
export function RisingLiquid({ level: target, color, opacity, bottomInset = 0, subscribe }: Props) {
  const [size, measure] = useMeasuredSize()
  const [moveLevel] = useState(createMovingLevel)
  const [surface, setSurface] = useState<Surface | null>(null)

  const draw = useEffectEvent((frame: LiquidFrame) => {
    if (!size) return
    const { level, elapsedMs } = moveLevel(clamp(target, 0, 1), frame.ts)
    if (level <= LOWEST_DRAWN) return setSurface(null)
    const splash = BASE_ENERGY + FILL_START_ENERGY * ENERGY_DECAY_PER_SEC ** ((elapsedMs / 1000) * 60)
    const levelY = Math.max(1, size.height - bottomInset) * (1 - level)
    setSurface(surfaceOf({ ...frame, energy: Math.max(frame.energy, splash) }, size, levelY))
  })
  useEffect(() => subscribe?.(draw), [subscribe])

  return (
    <View style={[StyleSheet.absoluteFill, styles.layer]} onLayout={measure}>
      {size && surface && <LiquidSurface size={size} surface={surface} color={color} opacity={opacity} />}
    </View>
  )
}

const styles = StyleSheet.create({ layer: { pointerEvents: 'none' } })
