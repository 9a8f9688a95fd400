/*
 * Turns the trigger's state, the guardians and the evidence into three signals ready for display,
 * in a fixed order. Whether a signal was detected is settled first and outranks the waiting texts,
 * which depend on whether there is a guardian at all. The result rests on the arguments alone, so
 * the same facts give the same cards.
 */
import type { Guardian, TriggerState } from '@/domain/records/account/user'
import type { TriggerStatus } from '@/domain/records/legacy/trigger'

export type Signal = {
  key: 'alive' | 'guardian' | 'evidence'
  title: string
  /** Null where the countdown stands. */
  state: string | null
  description: string
  /** "alert" is a signal that has been detected. */
  tone: 'ok' | 'wait' | 'alert'
}

type Facts = Pick<TriggerStatus, 'deathEvidenceUrl'> & {
  state: TriggerState
  guardians: Guardian[]
  periodDays: number
  waitDays: number
}

/** The three signs by which the user would be taken for dead. */
export function signalsOf({ state, guardians, periodDays, waitDays, deathEvidenceUrl }: Facts): Signal[] {
  const approved = guardians.filter(guardian => guardian.approved).length
  const isSilent = state !== 'active'
  // The state counts as well as the flags: once confirmed, the signal stays on even if no guardian
  // is marked approved, and its text then leaves out the number.
  const isApproved = approved > 0 || state === 'confirmed' || state === 'released'
  const isWatched = guardians.length > 0
  // Without a guardian the calm tone is wait. The evidence card does not use this and waits even
  // when there are guardians.
  const calm = isWatched ? 'ok' : 'wait'
  const waiting = {
    alive: isWatched ? null : '시작 전',
    guardian: isWatched ? `${guardians.length}명 지정됨` : '미설정',
  }
  const rhythm = waitDays === periodDays ? `${periodDays}일마다` : `이번에는 ${waitDays}일 뒤`
  const approval = approved > 0 ? `${approved}명 승인` : '승인됨'
  return [
    {
      key: 'alive',
      title: '잘 지내고 있다고\n알려 드릴게요',
      state: isSilent ? '무응답 감지' : waiting.alive,
      description: isSilent || isWatched ? `${rhythm} 확인 · 무응답 시 신호` : '확인인을 정하면 시작돼요',
      tone: isSilent ? 'alert' : calm,
    },
    {
      key: 'guardian',
      title: '믿는 분께\n확인을 부탁해요',
      state: isApproved ? approval : waiting.guardian,
      description: isApproved ? '확인인이 사망을 승인했어요' : '신뢰하는 사람의 사망 확인 승인',
      tone: isApproved ? 'alert' : calm,
    },
    {
      key: 'evidence',
      title: '서류로도\n한 번 더 확인해요',
      state: deathEvidenceUrl ? '증빙 접수됨' : '증빙 없음',
      description: '확인인이 제출한 사망진단서·가족관계증명서',
      tone: deathEvidenceUrl ? 'alert' : 'wait',
    },
  ]
}
