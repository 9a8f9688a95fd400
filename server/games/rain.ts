/*
 * Runs a daily game of falling words, dealt from one deck by day number. A posted result names a
 * word by its index; the typed text is judged against it, kept in that user's day and paid when
 * right. Practice deals words from the same deck but keeps and pays nothing.
 */
import { z } from 'zod'
import { normalizeTyped } from '@/domain/games/typedText'
import type { WordRainDay, WordRainPractice, WordRainResult } from '@/domain/records/wallet/games'
import { RAIN_WORDS } from '@/server/games/tables/rainWords'
import type { Service } from '@/server/service'
import { ENDPOINTS } from '@/services/endpoints'
import { dated, found, gameDays, typedWord } from './day'
import { deckOf } from './deck'

const deck = deckOf(() => RAIN_WORDS.map(word => ({ word })), 10)

const fall = dated.extend({ index: z.int(), typed: typedWord.nullable() })

export function rainCalls(service: Service) {
  const { http } = service
  const { wordrain } = ENDPOINTS
  const days = gameDays<WordRainDay>(service, 'word_rain', (date, dayNumber) => {
    const words = deck.ofDay(dayNumber).map(({ word }) => word)
    return { date, words, results: words.map(() => null), completed: false }
  })

  http.get(wordrain.today, {}, ({ user }) => days.today(user.id))

  http.post(
    wordrain.result,
    { body: fall },
    ({ user, body: { date, index, typed } }): WordRainResult =>
      days.play(user.id, date, (day, pay) => {
        const word = found(day.words[index])
        // The first result of a word stands.
        if (day.results[index] === null) {
          // A null `typed` is judged as empty text, so a missed word is stored as a result and
          // does not stay open.
          day.results[index] = normalizeTyped(typed ?? '') === word
          // Null alone means open: [true, false, null] goes on, [true, false, false] is completed.
          day.completed = !day.results.includes(null)
          if (day.results[index]) pay(word)
        }
        return { state: day }
      }),
  )

  http.get(wordrain.practice, {}, (): WordRainPractice => ({ words: deck.forPractice().map(({ word }) => word) }))
}
