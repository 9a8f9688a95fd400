/*
 * Checks the three texts on a letter's card together: the chip for what it waits for, the date at
 * its head and the time beneath. They read the same fields but rank them differently, so each row
 * fixes all three for one state.
 */
import type { Message } from '@/domain/records/letters/message'
import { dateTextFor, pendingChipFor, timeLineFor } from './cardTexts'

/**
 * Fixed, because relative times, 내년 and passed plans depend on it.
 */
const NOW = new Date('2026-12-10T15:00')
const sent = (sentAt: string) => ({ status: 'sent', deliveryMode: 'live_share', sentAt }) as const
const age = { deliveryMode: 'age', deliveryAge: 20 } as const
const yearly = { deliveryMode: 'after_death_yearly', deliveryMonth: 5, deliveryDay: 8 } as const

// Whole units are rounded down: one minute short of seven days is still 6일 전. A sent letter shows
// its sending date even with an age set. A plan never fills the head of an undated draft, only the
// line beneath. Hour 0 counts as a set time and reads 오전 12시.
test.each<[Partial<Message>, string | null, string, string]>([
  [sent('2026-12-10T14:59:30'), null, '방금 전', '오후 2시 59분에 보냄'],
  [sent('2026-12-10T13:30'), null, '1시간 전', '오후 1시 30분에 보냄'],
  [sent('2026-12-03T15:01'), null, '6일 전', '오후 3시 1분에 보냄'],
  [sent('2026-12-03T09:00'), null, '12월 3일', '오전 9시 정각에 보냄'],
  [{ ...sent('2025-03-01T09:00'), ...age }, null, '2025년 3월 1일', '오전 9시 정각에 보냄'],
  [{ deliveryMode: 'scheduled_share', scheduledAt: '2026-12-11T08:05' }, '곧', '12월 11일', '오전 8시 5분에 보낼 예정'],
  [{ deliveryMode: 'date', scheduledAt: '2027-01-02T09:00' }, '떠난 후', '내년 1월 2일', '오전 9시 정각에 보낼 예정'],
  [{ deliveryMode: 'date' }, null, '도착일 미정', '발송 시점 미정'],
  [
    { deliveryMode: 'date', plan: { deliveryMode: 'scheduled_share', scheduledAt: '2026-12-30T09:00' } },
    null,
    '도착일 미정',
    '아직 예약 전 · 12월 30일 예정',
  ],
  [
    { deliveryMode: 'date', plan: { deliveryMode: 'scheduled_share', scheduledAt: '2026-12-09T09:00' } },
    null,
    '도착일 미정',
    '골라 둔 12월 9일이 지났어요',
  ],
  [{ deliveryMode: 'date', plan: yearly }, null, '도착일 미정', '아직 예약 전 · 매년 5월 8일 예정'],
  [
    { deliveryMode: 'after_death', deliveryAfterYears: 3, deferIfAlive: false },
    '떠난 후',
    '사후 3년',
    '3년 후 · 기일에 보낼 예정',
  ],
  [{ deliveryMode: 'after_death' }, '떠난 후', '사후 바로', '떠난 뒤 바로 보낼 예정'],
  [{ ...yearly, deferIfAlive: true }, '떠난 후', '매년 5월 8일', '매년 5월 8일에 보낼 예정'],
  [{ ...yearly, deferIfAlive: false }, '약속', '매년 5월 8일', '매년 5월 8일에 보낼 예정'],
  [
    { ...age, deliveryHour: 0, deliveryMinute: 5, deferIfAlive: false },
    '약속',
    '만 20세 때',
    '오전 12시 5분에 보낼 예정',
  ],
  [age, '떠난 후', '만 20세 때', '보낼 예정'],
])('%j', (fields, chip, date, time) => {
  // Rows are pending unless their own status overrides this.
  const letter = { status: 'scheduled', ...fields }
  expect([pendingChipFor(letter), dateTextFor(letter, NOW), timeLineFor(letter, NOW)]).toEqual([chip, date, time])
})
