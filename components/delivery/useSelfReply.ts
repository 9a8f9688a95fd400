import { useEffect, useState } from 'react'
import { tokenStore } from '@/device/storage/tokenStore'
import { timeNow } from '@/device/system/clock'
import type { Delivery } from '@/domain/delivery/delivery'
import { firstSelfReply, selfReplyOffer } from '@/domain/delivery/selfReply'
import { useAppFeatures } from '@/services/app/features'
import { useAuthStore } from '@/stores/account/auth'

const PREFERENCE_KEY = 'self_reply_pref'

/** Whether a letter to one of the user's own selves is to be answered. `saved` is what an edited letter says. */
export function useSelfReply(delivery: Delivery, saved?: boolean) {
  const offer = useAppFeatures().selfReply ? selfReplyOffer(delivery) : null
  const joinedAt = useAuthStore(({ user }) => user?.createdAt)
  const [chosen, choose] = useState<boolean>()
  const [preferred, setPreferred] = useState<boolean | null>(null)
  useEffect(() => {
    tokenStore.get(PREFERENCE_KEY).then(
      text => setPreferred(text === null ? null : text !== '0'),
      () => {},
    )
  }, [])

  const isOn = chosen ?? firstSelfReply({ saved, joinedAt, preferred }, timeNow())
  return {
    hasSwitch: offer === 'switch',
    /** Undefined for a letter that no own self would answer. */
    isWanted: offer ? offer === 'always' || isOn : undefined,
    choose,
    /** Has the next such letter start like this one. */
    remember: () => {
      if (offer === 'switch') tokenStore.set(PREFERENCE_KEY, isOn ? '1' : '0').catch(() => {})
    },
  }
}

export type SelfReply = ReturnType<typeof useSelfReply>
