import { useEffect, useEffectEvent, useState } from 'react'
import { usePrivateView } from '@/services/account/privateViewQueries'
import { useAuthStore } from '@/stores/account/auth'
import { useIsLocked } from '@/stores/account/lock'
import { usePrivateViewStore } from '@/stores/account/privateView'
import { useScreenActive } from './active'

/**
 * For the page of a private record. True while the page must stay mounted but show nothing: the private view was locked
 * with the page open. Once the page is in front again the user is asked to unlock it; a refusal calls `leave`.
 */
export function usePrivateCover(isPrivate: boolean, leave: () => void): boolean {
  const { unlock } = usePrivateView()
  const [cover, setCover] = useState<'none' | 'waiting' | 'asking'>('none')
  const isInFront = useScreenActive()
  const isLocked = useIsLocked()
  const signedIn = useAuthStore(({ token }) => token !== null)
  if (cover === 'waiting' && isInFront && !isLocked && signedIn) setCover('asking')

  // Heard at once: the lists that say what is private lose this very record in the same moment.
  useEffect(() => {
    if (!isPrivate) return
    return usePrivateViewStore.subscribe((now, before) => {
      if (now.token) setCover('none')
      else if (before.token) setCover('waiting')
    })
  }, [isPrivate])

  const ask = useEffectEvent(unlock)
  const refuse = useEffectEvent(leave)
  const isAsking = cover === 'asking'
  useEffect(() => {
    if (!isAsking) return
    let isHere = true
    ask().then(isOpen => {
      if (!isHere) return
      if (isOpen) setCover('none')
      else refuse()
    })
    return () => {
      isHere = false
    }
  }, [isAsking])

  return cover !== 'none'
}
