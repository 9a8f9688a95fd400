/*
 * One cached legacy record is read and written here. Each write resolves to the whole new record,
 * which goes straight into the cache entry that useLegacy reads, so no second fetch follows.
 */
import { queryOptions, useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import type { Legacy, Readers } from '@/domain/records/legacy/legacy'
import { onPresent } from '@/services/onPresent'
import { legacyService } from './legacy'

const legacyQuery = queryOptions({ queryKey: ['legacy'], queryFn: legacyService.get })

export const useLegacy = () => useQuery(legacyQuery)

function useLegacyWrite<Input>(write: (input: Input) => Promise<Legacy>) {
  const cache = useQueryClient()
  return useMutation({ mutationFn: write, onSuccess: legacy => cache.setQueryData(legacyQuery.queryKey, legacy) })
}

/** Takes what makes the new lists of the present ones. */
export function useSetReaders() {
  const cache = useQueryClient()
  // The choice runs on the cached record, which is fetched first only if there is none, and that
  // same record goes along to `update`.
  return useLegacyWrite(async (choose: (readers: Readers) => Partial<Readers>) =>
    onPresent(await cache.ensureQueryData(legacyQuery), present => legacyService.update(choose(present), present)),
  )
}
export const useAddVaultItem = () => useLegacyWrite(legacyService.addVaultItem)
export const useRemoveVaultItem = () => useLegacyWrite(legacyService.removeVaultItem)
