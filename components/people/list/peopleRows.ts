import { arrivedMemorials, mailboxOf } from '@/domain/letters/arrival'
import { senderKey } from '@/domain/letters/sender'
import { groupRecipientsLikePeoplePage } from '@/domain/people/peopleOrder'
import type { Memorial } from '@/domain/records/letters/memorial'
import type { Message } from '@/domain/records/letters/message'
import type { Recipient } from '@/domain/records/people/recipient'
import type { SelfPersona } from '@/domain/records/people/selfPersona'

/** `letters`: how many have gone between the user and whoever the row shows. */
export type PeopleRow =
  | { kind: 'self'; persona: SelfPersona; letters: number }
  | { kind: 'self_empty'; dir: 'past' | 'future' }
  | { kind: 'header'; label: string; key: string }
  | { kind: 'person'; person: Recipient; letters: number }

const PINNED_KEY = '__pinned'

/** Names a row for as long as it is in the list. */
export function peopleRowKey(row: PeopleRow) {
  if (row.kind === 'person') return row.person.id
  if (row.kind === 'self') return `self:${row.persona.id}`
  return row.kind === 'header' ? `header:${row.key}` : `self_empty:${row.dir}`
}

export const PINNED_HEADER_ROW_KEY = `header:${PINNED_KEY}`

/** Tells how many letters have gone between the user and a person, those still on their way to them included. */
function countLettersWith(written: readonly Message[], received: readonly Memorial[], now: Date) {
  const counts = new Map<string, number>()
  const count = (id: string) => counts.set(id, (counts.get(id) ?? 0) + 1)
  for (const letter of written) if (mailboxOf(letter) !== 'draft') for (const { id } of letter.recipients) count(id)
  for (const letter of arrivedMemorials(received, now)) count(senderKey(letter))
  return ({ id }: Recipient) => counts.get(id) ?? 0
}

/** The user's own selves: now, then those of the past and of the future, and a place for either that is missing. */
function selfRows(personas: readonly SelfPersona[], received: readonly Memorial[]): PeopleRow[] {
  const ofKind = (wanted: SelfPersona['kind']) =>
    personas.filter(({ kind }) => kind === wanted).sort((a, b) => (a.age ?? 0) - (b.age ?? 0))
  const past = ofKind('past')
  const future = ofKind('future')
  const replies = received.filter(({ selfReply }) => selfReply)
  const toRow = (persona: SelfPersona): PeopleRow => {
    const writer = persona.kind === 'now' ? 'now' : persona.id
    return {
      kind: 'self',
      persona,
      letters: replies.filter(({ selfPersona }) => (selfPersona || 'now') === writer).length,
    }
  }
  return [
    ...[...ofKind('now'), ...past, ...future].map(toRow),
    ...(past.length ? [] : [{ kind: 'self_empty', dir: 'past' } as const]),
    ...(future.length ? [] : [{ kind: 'self_empty', dir: 'future' } as const]),
  ]
}

type Known = {
  people: readonly Recipient[]
  written: readonly Message[]
  received: readonly Memorial[]
  /** None where the user can't write to themselves. */
  personas: readonly SelfPersona[] | null
  userGender: Recipient['gender']
}

/** What the people tab lists: the user's own selves, pinned people, and everyone else by their relation. */
export function peopleRows({ people, written, received, personas, userGender }: Known, now: Date): PeopleRow[] {
  const countWith = countLettersWith(written, received, now)
  const section = (key: string, label: string, members: readonly Recipient[]): PeopleRow[] => [
    { kind: 'header', label, key },
    ...members.map(person => ({ kind: 'person', person, letters: countWith(person) }) as const),
  ]
  const pinned = people
    .filter(({ pinnedAt }) => pinnedAt)
    .sort((a, b) => (b.pinnedAt ?? '').localeCompare(a.pinnedAt ?? ''))
  const others = people.filter(({ pinnedAt }) => !pinnedAt)
  return [
    ...(personas ? selfRows(personas, received) : []),
    ...(pinned.length ? section(PINNED_KEY, '고정', pinned) : []),
    ...groupRecipientsLikePeoplePage(others, written, userGender).flatMap(({ key, people }) =>
      section(key, key, people),
    ),
  ]
}
