/*
 * Reads the proposed actions under a key that holds the user's id, and has them fetched again once
 * a dismissal has succeeded.
 */
import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import type { Dismissal } from '@/domain/records/home/myAction'
import { invalidate } from '@/services/invalidate'
import { useAuthStore } from '@/stores/account/auth'
import { myActionsService } from './myActions'

export function useMyActions() {
  const userId = useAuthStore(store => store.user?.id)
  return useQuery({
    queryKey: ['myActions', userId],
    queryFn: myActionsService.list,
    enabled: userId !== undefined,
    staleTime: 0,
    refetchOnWindowFocus: false,
  })
}

export function useDismissMyAction() {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: ({ kind, mode }: Dismissal) => myActionsService.dismiss(kind, mode),
    // Keys match by their beginning, so this reaches the list without knowing the user's id.
    onSuccess: () => invalidate(cache, ['myActions']),
  })
}
