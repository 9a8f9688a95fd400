import { Circle, G, Path, Rect } from 'react-native-svg'
import { cl, eio2 } from '@/components/icons/eases'
import { type IconProps, LINE_PX, radians } from '@/components/icons/geometry'
import type { OutlineMotion } from '@/components/icons/motions'
import { Outline } from '@/components/icons/Outline'
import { useFrameValue } from './useFrameValue'

/** The card's side in its own units. It reaches from 1 to 73. */
const CARD = 72
const MIDDLE = 37

const LINES = [
  { y: 10, length: 54, from: 300, to: 433 },
  { y: 19, length: 36, from: 433, to: 567 },
  { y: 28, length: 9.99, from: 567, to: 700 },
]

const angleAt = (ms: number) => 180 * (eio2(ms / 200) + eio2((ms - 900) / 200))

/** The lines as far as they are written; each speeds up as it goes. */
const writingAt = (ms: number) =>
  LINES.filter(({ from }) => ms > from)
    .map(({ y, length, from, to }) => `M10 ${y}h${length * cl((ms - from) / (to - from)) ** 2}`)
    .join('')

/** A picture postcard that is turned over, written on, and turned on to its picture. */
export function PostcardIcon({ motion, ...box }: IconProps<OutlineMotion>) {
  const ms = useFrameValue(motion.v)
  const facing = Math.cos(radians(angleAt(ms)))
  // The outer edge of the card's line is the edge of the box.
  const stroke = (LINE_PX * CARD) / (box.size - LINE_PX)
  const grid = CARD + stroke
  const squeeze = Math.max(Math.abs(facing), 0.001)
  return (
    <Outline {...box} grid={grid} stroke={stroke}>
      <G transform={`matrix(${squeeze} 0 0 1 ${grid / 2 - MIDDLE * squeeze} ${grid / 2 - MIDDLE})`}>
        <Rect x={1} y={1} width={CARD} height={CARD} />
        {facing >= 0 ? (
          <>
            <Path d="M1 37L19 19L56.39 56.39M48.13 48.13L64.08 32.17L73 41.08" />
            <Circle cx={48.13} cy={16.93} r={9} />
          </>
        ) : (
          <Path d={writingAt(ms)} />
        )}
      </G>
    </Outline>
  )
}
