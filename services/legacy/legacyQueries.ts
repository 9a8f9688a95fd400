import { queryOptions, useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import type { Legacy } from '@/domain/records/legacy/legacy'
import { legacyService } from './legacy'

const legacyQuery = queryOptions({ queryKey: ['legacy'], queryFn: legacyService.get })

export const useLegacy = () => useQuery(legacyQuery)

function useLegacyWrite<Input>(write: (input: Input) => Promise<Legacy>) {
  const cache = useQueryClient()
  return useMutation({ mutationFn: write, onSuccess: legacy => cache.setQueryData(legacyQuery.queryKey, legacy) })
}

export const useUpdateLegacy = () => useLegacyWrite(legacyService.update)
export const useAddVaultItem = () => useLegacyWrite(legacyService.addVaultItem)
export const useRemoveVaultItem = () => useLegacyWrite(legacyService.removeVaultItem)
