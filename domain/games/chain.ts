// How a word chain goes on. The service keeps to this in today's run, the app in practice.
import type { ChainRefusal, ChainVerdict, WordChainDay } from '@/domain/records/wallet/games'

export const CHAIN_CHANCES = 3

export const newChain = (date: string, word: string): WordChainDay => ({
  date,
  words: [{ by: 'app', word }],
  chances: CHAIN_CHANCES,
  links: 0,
  finished: false,
  result: null,
  grantedMl: 0,
})

export const costsChance = (reason?: ChainRefusal) => reason === 'unknown_word' || reason === 'wrong_start'

export const endedChain = (chain: WordChainDay, result: WordChainDay['result']): WordChainDay => ({
  ...chain,
  finished: true,
  result,
})

/** The chain after the user's word has been judged. */
export function chainAfter(chain: WordChainDay, word: string, { ok, reason, reply }: ChainVerdict): WordChainDay {
  if (ok) {
    const linked: WordChainDay = { ...chain, words: [...chain.words, { by: 'me', word }], links: chain.links + 1 }
    return reply ? { ...linked, words: [...linked.words, { by: 'app', word: reply }] } : endedChain(linked, 'win')
  }
  if (!costsChance(reason)) return chain
  const refused = { ...chain, chances: chain.chances - 1 }
  return refused.chances > 0 ? refused : endedChain(refused, 'out')
}
