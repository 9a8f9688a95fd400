import { Path } from 'react-native-svg'
import { type IconProps, type Point, pathThrough } from '@/components/icons/geometry'
import { Outline } from '@/components/icons/Outline'
import { turning } from './keyframes'
import { Box } from './pieces'

/** Around its centre, with the tips 10 away. */
// biome-ignore format: one round
const STAR: Point[] = [[0, -10], [3, -3], [10, 0], [3, 3], [0, 10], [-3, 3], [-10, 0], [-3, -3]]

/** A four-pointed star that turns three times. It reaches beyond its box, or it would look smaller than a square. */
export function AiSparkLineIcon({ motion, size, left, top, color }: IconProps) {
  const overhang = size / 10
  const side = size + 2 * overhang
  const stroke = Math.max(1.5, size / 20)
  const place = (units: number) => side / 2 + (units * (side / 2 - stroke)) / 10
  return (
    <Box size={side} left={left - overhang} top={top - overhang} transform={turning(motion, 3)}>
      <Outline size={side} grid={side} stroke={stroke} color={color}>
        <Path d={`${pathThrough(STAR.map(([x, y]) => [place(x), place(y)]))}Z`} />
      </Outline>
    </Box>
  )
}
