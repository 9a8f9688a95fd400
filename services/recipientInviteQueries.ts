/*
 * Reads the invite joins under the key that `useAddRecipient` invalidates.
 */
import { useQuery } from '@tanstack/react-query'
import { recipientInviteService } from './recipientInvite'

export const useInviteJoins = () => useQuery({ queryKey: ['inviteJoins'], queryFn: recipientInviteService.joins })
