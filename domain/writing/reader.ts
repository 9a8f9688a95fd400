import { toneTo } from '@/domain/people/names'
import { toldRelation } from '@/domain/people/pets'
import type { ComposeDraft } from '@/domain/records/letters/message'
import type { Recipient, Tone } from '@/domain/records/people/recipient'
import { computeAge } from '@/domain/time/age'

/** For whom the AI writes. What several will read greets none of them by name, and holds no notes on one of them. */
export const onlyReader = ({ recipients = [] }: ComposeDraft) => (recipients.length === 1 ? recipients[0] : undefined)

/** How several are spoken to at once: among friends only where one speaks so to each of them. */
export const toneToAll = ({ recipients = [] }: ComposeDraft): Tone | null =>
  recipients.length > 1 && recipients.every(person => toneTo(person) === 'casual') ? 'casual' : null

/** What the AI is told of the person whom it writes to. */
export const readerOf = (person: Recipient | undefined, now: Date) => ({
  recipientName: person?.name,
  relation: person && toldRelation(person),
  age: person?.birthdate ? computeAge(person.birthdate, now) : null,
  tone: person?.tone ?? null,
})
