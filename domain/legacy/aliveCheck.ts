import type { User } from '@/domain/records/account/user'
import type { TriggerStatus } from '@/domain/records/legacy/trigger'
import { DAY_MS, HOUR_MS } from '@/domain/time/calendarDay'
import { kstDateOf } from '@/domain/time/koreaDay'

/** The shortest and the longest period, in days. */
export const PERIOD_MIN = 3
export const PERIOD_MAX = 90
export const DEFAULT_PERIOD_DAYS = 60
export const DEFAULT_GRACE_HOURS = 72

/** The times of the alive check, by the trigger, else by the user. Nothing is due before its clock has been started. */
export function aliveTimes(
  status: TriggerStatus | undefined,
  user?: Pick<User, 'aliveCheckDays' | 'graceHours'> | null,
) {
  const periodDays = status?.aliveCheckDays ?? user?.aliveCheckDays ?? DEFAULT_PERIOD_DAYS
  const graceHours = status?.graceHours ?? user?.graceHours ?? DEFAULT_GRACE_HOURS
  const waitDays = status?.waitDays ?? periodDays
  const baseMs = Date.parse(status?.aliveBaseAt || status?.lastAliveAt || '') || null
  const dueAtMs = baseMs && baseMs + waitDays * DAY_MS
  return {
    periodDays,
    /** The days that are counted down: more than the period once a guardian has said that the silent user is well. */
    waitDays,
    graceHours,
    baseMs,
    dueAtMs,
    /** When guardians are asked. An older service doesn't say it, and asks them as soon as the grace is over. */
    verifyAtMs: Date.parse(status?.verifyAt || '') || (dueAtMs && dueAtMs + graceHours * HOUR_MS),
  }
}

/** The user is being taken for dead, and a sign of life still undoes that. */
export const canRevert = (state: TriggerStatus['state']) => state === 'verifying' || state === 'confirmed'

/** The user has stayed silent for too long: their guardians are about to be asked, unless they answer now. */
export function isAnswerDue(status: TriggerStatus, now: number) {
  const { dueAtMs } = aliveTimes(status)
  return status.state === 'active' && dueAtMs !== null && dueAtMs <= now
}

/** By Korea's day, as its ml are given. A card asks at each tick, since midnight changes it without any new answer. */
export const isAliveHelloDone = ({ lastAliveAt }: TriggerStatus, now: number) =>
  !!lastAliveAt && kstDateOf(new Date(lastAliveAt)) === kstDateOf(new Date(now))

/** The same day holds, but while there is something to undo, an answer is wanted however recent the last one is. */
export const isAnsweredToday = (status: TriggerStatus, now: number) =>
  !canRevert(status.state) && isAliveHelloDone(status, now)
