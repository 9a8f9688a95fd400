/*
 * Turns a box that holds two crossed bars, so that both strokes rotate as one about the middle, a
 * full turn while `motion.turns` goes from 0 to 1.
 */
import { type IconProps, LINE_PX } from '@/components/icons/geometry'
import type { SpinMotion } from '@/components/icons/motions'
import { Bar, Box, centredAt } from './pieces'

/** A plus sign that spins. */
export function PlusIcon({ motion, color, ...box }: IconProps<SpinMotion>) {
  const middle = box.size / 2
  return (
    <Box
      {...box}
      transform={[{ rotate: motion.turns.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] }) }]}
    >
      <Bar {...centredAt(middle, middle, box.size, LINE_PX)} color={color} />
      <Bar {...centredAt(middle, middle, LINE_PX, box.size)} color={color} />
    </Box>
  )
}
