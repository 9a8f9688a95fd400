import { isForTheDead } from '@/domain/people/contacts'
import type { Message } from '@/domain/records/letters/message'
import type { Recipient } from '@/domain/records/people/recipient'

/** What stands at a letter to the dead, where another one has the day on which it goes. */
export const KEPT_LETTER = '간직한 편지'

/** Tells which letters stay with their writer, since all whom they are for have died. A letter itself may not know it. */
export function keptAmong(people: readonly Recipient[]) {
  const known = new Map(people.map(person => [person.id, person]))
  // All the words that are noted of somebody are weighed for it: once, however many letters wait for them.
  const answers = new Map<string, boolean>()
  return ({ status, recipients }: Message) => {
    if (status === 'sent') return false
    const to = recipients.map(({ id }) => id).join()
    const isKept = answers.get(to) ?? isForTheDead(recipients.map(person => known.get(person.id) ?? person))
    answers.set(to, isKept)
    return isKept
  }
}
