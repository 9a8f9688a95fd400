import type { HomeNotice } from '@/domain/records/home/homeNotice'
import { DAY_MS } from '@/domain/time/calendarDay'

export const SNOOZE_MS = DAY_MS

export type NoticeChoices = {
  /** 0 without a snooze. */
  snoozeUntilMs: number
  /** The oldest first. */
  neverIds: string[]
}

/** What was published after the user asked for a day's rest breaks through it. */
export function wantedNotices(notices: HomeNotice[], { snoozeUntilMs, neverIds }: NoticeChoices, now: number) {
  const isAwake = ({ publishedAt = '' }: HomeNotice) =>
    snoozeUntilMs <= now || Date.parse(publishedAt) > snoozeUntilMs - SNOOZE_MS
  return notices.filter(notice => isAwake(notice) && !neverIds.includes(notice.id))
}
