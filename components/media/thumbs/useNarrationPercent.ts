import { useEffect, useState } from 'react'

const NARRATION_PROGRESS_TAU_MS = 10_000
export const MUSIC_PROGRESS_TAU_MS = 30_000

/** Rises quickly at first, and never beyond 95: only the job itself can tell that it is done. */
export const narrationPercentAt = (elapsedMs: number, tauMs = NARRATION_PROGRESS_TAU_MS) =>
  Math.round(95 * (1 - Math.exp(-Math.max(0, elapsedMs) / tauMs)))

/** How far a narration or a song may have come, guessed from the time since it was begun. It never goes back. */
export function useNarrationPercent(
  active: boolean,
  startedAt?: string | null,
  tickMs = 500,
  tauMs = NARRATION_PROGRESS_TAU_MS,
) {
  const [percent, setPercent] = useState(0)
  if (!active && percent > 0) setPercent(0)
  useEffect(() => {
    if (!active) return
    const start = Date.parse(startedAt ?? '') || Date.now()
    const tick = () => setPercent(highest => Math.max(highest, narrationPercentAt(Date.now() - start, tauMs)))
    tick()
    const ticking = setInterval(tick, tickMs)
    return () => clearInterval(ticking)
  }, [active, startedAt, tickMs, tauMs])
  return percent
}
