import { daysBetweenKeys } from '@/domain/time/calendarDay'

export const ADD_BALLOON_TEXT = '소중한 사람을 추가해 보세요'
const ADD_BALLOON_EVERYDAY_DAYS = 7

/** When the balloon over the people tab's add button was shown, and whether that button has served its purpose. */
export type AddBalloonRecord = {
  /** Days as `dayKey` gives them. */
  first?: string
  last?: string
  pressed?: boolean
}

/** Once a day: all through the first week, and later until the add-person sheet has been opened. */
export function decideAddBalloon({ first, last, pressed }: AddBalloonRecord, today: string) {
  if (last === today) return false
  if (!first) return true
  return daysBetweenKeys(first, today) < ADD_BALLOON_EVERYDAY_DAYS || !pressed
}
