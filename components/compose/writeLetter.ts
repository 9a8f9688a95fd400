import { sealForSend } from '@/components/seal/sealing'
import { sealStore, sentSealKey } from '@/components/seal/sealStore'
import type { DraftSeal, LetterNotes } from '@/domain/records/letters/draft'
import type { ComposeDraft } from '@/domain/records/letters/message'
import { SEALED_TITLE } from '@/formats/sealedBody'
import { newSaveKey } from '@/services/letters/message'
import type { LetterCalls } from '@/services/letters/messageQueries'

/** A letter, ready to be saved. */
export type Writing = {
  /** Of a letter that the server had before it was taken up here. */
  id?: string
  record: ComposeDraft
  seal?: DraftSeal | null
}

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
 * The one way by which a letter reaches the server. It changes what is there already, and seals what is to be sealed.
 * The caller shows a code that is still unshown.
 */
export async function writeLetter(calls: LetterCalls, { id, record, seal }: Writing, notes: LetterNotes) {
  const { saveKey: earlierKey, written } = notes.read()
  const saveKey = earlierKey ?? newSaveKey()
  // When the answer gets lost, nothing else leads back to the letter.
  notes.note({ saveKey })
  const data = { ...(seal ? sealed(record, seal) : record), saveKey }
  const knownId = id ?? written?.id
  // The letter may be sealed and the app end before the answer: then there is no other copy of the code.
  if (seal) await sealStore.set(sentSealKey(saveKey), seal.code)
  const saved = await (knownId ? calls.update({ id: knownId, data }) : calls.create(data))
  if (seal) {
    await sealStore.set(sentSealKey(saved.id), seal.code)
    await sealStore.remove(sentSealKey(saveKey))
  }
  return saved
}
