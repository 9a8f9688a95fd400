import { useState } from 'react'
import { timeNow, useTimeNow } from '@/device/system/clock'
import { type DeliveryChoice, firstChoice, inAnHour } from '@/domain/delivery/choice'
import { deliveryOf, planAfter } from '@/domain/delivery/delivery'
import { isAfterDeath } from '@/domain/delivery/modes'
import { useLastRoomState } from '@/services/legacy/lastRoomQueries'
import { useMessageStore } from '@/stores/letters/message'
import type { StepLetter } from './useStepLetter'

/** When the letter is to arrive. A day that was chosen stays with the draft, so that going back to mend a word loses nothing. */
export function useDeliveryChoice({ letter, recipients, preset }: StepLetter) {
  const now = useTimeNow()
  const room = useLastRoomState()
  const isRoomClosed = room === 'closed' || room === 'blocked'
  const [opening] = useState(() => ({ draft: letter, preset, now: timeNow() }))
  const [chosen, setChosen] = useState<DeliveryChoice>()
  // Until the user has chosen, the step follows what is still being loaded: the room, and the people.
  const first = firstChoice({ ...opening, recipients, isRoomClosed })
  const choice = chosen ?? first
  const choose = (next: DeliveryChoice) => {
    setChosen(next)
    const { draft, setDraft } = useMessageStore.getState()
    const plan = planAfter(deliveryOf(next, recipients, timeNow()), draft.plan, opening.draft)
    if (plan !== draft.plan) setDraft({ plan })
  }
  const keepsAfterlife = [first, choice].some(({ chip }) => chip === 'afterlife') || isAfterDeath(opening.draft)
  return {
    choice,
    choose,
    /** For a moment that has passed while the step was open. */
    chooseInAnHour: () => choose(inAnHour(choice, timeNow())),
    delivery: deliveryOf(choice, recipients, now),
    /** What keeps 떠난 후 from being offered. A letter that waits for the user's death already can always return to it. */
    gate: isRoomClosed && !keepsAfterlife ? room : null,
  }
}

export type DeliveryChoosing = ReturnType<typeof useDeliveryChoice>
