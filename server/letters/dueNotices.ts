/*
 * Reminds writers seven days and one day before a dated letter goes out. Every tick matches the
 * letters of the next seven days against both notices, stores an item for each that is due and
 * pushes it. The call at the end answers from the same items, which also guard against telling a
 * writer twice.
 */
import { DAY_MS } from '../../domain/calendarDay'
import { ENDPOINTS } from '../../services/endpoints'
import type { Service } from '../service'
import { type LetterRow, titleOf } from './letters'

const NOTICES = [
  { kind: 'dueSoon', type: 'letter_due_soon', days: 7, when: '7일 뒤' },
  { kind: 'dueTomorrow', type: 'letter_due_tomorrow', days: 1, when: '내일' },
]

type Notice = { letterId: string; dueAt: string; at: string }

/** Tells writers that a letter with a date is about to go out, and remembers when they were told. */
function remindWriters({ db, items, clock, outbox }: Service) {
  const now = clock.now().getTime()
  // Looks as far ahead as the largest days in NOTICES; a larger one there needs a wider window
  // here.
  const ahead = db.all<LetterRow & { dueAt: string }>(
    `select * from letters where status = 'scheduled' and mode in ('scheduled_share', 'date')
      and dueAt > ? and dueAt <= ?`,
    clock.iso(),
    new Date(now + 7 * DAY_MS).toISOString(),
  )
  for (const { id, userId, dueAt, data } of ahead) {
    for (const { kind, type, days, when } of NOTICES) {
      const moment = Date.parse(dueAt) - days * DAY_MS
      // Each notice has one day: a letter due on 10 June at 9:00 gets its dueSoon from 3 June 9:00
      // until just before 4 June 9:00, and none later.
      const isDue = moment <= now && now < moment + DAY_MS
      // Whoever has just chosen the date needs no reminder of it.
      const isNews = Date.parse(data.updatedAt) < moment && items.get<Notice>(userId, kind, id)?.dueAt !== dueAt
      if (!isDue || !isNews) continue
      items.put(userId, kind, id, { letterId: id, dueAt, at: clock.iso() })
      const what = data.deliveryMode === 'date' ? '전달할 날이 돼요' : '전달돼요'
      outbox.push(userId, { type, messageId: id }, '보낼 편지', `${when} '${titleOf(data)}' 편지가 ${what}`)
    }
  }
}

export function dueNotices(service: Service) {
  const { http, items, tick } = service
  tick.every(() => remindWriters(service))

  const toldAt = (userId: string, kind: string) =>
    Object.fromEntries(items.list<Notice>(userId, kind).map(({ letterId, at }) => [letterId, at]))
  http.get(ENDPOINTS.notifications.sent, {}, ({ user }) => ({
    sentAtByMessage: toldAt(user.id, 'dueSoon'),
    dueTomorrowSentAtByMessage: toldAt(user.id, 'dueTomorrow'),
  }))
}
