/*
 * Checks the Korean sentences on arrivals and writing rhythms, and the grouping of relations,
 * against small made-up counts. The helpers fill in whatever a case leaves out, so each case names
 * only the counts that matter to it.
 */
import type { LetterHabits } from '@/domain/records/learned/letterHabits'
import { arrivalEnding, farText, RHYTHMS, relationCounts } from './habitTexts'

test.each([
  [0, '엄마', '오늘 엄마께 도착해요.'],
  [29, '', '29일 뒤 도착해요.'],
  [45, '지수', '2개월 뒤 지수에게 도착해요.'],
  [364, '', '12개월 뒤 도착해요.'],
  [365, '', '1년 뒤 도착해요.'],
  [400, '', '1년 1개월 뒤 도착해요.'],
])('an arrival in %i days', (days, name, text) => expect(farText(days) + arrivalEnding(days, name)).toBe(text))

/**
 * Months are numbered from January 2026 on, so the last count given is the current month.
 */
const habits = (total: number, rhythm: Partial<LetterHabits['rhythm']>, months: number[] = []) => ({
  total,
  rhythm: { weekday: null, band: null, weekdays: Array(7).fill(0), hours: Array(24).fill(0), ...rhythm },
  monthly: months.map((n, i) => ({ month: `2026-0${i + 1}`, n })),
})
const hours = (counts: Record<number, number>) => Array.from({ length: 24 }, (_, hour) => counts[hour] ?? 0)

// In the first case, Monday to Friday give 2 + 1 = 3 and the weekend 1 + 5 = 6. In the first by
// hour, 12 and 21 tie at 4 and the earlier is named; the letters at 5 and 22 make the 2 late ones.
test.each([
  [
    'weekday',
    habits(9, { weekday: 6, band: 'night', weekdays: [1, 2, 0, 0, 0, 1, 5] }),
    '토요일에 가장 많이 써요(5통).\n평일 3통·주말 6통이고, 시간대는 밤에 가장 많이 써요.\n편지가 10통 이상 쌓이면 더 정확해져요.',
  ],
  [
    'weekday',
    habits(2, { weekdays: [2, 0, 0, 0, 0, 0, 0] }),
    '편지가 3통 이상 모이면 자주 쓰는 요일과 시간대를 알려 드려요.',
  ],
  [
    'hour',
    habits(10, { band: 'afternoon', hours: hours({ 5: 1, 12: 4, 21: 4, 22: 1 }) }),
    '오후 12시에 가장 많이 써요(4통).\n시간대로는 오후가 가장 많고, 밤 10시부터 새벽 6시 사이에 쓴 편지가 2통(20%)이에요.',
  ],
  ['hour', habits(2, { hours: hours({ 9: 2 }) }), '편지가 3통 이상 모이면 자주 쓰는 시간을 알려 드려요.'],
  [
    'month',
    habits(16, {}, [6, 6, 4]),
    '1월에 가장 많이 썼어요(6통).\n최근 6개월 동안 16통, 한 달 평균 2.7통이에요.\n이번 달은 지난달보다 2통 줄었어요.',
  ],
  ['month', habits(6, {}, [3, 3]), expect.stringMatching(/1\.0통이에요.\n이번 달은 지난달과 같아요.$/)],
  ['month', habits(1, {}, [1]), expect.stringMatching(/지난달보다 1통 늘었어요.$/)],
  ['month', habits(5, {}, [0, 0]), '최근 6개월 동안 쓴 편지가 없어요.'],
] as const)('the rhythm by %s, case %#', (mode, written, note) => expect(RHYTHMS[mode](written).note).toEqual(note))

// Mother and father share a group, 3 + 4 = 7. The sixth group, with a single letter, falls off.
test('relations of one group are added up, and the five largest groups are shown', () => {
  const counts = { 친구: 5, 어머니: 3, 아버지: 4, 딸: 2, 배우자: 2, 연인: 1, 이웃사촌: 3 }
  const groups = relationCounts(
    Object.entries(counts).map(([relation, count]) => ({ relation, count })),
    'female',
  )
  expect(groups.map(({ n }) => n)).toEqual([7, 5, 3, 2, 2])
})
