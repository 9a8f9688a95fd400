import { useFocusEffect } from 'expo-router'
import { useCallback, useRef, useState } from 'react'
import { readCalendarEvents, requestCalendarPermission } from '@/device/sharing/calendar'
import { DAY_MS } from '@/domain/time/calendarDay'
import { CALENDAR_WINDOW_DAYS, eventLists } from '@/domain/writing/calendarDraft'

const WINDOW_MS = CALENDAR_WINDOW_DAYS * DAY_MS

type Calendar = 'loading' | 'denied' | 'failed' | ReturnType<typeof eventLists>

async function readCalendar(): Promise<Calendar> {
  if (!(await requestCalendarPermission())) return 'denied'
  const now = Date.now()
  return readCalendarEvents(now - WINDOW_MS, now + WINDOW_MS).then(
    events => eventLists(events, now),
    () => 'failed',
  )
}

/** The device's events around now. Until they have been read, each return to the screen tries again. */
export function useCalendarEvents() {
  const [calendar, setCalendar] = useState<Calendar>('loading')
  const isRead = useRef(false)
  const load = useCallback(() => {
    if (isRead.current) return
    setCalendar('loading')
    readCalendar().then(read => {
      isRead.current = typeof read === 'object'
      setCalendar(read)
    })
  }, [])
  useFocusEffect(load)
  return { calendar, load }
}
