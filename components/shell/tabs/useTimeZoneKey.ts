import { useState } from 'react'
import { useSheetRoom } from '@/components/kit/sheets/useSheetTurn'
import { useTimeZone } from '@/device/system/clock'

/**
 * As a screen's key it has the screen drawn from scratch in another time zone. A date that is drawn anew would stay as it
 * was, since the letter has not changed. An open sheet is left alone: it may hold what was typed.
 */
export function useTimeZoneKey() {
  const zone = useTimeZone()
  const isFree = useSheetRoom()
  const [key, setKey] = useState(zone)
  if (isFree && key !== zone) setKey(zone)
  return key
}
