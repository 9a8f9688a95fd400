/*
 * Makes notifications about people: their yearly days and those who joined by invitation. A coming
 * day gets an `eventAt` as far in the past as it still lies ahead, so one in 3 days sorts like
 * something from 3 days ago, and today's comes out at `now`.
 */
import { ANNIV_LEAD_DAYS, daysToBringUp } from '@/domain/people/comingDays'
import { dayReminder } from '@/domain/people/dayNames'
import { withNimGa } from '@/domain/people/names'
import type { InviteJoin } from '@/domain/records/people/invite'
import type { Recipient } from '@/domain/records/people/recipient'
import { DAY_MS } from '@/domain/time/calendarDay'
import { toISODate } from '@/domain/time/isoDate'
import { isRecent, type NotificationItem, told } from './item'

/** The days of a person that are near, or today. */
export const anniversaryNews = (person: Recipient, now: Date): NotificationItem[] =>
  daysToBringUp(person, toISODate(now), ANNIV_LEAD_DAYS).map(({ label, date, inDays }) => ({
    id: `anniv:${person.id}:${label}:${date}`,
    kind: 'anniversary',
    subjectId: person.id,
    eventAt: now.getTime() - inDays * DAY_MS,
    body: dayReminder(person, label, inDays),
    highlight: [],
    faces: [person],
    occasion: { label, days: inDays },
    ...(inDays === 0 && { pinned: true }),
  }))

/** Stays until the one who joined is among the user's people. */
export function joinNews({ id, name, createdAt }: InviteJoin, now: Date): NotificationItem[] {
  // `Infinity` lifts the age limit, but a missing, unreadable or future time still yields nothing.
  if (!isRecent(createdAt, now, Infinity)) return []
  const clauses = [`${withNimGa(name)} 초대 링크로 가입했어요`, '눌러서 인연으로 등록해 보세요']
  return [
    { id: `invite_join:${id}`, kind: 'invite_join_pending', subjectId: id, ...told(createdAt, now, clauses, [name]) },
  ]
}
