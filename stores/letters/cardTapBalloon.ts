import { dayKey } from '@/domain/time/calendarDay'
import { keptRecord } from '@/stores/keptRecord'

/** The last day on which the picker's balloon showed, and whether a card was ever opened there. */
const record = keptRecord<{ last?: string; pressed?: boolean }>('talvo.cardTapBalloon.v1')

export const shouldShowCardTapBalloon = async () => (await record.read()).pressed !== true

export const markCardTapBalloonShown = () => record.update(() => ({ last: dayKey(new Date()) }))

export const markCardTapBalloonPressed = () => record.update(({ pressed }) => (pressed ? null : { pressed: true }))
