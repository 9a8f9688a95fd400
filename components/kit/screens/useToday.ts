import { useEffect, useState } from 'react'
import { timeNow } from '@/device/system/clock'
import { dayKey } from '@/domain/time/calendarDay'
import { msLeftToday } from '@/domain/time/countdown'
import { useAppActive } from './active'

/** The local day, such as 2026-3-1. It changes at midnight, and at the return to an app that was left the day before. */
export function useToday() {
  const isActive = useAppActive()
  const [today, setToday] = useState(() => dayKey(timeNow()))
  useEffect(() => {
    if (!isActive) return
    let midnight: ReturnType<typeof setTimeout>
    const look = () => {
      const now = timeNow()
      setToday(dayKey(now))
      midnight = setTimeout(look, msLeftToday(now.getTime()))
    }
    look()
    return () => clearTimeout(midnight)
  }, [isActive])
  return today
}
