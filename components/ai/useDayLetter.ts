/*
 * Chooses between opening a letter that already waits for a person's day and having a new one
 * drafted, comparing by the date on which such a letter would leave.
 */
import { router } from 'expo-router'
import { useOpenLetter } from '@/components/kit/screens/useOpenLetter'
import { ownLetterPath } from '@/domain/app/screenPaths'
import { mailboxOf, waitsForDay } from '@/domain/letters/arrival'
import { useMessages } from '@/services/letters/messageQueries'
import { leavingDate, useAnniversaryLetter } from './useAnniversaryLetter'

/** As `useAnniversaryLetter`, but a letter that waits for the day already is opened instead. */
export function useDayLetter() {
  const { start: startNew, overlay } = useAnniversaryLetter()
  const { data: letters } = useMessages()
  const openLetter = useOpenLetter()

  const start: typeof startNew = (person, label, days, options) => {
    const date = leavingDate(person, label, days)
    // A letter being written goes to `startNew`, which deals with it before drafting. Until the
    // messages have loaded none is found either, and a new draft starts.
    const written = openLetter
      ? undefined
      : letters?.find(letter => letter.recipients.some(({ id }) => id === person.id) && waitsForDay(letter, date))
    if (!written) return startNew(person, label, days, options)
    const go = options?.replace ? router.replace : router.navigate
    go(`${ownLetterPath(written.id)}&mailbox=${mailboxOf(written)}`)
  }
  return { start, overlay }
}
