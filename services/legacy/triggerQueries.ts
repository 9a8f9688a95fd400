import { queryOptions, useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { invalidate } from '@/services/invalidate'
import { triggerService } from './trigger'

const triggerQuery = queryOptions({ queryKey: ['trigger'], queryFn: triggerService.status })

/** With `fresh`, it is fetched again each time a screen that reads it appears. */
export const useTriggerStatus = ({ fresh = false } = {}) =>
  useQuery({ ...triggerQuery, refetchOnMount: fresh ? 'always' : true })

export function useAliveCheck() {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: triggerService.alive,
    onSuccess: () => invalidate(cache, triggerQuery.queryKey),
  })
}

export function useSetAlivePeriod() {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: triggerService.setPeriod,
    onSuccess: ({ aliveCheckDays, lastAliveAt, aliveBaseAt }) => {
      cache.setQueryData(
        triggerQuery.queryKey,
        status => status && { ...status, aliveCheckDays, lastAliveAt, aliveBaseAt },
      )
      invalidate(cache, triggerQuery.queryKey)
    },
  })
}

export function useCancelTrigger() {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: triggerService.cancel,
    onSuccess: () => invalidate(cache, triggerQuery.queryKey),
  })
}
