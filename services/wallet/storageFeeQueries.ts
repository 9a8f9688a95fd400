import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import type { Placement } from '@/domain/records/wallet/velu'
import { useAppFeatures } from '@/services/app/features'
import { invalidate } from '@/services/invalidate'
import { mergeIntoUser } from '@/stores/account/auth'
import { storageFeeService } from './storageFee'

export const STORAGE_FEE_KEY = ['storageFee']

/** Placements within one hour share an answer: a fee changes only with the day. */
const hourOf = (instant: string) => instant.slice(0, 13)

export const useStorageFee = (enabled: boolean, placement?: Placement, letterId?: string) =>
  useQuery({
    queryKey:
      placement || letterId
        ? [...STORAGE_FEE_KEY, placement && hourOf(placement.at), placement?.mode, letterId]
        : STORAGE_FEE_KEY,
    queryFn: () => storageFeeService.get(placement, letterId),
    enabled,
    refetchInterval: 15_000,
    staleTime: 5000,
  })

/** The storage fees that are owed, which take whatever 벨루 come in. */
export function useOwedMl() {
  const { storageFees } = useAppFeatures()
  return useStorageFee(storageFees).data?.arrearsMl ?? 0
}

/** Buys a pack by its id. */
export function useBuyVelu() {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: storageFeeService.buyVelu,
    onSuccess: ({ balance }) => {
      mergeIntoUser({ narrationPoints: balance })
      invalidate(cache, STORAGE_FEE_KEY, ['velu-stats'], ['pointTransactions'])
    },
  })
}
