import { hasDelivery } from '@/domain/delivery/modes'
import type { LetterCalls } from '@/services/letters/messageQueries'
import { throwAway } from '@/services/letters/takeBack'
import { isRefusedWith } from '@/services/refusal'
import { notesInFile, type UnfinishedLetter } from '@/stores/letters/composeAutosave'
import { asNewLetter } from '@/stores/letters/message'
import { keepLetter } from './keepLetter'

/** Keeps an unfinished letter among the drafts, so that another can be written. */
export async function giveWay(calls: LetterCalls, letter: UnfinishedLetter) {
  const { file, savedAt, draft, side } = letter
  const notes = notesInFile(letter, file)
  const keepCopy = () => {
    const saveKey = `copy-${savedAt}` // the same for a second try
    const copyNotes = { ...notes, read: () => ({ saveKey, written: null }), note: () => {} }
    return keepLetter(calls, asNewLetter(draft), side, copyNotes)
  }
  if (!hasDelivery(draft)) {
    return keepLetter(calls, draft, side, notes).catch(error => {
      // It has gone out meanwhile, or was deleted.
      if (isRefusedWith(error, 404, 409)) return keepCopy()
      throw error
    })
  }
  // A letter that has its day would go out half changed: it stays as it was, and the change becomes a draft.
  const copy = await keepCopy()
  throwAway(calls.cache, { ...side, draft })
  return copy
}
