import { router, useLocalSearchParams } from 'expo-router'
import { useEffect, useEffectEvent } from 'react'
import { useDayLetter } from '@/components/ai/useDayLetter'
import { useOpenLetter } from '@/components/kit/screens/useOpenLetter'
import { timeNow } from '@/device/system/clock'
import { daysToNearest } from '@/domain/people/comingDays'
import { toISODate } from '@/domain/time/isoDate'
import { useMessages } from '@/services/letters/messageQueries'
import { useRecipients } from '@/services/people/recipientQueries'

/** Where the reminder of an anniversary leads: on to a letter for that day. */
export default function AnniversaryLetterScreen() {
  const { rid, label, days } = useLocalSearchParams<{ rid?: string; label?: string; days?: string }>()
  const { data: people, isFetched: hasPeople } = useRecipients()
  const { isFetched: hasLetters } = useMessages()
  const isFetched = hasPeople && hasLetters
  const { start, overlay } = useDayLetter()
  const openLetter = useOpenLetter()

  const begin = useEffectEvent(() => {
    const person = people?.find(({ id }) => id === rid)
    // The way leads past pages with unsaved changes, which can only ask about them while they are in front.
    if ((!person || !label || openLetter) && router.canGoBack()) router.back()
    if (!person || !label) return router.dismissTo('/people')
    // A reminder may be followed days after it came.
    const daysAhead = daysToNearest(person, label, toISODate(timeNow())) ?? Number.parseInt(days ?? '', 10)
    start(person, label, Number.isNaN(daysAhead) ? 1 : daysAhead, { overlayDelayMs: 0, replace: true })
  })
  useEffect(() => {
    if (isFetched) begin()
  }, [isFetched])
  return overlay
}
