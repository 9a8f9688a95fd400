import { dayKey } from '@/domain/time/calendarDay'
import { keptRecord } from '@/stores/keptRecord'

const CARD_CTRL_BALLOON_MAX_DAYS = 3

/** The last day on which the balloons showed, on how many days they did, and whether a button was ever pressed. */
type CardCtrlBalloonState = { last?: string; count?: number; learned?: boolean }

const record = keptRecord<CardCtrlBalloonState>('talvo.cardCtrlBalloon.v1')

/** The service's owner sees them on every card. */
export async function shouldShowCardCtrlBalloon(isOwner = false, now = new Date()) {
  const { learned, count = 0, last } = await record.read()
  return isOwner || (!learned && count < CARD_CTRL_BALLOON_MAX_DAYS && last !== dayKey(now))
}

export const markCardCtrlBalloonShown = (now = new Date()) =>
  record.update(({ count = 0 }) => ({ last: dayKey(now), count: count + 1 }))

export const markCardCtrlBalloonLearned = () => record.update(({ learned }) => (learned ? null : { learned: true }))
