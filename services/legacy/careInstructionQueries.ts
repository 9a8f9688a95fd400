import { queryOptions, useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import type { CarePatch } from '@/domain/records/legacy/legacy'
import { careInstructionService } from './careInstruction'

const careQuery = queryOptions({ queryKey: ['careInstructions'], queryFn: careInstructionService.list })
const { queryKey } = careQuery

export const useCareInstructions = () => useQuery(careQuery)

/** A write sends whole lists, so it is done only once the next one would start from its result. */
export function useSetCareInstruction() {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: ({ wardRecipientId, patch }: { wardRecipientId: string; patch: CarePatch }) =>
      careInstructionService.set(wardRecipientId, patch),
    onSuccess: saved => {
      // Holds also when the list then fails to come.
      cache.setQueryData(queryKey, records =>
        records?.map(record => (record.wardRecipientId === saved.wardRecipientId ? saved : record)),
      )
      return cache.invalidateQueries({ queryKey })
    },
  })
}

export function useRemoveCareInstruction() {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: careInstructionService.remove,
    onSuccess: () => cache.invalidateQueries({ queryKey }),
  })
}
