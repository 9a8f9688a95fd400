import type { Recipient } from '@/domain/records/people/recipient'
import { computeAge } from '@/domain/time/age'

/** What the AI is told of the person whom it writes to. */
export const readerOf = (person: Recipient | undefined, now: Date) => ({
  recipientName: person?.name,
  relation: person?.relation,
  age: person?.birthdate ? computeAge(person.birthdate, now) : null,
  tone: person?.tone ?? null,
})
