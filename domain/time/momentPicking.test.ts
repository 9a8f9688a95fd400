/*
 * Checks the month grid, the steps between months and the lifting of past times, with 15 January
 * 2027 as today.
 */
import { calendarDayOf } from './calendarDay'
import { dialTimeOf } from './clockDial'
import { canStepMonths, notBefore, stepMonths, weeksOf } from './momentPicking'

const day = (text: string) => calendarDayOf(new Date(`${text}T12:00`))
const time = (text: string) => dialTimeOf(new Date(`2027-01-15T${text}`))
const today = day('2027-01-15')

// February 2026 begins on a Sunday and fills exactly four weeks, so the last two rows are empty.
test('every month has six weeks, each day under its weekday', () => {
  expect(weeksOf(day('2026-02-01')).map(week => week.filter(Boolean).length)).toEqual([7, 7, 7, 7, 0, 0])
  expect(weeksOf(today)[0]).toEqual([null, null, null, null, null, 1, 2])
})

// A null stands for a step that canStepMonths refuses. From 10 February a step back is allowed,
// but the day is raised to today's 15.
test.each([
  ['2027-01-31', 1, '2027-02-28'],
  ['2028-02-29', 12, '2029-02-28'],
  ['2028-01-03', -1, '2027-12-03'],
  ['2027-02-10', -1, '2027-01-15'],
  ['2026-11-05', 1, '2026-12-05'],
  ['2027-01-20', -1, null],
  ['2027-12-20', -12, null],
])('%s and %d months', (from, by, to) =>
  expect(canStepMonths(day(from), by, today) ? stepMonths(day(from), by, today) : null).toEqual(to && day(to)),
)

// On the dial 12 counts as 0, so 12:50 at 15:20 has its hour raised to 3 and keeps its 50 minutes.
test.each([
  ['09:40', '15:20', '21:40'],
  ['01:05', '15:20', '15:20'],
  ['12:50', '15:20', '15:50'],
  ['00:10', '00:30', '00:30'],
  ['13:00', '11:30', '13:00'],
])('%s at %s is lifted to %s', (picked, now, lifted) =>
  expect(notBefore(time(picked), new Date(`2027-01-15T${now}`))).toEqual(time(lifted)),
)
