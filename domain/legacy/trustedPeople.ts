import { type Own, sharesOwnContact } from '@/domain/people/contacts'
import { sortByActivity } from '@/domain/people/peopleOrder'
import { hasDied, mayBeGuardian } from '@/domain/people/proposing'
import { relationRank } from '@/domain/people/relations'
import type { Guardian } from '@/domain/records/account/user'
import type { GuardianChoice } from '@/domain/records/legacy/legacy'
import type { Message } from '@/domain/records/letters/message'
import type { Recipient } from '@/domain/records/people/recipient'

/** One of the user's people, or only the name that is left of someone who is no longer among them. */
export type Named = Pick<Recipient, 'id' | 'name'> & Partial<Recipient>

/** Marks the id of a guardian whose person is deleted or hidden. */
const ORPHAN = 'g:'

const hasPhone = ({ phone }: Named) => /\d/.test(phone ?? '')
const hasEmail = ({ email }: Named) => !!email?.trim()

/** Why nothing that is left behind would reach somebody. It goes out by text message or e-mail. */
export function whyUnreached(person: Named, own: Own | null) {
  if (person.id.startsWith(ORPHAN)) return
  if (hasDied({ relation: '', anniversaries: [], ...person })) return '세상을 떠난 분'
  if (!hasPhone(person) && !hasEmail(person)) return '연락처 없음'
  return own && sharesOwnContact(person, own) ? '나와 같은 연락처' : undefined
}

/** In the order of the ids; an id that names nobody is left out. */
export const peopleOf = (ids: readonly string[], people: readonly Recipient[]) =>
  ids.flatMap(id => people.find(person => person.id === id) ?? [])

/** Whoever isn't among the people counts all the same. */
export const withoutTheDead = (ids: readonly string[], people: readonly Recipient[]) =>
  ids.filter(id => !people.some(person => person.id === id && hasDied(person)))

/** The closest relations first, and among equals whoever was last written to. */
export const readerCandidates = (people: readonly Recipient[], letters: readonly Message[]) =>
  sortByActivity(
    people.filter(({ isPet }) => !isPet),
    letters,
  ).sort((a, b) => relationRank(a.relation) - relationRank(b.relation))

export const guardianPeople = (guardians: readonly Guardian[], people: readonly Recipient[]): Named[] =>
  guardians.map(
    ({ id, recipientId, name }) => people.find(person => person.id === recipientId) ?? { id: ORPHAN + id, name },
  )

/**
 * Whoever can be asked, not the dead, the blocked, a child nor whoever shares the user's phone, and every present guardian:
 * one without a row could never be unticked.
 */
export function guardianCandidates(
  readers: readonly Recipient[],
  guardians: readonly Named[],
  emailFirst: boolean,
  own: Own | null,
  today: Date,
) {
  const askable: Named[] = readers
    .filter(person => mayBeGuardian(person, today) && !whyUnreached(person, own))
    .filter(person => hasPhone(person) || (emailFirst && hasEmail(person)))
  return [...askable, ...guardians.filter(guardian => askable.every(({ id }) => id !== guardian.id))]
}

export const guardianChoice = (ids: readonly string[]): GuardianChoice => ({
  recipientIds: ids.filter(id => !id.startsWith(ORPHAN)),
  keepGuardianIds: ids.filter(id => id.startsWith(ORPHAN)).map(id => id.slice(ORPHAN.length)),
})
