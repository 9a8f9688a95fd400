import { queryOptions, useMutation, useQueryClient } from '@tanstack/react-query'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'
import { showTryLater } from '@/stores/notices/failure'

const path = ENDPOINTS.me.selfInitiate

/** Whether the user wants no letters that their own self sends unasked. */
type SelfInitiate = { off: boolean }

export const selfInitiateQuery = queryOptions({
  queryKey: ['self-initiate'],
  queryFn: async () => (await api.get<SelfInitiate>(path)).data,
  staleTime: 60_000,
})

/** The setting changes at once, and goes back when the server refuses. */
export function useSetSelfInitiate() {
  const cache = useQueryClient()
  const { queryKey } = selfInitiateQuery
  return useMutation({
    mutationFn: (setting: SelfInitiate) => api.patch(path, setting),
    onMutate: async setting => {
      // An older answer that is still on its way would undo the change.
      await cache.cancelQueries({ queryKey })
      cache.setQueryData(queryKey, setting)
    },
    onError: (_, { off }) => {
      cache.setQueryData(queryKey, { off: !off })
      cache.invalidateQueries({ queryKey }) // it may have been carried out all the same
      showTryLater('바꾸지 못했어요')
    },
  })
}
