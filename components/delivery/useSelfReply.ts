import { useState } from 'react'
import { useTimeNow } from '@/device/system/clock'
import type { Delivery } from '@/domain/delivery/delivery'
import { firstSelfReply, selfReplyOffer } from '@/domain/delivery/selfReply'
import { useAppFeatures } from '@/services/app/features'
import { useAuthStore } from '@/stores/account/auth'
import { useMessageStore } from '@/stores/letters/message'
import { useSelfReplyStore } from '@/stores/letters/selfReply'

/** Whether a letter to one of the user's own selves is to be answered. `saved` is what was chosen for it before. */
export function useSelfReply(delivery: Delivery, saved?: boolean) {
  const now = useTimeNow()
  const offer = useAppFeatures().selfReply ? selfReplyOffer(delivery) : null
  const joinedAt = useAuthStore(({ user }) => user?.createdAt)
  const [chosen, setChosen] = useState<boolean>()
  const { preferred, remember } = useSelfReplyStore()

  const isOn = chosen ?? firstSelfReply({ saved, joinedAt, preferred }, now)
  return {
    hasSwitch: offer === 'switch',
    /** Undefined for a letter that no own self would answer. */
    isWanted: offer ? offer === 'always' || isOn : undefined,
    choose: (selfReply: boolean) => {
      setChosen(selfReply)
      // So that it holds when the user goes back to mend a word.
      useMessageStore.getState().setDraft({ selfReply })
    },
    /** Has the next such letter start like this one. */
    remember: () => {
      if (offer === 'switch') remember(isOn)
    },
  }
}

export type SelfReply = ReturnType<typeof useSelfReply>
