import type { CareInstruction } from '@/domain/records/legacy/legacy'
import type { Recipient } from '@/domain/records/people/recipient'

export const MAX_CARE_NOTES = 20
export const MAX_CARE_LINKS = 20
export const CARE_NOTE_MAX_LENGTH = 60
export const CARE_LINK_LABEL_MAX_LENGTH = 30

/** A pet or a person whom the user looks after, with what the user has asked for them. */
export type Ward = Omit<CareInstruction, 'wardRecipientId'> & { person: Recipient }

/** Every pet is a ward without being added; a person only with a record. Pets come first. */
export function wardsOf(people: readonly Recipient[], records: readonly CareInstruction[]): Ward[] {
  const pets = people.filter(({ isPet }) => isPet)
  const family = people.filter(({ isPet }) => !isPet)
  return [...pets, ...family].flatMap(person => {
    const record = records.find(({ wardRecipientId }) => wardRecipientId === person.id)
    return record || person.isPet ? { caretakerRecipientIds: [], notes: [], links: [], ...record, person } : []
  })
}

export const isLikelyUrl = (text: string) => /^https?:\/\/\S+\.\S/.test(text.trim())
