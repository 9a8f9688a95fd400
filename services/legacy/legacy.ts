import type { Legacy, Readers, VaultDraft } from '@/domain/records/legacy/legacy'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'
import { from } from '@/services/onPresent'

const { legacy: paths } = ENDPOINTS

type Answer = { legacy: Legacy }

/** The vault, and who may read it and the wills. Every call answers the whole record. */
export const legacyService = {
  get: async () => (await api.get<Answer>(paths.get)).data.legacy,
  /** `known` is the record that the new lists began from. */
  update: async (readers: Partial<Readers>, known: Legacy) =>
    (await api.patch<Answer>(paths.update, readers, { params: from(known) })).data.legacy,
  addVaultItem: async (note: VaultDraft) => (await api.post<Answer>(paths.addVault, note, { once: true })).data.legacy,
  removeVaultItem: async (id: string) => (await api.delete<Answer>(paths.deleteVault(id), { once: true })).data.legacy,
}
