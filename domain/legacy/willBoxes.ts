import { hasDied } from '@/domain/people/proposing'
import type { LegacyWill } from '@/domain/records/legacy/legacy'
import type { Recipient } from '@/domain/records/people/recipient'
import type { Named } from './trustedPeople'

/** They have a box before anything is written to them. */
const CLOSEST = ['배우자', '아들', '딸']

export type Addressee = { person: Named; will?: LegacyWill }

const byAge = ({ birthdate: a }: Named, { birthdate: b }: Named) =>
  a && b ? a.localeCompare(b) : Number(!a) - Number(!b)

/** Who has a box, the oldest first, and who could get one. The will of a deleted person still goes out, so it has a box. */
export function willBoxes(people: readonly Recipient[], wills: readonly LegacyWill[]) {
  const willOf = ({ id }: Named) => wills.find(({ recipientId }) => recipientId === id)
  const closest = people.filter(person => CLOSEST.includes(person.relation) && !hasDied(person))
  const others = people.filter(person => !closest.includes(person))
  const gone = wills
    .filter(({ recipientId }) => people.every(({ id }) => id !== recipientId))
    .map(({ recipientId, toName, isPrivate }) => ({ id: recipientId, name: toName, isPrivate }))
  const boxes: Addressee[] = [...closest, ...others.filter(willOf), ...gone]
    .sort(byAge)
    .map(person => ({ person, will: willOf(person) }))
  return { boxes, addable: others.filter(person => !willOf(person)) }
}
