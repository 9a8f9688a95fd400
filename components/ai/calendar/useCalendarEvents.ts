/*
 * Asks for access to the calendar, reads the events on both sides of the present moment and sorts
 * them into lists. A refusal or a failed read becomes a plain word in the same state, so the
 * component has one value to look at.
 */
import { useFocusEffect } from 'expo-router'
import { useCallback, useRef, useState } from 'react'
import { readCalendarEvents, requestCalendarPermission } from '@/device/sharing/calendar'
import { useToday } from '@/device/system/clock'
import { DAY_MS } from '@/domain/time/calendarDay'
import { CALENDAR_WINDOW_DAYS, eventLists } from '@/domain/writing/calendarDraft'

const WINDOW_MS = CALENDAR_WINDOW_DAYS * DAY_MS

type Calendar = 'loading' | 'denied' | 'failed' | ReturnType<typeof eventLists>

async function readCalendar(): Promise<Calendar> {
  if (!(await requestCalendarPermission())) return 'denied'
  const now = Date.now()
  // Only a failed read ends as 'failed'.
  return readCalendarEvents(now - WINDOW_MS, now + WINDOW_MS).then(
    events => eventLists(events, now),
    () => 'failed',
  )
}

/** The device's events around today. Until they have been read, each return to the screen tries again. */
export function useCalendarEvents() {
  const [calendar, setCalendar] = useState<Calendar>('loading')
  const today = useToday()
  const readOn = useRef<Date>(undefined)
  const load = useCallback(() => {
    // Only a successful read sets this mark, so a refusal or failure is tried again, and so is a
    // new day.
    if (readOn.current === today) return
    setCalendar('loading')
    readCalendar().then(read => {
      if (typeof read === 'object') readOn.current = today
      setCalendar(read)
    })
  }, [today])
  useFocusEffect(load)
  return { calendar, load }
}
