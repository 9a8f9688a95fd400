/*
 * Brings a saved letter back into compose as a draft. Editing takes the letter itself and needs a
 * sealed one to be opened with its code first; forwarding waits for a copy to be made and takes
 * that instead. Both paths end in `openCompose`, and both give up if this screen has lost focus by
 * then.
 */
import { useNavigation } from 'expo-router'
import { startLetter } from '@/components/kit/screens/startLetter'
import type { SealedLetter } from '@/components/seal/useSealedLetter'
import type { ComposeDraft, Message } from '@/domain/records/letters/message'
import { draftToEdit, draftToForward } from '@/domain/writing/savedLetterDrafts'
import { useDeleteMessage, useForwardMessage } from '@/services/letters/messageQueries'
import { refusalOf } from '@/services/refusal'
import type { DraftCompanions } from '@/stores/letters/message'
import { showTryLater } from '@/stores/notices/failure'
import { LONG_TOAST_MS, showToast } from '@/stores/notices/toast'
import type { Origin } from './letterOrigin'

/** The two ways in which a saved letter comes back into compose: to be edited, or as a copy for other people. */
export function useTakeUp(letter: Message, opened: SealedLetter, origin: Origin) {
  const navigation = useNavigation()
  const { mutateAsync: forward, isPending: isForwarding } = useForwardMessage(letter.id)
  const { mutate: remove } = useDeleteMessage()

  const openCompose = (draft: ComposeDraft, companions: Partial<DraftCompanions>) => {
    const { bodyHandEdited = false, aiOriginalBody } = letter
    // The AI's text goes along only with a body edited by hand: if `bodyHandEdited` is missing,
    // this is null even when the letter has an `aiOriginalBody`.
    const draftAiOriginalBody = (bodyHandEdited && aiOriginalBody) || null
    // The caller's companions are spread last, so they win over these two.
    startLetter({ draft, companions: { draftBodyHandEdited: bodyHandEdited, draftAiOriginalBody, ...companions } })
  }

  const startEdit = () => {
    const { sealed, code, hint } = opened
    if (sealed && !code) return showToast('봉인 코드로 먼저 편지를 열어 주세요', 'error')
    // A second tap comes while compose is sliding in.
    if (!navigation.isFocused()) return
    openCompose(draftToEdit(letter, sealed ? opened : undefined), {
      draftSeal: code ? { code, hint } : null,
      draftReturnTo: origin && { editId: letter.id, ...origin },
      draftSkipUnsavedPrompt: true,
      draftBefore: letter,
    })
  }

  const forwardTo = async (recipientIds: string[]) => {
    try {
      // The copy exists before compose opens, so it has to be deleted again when nobody is left
      // here to edit it.
      const copy = await forward(recipientIds)
      // Whoever has gone elsewhere meanwhile may be writing another letter.
      if (navigation.isFocused()) openCompose(draftToForward(copy), { draftForwardId: copy.id })
      else remove(copy)
    } catch (error) {
      if (refusalOf(error).error === 'sealed') showToast('봉인된 편지는 전달할 수 없어요', 'error', LONG_TOAST_MS)
      else showTryLater('전달 편지를 만들지 못했어요')
    }
  }

  return { startEdit, forwardTo, isForwarding }
}
