import { Animated } from 'react-native'
import { type IconProps, LINE_PX } from '@/components/icons/geometry'
import { KF_TOTAL, type TimelineMotion } from '@/components/icons/motions'
import { useScreenActive } from '@/components/kit/screens/active'
import { huesAround } from '@/domain/wallet/veluColor'
import { useHomeFrontStore } from '@/stores/app/homeFront'
import { bake, through, tms } from './keyframes'
import { Box } from './pieces'
import { useLevelSurface } from './useLevelSurface'

type Props = IconProps & {
  veluColor: string
  /** The share of the square that is under liquid. */
  level: number
  /** The colour goes once round the wheel with each gesture. */
  hueSweep?: boolean
  /** The kind of the icon's card. The liquid follows the tilt while that kind is in front. */
  kind?: string
  /** How far the liquid has risen, from 0 to 1. Without it, it always stands at its level. */
  fill?: Animated.Value
}

/** So that an empty square shows no rim of liquid. */
const BELOW_FLOOR_PX = 6

/** Two swings that die away, in degrees: the liquid's life on a device that doesn't tell its tilt. */
function wobbleAt(ms: number, level: number) {
  const progress = ms / KF_TOTAL
  return (level >= 0.5 ? 26 : 17) * Math.exp(-2 * progress) * Math.sin(4 * Math.PI * progress)
}

/**
 * Each hue fades in over the one before, which then goes, or its edge would show as a seam along the surface. The last
 * fades out to the liquid's own colour.
 */
function sweepOpacity(motion: TimelineMotion, i: number, hues: number) {
  const steps = i === hues - 1 ? [i, i + 1, i + 1, i + 2] : [i, i + 1, i + 2, i + 2]
  const times = steps.map(step => (step * KF_TOTAL) / (hues + 1))
  return tms(motion, times, [0, 1, 1, 0])
}

/** A square partly filled with the user's liquid. */
export function VeluSquareIcon({ motion, color, veluColor, level, hueSweep, kind, fill, ...box }: Props) {
  const side = box.size - 2 * LINE_PX
  const isInFront = useHomeFrontStore(front => !!kind && front.kind === kind)
  const { angleDeg, pivot, wobbleGain } = useLevelSurface(side, level, useScreenActive() && isInFront)

  const wobble = bake(motion, ms => wobbleAt(ms, level))
  const angle = Animated.add(angleDeg, Animated.multiply(wobble, wobbleGain))
  const drop = fill ? through(fill, [0, 1], [level * side + BELOW_FLOOR_PX, 0]) : 0
  const sweep = hueSweep ? huesAround(veluColor) : []
  // Large enough to cover the square at any angle. It hangs from the pivot by the middle of its upper edge.
  const layer = 3 * side
  return (
    <Box {...box} borderWidth={LINE_PX} borderColor={color} overflow="hidden">
      <Box
        size={layer}
        left={-layer / 2}
        top={-layer / 2}
        backgroundColor={veluColor}
        transform={[
          { translateX: pivot.x },
          { translateY: Animated.add(pivot.y, drop) },
          { rotate: through(angle, [-720, 720], ['-720deg', '720deg']) },
          { translateY: layer / 2 },
        ]}
      >
        {sweep.map((hue, i) => (
          <Box key={hue} size={layer} backgroundColor={hue} opacity={sweepOpacity(motion, i, sweep.length)} />
        ))}
      </Box>
    </Box>
  )
}
