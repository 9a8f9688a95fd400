import { useEffect, useRef } from 'react'
import { useToday } from '@/device/system/clock'
import { invalidate } from '@/services/invalidate'
import { queryClient } from '@/services/lifecycle/queryClient'

/** What the service says about a day, such as "내일 지수의 생일이에요". Home deals its cards anew by itself. */
const OF_THE_DAY = [
  ['suggestions'],
  ['calendar-suggestions'],
  ['myActions'],
  ['personActions'],
  ['home-notice'],
  ['self-personas'], // their age
]

/** Has what speaks of a day asked for again when another one has begun. */
export function useNewDay() {
  const today = useToday()
  const lastDay = useRef(today)
  useEffect(() => {
    if (today === lastDay.current) return
    lastDay.current = today
    invalidate(queryClient, ...OF_THE_DAY)
  }, [today])
}
