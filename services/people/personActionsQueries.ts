import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { invalidate } from '@/services/invalidate'
import { personActionsService } from './personActions'

const keyOf = (id: string) => ['personActions', id]

export const usePersonActions = (id: string) =>
  useQuery({ queryKey: keyOf(id), queryFn: () => personActionsService.list(id) })

export function useDismissPersonAction(id: string) {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: ({ kind, mode }: { kind: string; mode: 'later' | 'stop' }) =>
      personActionsService.dismiss(id, kind, mode),
    onSuccess: () => invalidate(cache, keyOf(id)),
  })
}

/** Gives "sent", "already" or, when it failed, false. */
export function useSendWelcome(id: string) {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: () => personActionsService.sendWelcome(id),
    onSuccess: result => {
      if (result) invalidate(cache, keyOf(id), ['pointTransactions'])
    },
  })
}
