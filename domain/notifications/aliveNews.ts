import { aliveTimes, isAnswerDue } from '@/domain/legacy/aliveCheck'
import type { Guardian } from '@/domain/records/account/user'
import type { TriggerStatus } from '@/domain/records/legacy/trigger'
import { HOUR_MS } from '@/domain/time/calendarDay'
import type { NotificationItem, NotificationKind } from './item'

const STATE_TEXTS = {
  verifying: ['안부 확인에 응답이 없어요', '확인인에게 확인 요청이 갔어요. 지금 응답하면 즉시 되돌아가요.'],
  confirmed: ['사망이 확인되었어요', '유예 기간이 지나면 편지 발송이 시작돼요. 아직 되돌릴 수 있어요.'],
  released: ['편지 발송이 시작되었어요', '각 편지의 예약 조건에 따라 전달돼요.'],
} as const

const warning = (kind: NotificationKind, id: string, what: string, next: string, now: Date): NotificationItem[] => [
  {
    id,
    kind,
    eventAt: now.getTime(),
    pinned: true,
    body: `${what} · ${next}`,
    highlight: [{ text: what, tone: 'strong' }],
  },
]

/** Whoever was to confirm the user's death can't be asked any more, and there is nobody else. */
export function guardianNews(guardians: readonly Guardian[], now: Date) {
  if (guardians.length === 0 || guardians.some(({ isLost }) => !isLost)) return []
  const id = `guardian_lost:${guardians.map(guardian => guardian.id).join()}`
  const why = '정해 두신 분께는 이제 안부 확인을 부탁드릴 수 없어요.'
  return warning('guardian_lost', id, '확인인을 다시 정해 주세요', why, now)
}

/** How far the release of the letters left behind has come, or that it is about to begin. */
export function aliveNews(trigger: TriggerStatus | undefined, hasGuardians: boolean, now: Date): NotificationItem[] {
  if (!trigger) return []
  const { dueAtMs, verifyAtMs } = aliveTimes(trigger)
  if (trigger.state !== 'active') {
    const [what, next] = STATE_TEXTS[trigger.state]
    return warning('trigger', `trigger:${trigger.state}:${dueAtMs ?? 0}`, what, next, now)
  }
  // Without a guardian nothing follows from silence.
  if (!verifyAtMs || !hasGuardians || !isAnswerDue(trigger, now.getTime())) return []
  const hoursLeft = Math.ceil((verifyAtMs - now.getTime()) / HOUR_MS)
  if (hoursLeft <= 0) return []
  const next = `응답이 없으면 약 ${hoursLeft}시간 뒤 확인 절차가 시작돼요. 눌러서 안부를 알려 주세요.`
  return warning('alive_due', `alive_due:${dueAtMs}`, '안부 확인 기한이 지났어요', next, now)
}
