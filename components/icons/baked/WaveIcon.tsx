import { useState } from 'react'
import { type IconProps, LINE_PX } from '@/components/icons/geometry'
import { clamp } from '@/domain/math/clamp'
import { through } from './keyframes'
import { Bar, Box } from './pieces'

const AT_REST = [0.6, 1, 0.6]

/** The bars as shares of the side: a random walk between two copies of the rest pose. */
function makeHeights() {
  let height = 0.55
  const walk = Array.from({ length: 9 }, () => {
    height = clamp(height + (Math.random() - 0.5) * 0.9, 0.18, 1)
    return height
  })
  return [...AT_REST, ...walk, ...AT_REST]
}

/** A sound wave that slides past a window. */
export function WaveIcon({ motion, color, ...box }: IconProps) {
  const { size } = box
  const [heights] = useState(makeHeights)
  const step = (size - LINE_PX) / 2
  const bars = heights.map((share, i) => ({ left: i * step, height: Math.round(size * share) }))
  const way = (bars.length - AT_REST.length) * step
  return (
    <Box {...box} overflow="hidden">
      <Box size={size} width={size + way} transform={[{ translateX: through(motion.e, [0, 1], [0, -way]) }]}>
        {bars.map(bar => (
          <Bar key={bar.left} {...bar} top={Math.round((size - bar.height) / 2)} width={LINE_PX} color={color} />
        ))}
      </Box>
    </Box>
  )
}
