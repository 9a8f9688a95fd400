import { isSaved, type Writing, writeLetter } from '@/components/compose/writeLetter'
import { fingerprint } from '@/domain/delivery/letterRecord'
import { hasDelivery, isAfterDeath } from '@/domain/delivery/modes'
import type { SaveOptions } from '@/domain/delivery/sendOptions'
import { isVideoOutdated } from '@/domain/letters/narration'
import { waitForContact } from '@/domain/people/contacts'
import type { LetterMedium, LetterNotes, WrittenLetter } from '@/domain/records/letters/draft'
import type { Message } from '@/domain/records/letters/message'
import { asSaving, type LetterCalls } from '@/services/letters/messageQueries'
import { useAuthStore } from '@/stores/account/auth'
import { makeMedia } from './makeMedia'

export type Leaving = Writing & {
  options: SaveOptions
  /** Whether it goes out at once. Any other letter waits on the server. */
  isNow: boolean
}

export type Delivered = {
  id: string
  /** Also one that was to wait, when an earlier try to send it now had succeeded unheard. */
  isSent: boolean
  /** Whether more than the delivery of a letter has changed. */
  isChanged: boolean
  /** What was made of it, now or at an earlier try. */
  made: LetterMedium[]
  /** What the letter had to go without, each as a line for the user. */
  leftOut: string[]
}

const MEDIA: LetterMedium[] = ['narration', 'music']

/** What is still to be made: nothing of a sealed letter, and nothing that an earlier try has paid for. */
export const stillWanted = (options: SaveOptions, made: LetterMedium[] = [], isSealed = false): SaveOptions => ({
  ...options,
  startNarration: options.startNarration && !isSealed && !made.includes('narration'),
  startMusic: options.startMusic && !isSealed && !made.includes('music'),
})

/** What was ordered at earlier tries, also when nobody noted it: its answer got lost, or the app ended before it. */
function madeBefore(letter: Message, { made = [], cameWith = letter }: Partial<WrittenLetter> = {}) {
  const isNew = (what: LetterMedium) => (letter[`${what}StartedAt`] ?? null) !== (cameWith[`${what}StartedAt`] ?? null)
  const isThere = (what: LetterMedium) => letter[`${what}Status`] === 'pending' || letter[`${what}Status`] === 'done'
  const isOfOtherWords = (what: LetterMedium) => what === 'narration' && isVideoOutdated(letter)
  return MEDIA.filter(what => (made.includes(what) || (isNew(what) && isThere(what))) && !isOfOtherWords(what))
}

/**
 * The one way out for a letter: it is written, its video and song are ordered, and it is sent if it goes now. Each step
 * is noted before the next, and whoever calls again with the same notes goes on from there, also after a restart of the
 * app. What follows a failure is up to the caller.
 */
export async function deliverLetter(calls: LetterCalls, leaving: Leaving, notes: LetterNotes): Promise<Delivered> {
  const { record, seal, options, isNow } = leaving
  const earlier = notes.read().written ?? undefined
  const letter = await writeLetter(calls, leaving, notes)
  const { id, narrationStartedAt, musicStartedAt } = letter
  const isOut = !isSaved(letter)
  const isSent = isNow || isOut
  const sharedAs = isSent ? fingerprint(record, seal?.code) : undefined

  // Sealing a letter takes its video and song away. What is made of one that has gone out still reaches its receivers.
  const before = seal ? [] : madeBefore(letter, earlier)
  const cameWith = earlier?.cameWith ?? { narrationStartedAt, musicStartedAt }
  notes.note({ written: { id, made: before, cameWith, sharedAs } })
  const wanted = stillWanted(options, before, !!seal)
  const ordered = await asSaving(calls.cache, id, () => makeMedia(calls.cache, letter, wanted))
  const made = [...before, ...ordered.made]
  notes.note({ written: { id, made, cameWith, sharedAs } })

  if (isNow && !isOut) await calls.shareNow({ id, from: letter.version })
  notes.close(isSent)
  const dropped = !isOut && letter.droppedAttachments
  const leftBy = isAfterDeath(record) ? useAuthStore.getState().user : null
  const waiting = isSent || hasDelivery(record) ? waitForContact(record.recipients ?? [], leftBy) : []
  return {
    id,
    made,
    isSent,
    isChanged: !isSent && letter.changeKind === 'content',
    leftOut: [...ordered.leftOut, ...(dropped ? [`첨부 ${dropped}개는 파일이 없어 빠졌어요`] : []), ...waiting],
  }
}
