import { useEffect, useState } from 'react'

/** How long one AI draft takes, more or less. */
export const DRAFT_EXPECTED_MS = 10_000

const TICK_MS = 500
const LINE_MS = 1500
const PHOTO_LINES = ['사진을 살펴보고 있어요…', '편지 초안을 쓰고 있어요…', '잠시만 기다려 주세요']

/** Never reaches 100: an eased wait slows down at the expected time, a plain one stops short of it. */
function percentAt(elapsed: number, expectedMs: number, eased: boolean) {
  if (!eased) return Math.min(95, Math.round((elapsed / expectedMs) * 100))
  if (elapsed <= expectedMs) return Math.round((elapsed / expectedMs) * 88)
  return Math.round(88 + 10 * (1 - Math.exp(-(elapsed - expectedMs) / (0.7 * expectedMs))))
}

/** A clock in place of a measured progress, which nobody can tell. */
export function useAnalyzingProgress(active: boolean, lines = PHOTO_LINES, expectedMs = 20_000, eased = false) {
  const [elapsed, setElapsed] = useState(0)
  useEffect(() => {
    if (!active) return
    const start = Date.now()
    const ticking = setInterval(() => setElapsed(Date.now() - start), TICK_MS)
    return () => {
      clearInterval(ticking)
      setElapsed(0)
    }
  }, [active])
  return {
    label: lines[Math.floor(elapsed / LINE_MS) % lines.length] ?? '',
    pct: percentAt(elapsed, expectedMs, eased),
  }
}
