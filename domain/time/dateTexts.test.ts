/*
 * Pins the Korean texts for instants: full times, parts of the day and rounded distances. The
 * instants written without a zone are read as local time, so their expected hours don't hang on
 * the machine's time zone.
 */
import {
  formatArrivedFull,
  formatFullDateTime,
  formatScheduledTime,
  formatWrittenAt,
  historyDate,
  relativeTimeKo,
} from './dateTexts'

// Minute 0 reads 정각 instead of a number, and midnight is 12 in the morning half.
test.each([
  ['2025-03-04T00:00', '2025년 3월 4일 오전 12시 정각'],
  ['2025-03-04T09:05', '2025년 3월 4일 오전 9시 5분'],
  ['2025-03-04T12:30', '2025년 3월 4일 오후 12시 30분'],
  ['2025-12-31T15:00', '2025년 12월 31일 오후 3시 정각'],
  [null, '시점 미정'],
])('the full time of %s', (instant, text) => expect(formatFullDateTime(instant)).toBe(text))

// An empty instant counts as none, like null, while a text that Date can't read gives historyDate
// an empty result.
test('other texts of an instant', () => {
  const instant = '2025-03-04T15:47'
  expect(formatScheduledTime(instant)).toBe('오후 3시 47분에 보낼 예정')
  expect(formatScheduledTime(instant, true)).toBe('오후 3시 47분에 보냄')
  expect(formatArrivedFull(instant)).toBe('2025년 3월 4일 오후 3시 47분에 받음')
  expect([historyDate(instant), historyDate('곧')]).toEqual(['2025.03.04', ''])
  expect([formatScheduledTime(null), formatArrivedFull('')]).toEqual(['발송 시점 미정', '도착일 미정'])
})

// The hour that ends a part belongs to the next one: 05:00 is no longer 새벽. From 22:00 on no entry
// fits, and the fallback is used.
test.each([
  ['04:59', '새벽'],
  ['05:00', '이른 아침'],
  ['10:59', '아침'],
  ['13:59', '한낮'],
  ['14:00', '오후'],
  ['18:59', '저녁 무렵'],
  ['21:59', '저녁'],
  ['22:00', '늦은 밤'],
])('a letter written at %s', (time, part) =>
  expect(formatWrittenAt(`2025-03-04T${time}`)).toBe(`2025년 3월 4일 ${part}`),
)

const MINUTE = 60
const DAY = 24 * 60 * MINUTE

// Each unit is rounded from the one before: 24 days are 3.4 weeks and read as 3, but 25 are 3.6,
// which makes 4 and so turns to months.
test.each([
  ['the future', -DAY, '방금 전'],
  ['59 seconds', 59, '방금 전'],
  ['90 seconds', 90, '2분 전'],
  ['59.5 minutes, rounded up to the hour', 59.5 * MINUTE, '1시간 전'],
  ['23.5 hours, rounded up to the day', 23.5 * 60 * MINUTE, '1일 전'],
  ['6 days', 6 * DAY, '6일 전'],
  ['24 days', 24 * DAY, '3주 전'],
  ['25 days', 25 * DAY, '1개월 전'],
  ['two years', 730 * DAY, '24개월 전'],
])('%s ago', (_, seconds, text) => {
  const now = new Date('2025-03-04T12:00:00Z')
  expect(relativeTimeKo(new Date(now.getTime() - seconds * 1000).toISOString(), now)).toBe(text)
})
