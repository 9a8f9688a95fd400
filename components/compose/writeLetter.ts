import { sealForSend } from '@/components/seal/sealing'
import { sealStore, sentSealKey } from '@/components/seal/sealStore'
import { fingerprint, NO_TITLE } from '@/domain/delivery/letterRecord'
import type { DraftSeal, LetterNotes } from '@/domain/records/letters/draft'
import type { ComposeDraft, Message } from '@/domain/records/letters/message'
import { SEALED_TITLE } from '@/formats/sealedBody'
import { messageService, newSaveKey, type SavedMessage } from '@/services/letters/message'
import type { LetterCalls } from '@/services/letters/messageQueries'
import { refusalOf } from '@/services/refusal'

/** A letter, ready to be saved. */
export type Writing = {
  /** Of a letter that the server had before it was taken up here. */
  id?: string
  /** The version of it that was taken up. Whoever has changed it since is not overwritten. */
  from?: string
  record: ComposeDraft
  seal?: DraftSeal | null
}

/** The letter in its envelope, without anything else that holds its words or can't be sealed. */
const sealed = ({ title, body, postcard, handwrittenText, ...rest }: ComposeDraft, { code, hint }: DraftSeal) => ({
  ...rest,
  title: SEALED_TITLE,
  body: sealForSend({ title: title || NO_TITLE, body: body ?? '', code, hint }),
  linkPreview: null,
  attachments: [],
  bodyHandEdited: false,
  aiOriginalBody: null,
})

/** Whether it was saved just now, and not found to have gone out. */
export const isSaved = (letter: Message | SavedMessage): letter is SavedMessage => 'droppedAttachments' in letter

/**
 * The one way by which a letter reaches the server. It changes what is there already, and seals what is to be sealed.
 * The caller shows a code that is still unshown. A letter that went out as it is at an earlier try, whose answer was
 * lost, is given as it was sent.
 */
export async function writeLetter(calls: LetterCalls, { id, from, record, seal }: Writing, notes: LetterNotes) {
  const { saveKey: earlierKey, written } = notes.read()
  const saveKey = earlierKey ?? newSaveKey()
  // When the answer gets lost, nothing else leads back to the letter.
  notes.note({ saveKey })
  const data = { ...(seal ? sealed(record, seal) : record), saveKey }
  const known = id ? { id, from } : written && { id: written.id, from: saveKey }
  // The letter may be sealed and the app end before the answer: then there is no other copy of the code.
  if (seal) await sealStore.set(sentSealKey(saveKey), seal.code)
  const saved = await (known ? calls.update({ ...known, data }) : calls.create(data)).catch(error => {
    const isThisLetter = written?.sharedAs === fingerprint(record, seal?.code)
    if (!written || !isThisLetter || refusalOf(error).error !== 'already_sent') throw error
    return messageService.get(written.id)
  })
  if (seal) {
    await sealStore.set(sentSealKey(saved.id), seal.code)
    await sealStore.remove(sentSealKey(saveKey))
  }
  return saved
}
