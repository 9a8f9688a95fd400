import { TZDate } from '@date-fns/tz'
import { onTheDay } from '@/domain/delivery/onTheDay'
import { ANNIV_LEAD_DAYS, type ComingDay, comingDays, daysToBringUp } from '@/domain/people/comingDays'
import { dayName, dayReminder } from '@/domain/people/dayNames'
import type { Named } from '@/domain/people/kin'
import { daysAfter } from '@/domain/time/calendarDay'
import type { UserRow } from '@/server/core/requests/auth'
import { serviceDayStart } from '@/server/core/time/clock'
import { everyMorning } from '@/server/core/time/everyMorning'
import { WAITING } from '@/server/letters/letters'
import type { Service } from '@/server/service'
import { isTakenForDead } from '@/server/users/trigger'
import { type PersonRow, personById } from './people'
import { knownPerson } from './proposed'

/** Whether a letter to somebody goes out on the day of a moment. One for after the writer's death waits another year then. */
function hasLetterOn({ db }: Service, { id, userId }: PersonRow, moment: Date) {
  const start = serviceDayStart(moment)
  return db.one(
    `select id from letters where userId = ? and ${WAITING} and mode <> 'date' and dueAt >= ? and dueAt < ?
      and exists (select 1 from json_each(data, '$.recipients') where value ->> 'id' = ?)`,
    userId,
    start.toISOString(),
    daysAfter(start, 1).toISOString(),
    id,
  )
}

/** How a letter arrives that is written ahead of a day of somebody's. */
export const deliveryOnDay = ({ zone }: UserRow, person: Named, day: ComingDay) =>
  onTheDay(person, day, (year, month, date) => new TZDate(year, month - 1, date, 9, zone))

/** Reminds users ahead of the days of their people, unless a letter is ready for that day. */
export function anniversaryReminders(service: Service) {
  const { db, clock, outbox } = service
  everyMorning(service, 'anniversaries', today => {
    const thatDay = daysAfter(clock.now(), ANNIV_LEAD_DAYS)
    const isDue = ({ inDays }: ComingDay) => inDays === ANNIV_LEAD_DAYS
    for (const { id, userId, name, data } of db.all<PersonRow>('select * from people where deleted = 0')) {
      if (!comingDays({ name, ...data }, today, ANNIV_LEAD_DAYS).some(isDue)) continue
      const row = personById(db, userId, id)
      // The family that keeps a dead user's phone is spared their reminders.
      if (!row || isTakenForDead(service, userId) || hasLetterOn(service, row, thatDay)) continue
      const person = knownPerson(service, row)
      for (const { label, inDays } of daysToBringUp(person, today, ANNIV_LEAD_DAYS).filter(isDue)) {
        const push = { type: 'anniversary_soon' as const, recipientId: id, label, days: inDays }
        outbox.push(userId, push, dayName(person, label), dayReminder(person, label, inDays))
      }
    }
  })
}
