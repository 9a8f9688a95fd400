import type { TriggerState } from '@/domain/records/account/user'

export type TriggerEvent = {
  id: string
  from: TriggerState | null
  to: TriggerState
  reason:
    | 'no_response'
    | 'user_alive'
    | 'user_cancel'
    | 'guardian_approved'
    | 'guardian_denied'
    | 'grace_passed'
    | 'manual'
  /** "system", "user", or "guardian:" and the guardian's id. */
  actor: string
  at: string
}

/** How far the release of the letters left behind has come. */
export type TriggerStatus = {
  state: TriggerState
  /** 60 when absent. */
  aliveCheckDays?: number
  /** How many days of silence there are until the next question: longer than the period once a guardian has explained one. */
  waitDays?: number
  lastAliveAt?: string | null
  aliveBaseAt?: string | null
  /** 72 when absent. */
  graceHours?: number
  /** When guardians are asked about a user who stays silent, if there are any. An older service doesn't say it. */
  verifyAt?: string | null
  events: TriggerEvent[]
  deathEvidenceUrl?: string | null
  deathEvidenceUploadedAt?: string | null
  deathEvidenceGuardianName?: string | null
}

export type AliveCheckResult = { lastAliveAt: string; grantedMl: number; veluTotal: number }
export type AlivePeriod = Pick<TriggerStatus, 'aliveCheckDays' | 'lastAliveAt' | 'aliveBaseAt'>
