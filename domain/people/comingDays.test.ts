/*
 * Checks when a noted day comes next, what it is called by then, and whether it is told of
 * unasked. Each case fixes its own today, so no result hangs on the clock. People are built with
 * the few fields that the rules read, and their days go through `comingDays` or the narrower
 * `daysToBringUp`, whose labels are then compared in order, the birthday first.
 */
import { comingDays, daysToBringUp, daysToNearest, yearMeant } from './comingDays'
import { mayBeProposed } from './proposing'

// 01-05 sorts before 12-29, so what comes once moves on to 2027, while 12-30 is still ahead in
// 2026. 수술한 날 is a memory that returns each year and keeps the current one.
test.each([
  ['무릎 수술', '01-05', 2027],
  ['수능', '11-19', 2027],
  ['결혼식', '12-30', 2026],
  ['칠순', '03-05', 2027],
  ['수술한 날', '01-05', 2026],
  ['처음 만난 날', '01-05', 2026],
])('%s, noted at the end of 2026 for %s, is in %s', (label, monthDay, year) =>
  expect(yearMeant(label, monthDay, '2026-12-29')).toBe(year),
)

const withDay = (label: string, date: string) => ({
  name: '지우',
  relation: '친구',
  anniversaries: [{ id: 'a', label, date }],
})

// 29 February falls on 1 March in a year without it. A date that lies ahead isn't brought down to
// its next month and day: 2028-03-01 is 367 days off, not 1.
test.each([
  ['1990-02-28', 0, '2027-02-28'],
  ['2000-02-29', 1, '2027-03-01'],
  ['1990-02-27', 364, '2028-02-27'],
  ['2028-03-01', 367, '2028-03-01'], // a discharge that lies ahead has no day before
])('%s comes round in %s days', (noted, inDays, date) =>
  expect(comingDays(withDay('첫 만남', noted), '2027-02-28')).toEqual([{ label: '첫 만남', date, inDays }]),
)

// The month must have two digits.
test('what is no date never comes', () => expect(comingDays(withDay('첫 만남', '2020-5-01'), '2027-02-28')).toEqual([]))

test('of an ex-husband only the birthday is told, and no letter to him is proposed', () => {
  const days = [{ id: 'a', label: '결혼기념일', date: '2010-05-03' }]
  const him = { name: '전남편', relation: '기타', birthdate: '1980-01-01', anniversaries: days }
  expect(daysToBringUp(him, '2026-12-01').map(({ label }) => label)).toEqual(['생일'])
  expect(mayBeProposed(him)).toBe(false)
})

// The birthdate gives way to the label noted on the same date. That label must still pass as a
// birthday despite its bracket, or the filter for former partners would drop it too.
test('an ex-husband’s birthday is told also where it is noted twice', () => {
  const him = { ...withDay('생일(양력)', '1980-12-02'), name: '전남편', birthdate: '1980-12-02' }
  expect(daysToBringUp(him, '2026-12-01').map(({ label }) => label)).toEqual(['생일(양력)'])
})

test.each([
  ['엄마', '어머니', ['무릎 수술', '칠순'], ['수술한 날', '결혼기념일', '건강검진']],
  ['아내', '배우자', ['1000일', '출산 예정일'], ['결혼 10주년', '1일', '3월 5일']],
  ['민준', '아들', ['전역일', '제대하는 날', '휴가'], ['전역한 날']],
  ['민수', '친구', ['결혼식', '수능'], ['아버님 장례식', '개업일']],
])('of what is noted with %s, %s, a year later %j is over, and %j comes again', (name, relation, over, yearly) => {
  const noted = (date: string) => ({
    name,
    relation,
    birthdate: '1956-12-02',
    anniversaries: [...over, ...yearly].map(label => ({ id: label, label, date })),
  })
  const told = (date: string) => daysToBringUp(noted(date), '2026-12-01').map(({ label }) => label)
  // 2025-12-02 is past, so `nameSince` decides. The day itself would come round tomorrow.
  expect(told('2025-12-02')).toEqual(['생일', ...yearly])
  // A day that is today isn't past yet and keeps its name. It also lies one day before the
  // birthday, so 칠순 and 생일 stay apart.
  expect(told('2026-12-01')).toEqual(['생일', ...over, ...yearly])
})

test.each([
  ['the day before', '2026-12-02', '결혼식'],
  ['a year later', '2025-12-02', '결혼기념일'],
])('%s, the wedding of a sister is what it is', (_, date, told) => {
  const sister = { name: '서아', relation: '동생', anniversaries: [{ id: 'a', label: '결혼식', date }] }
  expect(daysToBringUp(sister, '2026-12-01')).toMatchObject([{ label: told, date: '2026-12-02' }])
})

// The past 결혼식 is renamed first and only then compared, so two equal labels meet on one date and
// the later entry stays.
test('a wedding that is noted as an anniversary, too, is told of once', () => {
  const days = ['결혼식', '결혼기념일'].map(label => ({ id: label, label, date: '2020-12-02' }))
  const sister = { name: '서아', relation: '동생', anniversaries: days }
  expect(comingDays(sister, '2026-12-01').map(({ label }) => label)).toEqual(['결혼기념일'])
})

// 생일 yields only to a label on the same date that means this person's birthday: 칠순 on 2 December
// replaces it, on 20 December it doesn't. 준호 is somebody else, and a friend's 돌잔치 is their
// child's.
test.each([
  ['생일', '1990-12-02', ['생일']],
  ['칠순', '2026-12-02', ['칠순']],
  ['칠순', '2026-12-20', ['생일', '칠순']],
  ['개업일', '2020-12-02', ['생일', '개업일']],
  ['준호 생일', '2020-12-02', ['생일', '준호 생일']],
  ['지우 환갑', '2026-12-02', ['지우 환갑']],
  ['돌잔치', '2026-12-02', ['생일', '돌잔치']],
])('of a birthday on 2 December and %s on %s, %j is told', (label, date, told) => {
  const person = { ...withDay(label, date), birthdate: '1956-12-02' }
  expect(comingDays(person, '2026-12-01').map(day => day.label)).toEqual(told)
})

// The search starts 182 days back, so a wedding three days ago still lies ahead there and keeps
// its name: 179 - 182 = -3.
test.each([
  ['on its day', '결혼식', '2026-12-01', 0],
  ['three days late', '결혼식', '2026-11-28', -3],
  ['across New Year', '첫 만남', '2020-01-02', 32],
])('a reminder is followed %s', (_, label, date, days) =>
  expect(daysToNearest(withDay(label, date), label, '2026-12-01')).toBe(days),
)
