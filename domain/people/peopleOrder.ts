import type { Message } from '@/domain/records/letters/message'
import type { Recipient } from '@/domain/records/people/recipient'
import { DAY_MS } from '@/domain/time/calendarDay'
import { isPetRelation } from './pets'
import { NO_RELATION_LABEL, relationGroups, relationRank } from './relations'
import { isSelfRecipientId } from './selfPersona'

/** People added this recently lead the home row. */
const HOME_NEW_RECIPIENT_DAYS = 1

export const PET_GROUP_LABEL = '반려동물'

type Letter = Partial<Pick<Message, 'createdAt' | 'updatedAt'>> & {
  recipients?: readonly Pick<Recipient, 'id' | 'name'>[]
}
type Person = Pick<Recipient, 'id'>

const timeOf = (instant: string | undefined) => Date.parse(instant ?? '') || 0

/** When each person last got a letter or had one changed, by their id and by their name. */
function activityMap(letters: readonly Letter[]) {
  const byId = new Map<string, number>()
  const byName = new Map<string, number>()
  for (const letter of letters) {
    const time = Math.max(timeOf(letter.updatedAt), timeOf(letter.createdAt))
    for (const { id, name } of letter.recipients ?? []) {
      byId.set(id, Math.max(time, byId.get(id) ?? 0))
      byName.set(name, Math.max(time, byName.get(name) ?? 0))
    }
  }
  return { byId, byName }
}

/** Latest activity first. */
export function sortByActivity<P extends Person>(people: readonly P[], letters: readonly Letter[]): P[] {
  const { byId } = activityMap(letters)
  return [...people].sort((a, b) => (byId.get(b.id) ?? 0) - (byId.get(a.id) ?? 0))
}

/** Every name that letters were written to, latest activity first. */
export const namesByActivity = (letters: readonly Letter[]) =>
  [...activityMap(letters).byName].sort(([, a], [, b]) => b - a).map(([name]) => name)

/** New people first, newest before older, then the others by activity. */
export function sortHomeAvatars<P extends Person & Pick<Recipient, 'createdAt'>>(
  people: readonly P[],
  letters: readonly Letter[],
  now: Date,
): P[] {
  const newSince = now.getTime() - HOME_NEW_RECIPIENT_DAYS * DAY_MS
  const isNew = (person: P) => timeOf(person.createdAt) >= newSince
  const newcomers = people.filter(isNew).sort((a, b) => timeOf(b.createdAt) - timeOf(a.createdAt))
  const others = people.filter(person => !isNew(person))
  return [...newcomers, ...sortByActivity(others, letters)]
}

/** The user's own selves come after everyone else. */
export const withSelfLast = <P extends Person>(people: readonly P[]): P[] => [
  ...people.filter(({ id }) => !isSelfRecipientId(id)),
  ...people.filter(({ id }) => isSelfRecipientId(id)),
]

/** The sections of the people tab: relation groups in their order, pets after children, then every other relation. */
export function groupRecipientsLikePeoplePage<P extends Person & Pick<Recipient, 'relation'>>(
  people: readonly P[],
  letters: readonly Letter[],
  userGender: Recipient['gender'],
): { key: string; people: P[] }[] {
  const groups = relationGroups(userGender)
  const headers = groups.flatMap(({ key, label }) => (key === 'child' ? [label, PET_GROUP_LABEL] : label))
  const headerOf = (relation: string) => {
    if (isPetRelation(relation)) return PET_GROUP_LABEL
    return groups.find(({ members }) => members.includes(relation))?.label ?? (relation || NO_RELATION_LABEL)
  }

  const sections = new Map<string, P[]>(headers.map(header => [header, []]))
  const ranked = sortByActivity(people, letters).sort((a, b) => relationRank(a.relation) - relationRank(b.relation))
  for (const person of ranked) {
    const header = headerOf((person.relation ?? '').trim())
    sections.set(header, [...(sections.get(header) ?? []), person])
  }
  return [...sections].filter(([, members]) => members.length).map(([key, members]) => ({ key, people: members }))
}
