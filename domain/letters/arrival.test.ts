/*
 * Checks how letters are sorted by arrival, which ones have arrived at a given moment, and which
 * count as unread. The cases sit right at the boundaries, so a change from an inclusive to an
 * exclusive comparison shows up.
 */
import type { DeliverySchedule } from '@/domain/records/letters/delivery'
import { arrivedMemorials, byArrival, isUndatedDraft, isUnreadMemorial } from './arrival'

test('letters in the order of their arrival', () => {
  // In UTC the letter in May leaves at 15:00 on April 30, one minute after the last one, so
  // comparing the strings instead of the parsed times would swap them. The yearly letter and the
  // one at an age both wait 0 months and keep their given order.
  const letters: (DeliverySchedule & { id: string })[] = [
    { id: 'undated' },
    { id: 'undated too', deliveryMode: 'date' },
    { id: '6 months after', deliveryMode: 'after_death', deliveryAfterMonths: 6 },
    { id: 'a year after', deliveryMode: 'after_death', deliveryAfterYears: 1 },
    { id: 'every year', deliveryMode: 'after_death_yearly' },
    { id: 'at an age', deliveryMode: 'age' },
    { id: 'in May', deliveryMode: 'date', scheduledAt: '2031-05-01T00:00:00+09:00' },
    { id: 'a little earlier', deliveryMode: 'date', scheduledAt: '2031-04-30T14:59:00Z' },
  ]
  expect([...letters].sort(byArrival).map(({ id }) => id)).toEqual([
    'a little earlier',
    'in May',
    'every year',
    'at an age',
    '6 months after',
    'a year after',
    'undated',
    'undated too',
  ])
  expect(letters.filter(isUndatedDraft).map(({ id }) => id)).toEqual(['undated', 'undated too'])
})

test('only letters whose time has come have arrived', () => {
  const letters = [
    { id: 'later', arrivedAt: '2026-10-01T00:00:01Z', createdAt: '2026-09-01T00:00:00Z' },
    { id: 'now', arrivedAt: '2026-10-01T00:00:00Z', createdAt: '2026-09-01T00:00:00Z' },
    { id: 'no arrival time', arrivedAt: null, createdAt: '2026-09-01T00:00:00Z' },
    { id: 'no time' },
  ]
  const arrived = arrivedMemorials(letters, new Date('2026-10-01T00:00:00Z'))
  expect(arrived.map(({ id }) => id)).toEqual(['now', 'no arrival time'])
})

test.each([
  ['arrived before reading was recorded', { arrivedAt: '2026-09-22T23:59:59.999Z' }, false],
  ['arrived since', { arrivedAt: '2026-09-23T00:00:00.000Z', createdAt: '2026-01-01T00:00:00Z' }, true],
  ['read', { arrivedAt: '2026-09-24T00:00:00Z', readAt: '2026-09-25T00:00:00Z' }, false],
])('unread: %s', (_, letter, isUnread) => expect(isUnreadMemorial(letter)).toBe(isUnread))
