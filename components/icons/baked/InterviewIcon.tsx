import { type IconProps, LINE_PX } from '@/components/icons/geometry'
import type { SquaresMotion } from '@/components/icons/motions'
import { through } from './keyframes'
import { Bar, Box } from './pieces'

type Props = IconProps<SquaresMotion>

/** A square in the upper left corner, whose side goes through `sides`. Its lines keep their thickness. */
function CornerSquare({ motion, size, color, sides }: Omit<Props, 'left' | 'top'> & { sides: number[] }) {
  const bySide = (value: (side: number) => number) => through(motion.t, [0, 1, 2, 3], sides.map(value))
  const scale = bySide(side => side / size)
  const pinned = bySide(side => (side - size) / 2)
  const far = bySide(side => side - LINE_PX)
  const level = { width: size, height: LINE_PX, color }
  const upright = { width: LINE_PX, height: size, color }
  return (
    <>
      <Bar {...level} transform={[{ translateX: pinned }, { scaleX: scale }]} />
      <Bar {...level} transform={[{ translateY: far }, { translateX: pinned }, { scaleX: scale }]} />
      <Bar {...upright} transform={[{ translateY: pinned }, { scaleY: scale }]} />
      <Bar {...upright} transform={[{ translateX: far }, { translateY: pinned }, { scaleY: scale }]} />
    </>
  )
}

/** Two squares that take turns to fill the box, as two people do in a talk. */
export function InterviewIcon({ left, top, ...square }: Props) {
  const { size } = square
  const half = (size + LINE_PX) / 2
  return (
    <Box size={size} left={left} top={top}>
      <CornerSquare {...square} sides={[half, size, LINE_PX, half]} />
      <Box size={size} transform={[{ rotate: '180deg' }]}>
        <CornerSquare {...square} sides={[half, LINE_PX, size, half]} />
      </Box>
    </Box>
  )
}
