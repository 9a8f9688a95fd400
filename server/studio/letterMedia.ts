import { isVideoOutdated, wordsOfVideo } from '@/domain/letters/narration'
import type { LetterExtras } from '@/domain/records/letters/media'
import { isHandwrittenBody } from '@/formats/handwrittenBody'
import { changeLetter, letterById, type StoredLetter, songWords } from '@/server/letters/letters'
import { areApart } from '@/server/letters/reading/blocks'
import { mayBeNarrated, putReceived, type ReceivedRow } from '@/server/letters/reading/received'
import type { Service } from '@/server/service'

/** What is made from a letter after it was written: a video or a song. */
export type Made = Pick<LetterExtras, Extract<keyof LetterExtras, `narration${string}` | `music${string}`>>

export const NO_NARRATION: Made = {
  narrationStatus: null,
  narrationVideoUrl: null,
  narrationPosterUrl: null,
  narrationOwnVoice: undefined,
  narrationWords: undefined,
  narrationError: null,
  narrationStartedAt: null,
}

/** A finished video, apart from the job that made it. */
export const videoOf = (letter: Made & { body: string }) => ({
  narrationVideoUrl: letter.narrationVideoUrl,
  narrationPosterUrl: letter.narrationPosterUrl,
  narrationOwnVoice: letter.narrationOwnVoice,
  narrationWords: wordsOfVideo(letter),
})

/** What was made of a letter, for a copy of it that may greet somebody else. */
export function madeFor(copy: StoredLetter, { musicStatus, musicUrl, musicMood, musicWave, ...letter }: StoredLetter) {
  return {
    ...(letter.narrationStatus === 'done' && { narrationStatus: letter.narrationStatus, ...videoOf(letter) }),
    ...(musicStatus === 'done' && { musicStatus, musicUrl, musicMood, musicWave, ...songWords(copy) }),
  }
}

type MadeStatus = 'narrationStatus' | 'musicStatus'

const STARTED_AT = { narrationStatus: 'narrationStartedAt', musicStatus: 'musicStartedAt' } as const

/**
 * Notes how far something made from a letter has come. Copies that were sent meanwhile follow, as long as their
 * receivers have nothing finished; `ownFields` concern the writer alone.
 */
export function noteMade(
  service: Service,
  letterId: string,
  status: MadeStatus,
  made: Made,
  ownFields: Partial<StoredLetter> = {},
) {
  const { db } = service
  const letter = letterById(db, letterId)?.data
  const startedAt = made[STARTED_AT[status]] ?? letter?.[STARTED_AT[status]]
  // A letter that goes out again next year has other words by then than in the copies of earlier years.
  const isOfEarlierYear = (copy: Made) => letter?.status === 'scheduled' && copy[STARTED_AT[status]] !== startedAt
  changeLetter(db, letterId, () => ({ ...made, ...ownFields }))
  // Receivers asked for nothing, so nothing of theirs can fail.
  const finished: Made = made[status] === 'failed' ? { ...made, [status]: null } : made
  for (const copy of db.all<ReceivedRow>('select * from received where letterId = ?', letterId)) {
    if (copy.data[status] === 'done' || isOfEarlierYear(copy.data)) continue
    // Of other words than the copy has, also when that is the old video after a new one has failed.
    const isOutdated = status === 'narrationStatus' && isVideoOutdated({ ...letter, ...made, body: copy.data.body })
    const isKeptBack = isOutdated || areApart(service, copy.userId, copy.fromUserId)
    const shown: Made = isKeptBack ? { [status]: null } : finished
    const data = { ...copy.data, ...shown }
    // The letter may have other words since; those of a handwritten one are known only there.
    if (shown.musicLyrics && !isHandwrittenBody(data.body)) Object.assign(data, songWords(data))
    if (status === 'narrationStatus') data.narrationAvailable = mayBeNarrated(data)
    putReceived(db, { ...copy, data })
  }
}
