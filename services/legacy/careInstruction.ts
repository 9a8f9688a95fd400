import type { CareInstruction, CarePatch } from '@/domain/records/legacy/legacy'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'

const { careInstructions: paths } = ENDPOINTS

export const careInstructionService = {
  list: async () => (await api.get<{ careInstructions: CareInstruction[] }>(paths.list)).data.careInstructions,
  /** An empty patch creates the ward's record. */
  set: async (wardRecipientId: string, patch: CarePatch) =>
    (await api.put<{ careInstruction: CareInstruction }>(paths.set(wardRecipientId), patch)).data.careInstruction,
  remove: async (wardRecipientId: string) => {
    await api.delete(paths.set(wardRecipientId))
  },
}
