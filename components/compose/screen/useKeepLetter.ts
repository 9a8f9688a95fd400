import { useState } from 'react'
import { useWriteLetter } from '@/components/compose/useWriteLetter'
import { letterContent } from '@/domain/delivery/letterRecord'
import type { ComposeDraft } from '@/domain/records/letters/message'
import { messageService } from '@/services/letters/message'
import { useDeleteMessage } from '@/services/letters/messageQueries'
import { refusalOf } from '@/services/refusal'
import { useAuthStore } from '@/stores/account/auth'
import { useMessageStore } from '@/stores/letters/message'
import { LONG_TOAST_MS, showToast } from '@/stores/notices/toast'

/** Says nothing of the delivery: an edited letter keeps its day, which it would lose by a `status` without a mode. */
function recordOf(
  draft: ComposeDraft,
  { draftBodyHandEdited, draftAiOriginalBody } = useMessageStore.getState(),
): ComposeDraft {
  const content = letterContent({
    ...draft,
    stationery: draft.stationery ?? useAuthStore.getState().user?.stationery ?? undefined,
    bodyHandEdited: draftBodyHandEdited,
    aiOriginalBody: draftAiOriginalBody,
  })
  return draft.id ? content : { ...content, status: 'scheduled' }
}

/** What becomes of a letter that is left before it is sent: it is kept on the server, or what it has left there goes. */
export function useKeepLetter() {
  const write = useWriteLetter()
  const { mutate: remove } = useDeleteMessage()
  const [opened] = useState(useMessageStore.getState)
  return {
    /** Gives the saved letter, and what tells the user of it. */
    keep: async (draft: ComposeDraft) => {
      const { id, attachments } = await write(recordOf(draft))
      // Files that were gone from the device, or that a seal has kept out.
      const gone = (draft.attachments?.length ?? 0) - attachments.length
      const tell = () => {
        if (gone > 0) showToast(`저장했어요\n사진·영상 ${gone}개는 담지 못했어요`, 'error', LONG_TOAST_MS)
        else showToast(draft.id ? '저장했어요' : '임시 저장했어요')
      }
      return { id, tell }
    },
    /** A sending that failed has written the edit already. */
    takeBackEdit: () => {
      const { draftWritten } = useMessageStore.getState()
      if (!opened.draftSkipUnsavedPrompt || !draftWritten || draftWritten.id !== opened.draft.id) return
      write(recordOf(opened.draft, opened), opened).catch(error => {
        const isSent = refusalOf(error).error === 'already_sent'
        showToast(isSent ? '편지는 고친 내용으로 이미 전달됐어요' : '고친 내용을 되돌리지 못했어요', 'error')
      })
    },
    dropLeftovers: () => {
      const { draft, draftForwardId, draftWritten } = useMessageStore.getState()
      const id = draft.id ? draft.id === draftForwardId && draft.id : draftWritten?.id
      if (!id) return
      // A sending that seemed to fail may have lost only its answer.
      messageService.get(id).then(
        ({ status }) => status !== 'sent' && remove(id),
        () => {}, // it stays among the drafts
      )
    },
  }
}
