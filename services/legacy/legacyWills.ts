import type { LegacyWill } from '@/domain/records/legacy/legacy'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'
import { from } from '@/services/onPresent'

const { wills: paths } = ENDPOINTS.legacy

type Answer = { will: LegacyWill }

export const legacyWillsService = {
  list: async () => (await api.get<{ wills: LegacyWill[] }>(paths.list)).data.wills,
  /** Creates the will to a person, or replaces the `known` one. Another text for a sealed one is refused with `sealed`. */
  save: async (recipientId: string, willText: string, known: LegacyWill | null) =>
    (await api.put<Answer>(paths.save(recipientId), { willText }, { params: from(known) })).data.will,
  seal: async (will: LegacyWill) =>
    (await api.post<Answer>(paths.seal(will.recipientId), undefined, { params: from(will) })).data.will,
  unseal: async (will: LegacyWill) =>
    (await api.post<Answer>(paths.unseal(will.recipientId), undefined, { params: from(will) })).data.will,
  delete: async (will: LegacyWill) => {
    await api.delete(paths.delete(will.recipientId), { params: from(will) })
  },
}
