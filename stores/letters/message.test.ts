/*
 * Drives the one message store through its setters and checks what two of its resets leave behind.
 * The store isn't rebuilt in between, so the second test starts from what the first has cleared.
 */
import { useMessageStore } from './message'

test('a cleared draft leaves nothing of the letter before', () => {
  const fresh = useMessageStore.getState()
  fresh.setDraft({ title: '안녕' })
  fresh.setDraft({ body: '봄이야' })
  useMessageStore.setState({ draftForwardId: '1', draftAiNotesAppliedFor: null })
  fresh.setDraftSeal({ code: '1234', hint: '' })
  fresh.setDraftWantMusic(true)
  expect(useMessageStore.getState().draft).toEqual({ title: '안녕', body: '봄이야' })

  fresh.clearDraft()
  // `fresh` still holds the state from before the first change, since each `set` builds a new
  // object: a companion that the clearing missed would differ here.
  expect(useMessageStore.getState()).toEqual(fresh)
})

test('a body that is no longer edited by hand needs no copy of what the AI wrote', () => {
  const { setDraftBodyHandEdited } = useMessageStore.getState()
  useMessageStore.setState({ draftAiOriginalBody: '봄이야' })
  setDraftBodyHandEdited(true)
  expect(useMessageStore.getState().draftAiOriginalBody).toBe('봄이야')
  setDraftBodyHandEdited(false)
  expect(useMessageStore.getState().draftAiOriginalBody).toBeNull()
})
