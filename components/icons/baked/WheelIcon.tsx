/*
 * Rolls a column of digits upwards behind a bordered window that shows one cell at a time.
 */
import Svg, { Path } from 'react-native-svg'
import { type IconProps, LINE_PX } from '@/components/icons/geometry'
import { DIGIT_PATHS } from './digitPaths'
import { through } from './keyframes'
import { Box } from './pieces'

/**
 * The 0 stands at both ends, so the roll ends on the picture it began with.
 */
const COLUMN = [...'01234567890'].map((digit, row) => ({ d: DIGIT_PATHS[digit], y: 100 * row }))

/** A counter that rolls once through its digits. */
export function WheelIcon({ motion, color, ...box }: IconProps) {
  // The border takes `LINE_PX` on each side. At size 36 a cell is 32, the column 352, and the roll
  // ends at -320.
  const cell = box.size - 2 * LINE_PX
  const height = COLUMN.length * cell
  return (
    <Box {...box} borderWidth={LINE_PX} borderColor={color} overflow="hidden">
      <Box size={cell} height={height} transform={[{ translateY: through(motion.e, [0, 1], [0, cell - height]) }]}>
        <Svg width={cell} height={height} viewBox={`0 0 100 ${100 * COLUMN.length}`}>
          {COLUMN.map(({ d, y }) => (
            <Path key={y} d={d} fill={color} transform={`translate(0 ${y})`} />
          ))}
        </Svg>
      </Box>
    </Box>
  )
}
