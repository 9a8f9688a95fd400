import { dayParts, toISODate, toISODateTime } from './isoDate'

type Instant = string | null | undefined

/** Sunday first. */
export const WEEKDAY_LABELS = [...'일월화수목금토']

const hour12 = (hour: number) => hour % 12 || 12
const halfDay = (hour: number) => (hour < 12 ? '오전' : '오후')

export const hourText = (hour: number) => `${halfDay(hour)} ${hour12(hour)}시`

export const timeText = (hour: number, minute: number | null | undefined) =>
  `${hourText(hour)} ${minute ? `${minute}분` : '정각'}`

/** The month counts from 1. */
export const monthDayText = (month: number, day: number) => `${month}월 ${day}일`

export const monthDayOf = (date: Date) => monthDayText(date.getMonth() + 1, date.getDate())

/** Of a day without a time, such as 2026-03-01, which is the same in every time zone. */
export function monthDayOfIso(isoDay: string) {
  const [, month, day] = dayParts(isoDay.slice(0, 10))
  return monthDayText(month, day)
}

export const dayText = (date: Date) => `${date.getFullYear()}년 ${monthDayOf(date)}`

/** The day alone, as in a table; '' when it can't be read. */
export function historyDate(instant: string) {
  const date = new Date(instant)
  return Number.isNaN(date.getTime()) ? '' : toISODate(date).replaceAll('-', '.')
}

/** The time alone, by the clock of 24 hours. */
export const clockText = (date: Date) => toISODateTime(date).slice(-5)

export const historyTime = (instant: string) => clockText(new Date(instant))

/** Such as "3/9 07:05". */
export const shortDateTime = (at: Date) => `${at.getMonth() + 1}/${at.getDate()} ${clockText(at)}`

const timeOf = (date: Date) => timeText(date.getHours(), date.getMinutes())

export function formatFullDateTime(instant: Instant) {
  if (!instant) return '시점 미정'
  const date = new Date(instant)
  return `${dayText(date)} ${timeOf(date)}`
}

export const formatScheduledTime = (instant: Instant, sent = false) =>
  instant ? `${timeOf(new Date(instant))}에 ${sent ? '보냄' : '보낼 예정'}` : '발송 시점 미정'

export const formatArrivedFull = (instant: Instant) =>
  instant ? `${formatFullDateTime(instant)}에 받음` : '도착일 미정'

/** Each part of the day with the hour at which it ends. */
const DAY_PARTS = [
  [5, '새벽'],
  [8, '이른 아침'],
  [11, '아침'],
  [14, '한낮'],
  [17, '오후'],
  [19, '저녁 무렵'],
  [22, '저녁'],
] as const

export function formatWrittenAt(instant: string) {
  const date = new Date(instant)
  const part = DAY_PARTS.find(([end]) => date.getHours() < end)?.[1] ?? '늦은 밤'
  return `${dayText(date)} ${part}`
}

/** Rounds from unit to unit, as people do: 25 days are four weeks, so they read as a month. */
export function relativeTimeKo(instant: string, now: Date) {
  const seconds = Math.round((now.getTime() - Date.parse(instant)) / 1000)
  if (seconds < 60) return '방금 전'
  const minutes = Math.round(seconds / 60)
  if (minutes < 60) return `${minutes}분 전`
  const hours = Math.round(minutes / 60)
  if (hours < 24) return `${hours}시간 전`
  const days = Math.round(hours / 24)
  if (days < 7) return `${days}일 전`
  const weeks = Math.round(days / 7)
  return weeks < 4 ? `${weeks}주 전` : `${Math.round(days / 30)}개월 전`
}

/** A stretch of days, from a year on in whole years: 45일, 34년. */
export const spanText = (days: number) => (days < 365 ? `${days}일` : `${Math.floor(days / 365.25) || 1}년`)

/** A day by how many days it lies ahead of today. */
export function whenLabel(days: number) {
  if (days < 0) return days === -1 ? '어제' : `${-days}일 전`
  return ['오늘', '내일'][days] ?? `${days}일 뒤`
}

/** Opens a sentence that tells of a day: 내일은, 3일 뒤면. */
export const whenOpening = (days: number) => `${whenLabel(days)}${days > 1 ? '면' : '은'}`
