/*
 * Slides a ring down inside a clipping box that ends at the horizon, so the sun vanishes behind
 * the line.
 */
import { ei, eo } from '@/components/icons/eases'
import { type IconProps, strokeAt } from '@/components/icons/geometry'
import { bake } from './keyframes'
import { Bar, Box, Ring } from './pieces'

/**
 * Sinks until 400 ms, stays down until 600 and is up again at 1100. This needs eases that hold 0
 * before their span and 1 after it.
 */
const sunkAt = (ms: number) => ei(ms / 400) - eo((ms - 600) / 500)

/** A sun that sets and rises again. */
export function DuskIcon({ motion, color, ...box }: IconProps) {
  const { size } = box
  const stroke = strokeAt(size)
  const horizon = size - stroke
  const translateY = bake(motion, ms => horizon * sunkAt(ms))
  return (
    <Box {...box}>
      <Box size={size} height={horizon} overflow="hidden">
        <Ring size={size} stroke={stroke} color={color} transform={[{ translateY }]} />
      </Box>
      <Bar left={stroke / 2} top={horizon} width={size - stroke} height={stroke} color={color} />
    </Box>
  )
}
