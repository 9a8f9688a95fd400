import { Path } from 'react-native-svg'
import { eio } from '@/components/icons/eases'
import { type IconProps, type Point, pathThrough } from '@/components/icons/geometry'
import type { OutlineMotion } from '@/components/icons/motions'
import { Outline } from '@/components/icons/Outline'
import { useFrameValue } from './useFrameValue'

const LO = 3
const HI = 117
/** A fold of this depth reaches the middle. */
const MAX = 57
const CREASE_FROM = 0.6

/** The depth of the corner that folds in turn `i`. */
const fold = (ms: number, i: number) => MAX * (eio((ms - 80 * i) / 220) - eio((ms - 380 - 80 * i) / 220))
/** The dog-ear is folded at rest, and opens last. */
const topRight = (ms: number) => MAX * (1 - eio((ms - 640) / 230) + eio((ms - 870) / 230))

type Corner = { depth: number; from: Point; tip: Point; to: Point }

/** Clockwise: where each fold leaves the sheet's edge, where its tip lies, and where it meets the next edge. */
function cornersAt(ms: number): Corner[] {
  const [tl, tr, br, bl] = [fold(ms, 2), topRight(ms), fold(ms, 0), fold(ms, 1)]
  return [
    { depth: tl, from: [LO, LO + tl], tip: [LO + tl, LO + tl], to: [LO + tl, LO] },
    { depth: tr, from: [HI - tr, LO], tip: [HI - tr, LO + tr], to: [HI, LO + tr] },
    { depth: br, from: [HI, HI - br], tip: [HI - br, HI - br], to: [HI - br, HI] },
    { depth: bl, from: [LO + bl, HI], tip: [LO + bl, HI - bl], to: [LO, HI - bl] },
  ]
}

/** A dog-eared sheet that folds its other corners to the middle and opens them again. */
export function PaperIcon({ motion, ...box }: IconProps<OutlineMotion>) {
  const corners = cornersAt(useFrameValue(motion.v))
  const outline = pathThrough(corners.flatMap(({ from, to }) => [from, to]))
  const creases = corners
    .filter(({ depth }) => depth > CREASE_FROM)
    .map(({ from, tip, to }) => pathThrough([from, tip, to]))
  return (
    <Outline {...box}>
      <Path d={`${outline}Z${creases.join('')}`} />
    </Outline>
  )
}
