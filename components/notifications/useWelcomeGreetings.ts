import { useRef, useState } from 'react'
import { tapHaptic } from '@/device/system/haptics'
import type { Welcome } from '@/domain/notifications/item'
import { useSendWelcome } from '@/services/people/personActionsQueries'
import { recipientInviteService } from '@/services/people/recipientInvite'
import { showToast } from '@/stores/notices/toast'

/** Greets those whom the user has brought here, one at a time. */
export function useWelcomeGreetings() {
  const { mutateAsync, isPending, variables } = useSendWelcome(recipientInviteService.sendWelcome)
  // Two presses may come before the first is drawn.
  const isBusy = useRef(false)
  // The ledger may take a while to say so too.
  const [sentIds, setSentIds] = useState<string[]>([])

  const stateOf = ({ txId, state }: Welcome): 'ready' | 'sending' | 'sent' => {
    if (isPending && variables === txId) return 'sending'
    return state === 'sent' || sentIds.includes(txId) ? 'sent' : 'ready'
  }
  const greet = async (welcome: Welcome) => {
    if (stateOf(welcome) === 'sent') return showToast('환영 인사를 보냈어요', 'info')
    if (isBusy.current) return
    isBusy.current = true
    tapHaptic()
    const { txId } = welcome
    if (await mutateAsync(txId)) setSentIds(ids => [...ids, txId])
    isBusy.current = false
  }
  return { stateOf, greet }
}
