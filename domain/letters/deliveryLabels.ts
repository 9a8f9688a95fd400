/*
 * Words when a letter goes out, for its writer to read. The main label branches on the delivery
 * mode into helpers that join optional pieces, and leaves plain dates to a text from the caller.
 * Two further functions give a notice only for scheduled letters within a week of their date, and
 * null otherwise. The current time is always passed in, so the results depend on the arguments
 * alone.
 */
import type { DeliverySchedule } from '@/domain/records/letters/delivery'
import { birthdayAt } from '@/domain/time/age'
import { daysUntil, MINUTE_MS } from '@/domain/time/calendarDay'
import { dayText, hourText, monthDayText, timeText } from '@/domain/time/dateTexts'

const DAY_MIN = 1440

export const DEFER_NOTICE_DAYS = 7
const SOON_SEND_NOTICE_DAYS = 7

type LabelledLetter = DeliverySchedule & { recipients?: readonly { id: string; name: string }[] }
type PendingLetter = DeliverySchedule & { status?: string }

/**
 * Missing pieces may be passed as null, false or an empty string; they vanish together with their
 * separator.
 */
const joined = (...pieces: (string | false | null)[]) => pieces.filter(Boolean).join(' · ')

/**
 * Compares with null because hour 0 is midnight and must still be shown.
 */
const hourOf = ({ deliveryHour }: DeliverySchedule) => (deliveryHour == null ? null : hourText(deliveryHour))

/**
 * Needs both parts; a month or day of 0 counts as not set.
 */
const yearlyDayOf = ({ deliveryMonth, deliveryDay }: DeliverySchedule) =>
  deliveryMonth && deliveryDay ? monthDayText(deliveryMonth, deliveryDay) : null

function yearlyLabel(letter: DeliverySchedule) {
  const monthDay = yearlyDayOf(letter)
  return joined(monthDay ? `매년 ${monthDay}` : '매년', hourOf(letter))
}

function ageLabel(letter: LabelledLetter, withRecipientName: boolean) {
  const person = letter.recipients?.find(({ id }) => id === letter.deliveryAgeRecipientId)
  // An unset deferIfAlive is treated like true, so only an explicit false removes the first piece.
  return joined(
    letter.deferIfAlive !== false && '떠난 후',
    `${withRecipientName && person?.name ? `${person.name} ` : ''}만 ${letter.deliveryAge}세 때`,
    letter.deliveryHour != null && timeText(letter.deliveryHour, letter.deliveryMinute),
  )
}

function afterDeathLabel(letter: DeliverySchedule) {
  const { deliveryAfterYears: years, deliveryAfterMonths: months } = letter
  const hour = hourOf(letter)
  // Years win over months, which are then not mentioned. Only the wording for years names 기일 when
  // no day is set; the one for months just leaves the day out.
  if (years) return joined(`${years}년 후`, yearlyDayOf(letter) ?? '기일', hour)
  if (months) return joined(`${months}개월 후`, yearlyDayOf(letter), hour)
  return hour ? `떠난 뒤 · 돌아오는 ${hour}` : '떠난 뒤 바로'
}

/** When a letter goes out. The caller words the plain dates, as `scheduleText`. */
export function deliveryLabel(letter: LabelledLetter, scheduleText: string, { withRecipientName = true } = {}) {
  if (letter.deliveryMode === 'after_death_yearly') return yearlyLabel(letter)
  if (letter.deliveryMode === 'after_death') return afterDeathLabel(letter)
  // Age 0 is valid and gets its own label; only a missing age falls through to the caller's text.
  if (letter.deliveryMode === 'age' && letter.deliveryAge != null) return ageLabel(letter, withRecipientName)
  return scheduleText || '발송 시점 미정'
}

/** The moment at which someone reaches an age. */
export function ageExactDateLabel(
  birthdate: string | null | undefined,
  age: number | null | undefined,
  hour?: number | null,
  minute?: number | null,
) {
  // Null without a usable birthdate or age, and that null is passed on. A missing hour reads as
  // midnight.
  const date = birthdayAt(birthdate, age)
  return date && `${dayText(date)} ${timeText(hour ?? 0, minute)}`
}

/** Tells that a dated letter will be put off by a year because its writer is alive. */
export function deferNote(letter: PendingLetter, now: Date) {
  const { deliveryMode, deferIfAlive, status, scheduledAt } = letter
  if (deliveryMode !== 'date' || !deferIfAlive || status !== 'scheduled' || !scheduledAt) return null
  const days = daysUntil(new Date(scheduledAt), now)
  // Written as a negated range so that NaN, from a date that can't be parsed, also ends in null.
  if (!(days >= 0 && days <= DEFER_NOTICE_DAYS)) return null
  // Only 0 and 1 have a word of their own; from 2 to 7 the number is shown.
  const day = ['오늘', '내일'][days] ?? `${days}일 후`
  return `${day} 1년 뒤로 순연`
}

export function soonSendNote(letter: PendingLetter, now: Date) {
  const { deliveryMode, status, scheduledAt } = letter
  if (deliveryMode !== 'scheduled_share' || status !== 'scheduled' || !scheduledAt) return null
  // Rounding comes before the check, so less than half a minute counts as 0 and gives no note.
  const minutes = Math.round((Date.parse(scheduledAt) - now.getTime()) / MINUTE_MS)
  if (!(minutes > 0 && minutes <= SOON_SEND_NOTICE_DAYS * DAY_MIN)) return null
  // 1441 minutes split into 1 day, 0 hours and 1 minute; the filter below drops the zero, which
  // leaves "1일 1분". As minutes is at least 1, some part always remains.
  const parts = [
    [Math.floor(minutes / DAY_MIN), '일'],
    [Math.floor((minutes % DAY_MIN) / 60), '시간'],
    [minutes % 60, '분'],
  ]
  const left = parts.filter(([count]) => count).map(part => part.join(''))
  return `${left.join(' ')} 후에 보냄`
}
