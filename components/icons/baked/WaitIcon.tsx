/*
 * Layers three bars: one that stays on the floor, one that falls onto it and vanishes there, and
 * one that then grows at the top. The last picture equals the first, so the motion can go back
 * unseen.
 */
import { cl } from '@/components/icons/eases'
import { type IconProps, strokeAt } from '@/components/icons/geometry'
import { KF_TOTAL } from '@/components/icons/motions'
import { bake, tms, written } from './keyframes'
import { Bar, Box } from './pieces'

/**
 * The fall ends, the fallen bar vanishes and the new one starts here.
 */
const LANDS_MS = 900

/** A bar that sinks to the floor, and a new one drawn in its place. */
export function WaitIcon({ motion, color, ...box }: IconProps) {
  const { size } = box
  const stroke = strokeAt(size)
  const floor = size - stroke
  const bar = { width: size, height: stroke, borderRadius: stroke / 2, color }
  return (
    <Box {...box}>
      <Bar {...bar} top={floor} />
      <Bar
        {...bar}
        opacity={tms(motion, [LANDS_MS - 1, LANDS_MS + 1], [1, 0])}
        transform={[{ translateY: bake(motion, ms => floor * (1 - (1 - cl(ms / LANDS_MS)) ** 2)) }]}
      />
      <Bar {...bar} transform={written(motion, size, [LANDS_MS, KF_TOTAL])} />
    </Box>
  )
}
