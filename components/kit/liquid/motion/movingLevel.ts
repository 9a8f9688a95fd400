import { easeOutCubic } from '@/domain/math/easing'
import { FILL_ANIM_MS } from './physics'

/** A level that begins empty and eases to each new target from wherever it stands. Asked once for each frame. */
export function createMovingLevel() {
  let fill: { from: number; to: number; startedAt: number } | undefined
  let level = 0
  return (target: number, time: number) => {
    if (target !== fill?.to) fill = { from: level, to: target, startedAt: time }
    const elapsedMs = time - fill.startedAt
    level = fill.from + (fill.to - fill.from) * easeOutCubic(elapsedMs / FILL_ANIM_MS)
    return { level, elapsedMs }
  }
}
