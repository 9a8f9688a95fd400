/*
 * Checks the Korean fee wording by laying a few changed fields over one base status and reading
 * the texts built from it. The clock is passed in, so the month never depends on the day of the
 * run.
 */
import type { StorageFeeStatus } from '@/domain/records/wallet/velu'
import { storageFeeTexts } from './storageFeeTexts'

const STATUS = { stored: 4, quota: 0, billable: 4, nextMonthMl: 12, balance: 20, arrearsMl: 0 }
const texts = (changes: Partial<StorageFeeStatus>, now = '2026-07-10T00:00:00Z') =>
  storageFeeTexts({ ...STATUS, prepaid: { items: [], totalMl: 0 }, ...changes } as StorageFeeStatus, new Date(now))

// A shortfall is told first, debts included: 0 - 1160 - 12 leaves 1,172ml lacking. The quota
// matters only when no fee is due.
test.each([
  [{ balance: 1020 }, '8월 1일, 벨루에서 자동으로 나가요', '낸 뒤 1,008ml가 남아요'],
  [{ balance: 12 }, '자동으로 나가요', '낸 뒤 0ml가 남아요'],
  [{ balance: 5 }, '낼 벨루가 7ml 모자라요', '벨루가 7ml 모자라요'],
  [{ balance: 0, arrearsMl: 1160 }, '낼 벨루가 1,172ml 모자라요', '벨루가 1,172ml 모자라요'],
  [{ nextMonthMl: 0, stored: 0 }, '아직 보관 중인', '아직 없어서'],
  [{ nextMonthMl: 0, stored: 3 }, '이번 달에 모두', '이번 달에 모두'],
  [{ nextMonthMl: 0, quota: 1000 }, '1000통까지는', '1000통 안이라'],
  [{ nextMonthMl: 0, quota: null }, '몇 통을', '몇 통을'],
])('how things stand with %j', (changes, short, long) => {
  const { banner, sub } = texts(changes)
  expect([banner[1], sub]).toEqual([expect.stringContaining(short), expect.stringContaining(long)])
})

// Midnight in Korea is 15:00 UTC, so one minute moves the month from December to January.
test.each([
  ['2026-12-31T14:59:00Z', '1/1'],
  ['2026-12-31T15:00:00Z', '2/1'],
])('at %s the next fee is due on %s, by the Korean calendar', (now, day) => {
  expect(texts({}, now).prompt).toBe(`다음 달 편지 보관료 · ${day} · 12ml`)
})

test('what was paid ahead is summed by day, and what is owed shows only when there is some', () => {
  // The total of 7 differs from the sum on purpose: it must be shown as given.
  const paid = (...days: number[]) =>
    texts({ prepaid: { items: days.map(day => ({ day, ml: 2, letters: 1 })), totalMl: 7 } }).prepaid.map(Object.values)
  expect(paid(3, 3)).toEqual([['7월 3일 저장 · 편지 2통', '4ml']])
  // Days sort as numbers; as strings, 10 would precede 9.
  expect(paid(10, 9)).toEqual([
    ['7월 9일 저장 · 편지 1통', '2ml'],
    ['7월 10일 저장 · 편지 1통', '2ml'],
    ['합계', '7ml'],
  ])
  const owed = (arrearsMl: number) => texts({ arrearsMl }).stored.filter(({ isWarning }) => isWarning)
  expect([owed(0), owed(3)]).toMatchObject([[], [{ value: '3ml' }]])
})
