import { type ComingDay, daysEarly } from '@/domain/people/comingDays'
import { DAY_MS, dateIn, daysSince } from '@/domain/time/calendarDay'
import { kstDateOf } from '@/domain/time/koreaDay'
import { DRAFT, WAITING } from '@/server/letters/letters'
import { VISIBLE } from '@/server/people/hidden'
import type { Service } from '@/server/service'

/** Begins elsewhere each week: whoever is never written to would lead such a list for years. */
export function inTurn<T>(list: T[], now: Date, step = 1) {
  const start = (Math.floor(now.getTime() / (7 * DAY_MS)) * step) % (list.length || 1)
  return [...list.slice(start), ...list.slice(0, start)]
}

/** How long a letter counts for a day that is near, and one that was read is worth a reply. */
export const RECENT_DAYS = 14

/** When a letter last had to do with its people: it was written or changed, or went out, which some do every year. */
export const LAST_AT = `max(letters.updatedAt, coalesce(letters.data ->> 'deliveryRewardAt', ''))`

type Row = {
  to: string
  mode: string | null
  lastAt: string
  dueAt: string | null
  isDraft: number
  isWaiting: number
  waitsForDeath: number
  isPostcard: number
}
export type Written = ReturnType<typeof writtenLetters>[number]

/** To whom and for when the user has written, the longest ago first. */
export const writtenLetters = ({ db }: Service, userId: string, showPrivate: boolean) =>
  db
    .all<Row>(
      `select (select json_group_array(value ->> 'id') from json_each(data, '$.recipients')) as "to", mode, dueAt,
          ${LAST_AT} as lastAt, ${DRAFT} as isDraft, ${WAITING} as isWaiting,
          ${WAITING} and (mode = 'after_death' or coalesce(data ->> 'deferIfAlive', 0)) as waitsForDeath,
          data ->> 'postcard' is not null as isPostcard
        from letters where userId = ? and ${VISIBLE} order by lastAt`,
      userId,
      showPrivate,
    )
    .map(letter => ({ ...letter, to: JSON.parse(letter.to) as string[] }))

/** When each person was last written to, by their ids. */
export const lastLetters = (letters: Written[]) =>
  new Map(letters.flatMap(({ to, lastAt }) => to.map(id => [id, lastAt])))

/**
 * Whether somebody has a letter for a day of theirs: one that goes out for it, or a recent one to them alone, since a greeting
 * to the whole family is for nobody's birthday. What only leaves after its writer's death moves on by a year while they live.
 */
export function hasLetterFor(letters: Written[], personId: string, { label, date }: ComingDay, now: Date) {
  const dates = [date, dateIn(-daysEarly(label), date)]
  const isForIt = (moment: string) => dates.includes(kstDateOf(new Date(moment)))
  return letters.some(
    ({ to, lastAt, dueAt, waitsForDeath }) =>
      to.includes(personId) &&
      ((to.length === 1 && daysSince(lastAt, now) < RECENT_DAYS) || isForIt((!waitsForDeath && dueAt) || lastAt)),
  )
}
