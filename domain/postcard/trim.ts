import { roundTo } from '@/domain/math/roundTo'
import { POSTCARD_VIDEO_SEC, type VideoRange } from './videoRange'

const MIN_LEN = 1

/** What of the chosen stretch a finger holds. */
export type TrimGrip = 'start' | 'body' | 'end'

/** A stretch is chosen in tenths of a second, and none reaches past the clip's end. */
const wholeTenths = (seconds: number) => Math.floor(roundTo(seconds * 10, 3)) / 10
const within = (least: number, x: number, most: number) => roundTo(Math.max(least, Math.min(x, most)), 1)

/** The nearest stretch that lies within a clip of that length. */
export function fitRange({ start, len }: VideoRange, clipSec: number): VideoRange {
  const clip = wholeTenths(clipSec)
  const fitting = Math.min(len, POSTCARD_VIDEO_SEC, clip)
  return { start: within(0, start, clip - fitting), len: fitting }
}

/** The stretch after one of its grips has moved by so many seconds. */
export function dragRange({ start, len }: VideoRange, grip: TrimGrip, bySec: number, clipSec: number): VideoRange {
  const clip = wholeTenths(clipSec)
  const shortest = Math.min(MIN_LEN, clip)
  if (grip === 'body') return { start: within(0, start + bySec, clip - len), len }
  if (grip === 'end') return { start, len: within(shortest, len + bySec, Math.min(POSTCARD_VIDEO_SEC, clip - start)) }
  const end = start + len
  const moved = within(Math.max(0, end - POSTCARD_VIDEO_SEC), start + bySec, end - shortest)
  return { start: moved, len: roundTo(end - moved, 1) }
}
