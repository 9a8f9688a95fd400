import { useEffect, useState } from 'react'
import { useAppActive } from '@/components/kit/screens/active'
import { useSheetRoom } from '@/components/kit/sheets/useSheetTurn'
import { timeZoneName } from '@/device/system/timeZone'

/**
 * As a screen's key it has the screen drawn from scratch in another time zone. A date that is drawn anew would stay as it
 * was, since the letter has not changed. An open sheet is left alone: it may hold what was typed.
 */
export function useTimeZoneKey() {
  const [zone, setZone] = useState(timeZoneName)
  const isActive = useAppActive()
  const isFree = useSheetRoom()
  useEffect(() => {
    if (isActive && isFree) setZone(timeZoneName())
  }, [isActive, isFree])
  return zone
}
