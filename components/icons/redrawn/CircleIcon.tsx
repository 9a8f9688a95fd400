import { Easing } from 'react-native'
import { Circle, Rect } from 'react-native-svg'
import { cl, eio, eo, eob } from '@/components/icons/eases'
import { fitScale, type IconProps, LINE_PX } from '@/components/icons/geometry'
import { KF_TOTAL, type OutlineMotion } from '@/components/icons/motions'
import { Outline } from '@/components/icons/Outline'
import { useFrameValue } from './useFrameValue'

const SMALL_SHARE = 0.3
const runningOut = Easing.bezier(0.25, 0.1, 0.1, 1)

/** How far the ring has shrunk, from 0 to 1. Alone it snaps shut, a little too far. */
const shrunkAt = (ms: number, square: boolean) =>
  square ? eo(ms / 300) - eio((ms - 650) / 450) : eob(ms / 450, 2) - eio((ms - 450) / 650)

/** A ring that shrinks and grows back: onto a small one inside it, or within a `square` that turns twice. */
export function CircleIcon({ motion, square = false, ...box }: IconProps<OutlineMotion> & { square?: boolean }) {
  const { size } = box
  const ms = useFrameValue(motion.v)
  const middle = size / 2
  const ring = (diameter: number) => ({ cx: middle, cy: middle, r: (diameter - LINE_PX) / 2 })
  const shrunk = shrunkAt(ms, square)
  const angle = 720 * runningOut(ms / KF_TOTAL)
  const side = size * fitScale(angle) - LINE_PX
  // With an even margin, so that it lies on whole pixels.
  const small = size - 2 * Math.floor((size - Math.round(SMALL_SHARE * size)) / 2)
  return (
    <Outline {...box} grid={size} stroke={LINE_PX}>
      <Circle {...ring(size * (1 - (1 - SMALL_SHARE) * shrunk))} />
      {square ? (
        <Rect
          x={middle - side / 2}
          y={middle - side / 2}
          width={side}
          height={side}
          strokeLinejoin="miter"
          transform={`rotate(${angle} ${middle} ${middle})`}
        />
      ) : (
        <Circle {...ring(small)} strokeOpacity={cl(1 - shrunk)} />
      )}
    </Outline>
  )
}
