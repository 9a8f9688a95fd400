import { type QueryClient, queryOptions, useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import type { TriggerStatus } from '@/domain/records/legacy/trigger'
import { refreshUser } from '@/services/account/accountQueries'
import { invalidate } from '@/services/invalidate'
import { mergeIntoUser } from '@/stores/account/auth'
import { triggerService } from './trigger'

const triggerQuery = queryOptions({ queryKey: ['trigger'], queryFn: triggerService.status })

/** With `fresh`, it is fetched again each time a screen that reads it appears. */
export const useTriggerStatus = ({ fresh = false } = {}) =>
  useQuery({ ...triggerQuery, refetchOnMount: fresh ? 'always' : true })

/**
 * Each write here is a sign of life, which also takes back the approvals that the user's record shows, and the times of
 * the silence that it ends.
 */
function noteSignOfLife(cache: QueryClient, known: Partial<TriggerStatus> = {}) {
  cache.setQueryData(
    triggerQuery.queryKey,
    status => status && { ...status, waitDays: undefined, verifyAt: undefined, ...known },
  )
  invalidate(cache, triggerQuery.queryKey, ['guardians'])
  refreshUser().catch(() => {})
}

export function useAliveCheck() {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: triggerService.alive,
    onSuccess: ({ lastAliveAt, grantedMl, veluTotal }) => {
      mergeIntoUser({ narrationPoints: veluTotal })
      noteSignOfLife(cache, { lastAliveAt, aliveBaseAt: lastAliveAt })
      if (grantedMl > 0) invalidate(cache, ['pointTransactions'])
    },
  })
}

export function useSetAlivePeriod() {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: triggerService.setPeriod,
    onSuccess: ({ aliveCheckDays, lastAliveAt, aliveBaseAt }) => {
      mergeIntoUser({ aliveCheckDays })
      noteSignOfLife(cache, { aliveCheckDays, lastAliveAt, aliveBaseAt })
    },
  })
}

export function useCancelTrigger() {
  const cache = useQueryClient()
  return useMutation({ mutationFn: triggerService.cancel, onSuccess: () => noteSignOfLife(cache) })
}
