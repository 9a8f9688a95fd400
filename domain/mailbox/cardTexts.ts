import { isUndatedDraft } from '@/domain/letters/arrival'
import { deliveryLabel } from '@/domain/letters/deliveryLabels'
import type { DeliverySchedule } from '@/domain/records/letters/delivery'
import type { Message } from '@/domain/records/letters/message'
import { MINUTE_MS } from '@/domain/time/calendarDay'
import { dayText, formatScheduledTime, monthDayOf, timeText } from '@/domain/time/dateTexts'

type Letter = DeliverySchedule & Pick<Message, 'status' | 'sentAt' | 'plan'>

function formatBigDate(date: Date, now: Date) {
  const yearsAhead = date.getFullYear() - now.getFullYear()
  const day = monthDayOf(date)
  if (yearsAhead === 0) return day
  return yearsAhead === 1 ? `내년 ${day}` : dayText(date)
}

/** Counts only whole units, and for a week; from then on it is the date. */
function formatSentRelative(sent: Date, now: Date) {
  const minutes = Math.floor((now.getTime() - sent.getTime()) / MINUTE_MS)
  const hours = Math.floor(minutes / 60)
  const days = Math.floor(hours / 24)
  if (minutes < 1) return '방금 전'
  if (hours < 1) return `${minutes}분 전`
  if (days < 1) return `${hours}시간 전`
  return days < 7 ? `${days}일 전` : formatBigDate(sent, now)
}

function afterDeathText({ deliveryAfterYears: years, deliveryAfterMonths: months }: Letter) {
  if (years) return `사후 ${years}년`
  return months ? `사후 ${months}개월` : '사후 바로'
}

/** The day on which a letter went out or will, at the head of its card. */
export function dateTextFor(letter: Letter, now: Date) {
  const { scheduledAt, sentAt, deliveryMode } = letter
  if (scheduledAt) return formatBigDate(new Date(scheduledAt), now)
  if (sentAt) return formatSentRelative(new Date(sentAt), now)
  if (deliveryMode === 'after_death') return afterDeathText(letter)
  if (deliveryMode === 'after_death_yearly') return `매년 ${letter.deliveryMonth}월 ${letter.deliveryDay}일`
  return deliveryMode === 'age' ? `만 ${letter.deliveryAge}세 때` : '도착일 미정'
}

/** A day that was only chosen: the letter doesn't leave by itself. */
function plannedText(plan: DeliverySchedule, now: Date) {
  const day = dateTextFor({ status: 'scheduled', ...plan }, now)
  const isOver = plan.scheduledAt && new Date(plan.scheduledAt) <= now
  return isOver ? `골라 둔 ${day}이 지났어요` : `아직 예약 전 · ${day} 예정`
}

/** The time of day, beneath the head of the card. */
export function timeLineFor(letter: Letter, now: Date) {
  const { status, deliveryMode, deliveryHour, deliveryMinute, scheduledAt, sentAt, plan } = letter
  if (status === 'sent') return formatScheduledTime(scheduledAt || sentAt, true)
  if (plan && isUndatedDraft(letter)) return plannedText(plan, now)
  if (deliveryMode === 'age') {
    return deliveryHour == null ? '보낼 예정' : `${timeText(deliveryHour, deliveryMinute)}에 보낼 예정`
  }
  const label = deliveryLabel(letter, formatScheduledTime(scheduledAt))
  if (deliveryMode !== 'after_death' && deliveryMode !== 'after_death_yearly') return label
  // "바로" is an adverb and takes no particle.
  return `${label}${label.endsWith('바로') ? '' : '에'} 보낼 예정`
}

/** What a letter waits for; nothing for one that has gone out or has no time yet. */
export function pendingChipFor(letter: Letter) {
  const { status, deliveryMode, deferIfAlive } = letter
  if (status === 'sent' || deliveryMode === 'live_share' || isUndatedDraft(letter)) return null
  if (deliveryMode === 'scheduled_share') return '곧'
  return deliveryMode !== 'after_death' && deferIfAlive === false ? '약속' : '떠난 후'
}
