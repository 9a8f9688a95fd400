import { PixelRatio } from 'react-native'
import { cl } from '@/components/icons/eases'
import { type IconProps, LINE_PX } from '@/components/icons/geometry'
import { tms, written } from './keyframes'
import { Bar, Box } from './pieces'

const WIDTHS = [0.7, 1, 0.85, 1, 0.4]
const ROWS = WIDTHS.length
const STEP_MS = 220
const SCROLL_MS = 88
/** Each step scrolls by a row, and then rests while a line is written. */
const TIMES = WIDTHS.flatMap((_, step) => [step * STEP_MS, step * STEP_MS + SCROLL_MS])
const ROWS_SCROLLED = WIDTHS.flatMap((_, step) => [step, step + 1])

/** Lines of writing that move up while new ones are written below, until the page looks as it did. */
export function WriteLinesIcon({ motion, color, ...box }: IconProps) {
  const { size } = box
  const rowY = (row: number) => PixelRatio.roundToNearestPixel((row * (size - LINE_PX)) / (ROWS - 1))
  const lines = [...WIDTHS, ...WIDTHS].map((share, start) => ({ start, width: Math.round(size * share) }))
  return (
    <Box {...box} overflow="hidden">
      {lines.map(({ start, width }) => {
        const rows = ROWS_SCROLLED.map(scrolled => start - scrolled)
        const opacities = rows.map(row => cl(row + 1))
        const step = start - ROWS
        const writing = step < 0 ? [] : written(motion, width, [step * STEP_MS + SCROLL_MS, (step + 1) * STEP_MS])
        return (
          <Bar
            key={start}
            width={width}
            height={LINE_PX}
            color={color}
            opacity={tms(motion, TIMES, opacities)}
            transform={[{ translateY: tms(motion, TIMES, rows.map(rowY)) }, ...writing]}
          />
        )
      })}
    </Box>
  )
}
