import { type LetterRow, letterById, titleOf } from '@/server/letters/letters'
import type { Service } from '@/server/service'
import { dropMusic } from '@/server/studio/music'
import { dropNarration } from '@/server/studio/narration'

/**
 * For a letter that has just been stored sealed: removes what was made of its words while they could be read, since a
 * video speaks them, a song has them as lyrics and the ledger quotes their title. Gives the letter as it is afterwards.
 */
export function forgetPlainWords(service: Service, letter: LetterRow): LetterRow {
  dropNarration(service, letter.data)
  dropMusic(service, letter.data)
  service.ledger.retitle(letter.userId, letter.id, titleOf(letter.data))
  return letterById(service.db, letter.id) ?? letter
}
