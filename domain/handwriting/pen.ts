import { clamp } from '@/domain/math/clamp'
import { roundTo } from '@/domain/math/roundTo'
import type { Point } from '@/formats/flatPoints'
import type { HandwrittenStroke } from '@/formats/handwritten/document'

const ERASER_REACH = 20

/** The width of a stroke that was drawn with that mean force; 0 where the screen doesn't tell it. */
export const pressedWidth = (penWidth: number, force: number) =>
  roundTo(penWidth * (force ? clamp(0.75 + 0.35 * force, 0.75, 1.6) : 1), 1)

/** Whether the eraser at that point takes the stroke away. */
export function isErasedAt({ x, y }: Point, { s, w }: HandwrittenStroke) {
  const reach = ERASER_REACH + w / 2
  // Asked of every point on the page at each move of the finger, so it builds nothing.
  for (let i = 0; i < s.length; i += 2) {
    const fromX = s[i] ?? 0
    const fromY = s[i + 1] ?? 0
    const dx = (s[i + 2] ?? fromX) - fromX
    const dy = (s[i + 3] ?? fromY) - fromY
    const along = clamp(((x - fromX) * dx + (y - fromY) * dy) / (dx * dx + dy * dy || 1), 0, 1)
    if ((fromX + along * dx - x) ** 2 + (fromY + along * dy - y) ** 2 <= reach ** 2) return true
  }
  return false
}
