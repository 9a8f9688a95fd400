/*
 * Holds the schema for a user's list of frequent words, pays for a growing list and checks a
 * single word as it is typed. A harsh word still passes the check with `ok: true`, but is marked
 * as a poor fit, while only a breach of the word rules is refused. The ledger itself is the memory
 * of what was paid, so no counter is kept anywhere else.
 */
import { z } from 'zod'
import { checkWordRules, MAX_FREQUENT_WORDS } from '@/domain/account/frequentWords'
import { WORD_REWARD_ML } from '@/domain/wallet/prices'
import type { Service } from '@/server/service'
import { ENDPOINTS } from '@/services/endpoints'

const REWARDED_WORDS_MAX = 10

/** Words that would startle the reader of a letter. */
const HARSH = /씨발|시발(?![점역])|ㅅㅂ|병신|지랄|존나|개새|미친놈|미친년|꺼져|닥쳐/

export const frequentWordsSchema = z
  .array(z.string().trim().min(1).max(40))
  .max(MAX_FREQUENT_WORDS, `자주 쓰는 단어는 ${MAX_FREQUENT_WORDS}개까지 남길 수 있어요.`)

/** Pays for words beyond those that were paid for before, however often the list shrinks and grows. */
export function rewardWords({ db, ledger, outbox }: Service, userId: string, words: string[]) {
  const paid = db.one<{ ml: number }>(
    "select coalesce(sum(amount), 0) as ml from ledger where userId = ? and reason like 'words_milestone_%'",
    userId,
  )
  const count = Math.min(words.length, REWARDED_WORDS_MAX)
  // The sum in the ledger is turned back into a number of words. With 4 words paid and 12 now
  // listed, `count` is 10 and 6 are paid. If the list has shrunk to 2, 2 - 4 is raised to 0, so
  // nothing is booked or taken back.
  const grantedWords = Math.max(0, count - (paid?.ml ?? 0) / WORD_REWARD_ML)
  const grantedWordsMl = grantedWords * WORD_REWARD_ML
  if (grantedWords > 0) {
    ledger.book(userId, `words_milestone_${count}`, grantedWordsMl, { label: '자주 하는 말' })
    outbox.push(
      userId,
      { type: 'words_milestone' },
      '벨루',
      `자주 하는 말을 남겨서 벨루 ${grantedWordsMl}ml가 늘어났어요`,
    )
  }
  return { grantedWordsMilestones: grantedWords > 0 ? [count] : [], grantedWords, grantedWordsMl }
}

export function wordCalls({ http }: Service) {
  const { me } = ENDPOINTS

  http.post(
    me.wordCheck,
    { body: z.object({ word: z.string().max(200), index: z.int().nullish() }) },
    ({ user, body: { word, index } }) => {
      const result = checkWordRules(word, user.data.frequentWords, index)
      if (!result.ok) return { ok: false, message: result.message }
      return HARSH.test(result.word)
        ? { ok: true, fit: 'poor', reason: '편지에서는 거칠게 들릴 수 있는 말이에요.' }
        : { ok: true }
    },
  )
}
