import { useEffect, useState } from 'react'

/** Turns yes so long after the view was first drawn. */
export function useElapsed(ms: number) {
  const [waitMs] = useState(ms)
  const [hasElapsed, setElapsed] = useState(waitMs <= 0)
  useEffect(() => {
    const timer = setTimeout(() => setElapsed(true), waitMs)
    return () => clearTimeout(timer)
  }, [waitMs])
  return hasElapsed
}
