/*
 * Turns the gesture's time into the widths and heights of two horizontal edges, and joins them
 * into one closed outline.
 */
import { Path } from 'react-native-svg'
import { eio, lerp } from '@/components/icons/eases'
import { type IconProps, pathThrough } from '@/components/icons/geometry'
import type { OutlineMotion } from '@/components/icons/motions'
import { Outline } from '@/components/icons/Outline'
import { useFrameValue } from './useFrameValue'

/**
 * Four phases fill the 1100 ms of the gesture.
 */
const PHASE_MS = 275

/** A triangle that opens into a square, closes upside down, and goes back the same way. */
export function GenderIcon({ motion, ...box }: IconProps<OutlineMotion>) {
  const phase = useFrameValue(motion.v) / PHASE_MS
  const topOpen = eio(phase) - eio(phase - 3)
  const bottomOpen = 1 - eio(phase - 1) + eio(phase - 2)
  // An edge with openness 0 shrinks to a point: at phase 2 the bottom one lies at (60, 101), while
  // the top spans 6 to 114 at height 6.
  const [top, bottom] = [lerp(19, 6, topOpen), lerp(101, 114, bottomOpen)]
  const outline = pathThrough([
    [60 - 54 * bottomOpen, bottom],
    [60 + 54 * bottomOpen, bottom],
    [60 + 54 * topOpen, top],
    [60 - 54 * topOpen, top],
  ])
  return (
    <Outline {...box}>
      <Path d={`${outline}Z`} />
    </Outline>
  )
}
