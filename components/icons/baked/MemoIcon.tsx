import { type IconProps, LINE_PX } from '@/components/icons/geometry'
import { KF_TOTAL } from '@/components/icons/motions'
import { rewritten, type Span, tms } from './keyframes'
import { Bar, Box, centredAt } from './pieces'

/** The way the pen goes along each side, in degrees: round the square against the clock. */
const [LEFT, BOTTOM, RIGHT, TOP] = [90, 0, -90, 180]

/** When the outline starts going, when it is gone, and when it is back, in ms. */
const TIMINGS = {
  none: { from: 0, gone: 550, back: 1100, sides: [LEFT, BOTTOM, RIGHT, TOP] },
  line: { from: 100, gone: 500, back: 900, sides: [LEFT, BOTTOM, RIGHT, TOP] },
  diagonal: { from: 200, gone: 550, back: 900, sides: [TOP, LEFT, BOTTOM, RIGHT] },
}

const quarter = (from: number, to: number, i: number): Span => [
  from + ((to - from) * i) / 4,
  from + ((to - from) * (i + 1)) / 4,
]

/** A square that is taken up side by side and drawn again. Its extra stroke goes first and comes back last. */
export function MemoIcon({ motion, color, extra, ...box }: IconProps & { extra?: 'line' | 'diagonal' }) {
  const { size } = box
  const { from, gone, back, sides } = TIMINGS[extra ?? 'none']
  const across = centredAt(size / 2, size / 2, size, LINE_PX)
  const inset = (size - LINE_PX) / 2
  const diagonal = inset * Math.SQRT2
  const outlineAway = [0, from, back, KF_TOTAL]
  return (
    <Box {...box}>
      {sides.map((angle, i) => (
        <Bar
          key={angle}
          {...across}
          color={color}
          transform={[
            { rotate: `${angle}deg` },
            { translateY: inset },
            ...rewritten(motion, size, quarter(from, gone, i), quarter(gone, back, i)),
          ]}
        />
      ))}
      {extra === 'line' && (
        <Bar {...across} color={color} transform={rewritten(motion, size, [0, from], [back, KF_TOTAL])} />
      )}
      {extra === 'diagonal' && (
        <Bar
          {...centredAt((size + inset) / 2, (size - inset) / 2, diagonal, LINE_PX)}
          color={color}
          transform={[
            { rotate: '-45deg' },
            { translateX: tms(motion, outlineAway, [0, diagonal / 2, diagonal / 2, 0]) },
            { scaleX: tms(motion, outlineAway, [1, 0, 0, 1]) },
          ]}
        />
      )}
    </Box>
  )
}
