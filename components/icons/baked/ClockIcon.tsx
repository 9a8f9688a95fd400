/*
 * Draws a ring and turns a box of the same size over it, so the hand inside pivots on the ring's
 * centre. At size 20 and stroke 2 the hand runs from 1 to 11, its round end centred on 10.
 */
import { type IconProps, strokeAt } from '@/components/icons/geometry'
import { turning } from './keyframes'
import { Bar, Box, Ring } from './pieces'

/** A clock whose hand goes round once. */
export function ClockIcon({ motion, color, ...box }: IconProps) {
  const { size } = box
  const stroke = strokeAt(size)
  return (
    <Box {...box}>
      <Ring size={size} stroke={stroke} color={color} />
      <Box size={size} transform={turning(motion, 1)}>
        <Bar
          left={(size - stroke) / 2}
          top={stroke / 2}
          width={stroke}
          height={size / 2}
          borderRadius={stroke / 2}
          color={color}
        />
      </Box>
    </Box>
  )
}
