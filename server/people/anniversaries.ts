import { DAY_MS } from '../../domain/calendarDay'
import { withCasualI, withIeyo } from '../../domain/koreanParticles'
import { serviceDayOf } from '../clock'
import { everyMorning } from '../everyMorning'
import type { Service } from '../service'
import type { PersonRow } from './people'

const BIRTHDAY = '생일'

/** Whether a yearly date falls on a day, both written YYYY-MM-DD; 29 February is 1 March in other years. */
export function fallsOn(date: string | null | undefined, day: string) {
  const [, month = 0, dayOfMonth = 0] = (date ?? '').split('-').map(Number)
  const thatYear = new Date(Date.UTC(Number(day.slice(0, 4)), month - 1, dayOfMonth))
  return Boolean(date) && thatYear.toISOString().slice(0, 10) === day
}

/** Reminds users a day ahead of the birthdays and yearly days of their people. */
export function anniversaryReminders(service: Service) {
  const { db, clock, outbox } = service
  everyMorning(service, 'anniversaries', () => {
    const tomorrow = serviceDayOf(new Date(clock.now().getTime() + DAY_MS))
    for (const { id, userId, name, data } of db.all<PersonRow>('select * from people where deleted = 0')) {
      const days = [{ label: BIRTHDAY, date: data.birthdate }, ...data.anniversaries]
      for (const { label } of days.filter(({ date }) => fallsOn(date, tomorrow))) {
        const text = `내일은 ${withCasualI(name)}의 ${withIeyo(label)}. 미리 따뜻한 편지를 준비해 두세요`
        outbox.push(userId, { type: 'anniversary_soon', recipientId: id, label, days: 1 }, label, text)
      }
    }
  })
}
