/*
 * Sends the spelling quiz's requests and unwraps their answers.
 */
import type { SpellingAnswerResult, SpellingQuizDay, SpellingQuizPractice } from '@/domain/records/wallet/games'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'

const { spellingQuiz } = ENDPOINTS

export const spellingQuizService = {
  today: async () => (await api.get<SpellingQuizDay>(spellingQuiz.today)).data,
  // Dated, unlike practice; the `state` that comes back becomes the cached day in
  // useAnswerSpelling.
  answer: async (choice: { date: string; questionId: string; chosen: string }) =>
    (await api.post<SpellingAnswerResult>(spellingQuiz.answer, choice)).data,
  practice: async () => (await api.get<SpellingQuizPractice>(spellingQuiz.practice)).data,
}
