/*
 * Runs `dueMoment` through a table of schedules and checks the exact UTC instant each one yields,
 * or null where the letter has no day to go out. Small builders make the schedules, and each row
 * lays its own facts over a shared set. A separate test checks that `sameDayAfter` keeps the local
 * hour across a clock change.
 */
import type { DeliverySchedule } from '@/domain/records/letters/delivery'
import { dueMoment, sameDayAfter } from './dueMoment'

/**
 * Now is 09:00 on 1 December in Seoul, nine hours ahead of UTC, so a letter for 09:30 there is
 * expected at 00:30Z.
 */
const facts = { now: new Date('2026-12-01T00:00:00Z'), zone: 'Asia/Seoul', diedAt: null, birthdate: '2000-02-29' }
const diedAt = new Date('2026-11-20T03:00:00Z')
/**
 * 03:00Z is noon in Seoul, so the local day of death equals the day written here.
 */
const died = (day: string) => ({ diedAt: new Date(`${day}T03:00:00Z`) })

const onDay = (deliveryMonth: number, deliveryDay: number): DeliverySchedule => ({
  deliveryMode: 'after_death_yearly',
  deliveryMonth,
  deliveryDay,
  deliveryHour: 9,
  deliveryMinute: 30,
})
const atAge = (deliveryAge: number): DeliverySchedule => ({ deliveryMode: 'age', deliveryAge, deliveryHour: 9 })
const later = (after: DeliverySchedule): DeliverySchedule => ({
  deliveryMode: 'after_death',
  deliveryHour: 9,
  ...after,
})

// `more` is spread over `facts`, so a row names only what differs. In the New York row 09:30 local
// becomes 14:30Z.
test.each<[string, DeliverySchedule, object, string | null]>([
  ['a date', { deliveryMode: 'scheduled_share', scheduledAt: '2027-01-01T00:00:00Z' }, {}, '2027-01-01T00:00:00.000Z'],
  ['no date', { deliveryMode: 'date', scheduledAt: null }, {}, null],
  ['a promise for a day still ahead this year', onDay(12, 25), {}, '2026-12-25T00:30:00.000Z'],
  ['a promise for a day already past this year', onDay(11, 25), {}, '2027-11-25T00:30:00.000Z'],
  ['a promise in another time zone', onDay(12, 25), { zone: 'America/New_York' }, '2026-12-25T14:30:00.000Z'],
  ['29 February in another year', onDay(2, 29), {}, '2027-03-01T00:30:00.000Z'],
  ['a yearly letter while the writer lives', { ...onDay(12, 25), deferIfAlive: true }, {}, null],
  ['the same after their death', { ...onDay(12, 25), deferIfAlive: true }, { diedAt }, '2026-12-25T00:30:00.000Z'],
  ['a birthday on 29 February', atAge(27), {}, '2027-03-01T00:00:00.000Z'],
  ['an age long reached', atAge(20), {}, null],
  [
    'an age reached before the writer died',
    { ...atAge(20), deferIfAlive: true },
    { diedAt },
    '2020-02-29T00:00:00.000Z',
  ],
  ['an age of someone without a birthday', atAge(27), { birthdate: null }, null],
  ['years after death', later({ deliveryAfterYears: 2 }), { diedAt }, '2028-11-20T00:00:00.000Z'],
  ['months after death', later({ deliveryAfterMonths: 3 }), { diedAt }, '2027-02-20T00:00:00.000Z'],
  ['a month after 31 August', later({ deliveryAfterMonths: 1 }), died('2027-08-31'), '2027-09-30T00:00:00.000Z'],
  ['a month after 31 January', later({ deliveryAfterMonths: 1 }), died('2027-01-31'), '2027-02-28T00:00:00.000Z'],
  ['two months after 31 December', later({ deliveryAfterMonths: 2 }), died('2027-12-31'), '2028-02-29T00:00:00.000Z'],
  ['a year after 29 February', later({ deliveryAfterYears: 1 }), died('2028-02-29'), '2029-03-01T00:00:00.000Z'],
  ['years after a death that has not come', later({ deliveryAfterYears: 2 }), {}, null],
])('%s', (_, letter, more, due) => expect(dueMoment(letter, { ...facts, ...more })?.toISOString() ?? null).toBe(due))

test('a year later it is the same hour, also where the clocks have changed', () => {
  // 13:00Z is 09:00 in New York, already on summer time. On 10 March 2027 the clocks have not yet
  // changed, so 09:00 is 14:00Z.
  const moment = new Date('2026-03-10T13:00:00Z')
  expect(sameDayAfter(moment, moment, 'America/New_York').toISOString()).toBe('2027-03-10T14:00:00.000Z')
})
