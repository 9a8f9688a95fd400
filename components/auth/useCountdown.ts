import { useEffect, useState } from 'react'
import { timeNow } from '@/device/system/clock'

/** The seconds that are left, and what starts them anew. */
export function useCountdown(seconds = 0): [left: number, start: (seconds: number) => void] {
  const [left, setLeft] = useState(seconds)
  const [endsAt, setEndsAt] = useState(() => timeNow().getTime() + seconds * 1000)
  useEffect(() => {
    // By the clock: a phone halts its timers while the user reads the code in another app.
    const timer = setInterval(() => {
      const now = Math.max(0, Math.round((endsAt - timeNow().getTime()) / 1000))
      // One that is set back, as by the server's first answer, adds nothing.
      setLeft(before => Math.min(before, now))
      if (now === 0) clearInterval(timer)
    }, 1000)
    return () => clearInterval(timer)
  }, [endsAt])
  const start = (from: number) => {
    setLeft(from)
    setEndsAt(timeNow().getTime() + from * 1000)
  }
  return [left, start]
}
