import { useSegments } from 'expo-router'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useAppActive } from '@/components/kit/screens/active'
import { useSheetRoom } from '@/components/kit/sheets/useSheetTurn'
import { steadyMs } from '@/device/system/clock'
import { usePendingVeluGifts } from '@/services/wallet/veluGiftQueries'
import { useAuthStore, useIsMember } from '@/stores/account/auth'
import { useIsLocked } from '@/stores/account/lock'
import { useSplashStore } from '@/stores/app/splash'
import { useVeluGiftViewStore } from '@/stores/wallet/veluGiftView'

/** After a gift, the next doesn't open by itself so soon: it stands in the mailbox. */
const QUIET_MS = 60_000

/** Whether the user is within the app, and nothing lies over it. */
function useIsUndisturbed() {
  const [group] = useSegments()
  const isMember = useIsMember()
  const isLocked = useIsLocked()
  const isStarting = useSplashStore(({ visible }) => visible)
  return useSheetRoom() && isMember && group !== '(auth)' && !isLocked && !isStarting
}

/** Watches for gifts and opens one that has come. Gives the function that tells it of a gift the user is done with. */
export function useGiftArrival() {
  const isSignedIn = useAuthStore(({ user }) => !!user)
  const { data: pending } = usePendingVeluGifts(useAppActive() && isSignedIn)
  const [handledGiftIds, setHandled] = useState<string[]>([])
  const quietUntil = useRef(0)
  const dueId = useRef<string>(undefined)
  const candidate = pending?.find(({ id }) => !handledGiftIds.includes(id))
  const candidateId = candidate?.id

  useEffect(() => {
    const isQuiet = !!useVeluGiftViewStore.getState().view || steadyMs() < quietUntil.current
    dueId.current = isQuiet ? undefined : candidateId
  }, [candidateId])

  const isUndisturbed = useIsUndisturbed()
  const open = useEffectEvent(() => {
    dueId.current = undefined
    if (candidate) useVeluGiftViewStore.getState().show(candidate)
  })
  useEffect(() => {
    if (isUndisturbed && candidateId && candidateId === dueId.current) open()
  }, [isUndisturbed, candidateId])

  return (giftId: string) => {
    quietUntil.current = steadyMs() + QUIET_MS
    dueId.current = undefined
    setHandled(ids => [...ids, giftId])
  }
}
