import { eio, eo } from '@/components/icons/eases'
import { fitScale, type IconProps, LINE_PX } from '@/components/icons/geometry'
import { bake, bakeDeg } from './keyframes'
import { Bar, Box, centredAt } from './pieces'

/** The fit has a sharp peak at every quarter turn, which coarser samples would cut off. */
const STEP_MS = 4

const angleAt = (ms: number) => 360 * eo((ms - 220) / 660)
const crossAt = (ms: number) => 1 - eio(ms / 250) + eo((ms - 850) / 250)

/** A crossed square: the cross shrinks away, the square turns once inside its box, and the cross grows back. */
export function CrossSquareIcon({ motion, color, ...box }: IconProps) {
  const { size } = box
  const turn = bakeDeg(motion, angleAt, STEP_MS)
  const scale = bake(motion, ms => fitScale(angleAt(ms)), STEP_MS)
  // The lines are thickened by as much as the whole shrinks.
  const thickness = bake(motion, ms => 1 / fitScale(angleAt(ms)), STEP_MS)
  // The diagonals are sides stretched until they just reach into the corners.
  const cross = bake(motion, ms => (Math.SQRT2 - LINE_PX / size) * crossAt(ms), STEP_MS)
  const bar = { ...centredAt(size / 2, size / 2, size, LINE_PX), color }
  return (
    <Box {...box} transform={[{ rotate: turn }, { scale }]}>
      {['0deg', '90deg', '180deg', '270deg'].map(rotate => (
        <Bar
          key={rotate}
          {...bar}
          transform={[{ rotate }, { translateY: (size - LINE_PX) / 2 }, { scaleY: thickness }]}
        />
      ))}
      {['45deg', '-45deg'].map(rotate => (
        <Bar key={rotate} {...bar} transform={[{ rotate }, { scaleX: cross }, { scaleY: thickness }]} />
      ))}
    </Box>
  )
}
