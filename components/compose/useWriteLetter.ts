import { sealForSend } from '@/components/seal/sealing'
import { sealStore, sentSealKey } from '@/components/seal/sealStore'
import type { DraftSeal } from '@/domain/records/letters/draft'
import type { ComposeDraft } from '@/domain/records/letters/message'
import { SEALED_TITLE } from '@/formats/sealedBody'
import { newSaveKey } from '@/services/letters/message'
import { useCreateMessage, useUpdateMessage } from '@/services/letters/messageQueries'
import { useMessageStore } from '@/stores/letters/message'

/** The letter in its envelope, without anything else that holds its words or can't be sealed. */
const sealed = ({ title, body, postcard, handwrittenText, ...rest }: ComposeDraft, { code, hint }: DraftSeal) => ({
  ...rest,
  title: SEALED_TITLE,
  body: sealForSend({ title: title || '제목 없음', body: body ?? '', code, hint }),
  linkPreview: null,
  attachments: [],
  bodyHandEdited: false,
  aiOriginalBody: null,
})

/**
 * Gives the one way by which the draft reaches the server, as the plain `letter` that the caller has made of it. It
 * updates what is there already, and seals what is to be sealed. The caller shows a code that is still unshown.
 */
export function useWriteLetter() {
  const { mutateAsync: create } = useCreateMessage()
  const { mutateAsync: update } = useUpdateMessage()
  const createOnce = (data: ComposeDraft) => {
    const { draftSaveKey, setDraftSaveKey } = useMessageStore.getState()
    const saveKey = draftSaveKey ?? newSaveKey()
    setDraftSaveKey(saveKey)
    return create({ ...data, saveKey })
  }
  return async (letter: ComposeDraft, { draft, draftSeal, draftWritten } = useMessageStore.getState()) => {
    const id = draft.id ?? draftWritten?.id
    const data = draftSeal ? sealed(letter, draftSeal) : letter
    const saved = await (id ? update({ id, data }) : createOnce(data))
    if (draftSeal) await sealStore.set(sentSealKey(saved.id), draftSeal.code)
    return saved
  }
}
