import { useState } from 'react'
import { eo } from '@/components/icons/eases'
import { type IconProps, LINE_PX } from '@/components/icons/geometry'
import { bake, through } from './keyframes'
import { Box } from './pieces'

const AT_REST = [0.6, 1, 0.8]
const SCROLL_STARTS_MS = [0, 275, 550, 825]

const scrolledAt = (ms: number) => SCROLL_STARTS_MS.reduce((rows, start) => rows + eo((ms - start) / 200), 0)

/** Three stacked boxes that scroll up, past one of a random width, to three just like them. */
export function BoxStackIcon({ motion, color, ...box }: IconProps) {
  const { size } = box
  const [passing] = useState(() => 0.4 + Math.random() * 0.55)
  // Neighbours share a border, which between two pixels would come out thicker than the rest.
  const step = Math.round((size - LINE_PX) / AT_REST.length)
  const boxes = [...AT_REST, passing, ...AT_REST].map((share, row) => ({ row, width: Math.round(size * share) }))
  const scrolled = bake(motion, scrolledAt, 11)
  return (
    <Box {...box} height={AT_REST.length * step + LINE_PX} overflow="hidden">
      {boxes.map(({ row, width }) => (
        <Box
          key={row}
          size={width}
          height={step + LINE_PX}
          borderWidth={LINE_PX}
          borderColor={color}
          opacity={through(scrolled, [row - 3, row - 2.5, row + 0.5, row + 1], [0, 1, 1, 0])}
          transform={[{ translateY: through(scrolled, [row - 3, row + 1], [3 * step, -step]) }]}
        />
      ))}
    </Box>
  )
}
