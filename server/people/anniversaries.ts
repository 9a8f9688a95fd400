import { ANNIV_LEAD_DAYS, type ComingDay, comingDays, daysEarly, daysToBringUp } from '@/domain/people/comingDays'
import { dayName, dayReminder } from '@/domain/people/dayNames'
import { daysAfter } from '@/domain/time/calendarDay'
import { serviceDayStart } from '@/server/core/time/clock'
import { everyMorning } from '@/server/core/time/everyMorning'
import type { Service } from '@/server/service'
import { isTakenForDead } from '@/server/users/trigger'
import { type PersonRow, personById } from './people'
import { knownPerson } from './proposed'

/**
 * Whether a letter to somebody goes out for a day, be it this very morning. One for after the writer's death waits another year
 * then.
 */
function hasLetterFor({ db, clock }: Service, { id, userId }: PersonRow, { label, inDays }: ComingDay) {
  const day = daysAfter(serviceDayStart(clock.now()), inDays)
  return db.one(
    `select id from letters where userId = ? and mode <> 'date' and coalesce(sentAt, dueAt) >= ? and coalesce(sentAt, dueAt) < ?
      and exists (select 1 from json_each(data, '$.recipients') where value ->> 'id' = ?)`,
    userId,
    daysAfter(day, -daysEarly(label)).toISOString(),
    daysAfter(day, 1).toISOString(),
    id,
  )
}

/** Reminds users ahead of the days of their people, unless a letter is ready for that day. */
export function anniversaryReminders(service: Service) {
  const { db, outbox } = service
  everyMorning(service, 'anniversaries', today => {
    const isDue = ({ inDays }: ComingDay) => inDays === ANNIV_LEAD_DAYS
    for (const { id, userId, name, data } of db.all<PersonRow>('select * from people where deleted = 0')) {
      if (!comingDays({ name, ...data }, today, ANNIV_LEAD_DAYS).some(isDue)) continue
      const row = personById(db, userId, id)
      // The family that keeps a dead user's phone is spared their reminders.
      if (!row || isTakenForDead(service, userId)) continue
      const person = knownPerson(service, row)
      for (const day of daysToBringUp(person, today, ANNIV_LEAD_DAYS).filter(isDue)) {
        const { label, inDays } = day
        if (hasLetterFor(service, row, day)) continue
        const push = { type: 'anniversary_soon' as const, recipientId: id, label, days: inDays }
        outbox.push(userId, push, dayName(person, label), dayReminder(person, label, inDays))
      }
    }
  })
}
