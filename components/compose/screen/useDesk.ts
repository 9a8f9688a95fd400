import { useEffect, useEffectEvent, useState } from 'react'
import type { ComposeDraft } from '@/domain/records/letters/message'
import { isBegun, isChanged } from '@/domain/writing/draftState'
import {
  autosaveSoon,
  draftAsTyped,
  earlierLetter,
  type UnfinishedLetter,
  watchDraft,
} from '@/stores/letters/composeAutosave'
import { useMessageStore } from '@/stores/letters/message'

const EMPTY: ComposeDraft = {}

/**
 * Holds the draft for as long as the screen is there, and clears it afterwards; `onRemoved` gets the last look at it.
 * Gives what counts as unchanged, and the letter that an earlier visit has left unfinished.
 */
export function useDesk(onRemoved: (draft: ComposeDraft, holdsWork: boolean) => void) {
  // An edit starts from what is saved; whatever else a starter has filled in is unsaved work.
  const [baseline] = useState(() => {
    const { draft, draftSkipUnsavedPrompt } = useMessageStore.getState()
    return draftSkipUnsavedPrompt ? draft : EMPTY
  })
  const [unfinished, setUnfinished] = useState<UnfinishedLetter | null>(null)
  const tellRemoved = useEffectEvent(onRemoved)
  useEffect(() => {
    const { setDraftSkipUnsavedPrompt, clearDraft } = useMessageStore.getState()
    setDraftSkipUnsavedPrompt(false)
    const stopWatching = watchDraft()
    if (baseline === EMPTY) {
      setUnfinished(earlierLetter())
      autosaveSoon()
    }
    return () => {
      const draft = draftAsTyped()
      stopWatching()
      useMessageStore.setState({ draft })
      tellRemoved(draft, isBegun(draft) && isChanged(draft, baseline))
      clearDraft()
    }
  }, [baseline])
  return { baseline, unfinished }
}
