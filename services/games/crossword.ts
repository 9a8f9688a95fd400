/*
 * Sends the crossword's requests and unwraps their answers. The day's puzzle is named by its date,
 * a practice one by its id.
 */
import type {
  CrosswordAnswerResult,
  CrosswordDay,
  CrosswordPractice,
  PracticeCheck,
} from '@/domain/records/wallet/games'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'

const { crossword } = ENDPOINTS

export const crosswordService = {
  today: async () => (await api.get<CrosswordDay>(crossword.today)).data,
  // The answer carries the day's new `state`, which useAnswerCrossword writes over the cached day.
  answer: async (guess: { date: string; wordIndex: number; answer: string }) =>
    (await api.post<CrosswordAnswerResult>(crossword.answer, guess)).data,
  practice: async () => (await api.get<CrosswordPractice>(crossword.practice)).data,
  practiceCheck: async (guess: { puzzleId: string; wordIndex: number; answer: string }) =>
    (await api.post<PracticeCheck>(crossword.practiceCheck, guess)).data,
}
