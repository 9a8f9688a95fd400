/*
 * Offers a phrase of the day to read aloud and pays for the first completion of that day. After a
 * miss the user can fetch other phrases, and completing with one of those counts for the day just
 * the same. Both ways draw from one mixed list.
 */
import { DAILY_EVENT_PHRASES } from '@/data/dailyEventPhrases'
import { fnv1a } from '@/domain/math/seededRandom'
import type { DailyEventCompletion, DailyEventToday } from '@/domain/records/wallet/games'
import { DAILY_READ_ML } from '@/domain/wallet/prices'
import { Refusal } from '@/server/core/requests/refusal'
import type { Service } from '@/server/service'
import { ENDPOINTS } from '@/services/endpoints'
import { dated, found, gameDays, typedWord } from './day'
import { mixed, walk } from './deck'

const PHRASES = mixed(DAILY_EVENT_PHRASES)

export function readAloudCalls(service: Service) {
  const { http, items } = service
  const { dailyEvent } = ENDPOINTS
  const days = gameDays<DailyEventToday>(service, 'daily_event', (date, dayNumber) => ({
    date,
    phrase: found(walk(PHRASES, dayNumber, 1)[0]),
    completed: false,
  }))

  http.get(dailyEvent.today, {}, ({ user }) => days.today(user.id))

  http.post(
    dailyEvent.complete,
    { body: dated.extend({ phrase: typedWord.optional() }) },
    ({ user, body }): DailyEventCompletion =>
      days.play(user.id, body.date, (day, pay) => {
        // Any of them: after a miss the app draws another.
        const { phrase = day.phrase } = body
        if (phrase !== day.phrase && !PHRASES.includes(phrase))
          throw new Refusal(400, 'unknown_phrase', '오늘 읽을 문구가 아니에요')
        // The payment must be decided before the flag is set below; a repeated call finds the flag
        // and gets its answer without pay.
        if (!day.completed) pay(phrase, DAILY_READ_ML)
        day.completed = true
        return { date: day.date, phrase }
      }),
  )

  // Everybody walks through all phrases, each from a place of their own.
  http.get(dailyEvent.retryPhrase, {}, ({ user }) => {
    // The hash of the id serves until a place is stored. From then on the stored number rises by
    // one a call: 41, 42, 43.
    const place = items.get<number>(user.id, 'phrasePlace', 'next') ?? fnv1a(user.id)
    const [phrase] = walk(PHRASES, place, 1)
    items.put(user.id, 'phrasePlace', 'next', place + 1)
    return { phrase }
  })
}
