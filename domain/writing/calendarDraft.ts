import { toldRelation } from '@/domain/people/pets'
import type { ContextDraftRequest } from '@/domain/records/letters/aiWriting'
import type { Recipient } from '@/domain/records/people/recipient'
import { computeAge } from '@/domain/time/age'
import { daysUntil } from '@/domain/time/calendarDay'
import { monthDayOf } from '@/domain/time/dateTexts'

/** How far before and after now the calendar is read. */
export const CALENDAR_WINDOW_DAYS = 90
const EVENTS_MAX = 100

export type CalendarEvent = { id: string; title: string; startMs: number; notes?: string }

/** Each list begins with the event nearest to now. */
export function eventLists(events: CalendarEvent[], nowMs: number) {
  const inOrder = events
    .map(event => ({ ...event, title: event.title || '(제목 없음)' }))
    .sort((a, b) => a.startMs - b.startMs)
  return {
    upcoming: inOrder.filter(({ startMs }) => startMs >= nowMs).slice(0, EVENTS_MAX),
    past: inOrder
      .filter(({ startMs }) => startMs < nowMs)
      .reverse()
      .slice(0, EVENTS_MAX),
  }
}

/** Such as "3일 후 · 5월 8일". */
export function formatEvent(startMs: number, now: Date) {
  const start = new Date(startMs)
  const days = daysUntil(start, now)
  const when = ['어제', '오늘', '내일'][days + 1] ?? (days > 0 ? `${days}일 후` : `${-days}일 전`)
  return `${when} · ${monthDayOf(start)}`
}

/** What the AI is told of the person whom a day is about. */
export const aboutPerson = ({ name, birthdate, tone, notes, ...kind }: Recipient, now: Date) => ({
  recipientName: name,
  relation: toldRelation(kind),
  age: computeAge(birthdate, now),
  tone: tone ?? undefined,
  notes,
})

/** All that leaves the device of its calendar. */
export function eventRequest(event: CalendarEvent, person: Recipient | undefined, now: Date): ContextDraftRequest {
  const lines = [`일정: ${event.title}`, `날짜: ${formatEvent(event.startMs, now)}`]
  if (event.notes) lines.push(`메모: ${event.notes}`)
  return { text: lines.join('\n'), ...(person && aboutPerson(person, now)) }
}
