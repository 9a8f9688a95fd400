/*
 * Serves the word chain, in which the user and the app take turns. `judge` keeps no state: it
 * takes a chain and a word and gives a verdict with the app's reply. For the daily chain,
 * `playWord` applies that verdict to the kept day and pays what is newly earned, while practice
 * calls `judge` on the chain that the client sends and stores nothing.
 */
import { z } from 'zod'
import { chainAfter, costsChance, endedChain, newChain } from '@/domain/games/chain'
import { normalizeTyped } from '@/domain/games/typedText'
import { draw } from '@/domain/math/draw'
import { seededRandom } from '@/domain/math/seededRandom'
import type {
  ChainPlayResult,
  ChainPracticeStart,
  ChainRefusal,
  ChainVerdict,
  ChainWord,
  WordChainDay,
} from '@/domain/records/wallet/games'
import { GAME_REWARD_ML } from '@/domain/wallet/prices'
import type { Service } from '@/server/service'
import { ENDPOINTS } from '@/services/endpoints'
import { dated, found, gameDays, type Pay, typedWord } from './day'
import { deckOf } from './deck'
import { isHangul, startsAfter } from './hangul'
import { firstWords, isKnownWord, repliesTo } from './vocabulary'

const PAID_LINKS = GAME_REWARD_ML['word-chain']

const deck = deckOf(() => firstWords().map(word => ({ word })), 1)

function objectionTo(word: string, said: string[]): ChainRefusal | undefined {
  if (!isHangul(word)) return 'not_hangul'
  if (word.length < 2) return 'too_short'
  // Before the start: a word that is sent again because its answer got lost must not cost a chance.
  if (said.includes(word)) return 'already_used'
  // `startsAfter` may allow more than the last syllable itself: 오락 can be followed by 낙엽.
  if (!startsAfter(said.at(-1) ?? '').includes(word.charAt(0))) return 'wrong_start'
  return isKnownWord(word) ? undefined : 'unknown_word'
}

export function judge(chain: ChainWord[], word: string): ChainVerdict {
  const said = chain.map(link => link.word)
  const reason = objectionTo(word, said)
  if (reason) return { ok: false, reason }
  said.push(word)
  // The seed is the chain itself, so the same words always get the same reply. Without a possible
  // reply the verdict is ok with `reply` undefined: the app gives up.
  return { ok: true, reply: draw(repliesTo(said), 1, seededRandom(said.join()))[0] }
}

/** `missed` is the last word sent, if it cost a chance: sent again, it costs no other. */
type Day = { date: string; chain: WordChainDay; missed?: string }

function playWord(day: Day, word: string, pay: Pay): ChainVerdict {
  if (day.chain.finished) return { ok: false }
  const verdict = judge(day.chain.words, word)
  // `chainAfter` is skipped, so a miss that is sent again gets its verdict but costs nothing.
  if (word === day.missed) return verdict
  // Holds one word only, so the misses A, B, A cost three chances, and A, A costs one.
  day.missed = costsChance(verdict.reason) ? word : undefined
  day.chain = chainAfter(day.chain, word, verdict)
  if (!verdict.ok) return verdict
  // Whoever leaves the app without an answer gets no less than somebody who goes on.
  const earned = day.chain.finished ? PAID_LINKS : Math.min(day.chain.links, PAID_LINKS)
  // Pays the difference to what was granted before. With 3 paid links, a win on the second link,
  // after 1 ml, pays 2 more.
  if (earned > day.chain.grantedMl) {
    pay(word, earned - day.chain.grantedMl)
    day.chain.grantedMl = earned
  }
  return verdict
}

const practiceMove = z.object({
  words: z
    .array(z.object({ by: z.enum(['me', 'app']), word: typedWord }))
    .min(1)
    .max(5000),
  word: typedWord,
})

export function chainCalls(service: Service) {
  const { http } = service
  const { wordchain } = ENDPOINTS
  const days = gameDays<Day>(service, 'wordchain', (date, dayNumber) => ({
    date,
    chain: newChain(date, found(deck.ofDay(dayNumber)[0]).word),
  }))

  http.get(wordchain.today, {}, ({ user }) => days.today(user.id).chain)

  http.post(
    wordchain.play,
    { body: dated.extend({ word: typedWord }) },
    ({ user, body }): ChainPlayResult =>
      days.play(user.id, body.date, (day, pay) => {
        // Must run before `day.chain` is read for the answer, because it puts a new chain in its
        // place.
        const verdict = playWord(day, normalizeTyped(body.word), pay)
        return { ...verdict, state: day.chain }
      }),
  )

  http.post(wordchain.quit, { body: dated }, ({ user, body }) =>
    days.play(user.id, body.date, day => {
      // A chain that has ended keeps its result, so quitting doesn't turn a loss into a quit.
      if (!day.chain.finished) day.chain = endedChain(day.chain, 'quit')
      return { state: day.chain }
    }),
  )

  http.get(wordchain.practiceStart, {}, (): ChainPracticeStart => ({ word: found(deck.forPractice()[0]).word }))

  http.post(wordchain.practicePlay, { body: practiceMove }, ({ body }) => judge(body.words, normalizeTyped(body.word)))
}
