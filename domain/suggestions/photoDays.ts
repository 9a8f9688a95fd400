import { DAY_MS, HOUR_MS } from '@/domain/time/calendarDay'
import { dayParts } from '@/domain/time/isoDate'
import { KOREA_OFFSET_MS, kstDateOf } from '@/domain/time/koreaDay'

const ANNIVERSARY_YEARS = 15

/** For how long the same photos are suggested: the quarters of a day in Korea, which begin at 2, 8, 14 and 20 o'clock. */
export function quarterKeyOf(now: number) {
  const shifted = now - 2 * HOUR_MS
  const quarter = Math.floor(((shifted + KOREA_OFFSET_MS) % DAY_MS) / (6 * HOUR_MS)) + 1
  return `${kstDateOf(new Date(shifted))}-q${quarter}`
}

/** Today in the years before. A 29th of February rolls over. */
export function anniversaryDays(now: number) {
  const [year, month, day] = dayParts(kstDateOf(new Date(now)))
  return Array.from({ length: ANNIVERSARY_YEARS }, (_, index) => {
    const yearsAgo = index + 1
    const from = Date.UTC(year - yearsAgo, month - 1, day) - KOREA_OFFSET_MS
    return { yearsAgo, from, to: from + DAY_MS }
  })
}

/** Only for what was taken on this day of an earlier year. */
export function yearsAgoToday(takenAt: number | null, now: number) {
  if (takenAt === null) return undefined
  const [then, today] = [kstDateOf(new Date(takenAt)), kstDateOf(new Date(now))]
  return then < today && then.slice(4) === today.slice(4)
    ? Number(today.slice(0, 4)) - Number(then.slice(0, 4))
    : undefined
}

export const labelOfYears = (yearsAgo?: number) => (yearsAgo ? `${yearsAgo}년 전 오늘` : '사진첩에서')
