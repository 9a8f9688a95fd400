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

const LABELS: Record<AiBalloonKind, string> = { one: '홈·빈 화면(한 줄이면…)', branch: 'AI 초안 있을 때(다듬고…)' }

function statusOf(kind: AiBalloonKind, { pressed, seen, remind }: AiBalloonRecord, now: Date) {
  const today = dayKey(now)
  const { count, day, first = today, late = 0, todayN = 1, lastAt = 0, mult = 1 } = seen
  if (day === today) {
    if (pressed) return '오늘 이미 나왔어요(눌러 본 사람은 하루 1번)'
    if (todayN >= SHOWS_PER_DAY) return `오늘 ${SHOWS_PER_DAY}번 다 나왔어요`
    return now.getTime() - lastAt < BETWEEN_SHOWS_MS
      ? '오늘 한 번 나왔어요 — 3시간 뒤에 한 번 더 나와요'
      : '오늘 한 번 나왔어요 — 지금 한 번 더 나와요'
  }
  if (pressed) {
    const since = remind.lastDay ?? remind.pressedDay
    if (remind.idx >= REMINDERS_MAX) return '안 나와요 — 다시 알림을 다 봤어요'
    if (!since) return '기준일이 아직 없어요 — 홈을 한 번 열면 오늘이 기준일이 되고 내일부터 나와요'
    const left = gapAt(REMINDER_GAPS_DAYS, remind.idx) * mult - daysBetweenKeys(since, today)
    return left > 0 ? `${left}일 뒤에 나와요(다시 알림 ${remind.idx + 1}번째)` : '지금 나와요(다시 알림)'
  }
  if (count >= SHOWS_MAX[kind]) return `안 나와요 — 안 눌렀고 ${SHOWS_MAX[kind]}번을 다 봤어요`
  const wait = (gap: number) => {
    const left = day ? gap * mult - daysBetweenKeys(day, today) : 0
    return left > 0 ? `${left}일 뒤에 나와요` : '지금 나와요'
  }
  if (isLate(seen, today)) return `첫 주 이후 — ${wait(gapAt(LATE_GAPS_DAYS, late))}`
  return `첫 주(${daysBetweenKeys(first, today) + 1}/${DAILY_PHASE_DAYS}일째) — ${wait(1)}`
}

/** For those who test the app: what the balloon has done, and when it comes next. */
export function aiBalloonReport(kind: AiBalloonKind, record: AiBalloonRecord, now: Date) {
  const { pressed, seen, remind } = record
  const orNone = (day?: string) => day || '없음'
  const dismissed = seen.mult === 2 ? ' · 탭으로 닫음(간격 2배)' : ''
  return [
    `■ ${LABELS[kind]}`,
    `눌러 봤나: ${pressed ? '예' : '아니요'}`,
    `본 횟수: ${seen.count}번 · 마지막 ${orNone(seen.day)} · 처음 ${orNone(seen.first)}${dismissed}`,
    `다시 알림: ${remind.idx}번 · 눌러 본 날 ${orNone(remind.pressedDay)} · 직전 ${orNone(remind.lastDay)}`,
    `→ ${statusOf(kind, record, now)}`,
  ].join('\n')
}
