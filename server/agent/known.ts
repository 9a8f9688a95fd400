import { deliveryForDay } from '@/domain/delivery/deliveryForDay'
import { keptAmong } from '@/domain/letters/keptLetter'
import { senderGa, senderOf } from '@/domain/letters/sender'
import { type ComingDay, comingDays, daysToBringUp } from '@/domain/people/comingDays'
import type { Named } from '@/domain/people/kin'
import { withCasualEge } from '@/domain/people/names'
import { isPetRecipient } from '@/domain/people/pets'
import { mayBeProposed } from '@/domain/people/proposing'
import type { Recipient } from '@/domain/records/people/recipient'
import { isServiceLetter } from '@/domain/serviceSender'
import { daysSince } from '@/domain/time/calendarDay'
import type { UserRow } from '@/server/core/requests/auth'
import { hasLetterFor, type Written, writtenLetters } from '@/server/home/written'
import { type Spoken, spokenTone } from '@/server/learned/spokenTone'
import { type LetterRow, WAITING } from '@/server/letters/letters'
import { isShutOut } from '@/server/letters/reading/blocks'
import type { StoredMemorial } from '@/server/letters/reading/received'
import { VISIBLE } from '@/server/people/hidden'
import { knownPeople } from '@/server/people/proposed'
import { type From, sendersAmong } from '@/server/people/senders'
import type { Service } from '@/server/service'
import { isUnderAge } from '@/server/users/underAge'

type Arrived = From & {
  id: string
  personId: string | null
  arrivedAt: string
  readAt: string | null
  data: Pick<StoredMemorial, 'fromName' | 'context' | 'selfReply' | 'petReply' | 'isByOthers' | 'isLeftBehind'>
}

/** Such as 엄마가 보낸 편지. The dead have left theirs, and nobody sends the news of their own death. */
function nameOfLetter(letter: Arrived, people: Recipient[], sender: Recipient | undefined, userId: string) {
  const { data, fromUserId, personId } = letter
  if (isServiceLetter(data)) return '벨루가 전한 편지'
  if (fromUserId === userId) {
    // A small son has no phone of his own.
    const reader = people.find(({ id }) => id === personId)
    return `${reader ? withCasualEge(reader) : '나에게'} 쓴 편지`
  }
  return `${senderGa(senderOf({ ...data, senderId: '' }, sender))} ${data.isLeftBehind ? '남긴' : '보낸'} 편지`
}

export type Known = ReturnType<typeof knownOf>

/**
 * What the agent knows of a user: who wrote to whom and when, but no word of it. Hidden people and letters are left
 * out even while private view is open, because the talk is shown again when it is locked.
 */
export function knownOf(service: Service, user: UserRow) {
  const { db, clock, ledger, settings } = service
  const today = clock.serviceDay()
  const people = knownPeople(service, user.id, false)
  const proposed = people.filter(mayBeProposed)

  let letters: Written[] | undefined
  /** They are many, so they are read once, and not before anybody asks. */
  const written = () => {
    letters ??= writtenLetters(service, user.id, false)
    return letters
  }
  const lastWrittenTo = ({ id }: Recipient) =>
    written().findLast(({ to, isDraft }) => !isDraft && to.includes(id))?.lastAt ?? null

  /** The newest first, each with its writer if that is one of the user's people. */
  const arrived = () => {
    const senderOf = sendersAmong(db, user.id)
    return db
      .all<Arrived>(
        `select id, fromUserId, fromPersonId, personId, arrivedAt, readAt, json_object('fromName', data -> 'fromName',
            'context', data -> 'context', 'selfReply', data -> 'selfReply', 'petReply', data -> 'petReply',
            'isByOthers', data -> 'isByOthers', 'isLeftBehind', data -> 'isLeftBehind') as data
          from received where userId = ? and state = 'arrived' and isPrivate = 0 order by arrivedAt desc, rowid desc`,
        user.id,
      )
      .flatMap(letter => {
        const writer = senderOf(letter)
        const person = people.find(({ id }) => id === writer?.id)
        const sender = letter.data.isByOthers ? undefined : person
        return writer?.isPrivate ? [] : { ...letter, sender, name: nameOfLetter(letter, people, person, user.id) }
      })
  }

  return {
    user,
    today,
    /** Whom the user may name. By itself the agent proposes only those among `proposed`. */
    people,
    proposed,
    daysSince: (instant: string) => daysSince(instant, clock.now()),
    lastWrittenTo,
    hasPostcards: settings.read().features.postcard,
    balanceMl: ledger.balance(user.id),
    isUnderAge: isUnderAge(service, user),

    /** Birthdays and yearly days, the nearest first: all of somebody who is asked about, else those to bring up. */
    days: (asked?: { id: string }) =>
      people
        .filter(({ id }) => !asked || id === asked.id)
        .flatMap(person => (asked ? comingDays : daysToBringUp)(person, today).map(day => ({ person, ...day })))
        .sort((a, b) => a.inDays - b.inDays),

    spokenTone: (person: Spoken & { id: string }) => spokenTone(service, user.id, person),

    /** How a letter for one of those days is to arrive. */
    deliveryOn: ({ person, ...day }: ComingDay & { person: Named }) => deliveryForDay(person, day),

    /** Whether there is one already. */
    hasLetterFor: ({ person, ...day }: ComingDay & { person: Recipient }) =>
      hasLetterFor(written(), person.id, day, clock.now()),

    /** Whom the user has not written to for longest, or never. */
    quietest: () =>
      proposed
        .filter(person => !isPetRecipient(person))
        .map(person => ({ person, at: lastWrittenTo(person) }))
        .sort((a, b) => (a.at ?? '').localeCompare(b.at ?? ''))[0],

    arrived,
    /** Those that may be brought up unasked. */
    news: () => arrived().filter(({ fromUserId }) => !fromUserId || !isShutOut(service, fromUserId, user.id)),

    /** When each letter with a date is due, the next first. Those to the dead don't leave. */
    dueMoments: () => {
      const isKept = keptAmong(people)
      return db
        .all<LetterRow>(
          `select * from letters where userId = ? and ${WAITING} and mode not like 'after_death%'
            and dueAt is not null and ${VISIBLE} order by dueAt`,
          user.id,
          false,
        )
        .flatMap(({ dueAt, data }) => (dueAt && !isKept(data) ? new Date(dueAt) : []))
    },
  }
}
