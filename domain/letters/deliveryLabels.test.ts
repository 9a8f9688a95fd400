/*
 * Checks the Korean texts for when a letter goes out: the general label, the exact moment of an
 * age, and the two notices for letters that are due soon. The notices are tried on both sides of
 * their limits.
 */
import { ageExactDateLabel, deferNote, deliveryLabel, soonSendNote } from './deliveryLabels'

/**
 * Says nothing of deferIfAlive, and only an explicit false drops the 떠난 후 in front.
 */
const forMinsu = {
  deliveryMode: 'age',
  deliveryAge: 20,
  deliveryAgeRecipientId: 'b',
  recipients: [
    { id: 'a', name: '지영' },
    { id: 'b', name: '민수' },
  ],
} as const

test.each([
  [
    '매년 3월 14일 · 오전 10시',
    { deliveryMode: 'after_death_yearly', deliveryMonth: 3, deliveryDay: 14, deliveryHour: 10 },
  ],
  ['매년', { deliveryMode: 'after_death_yearly', deliveryHour: null }],
  ['떠난 후 · 민수 만 20세 때 · 오전 9시 정각', { ...forMinsu, deliveryHour: 9 }],
  ['만 30세 때', { deliveryMode: 'age', deliveryAge: 30, deferIfAlive: false }],
  [
    '2년 후 · 기일 · 오전 12시',
    { deliveryMode: 'after_death', deliveryAfterYears: 2, deliveryMonth: 0, deliveryHour: 0 },
  ],
  ['1년 후 · 5월 8일', { deliveryMode: 'after_death', deliveryAfterYears: 1, deliveryMonth: 5, deliveryDay: 8 }],
  ['5개월 후', { deliveryMode: 'after_death', deliveryAfterMonths: 5 }],
  ['떠난 뒤 · 돌아오는 오후 3시', { deliveryMode: 'after_death', deliveryHour: 15 }],
  ['떠난 뒤 바로', { deliveryMode: 'after_death' }],
  ['내일', { deliveryMode: 'date' }],
  ['내일', { deliveryMode: 'age' }],
  ['내일', {}],
] as const)('%s', (label, letter) => expect(deliveryLabel(letter, '내일')).toBe(label))

test('a label without the name, and one without a time', () => {
  expect(deliveryLabel(forMinsu, '', { withRecipientName: false })).toBe('떠난 후 · 만 20세 때')
  expect(deliveryLabel({ deliveryMode: 'date' }, '')).toBe('발송 시점 미정')
})

test.each([
  ['1990-05-17', 20, 9, 30, '2010년 5월 17일 오전 9시 30분'],
  ['1990-05-17', 0, null, null, '1990년 5월 17일 오전 12시 정각'],
  ['2000-02-29', 24, 0, 0, '2024년 2월 29일 오전 12시 정각'],
  ['2000-02-29', 25, 0, 0, '2025년 3월 1일 오전 12시 정각'],
  ['2000-02-29', null, 0, 0, null],
  ['', 20, 0, 0, null],
])('born %s, age %s', (birthdate, age, hour, minute, label) =>
  expect(ageExactDateLabel(birthdate, age, hour, minute)).toBe(label),
)

// Days are counted by the calendar: from 23:00 on March 4, ten past midnight on March 5 is already
// tomorrow though only 70 minutes away. March 11 is the seventh and last day with a note, and a
// date that can't be parsed gives none.
test.each([
  ['2025-03-04T00:10', '오늘 1년 뒤로 순연'],
  ['2025-03-05T00:10', '내일 1년 뒤로 순연'],
  ['2025-03-11T23:00', '7일 후 1년 뒤로 순연'],
  ['2025-03-12T00:10', null],
  ['2025-03-03T23:50', null],
  ['언젠가', null],
])('a letter for %s that waits for its writer', (scheduledAt, note) => {
  const now = new Date('2025-03-04T23:00')
  const letter = { deliveryMode: 'date', deferIfAlive: true, status: 'scheduled', scheduledAt } as const
  expect(deferNote(letter, now)).toBe(note)
  expect(deferNote({ ...letter, deferIfAlive: false }, now)).toBeNull()
})

// Seconds are rounded to whole minutes first, so 30 make one minute and 29 make none. 1441 minutes
// are one day, no hours and one minute, and the zero hours are left out. The limit of 10080
// minutes, seven days, is itself included.
test.each([
  [30, '1분 후에 보냄'],
  [29, null],
  [-3600, null],
  [60 * 60, '1시간 후에 보냄'],
  [1441 * 60, '1일 1분 후에 보냄'],
  [10080 * 60, '7일 후에 보냄'],
  [10081 * 60, null],
])('a letter sent in %i seconds', (seconds, note) => {
  const now = new Date('2025-03-04T12:00:00Z')
  const scheduledAt = new Date(now.getTime() + seconds * 1000).toISOString()
  const letter = { deliveryMode: 'scheduled_share', status: 'scheduled', scheduledAt } as const
  expect(soonSendNote(letter, now)).toBe(note)
  expect(soonSendNote({ ...letter, status: 'sent' }, now)).toBeNull()
})
