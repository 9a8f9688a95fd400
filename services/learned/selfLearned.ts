import type { SelfLearned } from '@/domain/records/learned/selfLearned'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'
import { learningOf } from './learningPoll'

const { ofSelf, one } = ENDPOINTS.selfLearned

/** What the server has learned from the user's letters to their own selves. */
export const selfLearnedService = {
  /** Of the present self, "now", or of the persona with this id. */
  get: async (key: string): Promise<SelfLearned> => {
    const { data } = await api.get<Partial<SelfLearned>>(ofSelf(encodeURIComponent(key)))
    const { enabled, learning, items, voice, letterCount } = data
    return {
      enabled: !!enabled,
      learning: learningOf(learning),
      items: items ?? [],
      voice: voice ?? null,
      letterCount: letterCount ?? 0,
    }
  },
  update: async (id: string, text: string) => {
    await api.patch(one(encodeURIComponent(id)), { text })
  },
  remove: async (id: string) => {
    await api.delete(one(encodeURIComponent(id)))
  },
}
