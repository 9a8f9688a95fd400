/*
 * Turns counts of a user's letters into Korean sentences and chart columns. Arrivals, shares and
 * groups of people have helpers of their own. The three rhythm functions share one shape, counts
 * in and columns with a note out, so that RHYTHMS can offer them by mode. With too few letters the
 * note is a hint instead of a finding, but the columns are returned all the same.
 */
import { particleIga } from '@/domain/korean/koreanParticles'
import { sum } from '@/domain/math/sum'
import { withCasualEge } from '@/domain/people/names'
import { groupOfStoredRelation } from '@/domain/people/relations'
import type { Gender } from '@/domain/records/account/user'
import type { AiBucket, LetterHabits, TimeBand } from '@/domain/records/learned/letterHabits'
import { hourText, WEEKDAY_LABELS } from '@/domain/time/dateTexts'

// What the app says of how much, when and to whom the user writes.

const BAND_LABELS: Record<TimeBand, string> = {
  dawn: '새벽',
  morning: '오전',
  afternoon: '오후',
  evening: '저녁',
  night: '밤',
}

export const AI_BUCKET_LABELS: Record<AiBucket, string> = {
  ai: 'AI 편지 도움',
  ai_heavy: 'AI 사진·음성 분석',
  narration: 'AI 낭독 영상',
  portrait: 'AI 사진 만들기',
  voice: '목소리 등록',
}

const RELATIONS_SHOWN = 5

/**
 * A whole of 0 gives 0 instead of NaN.
 */
export const pct = (part: number, whole: number) => (whole > 0 ? Math.round((100 * part) / whole) : 0)
export const shareText = (n: number, whole: number) => `${n}통 · ${pct(n, whole)}%`

/** The time until an arrival. */
export function farText(days: number) {
  if (days < 1) return '오늘'
  if (days < 30) return `${days}일`
  // Rounded, not cut: 45 days are 2 months. 364 days still read as 12 months, since years begin at
  // 365.
  if (days < 365) return `${Math.round(days / 30)}개월`
  const years = Math.floor(days / 365)
  // Only the days beyond full years count: 400 leaves 35, which makes 1 month.
  const months = Math.round((days % 365) / 30)
  return months > 0 ? `${years}년 ${months}개월` : `${years}년`
}

/** What follows `farText` in the sentence on an arrival. */
export const arrivalEnding = (days: number, name: string) =>
  `${days < 1 ? '' : ' 뒤'}${name && ` ${withCasualEge({ name })}`} 도착해요.`

/** The groups of people who get the most letters. */
export function relationCounts(relations: LetterHabits['relations'], userGender: Gender | null | undefined) {
  const counts = new Map<string, number>()
  for (const { relation, count } of relations) {
    const { label } = groupOfStoredRelation(relation, userGender)
    counts.set(label, (counts.get(label) ?? 0) + count)
  }
  // The sort is stable, so groups of equal size keep the order in which they were first met.
  return [...counts]
    .map(([label, n]) => ({ label, n }))
    .sort((a, b) => b.n - a.n)
    .slice(0, RELATIONS_SHOWN)
}

type WhenWritten = Pick<LetterHabits, 'total' | 'rhythm' | 'monthly'>

/** Columns of letters, and what they tell. */
export type Rhythm = { columns: { label: string; n: number }[]; note: string }

const whileFew = (total: number) => (total < 10 ? '\n편지가 10통 이상 쌓이면 더 정확해져요.' : '')

function byWeekday({ total, rhythm: { weekday, band, weekdays } }: WhenWritten): Rhythm {
  const columns = WEEKDAY_LABELS.map((label, day) => ({ label, n: weekdays[day] ?? 0 }))
  if (weekday === null || !band)
    return { columns, note: '편지가 3통 이상 모이면 자주 쓰는 요일과 시간대를 알려 드려요.' }
  // Day 0 is Sunday, so 1 to 5 are the workdays, and what remains of the sum is the weekend.
  const onWorkdays = sum(weekdays.slice(1, 6))
  const note = `${WEEKDAY_LABELS[weekday]}요일에 가장 많이 써요(${weekdays[weekday]}통).
평일 ${onWorkdays}통·주말 ${sum(weekdays) - onWorkdays}통이고, 시간대는 ${BAND_LABELS[band]}에 가장 많이 써요.`
  return { columns, note: note + whileFew(total) }
}

function byHour({ total, rhythm: { band, hours } }: WhenWritten): Rhythm {
  // Only 0, 6, 12 and 18 are labelled; the other columns keep an empty label.
  const columns = hours.map((n, hour) => ({ label: hour % 6 === 0 ? `${hour}시` : '', n }))
  const counted = sum(hours)
  // Judged by the hours' own sum, not by total, so the share below never divides by 0.
  if (counted < 3 || !band) return { columns, note: '편지가 3통 이상 모이면 자주 쓰는 시간을 알려 드려요.' }
  const most = Math.max(...hours)
  // Late is all but hours 6 to 21; the slice stops before 22. That way the span across midnight
  // needs no two sums.
  const late = counted - sum(hours.slice(6, 22))
  const label = BAND_LABELS[band]
  const note = `${hourText(hours.indexOf(most))}에 가장 많이 써요(${most}통).
시간대로는 ${label}${particleIga(label)} 가장 많고, 밤 10시부터 새벽 6시 사이에 쓴 편지가 ${late}통(${pct(late, counted)}%)이에요.`
  return { columns, note: note + whileFew(total) }
}

function byMonth({ monthly }: WhenWritten): Rhythm {
  const columns = monthly.map(({ month, n }) => ({ label: `${Number(month.split('-')[1])}월`, n }))
  const counts = columns.map(({ n }) => n)
  const counted = sum(counts)
  if (counted === 0) return { columns, note: '최근 6개월 동안 쓴 편지가 없어요.' }
  const most = Math.max(...counts)
  // The last two months are compared; one that is missing counts as 0, so a single month with 1
  // letter is a rise of 1.
  const rise = (counts.at(-1) ?? 0) - (counts.at(-2) ?? 0)
  const trend =
    rise === 0 ? '지난달과 같아요.' : `지난달보다 ${Math.abs(rise)}통 ${rise > 0 ? '늘었어요.' : '줄었어요.'}`
  // On a tie the earliest month is named. The average divides by 6 even when fewer months are
  // listed: 6 letters in two months give 1.0.
  const note = `${columns[counts.indexOf(most)]?.label}에 가장 많이 썼어요(${most}통).
최근 6개월 동안 ${counted}통, 한 달 평균 ${(counted / 6).toFixed(1)}통이에요.
이번 달은 ${trend}`
  return { columns, note }
}

export const RHYTHMS = { weekday: byWeekday, hour: byHour, month: byMonth }
export type RhythmMode = keyof typeof RHYTHMS
