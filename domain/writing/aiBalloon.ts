import { dayKey, daysBetweenKeys } from '@/domain/time/calendarDay'

/** The balloon over an empty letter, and the one over a letter with text. Each has a schedule of its own. */
export type AiBalloonKind = 'one' | 'branch'

/** What the balloon has told so far. Days are as `dayKey` gives them. */
export type AiBalloonRecord = {
  /** The user has found the button: from then on they are only reminded. */
  pressed: boolean
  seen: {
    count: number
    /** Of the last show; empty when there was none. */
    day: string
    first?: string
    /** On how many days it has shown since the daily phase ended. */
    late?: number
    todayN?: number
    lastAt?: number
    /** What every gap is multiplied by: 2 once the user has tapped the balloon away. */
    mult?: number
  }
  remind: { idx: number; pressedDay?: string; lastDay?: string }
}

export const NEW_AI_BALLOON: AiBalloonRecord = { pressed: false, seen: { count: 0, day: '' }, remind: { idx: 0 } }

const SHOWS_MAX: Record<AiBalloonKind, number> = { one: 40, branch: 24 }
const SHOWS_PER_DAY = 2
const BETWEEN_SHOWS_MS = 10_800_000
const DAILY_PHASE_DAYS = 14
const LATE_GAPS_DAYS = [1, 2, 3]
const REMINDER_GAPS_DAYS = [1, 1, 2, 3]
const REMINDERS_MAX = 19

/** The last gap repeats. */
const gapAt = (gaps: number[], step: number) => gaps[Math.min(step, gaps.length - 1)] ?? 1

const isLate = ({ first }: AiBalloonRecord['seen'], today: string) =>
  daysBetweenKeys(first ?? today, today) >= DAILY_PHASE_DAYS

/** Daily at first, then ever more rarely, and some day never again. */
export function isAiBalloonDue(kind: AiBalloonKind, { pressed, seen, remind }: AiBalloonRecord, now: Date) {
  const today = dayKey(now)
  const { count, day, late = 0, todayN = 1, lastAt = 0, mult = 1 } = seen
  if (pressed) {
    const waited = daysBetweenKeys(remind.lastDay ?? remind.pressedDay ?? today, today)
    return day !== today && remind.idx < REMINDERS_MAX && waited >= gapAt(REMINDER_GAPS_DAYS, remind.idx) * mult
  }
  if (count >= SHOWS_MAX[kind]) return false
  if (day === today) return todayN < SHOWS_PER_DAY && now.getTime() - lastAt >= BETWEEN_SHOWS_MS
  return !day || daysBetweenKeys(day, today) >= (isLate(seen, today) ? gapAt(LATE_GAPS_DAYS, late) : 1) * mult
}

export function afterShow({ pressed, seen, remind }: AiBalloonRecord, now: Date): AiBalloonRecord {
  const today = dayKey(now)
  const isNewDay = seen.day !== today
  return {
    pressed,
    seen: {
      ...seen,
      count: seen.count + 1,
      day: today,
      first: seen.first ?? today,
      late: (seen.late ?? 0) + (!pressed && isNewDay && isLate(seen, today) ? 1 : 0),
      todayN: isNewDay ? 1 : (seen.todayN ?? 1) + 1,
      lastAt: now.getTime(),
    },
    remind: pressed ? { ...remind, idx: remind.idx + 1, lastDay: today } : remind,
  }
}

export const afterPress = ({ seen, remind }: AiBalloonRecord, now: Date): AiBalloonRecord => ({
  pressed: true,
  seen,
  remind: { pressedDay: dayKey(now), ...remind },
})

export const afterDismissal = (record: AiBalloonRecord): AiBalloonRecord => ({
  ...record,
  seen: { ...record.seen, mult: 2 },
})
