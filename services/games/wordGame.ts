/*
 * Sends the requests of two word games and unwraps their answers. Calls that count for the day
 * carry its date and bring back its new state, which dayQueries puts in the cache; practice calls
 * carry no date.
 */
import type {
  ChainPlayResult,
  ChainPracticeStart,
  ChainVerdict,
  ChainWord,
  ChosungAnswerResult,
  ChosungPractice,
  ChosungQuizDay,
  PracticeCheck,
  WordChainDay,
} from '@/domain/records/wallet/games'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'

const { chosung, wordchain } = ENDPOINTS

/** The quiz of initial consonants, and the word chain. */
export const wordGameService = {
  chosungToday: async () => (await api.get<ChosungQuizDay>(chosung.today)).data,
  chosungAnswer: async (guess: { date: string; questionId: string; answer: string }) =>
    (await api.post<ChosungAnswerResult>(chosung.answer, guess)).data,
  chosungPractice: async () => (await api.get<ChosungPractice>(chosung.practice)).data,
  chosungPracticeCheck: async (guess: { questionId: string; answer: string }) =>
    (await api.post<PracticeCheck>(chosung.practiceCheck, guess)).data,

  chainToday: async () => (await api.get<WordChainDay>(wordchain.today)).data,
  // Plays and quits are queued under the same cache key in dayQueries, so a quit waits for the
  // answer to a play before it.
  chainPlay: async (move: { date: string; word: string }) =>
    (await api.post<ChainPlayResult>(wordchain.play, move)).data,
  // Takes the bare date, since a mutation hands over a single argument and quitting needs nothing
  // else.
  chainQuit: async (date: string) => (await api.post<{ state: WordChainDay }>(wordchain.quit, { date })).data,
  chainPracticeStart: async () => (await api.get<ChainPracticeStart>(wordchain.practiceStart)).data,
  /** `words` is the chain so far. */
  chainPracticePlay: async (move: { words: ChainWord[]; word: string }) =>
    (await api.post<ChainVerdict>(wordchain.practicePlay, move)).data,
}
