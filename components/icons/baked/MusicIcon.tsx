/*
 * Draws a row of bars and moves each through its own column of `MUSIC_FRAMES` as `motion.e` runs
 * from 0 to 1. A bar's body and caps read the same lengths, so the caps stay on the ends of the
 * body while it scales.
 */
import { Fragment } from 'react'
import { type IconProps, LINE_PX } from '@/components/icons/geometry'
import { clamp } from '@/domain/math/clamp'
import { through } from './keyframes'
import { MUSIC_BASE, MUSIC_FRAMES } from './musicFrames'
import { Bar, Box, centredAt } from './pieces'

const STEPS = MUSIC_FRAMES.map((_, i) => i / (MUSIC_FRAMES.length - 1))

/** The bars of an equaliser. Each is a body between two caps, since scaling would squash round ends. */
export function MusicIcon({ motion, color, ...box }: IconProps) {
  const { size } = box
  const tallest = size - LINE_PX
  const bars = MUSIC_BASE.map((_, bar) => {
    // The lower bound keeps a body of 2% of the side between the caps: at size 36 that is 0.72 px.
    // The upper bound gives `tallest`, so the scale never passes 1.
    const bodies = MUSIC_FRAMES.map(frame => size * clamp(frame[bar] ?? 0, LINE_PX / size + 0.02, 1) - LINE_PX)
    return {
      x: LINE_PX / 2 + (bar * tallest) / (MUSIC_BASE.length - 1),
      bodyTimes: (factor: number) =>
        through(
          motion.e,
          STEPS,
          bodies.map(body => body * factor),
        ),
    }
  })
  return (
    <Box {...box}>
      {bars.map(({ x, bodyTimes }) => (
        <Fragment key={x}>
          <Bar
            {...centredAt(x, size / 2, LINE_PX, tallest)}
            color={color}
            transform={[{ scaleY: bodyTimes(1 / tallest) }]}
          />
          {[-0.5, 0.5].map(end => (
            <Bar
              key={end}
              {...centredAt(x, size / 2, LINE_PX, LINE_PX)}
              borderRadius={LINE_PX / 2}
              color={color}
              transform={[{ translateY: bodyTimes(end) }]}
            />
          ))}
        </Fragment>
      ))}
    </Box>
  )
}
