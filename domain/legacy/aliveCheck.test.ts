/*
 * Checks the countdown to the next sign of life: how the time left is split and coloured, when the
 * check falls due, and whether today's answer counts. Times are fixed strings, so results don't
 * depend on when the tests run. Most cases start from an active status made by status().
 */
import type { TriggerStatus } from '@/domain/records/legacy/trigger'
import { DAY_MS } from '@/domain/time/calendarDay'
import { msLeftToday, splitCountdown } from '@/domain/time/countdown'
import { aliveTimes, isAliveHelloDone, isAnsweredToday } from './aliveCheck'
import { aliveVeluColor, dayVeluColor, INK, textOnVelu } from './aliveColors'

const status = (fields: Partial<TriggerStatus>): TriggerStatus => ({ state: 'active', events: [], ...fields })

// A full day reads as 0 days and 24:00:00, and one millisecond more as 1 day and 00:00:01, as
// parts of a second round up. A deadline that has passed stays at zero.
test.each([
  [-5, 0, '00:00:00', '#ff0000', '#fff'],
  [1, 0, '00:00:01', '#ff0000', '#fff'],
  [DAY_MS, 0, '24:00:00', '#ff0000', '#fff'],
  [DAY_MS + 1, 1, '00:00:01', '#ff0a00', '#fff'],
  [13 * DAY_MS - 61_000, 12, '23:58:59', '#ff7b00', INK],
  [60 * DAY_MS, 59, '24:00:00', '#00ff60', INK],
  [84 * DAY_MS, 83, '24:00:00', '#00a8ff', '#fff'],
  [120 * DAY_MS, 119, '24:00:00', '#006aff', '#fff'],
])('%d ms before the deadline read %d days and %s', (ms, days, hms, color, text) => {
  expect(splitCountdown(ms)).toEqual({ days, hms })
  expect([aliveVeluColor(ms), textOnVelu(color)]).toEqual([color, text])
})

// These times carry no offset, so Date.parse reads them as local time. A whole day left has the
// colour of 120 days, the last millisecond that of none.
test.each([
  ['2025-03-04T00:00:00', '#006aff'],
  ['2025-03-04T12:00:00', '#3aff00'],
  ['2025-03-04T23:59:59.999', '#ff0000'],
])('the day at %s is %s', (time, color) => expect(dayVeluColor(msLeftToday(Date.parse(time)))).toBe(color))

test('the check is due a period after the last restart of its clock, or else after the last answer', () => {
  const lastAliveAt = '2025-03-01T00:00:00Z'
  const dueOf = (fields: Partial<TriggerStatus>) => aliveTimes(status(fields), { aliveCheckDays: 10 }).dueAtMs
  // The restart on the 5th wins over the answer on the 1st, and the status's own 3 days over the
  // 10 passed beside it: the 8th.
  expect(dueOf({ lastAliveAt, aliveBaseAt: '2025-03-05T00:00:00Z', aliveCheckDays: 3 })).toBe(Date.parse('2025-03-08'))
  // With neither of those, the 10 days run from the answer on the 1st.
  expect(dueOf({ lastAliveAt })).toBe(Date.parse('2025-03-11'))
  expect(dueOf({})).toBeNull()
})

// The day begins at midnight in Korea, and that first moment belongs to it. Restarting the clock
// is no answer, and an answer of today stops counting once the state is 'verifying' or
// 'confirmed'.
test.each<[string, Partial<TriggerStatus>, boolean]>([
  ['an answer of today', { lastAliveAt: '2025-03-04T00:00:00+09:00' }, true],
  ['an answer of late yesterday', { lastAliveAt: '2025-03-03T23:59:59+09:00' }, false],
  ['a period changed today', { aliveBaseAt: '2025-03-04T08:00:00+09:00' }, false],
  ['an answer before the guardians were asked', { lastAliveAt: '2025-03-04T01:00+09:00', state: 'verifying' }, false],
  ['an answer before a death was confirmed', { lastAliveAt: '2025-03-04T01:00+09:00', state: 'confirmed' }, false],
])('%s', (_, fields, isAnswered) => {
  expect(isAnsweredToday(status(fields), Date.parse('2025-03-04T09:00:00+09:00'))).toBe(isAnswered)
})

test("the day's hello holds until midnight in Korea", () => {
  const answered = status({ lastAliveAt: '2025-03-04T00:00:00+09:00' })
  const isDoneAt = (time: string) => isAliveHelloDone(answered, Date.parse(time))
  // The second time is exactly one day after the answer, when a new hello is due.
  expect(['2025-03-04T23:59:59+09:00', '2025-03-05T00:00:00+09:00'].map(isDoneAt)).toEqual([true, false])
})
