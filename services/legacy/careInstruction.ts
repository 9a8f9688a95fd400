/*
 * Lists, writes and deletes care records, which are addressed by the ward's recipient id. Both
 * writes send along, as parameters, what `from` makes of the record that the caller knew.
 */
import type { CareInstruction, CarePatch } from '@/domain/records/legacy/legacy'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'
import { from } from '@/services/onPresent'

const { careInstructions: paths } = ENDPOINTS

export const careInstructionService = {
  list: async () => (await api.get<{ careInstructions: CareInstruction[] }>(paths.list)).data.careInstructions,
  /** An empty patch creates the ward's record. `known` is the one that the patch began from. */
  set: async (wardRecipientId: string, patch: CarePatch, known: CareInstruction | null) => {
    // `known` is null when the caller found no record for the ward.
    const options = { params: from(known) }
    const { data } = await api.put<{ careInstruction: CareInstruction }>(paths.set(wardRecipientId), patch, options)
    return data.careInstruction
  },
  remove: async (known: CareInstruction) => {
    await api.delete(paths.set(known.wardRecipientId), { params: from(known) })
  },
}
