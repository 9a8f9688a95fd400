import { z } from 'zod'
import type { Grant } from '@/domain/records/wallet/games'
import { DAY_MS } from '@/domain/time/calendarDay'
import { notFound, Refusal } from '@/server/core/requests/refusal'
import type { Service } from '@/server/service'

/** By their reasons in the ledger. */
const LABELS = {
  daily_event: '따라 읽기',
  spelling_quiz: '맞춤법 퀴즈',
  chosung_quiz: '초성 퀴즈',
  wordchain: '끝말잇기',
  word_rain: '말 받아쓰기',
  crossword: '낱말 퍼즐',
}

const KIND = 'gameDay'

/** What every move says: the day of the record that it was made on. */
export const dated = z.object({ date: z.iso.date() })

/** A word as the user has sent it. */
export const typedWord = z.string().max(100, '너무 긴 말이에요')

/** What a call has named, if there is such a thing. */
export function found<T>(thing: T | undefined): T {
  if (thing === undefined) throw notFound()
  return thing
}

/** Books ml for a word. */
export type Pay = (word: string, ml?: number) => void

/**
 * Keeps one game's day for each user, with its questions: an edited table changes no game that has begun.
 * `begin` makes the day when it is first asked for.
 */
export function gameDays<Day extends { date: string }>(
  { db, items, clock, ledger, settings }: Service,
  game: keyof typeof LABELS,
  begin: (date: string, dayNumber: number) => Day,
) {
  function today(userId: string): Day {
    const date = clock.serviceDay()
    const kept = items.get<Day>(userId, KIND, game)
    if (kept?.date === date) return kept
    const day = begin(date, Date.parse(date) / DAY_MS + settings.read().gameDaysSkipped)
    items.put(userId, KIND, game, day)
    return day
  }

  /** Makes a move, which changes the day in place and gives its answer. */
  const play = <Answer>(userId: string, date: string, move: (day: Day, pay: Pay) => Answer): Answer & Grant =>
    db.tx(() => {
      const day = today(userId)
      if (day.date !== date) throw new Refusal(409, 'day_changed', '날짜가 바뀌었어요. 다시 열어 주세요')
      let grantedMl = 0
      const answer = move(day, (word, ml = 1) => {
        ledger.book(userId, game, ml, { label: LABELS[game], detail: `'${word}'` })
        grantedMl += ml
      })
      items.put(userId, KIND, game, day)
      return { ...answer, grantedMl, veluTotal: ledger.balance(userId) }
    })

  return { today, play }
}

/** Gives everybody the next day's games now. */
export const skipGameDay = ({ db, settings }: Service) =>
  db.tx(() => {
    db.run('delete from items where kind = ?', KIND)
    settings.change({ gameDaysSkipped: settings.read().gameDaysSkipped + 1 })
  })
