import { router } from 'expo-router'
import { useOpenLetter } from '@/components/kit/screens/useOpenLetter'
import { ownLetterPath } from '@/domain/app/screenPaths'
import type { Message } from '@/domain/records/letters/message'
import { toISODate } from '@/domain/time/isoDate'
import { useMessages } from '@/services/letters/messageQueries'
import { leavingDate, useAnniversaryLetter } from './useAnniversaryLetter'

/** As `useAnniversaryLetter`, but a letter that was begun for the day and left among the drafts is opened instead. */
export function useDayLetter() {
  const { start: startNew, overlay } = useAnniversaryLetter()
  const { data: letters } = useMessages()
  const openLetter = useOpenLetter()

  const start: typeof startNew = (person, label, days, options) => {
    const date = leavingDate(person, label, days)
    const isForTheDay = ({ plan, recipients }: Message) =>
      !!plan?.scheduledAt &&
      toISODate(new Date(plan.scheduledAt)) === date &&
      recipients.some(({ id }) => id === person.id)
    const written = openLetter ? undefined : letters?.find(isForTheDay)
    if (!written) return startNew(person, label, days, options)
    const go = options?.replace ? router.replace : router.navigate
    go(`${ownLetterPath(written.id)}&mailbox=draft`)
  }
  return { start, overlay }
}
