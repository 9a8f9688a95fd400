import type { LetterExtras } from '@/domain/records/letters/media'
import { changeLetter, type StoredLetter } from '@/server/letters/letters'
import { mayBeNarrated, putReceived, type ReceivedRow } from '@/server/letters/reading/received'
import type { Service } from '@/server/service'

/** What is made from a letter after it was written: a video or a song. */
export type Made = Pick<LetterExtras, Extract<keyof LetterExtras, `narration${string}` | `music${string}`>>
type MadeStatus = 'narrationStatus' | 'musicStatus'

/**
 * Notes how far something made from a letter has come. Copies that were sent meanwhile follow, as long as their
 * receivers have nothing finished; `ownFields` concern the writer alone.
 */
export function noteMade(
  { db }: Service,
  letterId: string,
  status: MadeStatus,
  made: Made,
  ownFields: Partial<StoredLetter> = {},
) {
  changeLetter(db, letterId, () => ({ ...made, ...ownFields }))
  // Receivers asked for nothing, so nothing of theirs can fail.
  const shown = made[status] === 'failed' ? { ...made, [status]: null } : made
  for (const copy of db.all<ReceivedRow>('select * from received where letterId = ?', letterId)) {
    if (copy.data[status] === 'done') continue
    const data = { ...copy.data, ...shown }
    if (status === 'narrationStatus') data.narrationAvailable = mayBeNarrated(data)
    putReceived(db, { ...copy, data })
  }
}
