import { router } from 'expo-router'
import { useOpenLetter } from '@/components/kit/screens/useOpenLetter'
import { timeNow } from '@/device/system/clock'
import { ownLetterPath } from '@/domain/app/screenPaths'
import type { Message } from '@/domain/records/letters/message'
import { daysUntil } from '@/domain/time/calendarDay'
import { useMessages } from '@/services/letters/messageQueries'
import { useAnniversaryLetter } from './useAnniversaryLetter'

/** As `useAnniversaryLetter`, but a letter that was begun for the day and left among the drafts is opened instead. */
export function useDayLetter() {
  const { start: startNew, overlay } = useAnniversaryLetter()
  const { data: letters } = useMessages()
  const openLetter = useOpenLetter()

  const start: typeof startNew = (person, label, days, options) => {
    const isForTheDay = ({ plan, recipients }: Message) => {
      const daysToPlan = plan?.scheduledAt ? daysUntil(new Date(plan.scheduledAt), timeNow()) : -1
      return daysToPlan >= 0 && daysToPlan <= days && recipients.some(({ id }) => id === person.id)
    }
    const written = openLetter ? undefined : letters?.find(isForTheDay)
    if (!written) return startNew(person, label, days, options)
    const go = options?.replace ? router.replace : router.navigate
    go(`${ownLetterPath(written.id)}&mailbox=draft`)
  }
  return { start, overlay }
}
