import { isSaved, writeLetter } from '@/components/compose/writeLetter'
import { letterContent } from '@/domain/delivery/letterRecord'
import type { ComposeDraft } from '@/domain/records/letters/message'
import type { LetterCalls } from '@/services/letters/messageQueries'
import { useAuthStore } from '@/stores/account/auth'
import { draftNotes } from '@/stores/letters/composeAutosave'
import { useMessageStore } from '@/stores/letters/message'
import { LONG_TOAST_MS, showToast } from '@/stores/notices/toast'

/** Says nothing of the delivery: an edited letter keeps its day, which it would lose by a `status` without a mode. */
function recordOf(draft: ComposeDraft): ComposeDraft {
  const { draftBodyHandEdited, draftAiOriginalBody } = useMessageStore.getState()
  const content = letterContent({
    ...draft,
    stationery: draft.stationery ?? useAuthStore.getState().user?.stationery ?? undefined,
    bodyHandEdited: draftBodyHandEdited,
    aiOriginalBody: draftAiOriginalBody,
  })
  return draft.id ? content : { ...content, status: 'scheduled' }
}

/** Keeps the letter on screen on the server; a new one lies among the drafts. Gives its id, and what tells the user of it. */
export async function keepLetter(calls: LetterCalls, draft: ComposeDraft) {
  const notes = draftNotes()
  const { draftSeal: seal } = useMessageStore.getState()
  const saved = await writeLetter(calls, { id: draft.id, record: recordOf(draft), seal }, notes)
  const { id, attachments } = saved
  notes.close(!isSaved(saved))
  // Files that were gone from the device, or that a seal has kept out.
  const gone = (draft.attachments?.length ?? 0) - attachments.length
  const tell = () => {
    if (!isSaved(saved)) showToast('편지는 이미 전달됐어요', 'info')
    else if (gone > 0) showToast(`저장했어요\n사진·영상 ${gone}개는 담지 못했어요`, 'error', LONG_TOAST_MS)
    else showToast(draft.id ? '저장했어요' : '임시 저장했어요')
  }
  return { id, tell }
}
