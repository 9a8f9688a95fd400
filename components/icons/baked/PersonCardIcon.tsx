import { Circle, Path, Rect } from 'react-native-svg'
import { cl, eio } from '@/components/icons/eases'
import { GRID, type IconProps, radians } from '@/components/icons/geometry'
import { Outline } from '@/components/icons/Outline'
import { bake } from './keyframes'
import { Box } from './pieces'

const STEP_MS = 4

/** The clock of the fall: it runs up to 280 before the turn, and backwards after it. */
const fallAt = (ms: number) => 280 * (cl(ms / 260) - cl((ms - 800) / 300))
const turnAt = (ms: number) => 360 * cl((ms - 260) / 480)

/** A portrait whose sitter ducks out of the frame, while the card turns once. */
export function PersonCardIcon({ motion, color, ...box }: IconProps) {
  const { size } = box
  const falling = (units: number, lag: number) => [
    { translateY: bake(motion, ms => (size / GRID) * units * eio((fallAt(ms) - lag) / 200), STEP_MS) },
  ]
  const scaleX = bake(motion, ms => Math.cos(radians(turnAt(ms))), STEP_MS)
  return (
    <Box {...box} overflow="hidden" transform={[{ scaleX }]}>
      <Box size={size} transform={falling(46, 80)}>
        <Outline size={size} color={color}>
          <Path d="M96.9 116 V115.5 A36.9 36.9 0 0 0 23.1 115.5 V116" />
        </Outline>
      </Box>
      <Box size={size} transform={falling(100, 0)}>
        <Outline size={size} color={color}>
          <Circle cx={60} cy={42.38} r={19.46} />
        </Outline>
      </Box>
      <Outline size={size} color={color}>
        <Rect x={3} y={3} width={114} height={114} />
      </Outline>
    </Box>
  )
}
