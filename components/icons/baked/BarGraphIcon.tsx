/*
 * Builds each bar from a floor, a lid and two walls, and moves them by one value, `fallen`, so
 * that they stay joined. It only reads `motion`; whoever passes it starts and resets the play.
 */
import { Fragment } from 'react'
import { Animated } from 'react-native'
import { type IconProps, LINE_PX } from '@/components/icons/geometry'
import type { BarGraphMotion } from '@/components/icons/motions'
import { through } from './keyframes'
import { Bar, Box } from './pieces'

const HEIGHTS = [0.75, 0.5, 1] as const
const BARS = [0, 1, 2] as const

/** A chart whose three bars fall flat and rise again. */
export function BarGraphIcon({ motion, color, ...box }: IconProps<BarGraphMotion>) {
  const { size } = box
  // Neighbours share a wall.
  const step = (size - LINE_PX) / BARS.length
  const floor = { top: size - LINE_PX, width: step + LINE_PX, height: LINE_PX, color }
  return (
    <Box {...box}>
      {BARS.map(i => {
        // At least two lines high, so that floor and lid don't overlap at rest.
        const height = Math.max(2 * LINE_PX, Math.round(size * HEIGHTS[i]))
        // 0 is standing and 1 is flat. The rise is subtracted from the fall, so the bar stands
        // again once both are equal.
        const fallen = Animated.subtract(motion.desc[i], motion.rise[i])
        const between = (standing: number, flat: number) => through(fallen, [0, 1], [standing, flat])
        // Scaling works from the middle, so the wall also moves down to keep its foot on the
        // floor. With a height of 12 and a line of 2 it shrinks to 2 and moves by 5.
        const wall = [{ translateY: between(0, (height - LINE_PX) / 2) }, { scaleY: between(1, LINE_PX / height) }]
        return (
          <Fragment key={i}>
            <Bar {...floor} left={i * step} />
            <Bar {...floor} left={i * step} transform={[{ translateY: between(LINE_PX - height, 0) }]} />
            {[i * step, (i + 1) * step].map(x => (
              <Bar
                key={x}
                left={x}
                top={size - height}
                width={LINE_PX}
                height={height}
                color={color}
                transform={wall}
              />
            ))}
          </Fragment>
        )
      })}
    </Box>
  )
}
