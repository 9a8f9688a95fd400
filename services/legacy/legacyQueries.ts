import { queryOptions, useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import type { Legacy } from '@/domain/records/legacy/legacy'
import { legacyService } from './legacy'

const EMPTY_LEGACY: Legacy = { willText: '', willSealedAt: null, willReaders: [], vaultReaders: [], vaultItems: [] }

const legacyQuery = queryOptions({ queryKey: ['legacy'], queryFn: legacyService.get })

/** `legacy` is empty until the server has answered. Whatever writes a list must start from `data`. */
export function useLegacy() {
  const query = useQuery(legacyQuery)
  return { ...query, legacy: query.data ?? EMPTY_LEGACY }
}

function useLegacyWrite<Input>(write: (input: Input) => Promise<Legacy>) {
  const cache = useQueryClient()
  return useMutation({ mutationFn: write, onSuccess: legacy => cache.setQueryData(legacyQuery.queryKey, legacy) })
}

export const useUpdateLegacy = () => useLegacyWrite(legacyService.update)
export const useAddVaultItem = () => useLegacyWrite(legacyService.addVaultItem)
export const useRemoveVaultItem = () => useLegacyWrite(legacyService.removeVaultItem)
