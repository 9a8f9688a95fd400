import { queryOptions, useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import type { LegacyWill } from '@/domain/records/legacy/legacy'
import { invalidate } from '@/services/invalidate'
import { isRefusedWith } from '@/services/refusal'
import { legacyWillsService } from './legacyWills'

const NO_WILLS: LegacyWill[] = []

const willsQuery = queryOptions({ queryKey: ['legacyWills'], queryFn: legacyWillsService.list })

/** Fetched anew on every opening: an editor that starts from an old text would save it over the newer one. */
export function useLegacyWills() {
  const query = useQuery({ ...willsQuery, refetchOnMount: 'always' })
  return { ...query, wills: query.data ?? NO_WILLS }
}

const withWill = (wills: LegacyWill[], will: LegacyWill) =>
  wills.some(({ recipientId }) => recipientId === will.recipientId)
    ? wills.map(known => (known.recipientId === will.recipientId ? will : known))
    : [...wills, will]

function useWillWrite<Input>(write: (input: Input) => Promise<LegacyWill>) {
  const cache = useQueryClient()
  const { queryKey } = willsQuery
  return useMutation({
    mutationFn: write,
    onSuccess: async will => {
      // A list that was asked for before this write must not land on top of it.
      await cache.cancelQueries({ queryKey })
      // Without the others, this will alone would pass for the whole list.
      if (!cache.setQueryData(queryKey, wills => wills && withWill(wills, will))) invalidate(cache, queryKey)
    },
    // Another device has sealed or changed it.
    onError: error => {
      if (isRefusedWith(error, 409)) invalidate(cache, queryKey)
    },
  })
}

type Words = Pick<LegacyWill, 'recipientId' | 'willText'>

export const useSaveLegacyWill = () =>
  useWillWrite(({ recipientId, willText, known }: Words & { known: LegacyWill | null }) =>
    legacyWillsService.save(recipientId, willText, known),
  )
export const useSealLegacyWill = () => useWillWrite(legacyWillsService.seal)
export const useUnsealLegacyWill = () => useWillWrite(legacyWillsService.unseal)

export function useDeleteLegacyWill() {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: legacyWillsService.delete,
    onSuccess: (_, deleted) =>
      cache.setQueryData(willsQuery.queryKey, wills =>
        wills?.filter(({ recipientId }) => recipientId !== deleted.recipientId),
      ),
    onError: () => invalidate(cache, willsQuery.queryKey),
  })
}
