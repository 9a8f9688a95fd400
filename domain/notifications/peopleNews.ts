import { withNimGa } from '@/domain/people/names'
import { dayReminder, nameSince, notedDays, yearlyDays } from '@/domain/people/yearlyDays'
import type { InviteJoin } from '@/domain/records/people/invite'
import type { Recipient } from '@/domain/records/people/recipient'
import { DAY_MS, daysBetweenKeys, daysToNext } from '@/domain/time/calendarDay'
import { toISODate } from '@/domain/time/isoDate'
import { isRecent, type NotificationItem, told } from './item'

const ANNIV_LEAD_DAYS = 1

const isDay = (date: string) => /^\d{4}-\d{2}-\d{2}$/.test(date)

/** The days until the next such day of a year, 0 for today. */
export const daysUntilYearly = (date: string, now: Date) => (isDay(date) ? daysToNext(date, toISODate(now)) : null)

/** The days to the nearest of somebody's days with this name, below 0 for one that has just passed. */
export const daysToNearest = (person: Recipient, label: string, now: Date) =>
  notedDays(person)
    .filter(day => [day.label, nameSince(day.label)].includes(label) && isDay(day.date))
    .flatMap(({ date }) =>
      [-1, 0, 1].map(years => daysBetweenKeys(toISODate(now), `${now.getFullYear() + years}${date.slice(4)}`)),
    )
    .sort((one, other) => Math.abs(one) - Math.abs(other))[0]

/** The birthday and the other yearly days of a person that are today or tomorrow. */
export function anniversaryNews(person: Recipient, now: Date): NotificationItem[] {
  // Most people have no day that is near. Which of theirs may be brought up takes far longer to tell.
  if (!notedDays(person).some(({ date }) => (daysUntilYearly(date, now) ?? Infinity) <= ANNIV_LEAD_DAYS)) return []
  const items: NotificationItem[] = []
  for (const { label, date } of yearlyDays(person, toISODate(now))) {
    const days = daysUntilYearly(date, now)
    if (days === null || days > ANNIV_LEAD_DAYS) continue
    const day = new Date(now.getFullYear(), now.getMonth(), now.getDate() + days)
    const id = `anniv:${person.id}:${label}:${toISODate(day)}`
    // The birthday may have been noted among the anniversaries as well.
    if (items.some(item => item.id === id)) continue
    items.push({
      id,
      kind: 'anniversary',
      subjectId: person.id,
      eventAt: now.getTime() - days * DAY_MS,
      body: dayReminder(person, label, days),
      highlight: [],
      faces: [person],
      occasion: { label, days },
      ...(days === 0 && { pinned: true }),
    })
  }
  return items
}

/** Stays until the one who joined is among the user's people. */
export function joinNews({ id, name, createdAt }: InviteJoin, now: Date): NotificationItem[] {
  if (!isRecent(createdAt, now, Infinity)) return []
  const clauses = [`${withNimGa(name)} 초대 링크로 가입했어요`, '눌러서 인연으로 등록해 보세요']
  return [
    { id: `invite_join:${id}`, kind: 'invite_join_pending', subjectId: id, ...told(createdAt, now, clauses, [name]) },
  ]
}
