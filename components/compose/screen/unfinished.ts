import { sealStore, sentSealKey } from '@/components/seal/sealStore'
import { fileExists } from '@/device/storage/files'
import { hasDelivery } from '@/domain/delivery/modes'
import type { Message } from '@/domain/records/letters/message'
import { isBegun, isChanged, isSameLetter } from '@/domain/writing/draftState'
import { withNoteApart } from '@/domain/writing/practiceNote'
import { draftToEdit } from '@/domain/writing/savedLetterDrafts'
import { openSealed } from '@/formats/sealEnvelope'
import { isSealedBody } from '@/formats/sealedBody'
import { privateViewService } from '@/services/account/privateView'
import { invalidate } from '@/services/invalidate'
import { messageService, presentLetter } from '@/services/letters/message'
import type { LetterCalls } from '@/services/letters/messageQueries'
import { throwAway } from '@/services/letters/takeBack'
import { isNotFound, isRefusedWith } from '@/services/refusal'
import { notesInFile, takeUpUnfinished, type UnfinishedLetter } from '@/stores/letters/composeAutosave'
import { asNewLetter, useMessageStore } from '@/stores/letters/message'
import { LONG_TOAST_MS, showToast } from '@/stores/notices/toast'
import { keepLetter } from './keepLetter'

// Of an unfinished letter and the one on the desk, whichever gives way is kept among the drafts. Where that fails,
// nothing is replaced.

/** A saved letter as its writer reads it, where this phone knows the code. */
async function opened(letter: Message) {
  const code = isSealedBody(letter.body) && (await sealStore.get(sentSealKey(letter.id)))
  try {
    return code ? { ...letter, ...openSealed(letter.body, code) } : letter
  } catch {
    return letter
  }
}

const letterIfThere = (id: string) =>
  messageService.get(id).catch(error => {
    if (isNotFound(error)) return undefined
    throw error
  })

async function giveWay(calls: LetterCalls, letter: UnfinishedLetter) {
  const { file, savedAt, draft, side } = letter
  const notes = notesInFile(letter, file)
  const { draftBefore } = side
  const keepCopy = async () => {
    const saveKey = `copy-${notes.read().saveKey ?? savedAt}` // the same for a second try
    const copyNotes = { ...notes, read: () => ({ saveKey, written: null }), note: () => {}, close: () => {} }
    const copy = await keepLetter(calls, asNewLetter(draft), side, copyNotes)
    if (draftBefore?.isPrivate) {
      await privateViewService.set('message', copy.id, true)
      invalidate(calls.cache, ['messages'])
    }
    // Only now: until the copy is hidden, the letter is offered again.
    notes.close(false)
    return copy
  }
  if (draftBefore && !isChanged(draft, draftToEdit(draftBefore))) {
    // It lies where it was: a copy would go out beside it.
    throwAway(calls.cache, { ...side, draft })
    notes.close(false)
    return { tell: () => showToast('고치던 편지는 그대로 두었어요') }
  }
  /** For a letter that can't be changed to this any more: it has gone out, or was changed or deleted. */
  const keepApart = async (present?: Message) => {
    const isOut = present?.status === 'sent'
    // One that was sealed since must not lie beside its envelope in the clear. That holds no files.
    const written = present && isSealedBody(present.body) ? { ...draft, attachments: [] } : draft
    if (present && isSameLetter(written, await opened(present))) {
      notes.close(isOut)
      return { tell: () => showToast(`쓰다 만 편지는 이미 ${isOut ? '전달됐어요' : '편지함에 있어요'}`) }
    }
    const copy = await keepCopy()
    return isOut ? { tell: () => copy.tell('편지는 이미 전달됐어요\n쓰다 만 글은 임시 편지함에 두었어요') } : copy
  }
  if (!hasDelivery(draft)) {
    return keepLetter(calls, draft, side, notes).catch(error => {
      if (isRefusedWith(error, 404, 409)) return keepApart(presentLetter(error))
      throw error
    })
  }
  const present = draft.id ? await letterIfThere(draft.id) : undefined
  if (present?.status === 'sent') return keepApart(present)
  // A letter that has its day would go out half changed: it stays as it was, and the change becomes a draft.
  const copy = await keepCopy()
  throwAway(calls.cache, { ...side, draft })
  return copy
}

/** Puts the unfinished letter away, so that another can be written. */
export async function writeAnew(calls: LetterCalls, letter: UnfinishedLetter) {
  const { tell } = await giveWay(calls, letter)
  tell('쓰다 만 편지는 임시 편지함에 두었어요')
}

/** Puts the unfinished letter on the desk, without the files that are gone. */
export async function goOnWith(calls: LetterCalls, letter: UnfinishedLetter) {
  const { draft: onDesk } = useMessageStore.getState()
  const kept = isBegun(onDesk) ? await keepLetter(calls, onDesk) : null
  const { attachments: all = [] } = letter.draft
  const isThere = await Promise.all(all.map(({ url }) => fileExists(url)))
  const attachments = all.filter((_, place) => isThere[place])
  takeUpUnfinished({ ...letter, draft: withNoteApart({ ...letter.draft, attachments }) })
  kept?.tell('방금 쓴 편지는 임시 편지함에 두었어요')
  const gone = all.length - attachments.length
  if (gone > 0) showToast(`사진·영상 ${gone}개는 다시 첨부해 주세요`, 'info', LONG_TOAST_MS)
}
