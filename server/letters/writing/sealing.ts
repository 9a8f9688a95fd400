import { type LetterRow, letterById, titleOf } from '@/server/letters/letters'
import type { Service } from '@/server/service'

/**
 * For a letter that has just been stored sealed: removes what was made of its words while they could be read: its
 * video and song, and its title in the ledger. Gives the letter as it is afterwards.
 */
export function forgetPlainWords(service: Service, letter: LetterRow): LetterRow {
  service.accountEvents.emit('sealed', letter.id)
  service.ledger.retitle(letter.userId, letter.id, titleOf(letter.data))
  return letterById(service.db, letter.id) ?? letter
}
