import { DAY_MS } from '@/domain/time/calendarDay'

export const ADD_BALLOON_TEXT = '소중한 사람을 추가해 보세요'
const ADD_BALLOON_EVERYDAY_DAYS = 7

/** When the balloon over the people tab's add button was shown, and whether that button has served its purpose. */
export type AddBalloonRecord = {
  /** Days as `dayKey` gives them. */
  first?: string
  last?: string
  pressed?: boolean
}

/** The local day, such as 2026-3-1. */
export const dayKey = (date: Date) => `${date.getFullYear()}-${date.getMonth() + 1}-${date.getDate()}`

/** Counted in UTC, where every day has 24 hours. */
function dayNumber(key: string) {
  const [year = 0, month = 1, day = 1] = key.split('-').map(Number)
  return Math.floor(Date.UTC(year, month - 1, day) / DAY_MS)
}

/** Once a day: all through the first week, and later until the add-person sheet has been opened. */
export function decideAddBalloon({ first, last, pressed }: AddBalloonRecord, today: string) {
  if (last === today) return false
  if (!first) return true
  return dayNumber(today) - dayNumber(first) < ADD_BALLOON_EVERYDAY_DAYS || !pressed
}
