/*
 * Slides two equal rings along the box's diagonal in opposite directions, both following one curve
 * that is baked into keyframes.
 */
import { eio } from '@/components/icons/eases'
import { GRID, type IconProps, strokeAt } from '@/components/icons/geometry'
import { bake } from './keyframes'
import { Box, Ring } from './pieces'

/**
 * Rises to 1 by 550 ms and is back at 0 by 1100 ms; at 275 ms it is 0.5 and the rings coincide.
 */
const swapAt = (ms: number) => eio(ms / 550) - eio((ms - 550) / 550)

/** Two rings that pass through each other to the opposite corners, and back. */
export function InviteIcon({ motion, color, ...box }: IconProps) {
  const ring = { size: (91 * box.size) / GRID, stroke: strokeAt(box.size), color }
  const way = box.size - ring.size
  const sliding = (by: number) => {
    const shift = bake(motion, ms => by * swapAt(ms))
    return [{ translateX: shift }, { translateY: shift }]
  }
  return (
    <Box {...box}>
      <Ring {...ring} transform={sliding(way)} />
      <Ring {...ring} left={way} top={way} transform={sliding(-way)} />
    </Box>
  )
}
