import { useEffect, useEffectEvent, useState } from 'react'
import { WAIT_LINES } from '@/components/ai/waitLines'
import { useOpenLetter } from '@/components/kit/screens/useOpenLetter'
import { useSheetRoom } from '@/components/kit/sheets/useSheetTurn'
import { AiGeneratingOverlay } from '@/components/kit/states/AiGeneratingOverlay'
import { DRAFT_EXPECTED_MS, useAnalyzingProgress } from '@/components/kit/states/useAnalyzingProgress'
import { takeShare, useIsShareWaiting } from '@/device/sharing/shareIntake'
import { useDefaultDraftTone } from '@/services/writing/draftTone'
import { useAuthStore } from '@/stores/account/auth'
import { useIsLocked } from '@/stores/account/lock'
import { useAppReadyStore } from '@/stores/app/appReady'
import { makeWay } from '@/stores/notices/makeWay'
import { composeFromShare, type SharedKind } from './sharedLetter'

/** Turns what waits into a letter, one share after another. */
function ShareStarter({ isReady }: { isReady: boolean }) {
  const tone = useDefaultDraftTone()
  const [isBusy, setBusy] = useState(false)
  const [kind, setKind] = useState<SharedKind | null>(null)
  const progress = useAnalyzingProgress(kind !== null, WAIT_LINES[kind ?? 'link'], DRAFT_EXPECTED_MS, true)

  const start = useEffectEvent(() => {
    setBusy(true)
    composeFromShare(takeShare(), tone, setKind).finally(() => setBusy(false))
  })
  useEffect(() => {
    if (isReady && !isBusy) start()
  }, [isReady, isBusy])
  return <AiGeneratingOverlay visible={kind !== null} dim {...progress} />
}

/** Waits with what other apps share until the user can write, and is neither writing another letter nor in a window. */
export function ShareIntentHandler() {
  const isWaiting = useIsShareWaiting()
  const isWriting = useOpenLetter() !== undefined
  const isMember = useAuthStore(({ token, user, onboarded }) => token !== null && !!user?.phone && onboarded)
  const isLocked = useIsLocked()
  const isRevealed = useAppReadyStore(store => store.revealed)
  const mayBegin = isWaiting && isMember && !isLocked && isRevealed && !isWriting
  useEffect(() => {
    if (mayBegin) makeWay()
  }, [mayBegin])
  const isReady = useSheetRoom() && mayBegin

  // What decides the tone isn't asked for at every start of the app, but with the first share.
  const [hasTaken, setTaken] = useState(false)
  if (isReady && !hasTaken) setTaken(true)
  return hasTaken && isMember && <ShareStarter isReady={isReady} />
}
