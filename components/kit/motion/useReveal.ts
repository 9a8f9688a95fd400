import { useEffect, useState } from 'react'

/**
 * How many of a drawing's ms have passed, frame by frame; it begins `waitMs` after its view was first drawn.
 * A drawing that is over stays whole, also when its figures come to need longer.
 */
export function useReveal(durationMs: number, waitMs: number) {
  const [timing] = useState({ durationMs, waitMs })
  const [elapsedMs, setElapsedMs] = useState(0)
  useEffect(() => {
    let frame = 0
    let startedAt: number | undefined
    const step = (time: number) => {
      if (startedAt === undefined) startedAt = time
      const isOver = time - startedAt >= timing.durationMs
      setElapsedMs(isOver ? Number.POSITIVE_INFINITY : time - startedAt)
      if (!isOver) frame = requestAnimationFrame(step)
    }
    const timer = setTimeout(() => {
      frame = requestAnimationFrame(step)
    }, timing.waitMs)
    return () => {
      clearTimeout(timer)
      cancelAnimationFrame(frame)
    }
  }, [timing])
  return elapsedMs
}
