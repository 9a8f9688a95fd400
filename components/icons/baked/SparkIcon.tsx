import { eio, eob } from '@/components/icons/eases'
import { GRID, type IconProps, strokeAt } from '@/components/icons/geometry'
import { bake, turning } from './keyframes'
import { Bar, Box, centredAt } from './pieces'

/** How far from the centre a ray begins and ends at rest, on the grid. */
const INNER = 10
const OUTER = 60

/** How far from the centre the rays reach. */
const roAt = (ms: number) => OUTER - 29 * (eob(ms / 450, 1) - eio((ms - 450) / 650))

/** Four rays that pull in and push out again while they turn. */
export function SparkIcon({ motion, color, ...box }: IconProps) {
  const { size } = box
  const unit = size / GRID
  const stroke = strokeAt(size)
  const translateX = bake(motion, ms => (unit * (INNER + roAt(ms))) / 2)
  const scaleX = bake(motion, ms => (roAt(ms) - INNER) / (OUTER - INNER))
  return (
    <Box {...box} transform={turning(motion, 1)}>
      {['0deg', '90deg', '180deg', '270deg'].map(rotate => (
        <Bar
          key={rotate}
          {...centredAt(size / 2, size / 2, (OUTER - INNER) * unit, stroke)}
          borderRadius={stroke / 2}
          color={color}
          transform={[{ rotate }, { translateX }, { scaleX }]}
        />
      ))}
    </Box>
  )
}
