import type { StarredLetter } from '@/domain/records/letters/starredLetter'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'

/** Letters that the user has put a star on. */
export const starService = {
  list: async () => (await api.get<{ stars: StarredLetter[] }>(ENDPOINTS.me.stars)).data.stars,
  set: async (kind: StarredLetter['kind'], id: string, starred: boolean) => {
    await api.put(ENDPOINTS.me.stars, { kind, id, starred })
  },
}
