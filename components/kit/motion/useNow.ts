import { useEffect, useState } from 'react'
import { useScreenActive } from '@/components/kit/screens/active'
import { timeNow } from '@/device/system/clock'

const TICK_MS = 1000

/** The time, anew each second while the screen is in front. */
export function useNow() {
  const isActive = useScreenActive()
  const [now, setNow] = useState(() => timeNow().getTime())
  useEffect(() => {
    if (!isActive) return
    const tick = () => setNow(timeNow().getTime())
    tick()
    const ticking = setInterval(tick, TICK_MS)
    return () => clearInterval(ticking)
  }, [isActive])
  return now
}
