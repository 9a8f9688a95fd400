import { casualStem, withIeyo } from '@/domain/korean/koreanParticles'
import { DAY_MS, daysAfter } from '@/domain/time/calendarDay'
import { dayParts } from '@/domain/time/isoDate'
import { kstDateOf } from '@/domain/time/koreaDay'
import { everyMorning } from '@/server/core/time/everyMorning'
import type { Service } from '@/server/service'
import type { PersonRow } from './people'

const BIRTHDAY = '생일'

/** Whole days from today to the next such day of a year; 29 February counts as 1 March in other years. */
export function daysUntil(date: string, today: string) {
  const [, month, day] = dayParts(date)
  const [year] = dayParts(today)
  const [thisYear = 0, nextYear = 0] = [year, year + 1].map(of => Date.UTC(of, month - 1, day) - Date.parse(today))
  return (thisYear >= 0 ? thisYear : nextYear) / DAY_MS
}

/** Whether a yearly date, if there is one, falls on a day. */
export const fallsOn = (date: string | null | undefined, day: string) => !!date && daysUntil(date, day) === 0

/** Reminds users a day ahead of the birthdays and yearly days of their people. */
export function anniversaryReminders(service: Service) {
  const { db, clock, outbox } = service
  everyMorning(service, 'anniversaries', () => {
    const tomorrow = kstDateOf(daysAfter(clock.now(), 1))
    for (const { id, userId, name, data } of db.all<PersonRow>('select * from people where deleted = 0')) {
      const days = [{ label: BIRTHDAY, date: data.birthdate }, ...data.anniversaries]
      for (const { label } of days.filter(({ date }) => fallsOn(date, tomorrow))) {
        const text = `내일은 ${casualStem(name)}의 ${withIeyo(label)}. 미리 따뜻한 편지를 준비해 두세요`
        outbox.push(userId, { type: 'anniversary_soon', recipientId: id, label, days: 1 }, label, text)
      }
    }
  })
}
