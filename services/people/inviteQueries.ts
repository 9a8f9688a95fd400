/*
 * Accepts an invitation by its code, then invalidates PEOPLE_KEYS, since the inviter now belongs
 * to the user's people.
 */
import { useMutation, useQueryClient } from '@tanstack/react-query'
import { invalidate, PEOPLE_KEYS } from '@/services/invalidate'
import { inviteService } from './invite'

export function useAcceptInvite() {
  const cache = useQueryClient()
  return useMutation({ mutationFn: inviteService.accept, onSuccess: () => invalidate(cache, ...PEOPLE_KEYS) })
}
