import { useEffect, useState } from 'react'

/** Turns yes, for good, so long after the view was first drawn; or once `isRunning` has held for so long. */
export function useElapsed(ms: number, isRunning = true) {
  const [waitMs] = useState(ms)
  const [hasElapsed, setElapsed] = useState(isRunning && waitMs <= 0)
  useEffect(() => {
    if (!isRunning) return
    const timer = setTimeout(() => setElapsed(true), waitMs)
    return () => clearTimeout(timer)
  }, [waitMs, isRunning])
  return hasElapsed
}
