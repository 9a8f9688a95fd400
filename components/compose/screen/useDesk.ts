import { useEffect, useEffectEvent, useState } from 'react'
import type { ComposeDraft } from '@/domain/records/message'
import { isBegun, isChanged } from '@/domain/writing/draftState'
import {
  autosaveSoon,
  draftAsTyped,
  type KeptLetter,
  readComposeAutosave,
  watchDraft,
} from '@/stores/letters/composeAutosave'
import { useMessageStore } from '@/stores/letters/message'

const EMPTY: ComposeDraft = {}

/** An edited greeting card comes without its card, and would be saved as a letter on stationery. */
function takeCardOfSavedLetter() {
  const { draft, messages, setDraft } = useMessageStore.getState()
  const card = messages.find(({ id }) => id === draft.id)?.card
  if (card && !draft.card) setDraft({ card })
}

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
  const [unfinished, setUnfinished] = useState<KeptLetter | null>(null)
  const tellRemoved = useEffectEvent(onRemoved)
  useEffect(() => {
    const { setDraftSkipUnsavedPrompt, clearDraft } = useMessageStore.getState()
    takeCardOfSavedLetter()
    setDraftSkipUnsavedPrompt(false)
    const stopWatching = watchDraft()
    if (baseline === EMPTY) {
      const found = readComposeAutosave()
      setUnfinished(found)
      if (!found) autosaveSoon()
    }
    return () => {
      const draft = draftAsTyped()
      stopWatching()
      tellRemoved(draft, isBegun(draft) && isChanged(draft, baseline))
      clearDraft()
    }
  }, [baseline])
  return { baseline, unfinished }
}
