import type { Message } from '@/domain/records/letters/message'
import type { Db } from '@/server/core/database/db'
import { textOf } from '@/server/letters/letters'
import { VISIBLE } from '@/server/people/hidden'

/** Shorter texts say little of whom they are for, or of who wrote them. */
const SHORTEST_TEXT = 20

/** What of a letter can be learned from. */
export type WrittenLetter = {
  text: string
  updatedAt: string
  /** Written by the user, and not a draft that they left as it was made for them. */
  isByHand: boolean
  /** A sealed letter has no text that could be read. */
  isEligible: boolean
}

type LetterRow = Pick<Message, 'body' | 'handwrittenText' | 'updatedAt'> & {
  isHandEdited: number | null
  isPractice: number | null
}

/** All letters of a user, or those to one of their people, the oldest first. */
export const writtenLetters = (db: Db, userId: string, showPrivate: boolean, personId?: string): WrittenLetter[] =>
  db
    .all<LetterRow>(
      // The pen strokes of a handwritten page are long, and nothing is read from them.
      `select substr(json_extract(data, '$.body'), 1, 20000) as body, updatedAt,
        json_extract(data, '$.handwrittenText') as handwrittenText,
        json_extract(data, '$.bodyHandEdited') as isHandEdited, json_extract(data, '$.isPractice') as isPractice
        from letters where userId = ? and ${VISIBLE} and (? is null or instr(data, ?)) order by createdAt, rowid`,
      userId,
      showPrivate,
      personId,
      `"id":"${personId}"`,
    )
    .map(letter => {
      const text = textOf(letter).trim()
      const isByHand = letter.isHandEdited === 1 || letter.isPractice !== 1
      return { text, updatedAt: letter.updatedAt, isByHand, isEligible: isByHand && text.length >= SHORTEST_TEXT }
    })

export const textsToLearnFrom = (letters: readonly WrittenLetter[]) =>
  letters.filter(({ isEligible }) => isEligible).map(({ text }) => text)
