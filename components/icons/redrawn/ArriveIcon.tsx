import { Path } from 'react-native-svg'
import { cl, eio, lerp } from '@/components/icons/eases'
import { type IconProps, type Point, pathThrough } from '@/components/icons/geometry'
import type { OutlineMotion } from '@/components/icons/motions'
import { Outline } from '@/components/icons/Outline'
import { useFrameValue } from './useFrameValue'

const CLOSED = 4
const MOVE_MS = 400
const HOLD_MS = 300

/** How far the envelope has closed, from 0 to `CLOSED`. */
const sigma = (ms: number) => CLOSED * (eio(ms / MOVE_MS) - eio((ms - MOVE_MS - HOLD_MS) / MOVE_MS))

/** From the envelope's grid of 72 onto the icon's. */
const onGrid = ([x, y]: Point): Point => [3 + (x * 19) / 12, 3 + (y * 19) / 12]

/** The lines of the envelope. It grows taller and its opening rises evenly; the flap falls in the second step. */
function envelopeAt(step: number): { name: string; opacity: number; points: Point[] }[] {
  const rim = lerp(36, 0, step / CLOSED)
  const notch = rim + 36
  const tip = 36 * cl(step - 1)
  // biome-ignore format: a table
  return [
    { name: 'left side', opacity: 1, points: [[0, rim], [0, 72]] },
    { name: 'right side', opacity: 1, points: [[72, rim], [72, 72]] },
    { name: 'flap', opacity: 1, points: [[0, rim], [36, tip], [72, rim]] },
    { name: 'inner folds', opacity: 1, points: [[0, rim], [36, notch], [72, rim]] },
    { name: 'lower folds', opacity: cl(step), points: [[rim, 72], [36, notch], [72 - rim, 72]] },
    { name: 'top edge', opacity: cl(step - 1), points: [[0, rim], [72, rim]] },
    { name: 'bottom edge', opacity: cl(step - 3), points: [[0, 72], [72, 72]] },
  ]
}

/** An open envelope that closes, and opens again. */
export function ArriveIcon({ motion, ...box }: IconProps<OutlineMotion>) {
  const step = sigma(useFrameValue(motion.v))
  return (
    <Outline {...box}>
      {envelopeAt(step).map(({ name, opacity, points }) => (
        <Path key={name} d={pathThrough(points.map(onGrid))} strokeOpacity={opacity} />
      ))}
    </Outline>
  )
}
