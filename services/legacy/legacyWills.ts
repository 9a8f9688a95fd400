import type { LegacyWill } from '@/domain/records/legacy/legacy'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'

const { wills: paths } = ENDPOINTS.legacy

type Answer = { will: LegacyWill }

export const legacyWillsService = {
  list: async () => (await api.get<{ wills: LegacyWill[] }>(paths.list)).data.wills,
  /** Creates or replaces the will to a person. Another text for a sealed one is refused with `sealed`. */
  save: async (recipientId: string, willText: string) =>
    (await api.put<Answer>(paths.save(recipientId), { willText })).data.will,
  seal: async (recipientId: string) => (await api.post<Answer>(paths.seal(recipientId))).data.will,
  unseal: async (recipientId: string) => (await api.post<Answer>(paths.unseal(recipientId))).data.will,
  delete: async (recipientId: string) => {
    await api.delete(paths.delete(recipientId))
  },
}
