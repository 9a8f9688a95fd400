import { TZDate } from '@date-fns/tz'
import { onTheDay } from '@/domain/delivery/onTheDay'
import type { Named } from '@/domain/people/kin'
import { BIRTHDAY, dayName, dayReminder, namesBirthday, yearlyDays } from '@/domain/people/yearlyDays'
import { daysAfter, daysToNext } from '@/domain/time/calendarDay'
import { kstDateOf } from '@/domain/time/koreaDay'
import type { UserRow } from '@/server/core/requests/auth'
import { serviceDayStart } from '@/server/core/time/clock'
import { everyMorning } from '@/server/core/time/everyMorning'
import { WAITING } from '@/server/letters/letters'
import type { Service } from '@/server/service'
import { isTakenForDead } from '@/server/users/trigger'
import { type PersonRow, personById } from './people'
import { knownPerson } from './proposed'

/** Whether a yearly date, if there is one, falls on a day. */
export const fallsOn = (date: string | null | undefined, day: string) => !!date && daysToNext(date, day) === 0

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

/** How a letter arrives that is written so many days ahead of a day of somebody's. */
export function deliveryOnDay({ zone }: UserRow, person: Named, label: string, days: number, now: Date) {
  const date = kstDateOf(daysAfter(now, days))
  return onTheDay(person, { label, date, days }, (year, month, day) => new TZDate(year, month - 1, day, 9, zone))
}

/** Reminds users a day ahead of the birthdays and yearly days of their people, unless a letter is ready for that day. */
export function anniversaryReminders(service: Service) {
  const { db, clock, outbox } = service
  everyMorning(service, 'anniversaries', () => {
    const inADay = daysAfter(clock.now(), 1)
    const tomorrow = kstDateOf(inADay)
    for (const { id, userId, data } of db.all<PersonRow>('select * from people where deleted = 0')) {
      if (![{ date: data.birthdate }, ...data.anniversaries].some(({ date }) => fallsOn(date, tomorrow))) continue
      const row = personById(db, userId, id)
      // The family that keeps a dead user's phone is spared their reminders.
      if (!row || isTakenForDead(service, userId) || hasLetterOn(service, row, inADay)) continue
      const person = knownPerson(service, row)
      const days = yearlyDays(person, tomorrow).filter(({ date }) => fallsOn(date, tomorrow))
      const isNamed = days.some(({ label }) => namesBirthday(label))
      for (const { label } of days) {
        if (isNamed && label === BIRTHDAY) continue
        const push = { type: 'anniversary_soon' as const, recipientId: id, label, days: 1 }
        outbox.push(userId, push, dayName(person, label), dayReminder(person, label, 1))
      }
    }
  })
}
