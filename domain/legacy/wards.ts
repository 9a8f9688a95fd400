import { deathGuess } from '@/domain/people/deathGuess'
import { hasDied, type Known } from '@/domain/people/proposing'
import type { CareInstruction, CareLink } from '@/domain/records/legacy/legacy'
import type { Recipient } from '@/domain/records/people/recipient'

export const MAX_CARE_NOTES = 20
export const MAX_CARE_LINKS = 20
export const CARE_NOTE_MAX_LENGTH = 60
export const CARE_LINK_LABEL_MAX_LENGTH = 30

/** What the user has asked for a ward. */
export type CareLists = Pick<CareInstruction, 'caretakerRecipientIds' | 'notes' | 'links'>
export const NO_CARE: CareLists = { caretakerRecipientIds: [], notes: [], links: [] }

/** A pet or a person whom the user looks after, with their record once there is one. */
export type Ward = CareLists & { person: Recipient; record?: CareInstruction }

/** Every pet is a ward without being added; a person only with a record. Pets come first. */
export function wardsOf(people: readonly Recipient[], records: readonly CareInstruction[]): Ward[] {
  const pets = people.filter(({ isPet }) => isPet)
  const family = people.filter(({ isPet }) => !isPet)
  return [...pets, ...family].flatMap(person => {
    const record = records.find(({ wardRecipientId }) => wardRecipientId === person.id)
    return record || person.isPet ? { ...NO_CARE, ...record, record, person } : []
  })
}

/** Nobody is asked to look after the dead. But whoever is only taken for dead may need it. */
export const needsCare = (person: Known) => !hasDied(person) || deathGuess(person) !== null

/** The links after one was written or removed, in the place of the link that was opened; a new one comes first. */
export function withLink(links: readonly CareLink[], written: CareLink[], opened?: CareLink): CareLink[] {
  const index = links.findIndex(({ label, url }) => label === opened?.label && url === opened.url)
  return index < 0 ? [...written, ...links] : links.toSpliced(index, 1, ...written)
}

export const isLikelyUrl = (text: string) => /^https?:\/\/\S+\.\S/.test(text.trim())
