import type { WordRainDay, WordRainPractice, WordRainResult } from '@/domain/records/wallet/games'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'

const { wordrain } = ENDPOINTS

export const wordRainService = {
  today: async () => (await api.get<WordRainDay>(wordrain.today)).data,
  /** `typed` is the word when it was caught, and null when it was missed. */
  result: async (fall: { date: string; index: number; typed: string | null }) =>
    (await api.post<WordRainResult>(wordrain.result, fall)).data,
  practice: async () => (await api.get<WordRainPractice>(wordrain.practice)).data,
}
