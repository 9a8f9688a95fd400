import { isForTheDead } from '@/domain/people/contacts'
import type { DeliverySchedule } from '@/domain/records/letters/delivery'
import type { Message } from '@/domain/records/letters/message'
import type { Recipient } from '@/domain/records/people/recipient'
import { mailboxOf } from './arrival'

/** What stands at a letter to the dead, where another one has the day on which it goes. */
export const KEPT_LETTER = '간직한 편지'

/** Tells which letters stay with their writer, since all whom they are for have died. A letter itself may not know it. */
export function keptAmong(people: readonly Recipient[]) {
  const known = new Map(people.map(person => [person.id, person]))
  // All the words that are noted of somebody are weighed for it: once, however many letters wait for them.
  const answers = new Map<string, boolean>()
  return ({ status, recipients }: Pick<Message, 'status' | 'recipients'>) => {
    if (status === 'sent') return false
    const to = recipients.map(({ id }) => id).join()
    const isKept = answers.get(to) ?? isForTheDead(recipients.map(person => known.get(person.id) ?? person))
    answers.set(to, isKept)
    return isKept
  }
}

type Waiting = DeliverySchedule & Pick<Message, 'status' | 'recipients'>

/** What becomes of the letters that wait for somebody, once an entry tells of their death: nothing is held back unsaid. */
export function newlyKept(
  before: Recipient,
  after: Recipient,
  letters: readonly Waiting[],
  people: readonly Recipient[],
): string[] {
  if (isForTheDead([before]) || !isForTheDead([after])) return []
  const isKept = keptAmong([...people, after])
  const waiting = letters.filter(
    letter => mailboxOf(letter) === 'scheduled' && letter.recipients.some(({ id }) => id === after.id),
  )
  const kept = waiting.filter(isKept).length
  const shared = waiting.length - kept
  return [
    ...(kept > 0 ? [`기다리던 편지 ${kept}통은 보내지 않고 간직할게요`] : []),
    ...(shared > 0 ? [`함께 쓴 편지 ${shared}통은 다른 분께만 전할게요`] : []),
  ]
}
