/*
 * Checks how calendar events are worded, listed and turned into a request, with the current time
 * passed in.
 */
import { eventLists, eventRequest, formatEvent } from './calendarDraft'

/**
 * Late evening shows that calendar days count, not hours: an event 40 minutes later is already
 * tomorrow.
 */
const NOW = new Date(2026, 4, 8, 23, 30)

test.each([
  [8, '오늘 · 5월 8일'],
  [9, '내일 · 5월 9일'],
  [7, '어제 · 5월 7일'],
  [11, '3일 후 · 5월 11일'],
  [6, '2일 전 · 5월 6일'],
])('an event early on May %i reads %s', (day, text) =>
  expect(formatEvent(new Date(2026, 4, day, 0, 10).getTime(), NOW)).toBe(text),
)

test('each list keeps the hundred events nearest to now', () => {
  // Starts run from 149 down to -150, so both lists overflow and need reordering; 0 equals now and
  // counts as upcoming.
  const events = Array.from({ length: 300 }, (_, at) => ({ id: 'e', title: '', startMs: 149 - at }))
  const { upcoming, past } = eventLists(events, 0)
  expect([upcoming[0], upcoming.at(-1), past[0], past.at(-1)].map(event => event?.startMs)).toEqual([0, 99, -1, -100])
  expect(upcoming[0]?.title).toBe('(제목 없음)')
})

test('only title, day and notes leave the device', () => {
  const event = { id: 'e', title: '점심', startMs: NOW.getTime(), notes: '칼국수', attendees: [{ name: '서연' }] }
  expect(eventRequest(event, undefined, NOW)).toEqual({ text: '일정: 점심\n날짜: 오늘 · 5월 8일\n메모: 칼국수' })
})
