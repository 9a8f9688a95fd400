/*
 * Reads the user's other addresses through one cached query and keeps it in step with the
 * mutations that change them. Each mutation puts the returned user into the auth store; verifying
 * then invalidates the list, while the other two write the list they got back straight into the
 * cache.
 */
import { queryOptions, useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { invalidate } from '@/services/invalidate'
import { useAuthStore } from '@/stores/account/auth'
import { userService } from './user'

const emailsQuery = queryOptions({ queryKey: ['me-emails'], queryFn: userService.getEmails, refetchOnMount: 'always' })

/** The user's addresses besides the primary one. */
export const useOtherEmails = () => useQuery(emailsQuery).data?.others ?? []

export function useVerifyEmail() {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: userService.verifyEmailCode,
    onSuccess: user => {
      useAuthStore.getState().setUser(user)
      // This answer holds the user but no address list, so the list has to be fetched anew.
      invalidate(cache, emailsQuery.queryKey)
    },
  })
}

function useEmailChange(mutationFn: typeof userService.setPrimaryEmail) {
  const cache = useQueryClient()
  return useMutation({
    mutationFn,
    onSuccess: ({ user, others }) => {
      useAuthStore.getState().setUser(user)
      cache.setQueryData(emailsQuery.queryKey, { others })
    },
  })
}

export const useSetPrimaryEmail = () => useEmailChange(userService.setPrimaryEmail)
export const useRemoveEmail = () => useEmailChange(userService.removeEmail)
