/*
 * Puts trigger events, instants and due times into Korean words for the screens. Codes are looked
 * up in the tables, and an unknown reason or actor is shown as it came. Missing times give an
 * empty label or a fixed text instead of an error.
 */
import type { TriggerState } from '@/domain/records/account/user'
import type { TriggerEvent } from '@/domain/records/legacy/trigger'
import { DAY_MS } from '@/domain/time/calendarDay'
import { clockText, monthDayOf } from '@/domain/time/dateTexts'

const STATE_LABELS: Record<TriggerState, string> = {
  active: '정상',
  verifying: '확인 중',
  confirmed: '사망 확인',
  released: '봉인 해제',
}
const REASON_LABELS: Record<TriggerEvent['reason'], string> = {
  no_response: '생존 확인 무응답',
  user_alive: '본인 생존 확인',
  user_cancel: '본인이 취소',
  guardian_approved: '확인인 승인',
  guardian_denied: '확인인이 생존 확인',
  grace_passed: '유예 기간 종료',
  manual: '수동 변경',
}
const ACTOR_LABELS: Record<string, string> = { system: '자동', user: '본인' }

/**
 * guardian:2 becomes 확인인, system becomes 자동, and no actor gives an empty text that eventTexts
 * drops.
 */
const actorLabel = (actor = '') => (actor.startsWith('guardian:') ? '확인인' : (ACTOR_LABELS[actor] ?? actor))

/** What changed, and why. */
export const eventTexts = ({ from, to, reason, actor }: TriggerEvent) => ({
  change: from ? `${STATE_LABELS[from]} → ${STATE_LABELS[to]}` : STATE_LABELS[to],
  cause: [REASON_LABELS[reason] ?? reason, actorLabel(actor)].filter(Boolean).join(' · '),
})

/** Such as 3월 4일 09:05; empty for what is no time. */
export function timeLabel(instant: string | null | undefined) {
  // Null becomes an empty string, since Date reads null as 1970 and would give a false time.
  const date = new Date(instant ?? '')
  if (Number.isNaN(date.getTime())) return ''
  return `${monthDayOf(date)} ${clockText(date)}`
}

export function nextCheckInfo(dueAtMs: number | null, now: number) {
  if (dueAtMs === null) return { text: '확인 기록 없음', overdue: false }
  // Rounding up keeps a check at today until a full day has passed: 23 hours late gives 0, 25
  // hours late gives -1. That 0 is a negative zero, which still equals 0 below.
  const days = Math.ceil((dueAtMs - now) / DAY_MS)
  if (days < 0) return { text: `${-days}일 지났어요`, overdue: true }
  return { text: days === 0 ? '오늘까지' : `${days}일 남음`, overdue: false }
}
