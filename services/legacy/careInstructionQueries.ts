/*
 * Shares one cached list of care records between the views and the mutations. A change is given as
 * a function of the ward's present lists, so callers need not hold the record themselves. After a
 * write the list is fetched again.
 */
import { queryOptions, useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { type CareLists, NO_CARE } from '@/domain/legacy/wards'
import type { CarePatch } from '@/domain/records/legacy/legacy'
import { onPresent } from '@/services/onPresent'
import { careInstructionService } from './careInstruction'

const careQuery = queryOptions({ queryKey: ['careInstructions'], queryFn: careInstructionService.list })
const { queryKey } = careQuery

export const useCareInstructions = () => useQuery(careQuery)

/** Which lists of a ward change, and how. */
export type CareChange = (care: CareLists) => CarePatch

/** Done only once the list shows the change. */
export function useSetCareInstruction() {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: async ({ wardRecipientId, change }: { wardRecipientId: string; change: CareChange }) => {
      // Takes the cached list when there is one, and fetches it otherwise.
      const records = await cache.ensureQueryData(careQuery)
      const known = records.find(record => record.wardRecipientId === wardRecipientId) ?? null
      // The patch is worked out inside the callback, so it and the record sent with it come from
      // the same `care`. A ward without a record starts from `NO_CARE`.
      return onPresent(known, care => careInstructionService.set(wardRecipientId, change(care ?? NO_CARE), care))
    },
    onSuccess: saved => {
      // Holds also when the list then fails to come.
      cache.setQueryData(queryKey, records =>
        records?.map(record => (record.wardRecipientId === saved.wardRecipientId ? saved : record)),
      )
      // Returned so that the mutation stays pending until the fetch is over. A failed fetch does
      // not reject here. A record new to the list is not added by the step above and appears with
      // this fetch.
      return cache.invalidateQueries({ queryKey })
    },
  })
}

export function useRemoveCareInstruction() {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: careInstructionService.remove,
    // Runs after a failure too, since the list may then be out of date.
    onSettled: () => cache.invalidateQueries({ queryKey }),
  })
}
