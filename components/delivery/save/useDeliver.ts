import { useQueryClient } from '@tanstack/react-query'
import { useWriteLetter } from '@/components/compose/useWriteLetter'
import { fingerprint } from '@/domain/delivery/letterRecord'
import type { SaveOptions } from '@/domain/delivery/sendOptions'
import type { WrittenLetter } from '@/domain/records/letters/draft'
import type { ComposeDraft } from '@/domain/records/letters/message'
import { useShareNowMessage } from '@/services/letters/messageQueries'
import { refusalOf } from '@/services/refusal'
import { useMessageStore } from '@/stores/letters/message'
import { makeMedia } from './makeMedia'

export type Delivered = {
  id: string
  /** Whether more than the delivery of a letter has changed. */
  isChanged: boolean
  /** What the letter had to go without, each as a line for the user. */
  leftOut: string[]
}

/** A screen can go unasked, and another letter be begun, while a save is under way. */
export const isStillDraft = ({ body }: ComposeDraft) => (useMessageStore.getState().draft.body ?? '') === body

/** What is still to be made: nothing of a sealed letter, and nothing that an earlier try has paid for. */
export function stillWanted(options: SaveOptions): SaveOptions {
  const { draftSeal, draftWritten } = useMessageStore.getState()
  const isOpen = (what: 'narration' | 'music') => !draftSeal && !draftWritten?.made?.includes(what)
  return {
    ...options,
    startNarration: options.startNarration && isOpen('narration'),
    startMusic: options.startMusic && isOpen('music'),
  }
}

/**
 * Gives the chain of calls that delivers the draft: write it, have its video and song made, and send it if it goes
 * now. How far that came is noted beside the draft, so that a second try goes on and doubles nothing.
 */
export function useDeliver() {
  const cache = useQueryClient()
  const write = useWriteLetter()
  const { mutateAsync: shareNow } = useShareNowMessage()

  return async (record: ComposeDraft, options: SaveOptions, isNow: boolean): Promise<Delivered> => {
    const { draftSeal, draftWritten: earlier, setDraftWritten } = useMessageStore.getState()
    const note = (written: WrittenLetter) => isStillDraft(record) && setDraftWritten(written)
    const sharedAs = isNow ? fingerprint(record, draftSeal?.code) : undefined

    const saved = await write(record).catch(error => {
      // This very letter went out at the last try, and only the answer was lost.
      if (refusalOf(error).error === 'already_sent' && sharedAs && sharedAs === earlier?.sharedAs) return earlier
      throw error
    })
    const { id } = saved
    if (!('droppedAttachments' in saved)) return { id, isChanged: false, leftOut: [] }
    // Sealing a letter takes its video and song away.
    const madeBefore = (!draftSeal && earlier?.made) || []
    note({ id, made: madeBefore })

    const { made, leftOut } = await makeMedia(cache, saved, stillWanted(options))
    note({ id, made: [...madeBefore, ...made], sharedAs })
    if (sharedAs) await shareNow(id)

    if (saved.droppedAttachments) leftOut.push(`첨부 ${saved.droppedAttachments}개는 파일이 없어 빠졌어요`)
    return { id, isChanged: !sharedAs && saved.changeKind === 'content', leftOut }
  }
}
