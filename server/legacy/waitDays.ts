import { DAY_MS, daysAfter } from '@/domain/time/calendarDay'
import type { UserRow } from '@/server/core/requests/auth'
import { type LetterRow, WAITING } from '@/server/letters/letters'
import { ageMoment, sameDayAfter } from '@/server/letters/sending/dueMoment'
import type { Service } from '@/server/service'
import { checkTimes, type TriggerRow } from '@/server/users/trigger'

/** Nobody but the next question finds out that somebody has died after all, so there is one each year. */
const LONGEST_DAYS = 365

/** So long before the day of a last letter there is time for the question, the answer and the grace. */
const AHEAD_OF_LETTER_DAYS = 14

/** However many letters somebody leaves, their guardians aren't asked more often for the sake of these. */
const BETWEEN_LETTERS_DAYS = 30

type Waiting = Pick<LetterRow, 'data'>

/** The day that a writer chose for a letter which comes but once after their death. */
function chosenDay({ data }: Waiting, zone: string) {
  if (data.deliveryMode !== 'age') return new Date(data.deferredFrom ?? data.scheduledAt ?? 0)
  const { birthdate } = data.recipients.find(({ id }) => id === data.deliveryAgeRecipientId) ?? {}
  return ageMoment(data, birthdate, zone) ?? new Date(0)
}

/**
 * For how many days a user can stay silent before they are asked: each time that a guardian answers for them, twice as
 * many. But they may die the day after, so such a wait ends in time for the day of a last letter.
 */
export function waitDays({ db }: Service, user: UserRow, { baseAt, data: { vouched = 0, askedAt } }: TriggerRow) {
  const { aliveCheckDays } = checkTimes(user)
  const longest = Math.min(aliveCheckDays * 2 ** vouched, LONGEST_DAYS)
  if (!vouched || !baseAt) return longest
  const since = new Date(baseAt)
  const daysUntil = (moment: Date) => Math.floor((moment.getTime() - since.getTime()) / DAY_MS)
  // Once it is over, a wait stays as long as it was, whatever becomes of the letters.
  if (askedAt) return Math.min(longest, daysUntil(new Date(askedAt)))

  const waitFor = (letter: Waiting) => {
    const day = chosenDay(letter, user.zone)
    if (day > since) return Math.max(aliveCheckDays, BETWEEN_LETTERS_DAYS, daysUntil(day) - AHEAD_OF_LETTER_DAYS)
    // Its reader has reached the age: it comes with the release, whenever that is.
    if (letter.data.deliveryMode === 'age') return longest
    // Its writer lived on that day, and it waits for the same day of another year. Half of the wait is left for it: else
    // many such letters would have guardians asked every few weeks for good.
    const next = sameDayAfter(day, daysAfter(since, AHEAD_OF_LETTER_DAYS), user.zone)
    return Math.max(Math.ceil(longest / 2), daysUntil(next) - AHEAD_OF_LETTER_DAYS)
  }
  // Asked each second, and pages by hand are long.
  const letters = db.all<Waiting>(
    `select json_remove(data, '$.body') as data from letters where userId = ? and ${WAITING}
      and (mode = 'date' or mode = 'age' and data ->> 'deferIfAlive')`,
    user.id,
  )
  return Math.min(longest, ...letters.map(waitFor))
}
