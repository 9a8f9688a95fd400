import { GRID, GRID_STROKE, type IconProps, strokeAt } from '@/components/icons/geometry'
import { KF_TOTAL } from '@/components/icons/motions'
import { rewritten } from './keyframes'
import { Bar, Box, centredAt } from './pieces'

const SIDE = GRID - GRID_STROKE
const DIAGONAL = SIDE * Math.SQRT2
const HALF_MS = KF_TOTAL / 2

/** A Z in writing order: the height of each stroke's middle, and how far the pen has come at its start. */
const STROKES = [
  { y: 3, rotate: '0deg', start: 0, length: SIDE },
  { y: 60, rotate: '135deg', start: SIDE, length: DIAGONAL },
  { y: 117, rotate: '0deg', start: SIDE + DIAGONAL, length: SIDE },
]

/** The pen keeps its speed. */
const msAt = (way: number) => (HALF_MS * way) / (2 * SIDE + DIAGONAL)

/** A signature that is taken up and written again. */
export function SignIcon({ motion, color, ...box }: IconProps) {
  const unit = box.size / GRID
  const stroke = strokeAt(box.size)
  return (
    <Box {...box}>
      {STROKES.map(({ y, rotate, start, length }) => {
        const width = length * unit + stroke
        const [from, to] = [msAt(start), msAt(start + length)]
        return (
          <Bar
            key={y}
            {...centredAt(box.size / 2, y * unit, width, stroke)}
            borderRadius={stroke / 2}
            color={color}
            transform={[{ rotate }, ...rewritten(motion, width, [from, to], [HALF_MS + from, HALF_MS + to])]}
          />
        )
      })}
    </Box>
  )
}
