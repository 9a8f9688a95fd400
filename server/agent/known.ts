import { isPetRecipient } from '@/domain/people/pets'
import type { Recipient } from '@/domain/records/people/recipient'
import { daysSince } from '@/domain/time/calendarDay'
import type { UserRow } from '@/server/core/requests/auth'
import { DRAFT, WAITING } from '@/server/letters/letters'
import { daysUntil } from '@/server/people/anniversaries'
import { VISIBLE } from '@/server/people/hidden'
import { type From, sendersAmong, visiblePeople } from '@/server/people/people'
import type { Service } from '@/server/service'

type Arrived = From & {
  id: string
  fromName: string
  arrivedAt: string
  readAt: string | null
}

export type Known = ReturnType<typeof knownOf>

/**
 * What the agent knows of a user: who wrote to whom and when, but no word of it. Hidden people and letters are left
 * out even while private view is open, because the talk is shown again when it is locked.
 */
export function knownOf({ db, clock, ledger, settings }: Service, user: UserRow) {
  const people = visiblePeople(db, user.id, false)

  const lastWrittenTo = ({ id }: Recipient) =>
    db.one<{ at: string | null }>(
      `select max(createdAt) as at from letters where userId = ? and instr(data, ?) and not (${DRAFT}) and ${VISIBLE}`,
      user.id,
      `"id":"${id}"`,
      false,
    )?.at ?? null

  return {
    user,
    people,
    daysSince: (instant: string) => daysSince(instant, clock.now()),
    lastWrittenTo,
    hasPostcards: settings.read().features.postcard,
    balanceMl: ledger.balance(user.id),

    /** Birthdays and yearly days, the nearest first. */
    days: () =>
      people
        .flatMap(person =>
          [{ label: '생일', date: person.birthdate }, ...person.anniversaries].flatMap(({ label, date }) =>
            date ? { person, label, date, inDays: daysUntil(date, clock.serviceDay()) } : [],
          ),
        )
        .sort((a, b) => a.inDays - b.inDays),

    /** Whom the user has not written to for longest, or never. */
    quietest: () =>
      people
        .filter(person => !isPetRecipient(person))
        .map(person => ({ person, at: lastWrittenTo(person) }))
        .sort((a, b) => (a.at ?? '').localeCompare(b.at ?? ''))[0],

    /** The newest first, each with its writer if that is one of the user's people. */
    arrived: () => {
      const senderOf = sendersAmong(db, user.id)
      return db
        .all<Arrived>(
          `select id, fromUserId, fromPersonId, arrivedAt, readAt, json_extract(data, '$.fromName') as fromName
            from received where userId = ? and state = 'arrived' and isPrivate = 0 order by arrivedAt desc, rowid desc`,
          user.id,
        )
        .flatMap(letter => {
          const sender = senderOf(letter)
          return sender?.isPrivate ? [] : { ...letter, sender: people.find(({ id }) => id === sender?.id) }
        })
    },

    /** When each letter with a date is due, the next first. */
    dueMoments: () =>
      db
        .all<{ dueAt: string }>(
          `select dueAt from letters where userId = ? and ${WAITING} and mode not like 'after_death%'
            and dueAt is not null and ${VISIBLE} order by dueAt`,
          user.id,
          false,
        )
        .map(({ dueAt }) => new Date(dueAt)),
  }
}
