/*
 * Draws a steady ring and, around it, ripples that widen and fade with the gesture's time, redrawn
 * at each frame.
 */
import { Circle } from 'react-native-svg'
import { eo, lerp } from '@/components/icons/eases'
import { GRID, GRID_STROKE, type IconProps } from '@/components/icons/geometry'
import type { OutlineMotion } from '@/components/icons/motions'
import { Outline } from '@/components/icons/Outline'
import { useFrameValue } from './useFrameValue'

const SMALL = 34
/**
 * The second ripple ends at 420 + 680 = 1100 ms, just as the gesture does.
 */
const RIPPLE_STARTS_MS = [0, 420]
const RIPPLE_MS = 680

const ring = (diameter: number) => ({ cx: GRID / 2, cy: GRID / 2, r: (diameter - GRID_STROKE) / 2 })

/** A small ring that sends out two ripples. */
export function AlarmIcon({ motion, ...box }: IconProps<OutlineMotion>) {
  const ms = useFrameValue(motion.v)
  return (
    <Outline {...box}>
      <Circle {...ring(SMALL)} />
      {RIPPLE_STARTS_MS.map(start => {
        const age = (ms - start) / RIPPLE_MS
        // Both bounds are strict, so no ripple is drawn at 0 or at 1100 ms, and the reset can't be
        // seen.
        return (
          age > 0 && age < 1 && <Circle key={start} {...ring(lerp(SMALL, GRID, eo(age)))} strokeOpacity={1 - age} />
        )
      })}
    </Outline>
  )
}
