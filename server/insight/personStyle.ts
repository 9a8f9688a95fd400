import type { StyleType } from '@/domain/records/styleType'
import { DAY_MS } from '@/domain/time/calendarDay'
import type { RecordCall } from '@/server/http'
import { calledPerson } from '@/server/people/people'
import type { Service } from '@/server/service'
import { compareStyles, typeOfStyle, writingStyle } from './writingStyle'
import { textsToLearnFrom, writtenLetters } from './writtenLetters'

/** So many letters make a style towards a person, and have it summed up anew. */
export const LETTERS_NEEDED = 3
/** A type holds for at least so many letters and days. */
const LETTERS_TO_RECHECK = 5
const DAYS_TO_RECHECK = 14

const KIND = 'personStyleType'

/** A type that the user had towards a person, and how many letters there were when it began. */
type PastType = StyleType['history'][number] & { letters: number; isSeen: boolean } & ReturnType<typeof typeOfStyle>

/** The types so far, the present one first. */
const typesOf = ({ items }: Service, userId: string, personId: string) =>
  items.get<PastType[]>(userId, KIND, personId) ?? []

/** Looks at the type again when it is time. */
function updatedTypes(service: Service, userId: string, personId: string, texts: string[]): PastType[] {
  const { items, clock } = service
  const types = typesOf(service, userId, personId)
  const [latest] = types
  const isTime = latest
    ? texts.length - latest.letters >= LETTERS_TO_RECHECK &&
      clock.now().getTime() - Date.parse(latest.at) >= DAYS_TO_RECHECK * DAY_MS
    : texts.length >= LETTERS_NEEDED
  if (!isTime) return types
  const type = typeOfStyle(writingStyle(texts))
  if (type.line === latest?.line) return types
  const kind = latest ? 'change' : 'first'
  const now: PastType = {
    ...type,
    prev: latest?.line ?? null,
    kind,
    at: clock.iso(),
    letters: texts.length,
    isSeen: false,
  }
  items.put(userId, KIND, personId, [now, ...types])
  return [now, ...types]
}

/** How the user writes to a person, as a type with its history. */
export function personStyleType(service: Service, call: RecordCall): StyleType {
  const { user, showPrivate } = call
  const { id } = calledPerson(service, call)
  const texts = textsToLearnFrom(writtenLetters(service.db, user.id, showPrivate, id))
  const types = updatedTypes(service, user.id, id, texts)
  const [latest] = types
  const compared = () => {
    const all = textsToLearnFrom(writtenLetters(service.db, user.id, showPrivate))
    // Someone who writes to one person alone has no other way of writing.
    return all.length > texts.length ? compareStyles(writingStyle(all), writingStyle(texts)) : null
  }
  return {
    line: latest?.line ?? null,
    name: latest?.name ?? null,
    head: latest?.head ?? null,
    since: latest?.at ?? null,
    sinceLetters: latest ? Math.max(0, texts.length - latest.letters) : 0,
    progress: { have: texts.length, need: LETTERS_NEEDED },
    recheckEvery: LETTERS_TO_RECHECK,
    fresh: latest && !latest.isSeen ? { kind: latest.kind, prev: latest.prev, at: latest.at } : null,
    history: types.map(({ line, prev, kind, at }) => ({ line, prev, kind, at })),
    compare: latest ? compared() : null,
  }
}

export function markTypeSeen(service: Service, call: RecordCall) {
  const { id, userId } = calledPerson(service, call)
  const [latest, ...older] = typesOf(service, userId, id)
  if (latest) service.items.put(userId, KIND, id, [{ ...latest, isSeen: true }, ...older])
}
