import { queryOptions, useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { isPetRecipient } from '@/domain/people/pets'
import type { Recipient } from '@/domain/records/people/recipient'
import { invalidate } from '@/services/invalidate'
import { type InviteSendResult, recipientInviteService } from './recipientInvite'

/** People join while nobody looks, so the list is always asked for anew. */
export const useInviteJoins = () =>
  useQuery({ queryKey: ['inviteJoins'], queryFn: recipientInviteService.joins, refetchOnMount: 'always' })

/** Null when the server doesn't tell: mostly because this one has been added meanwhile. */
export const useInviteJoin = (id: string) =>
  useQuery({ queryKey: ['inviteJoins', id], queryFn: () => recipientInviteService.joinDetail(id) })

/** How one of the user's people can be invited, and what they offer once they are here. */
export const recipientInviteQuery = (id: string) =>
  queryOptions({
    queryKey: ['recipientInvite', id],
    queryFn: () => recipientInviteService.info(id),
    staleTime: 60_000,
  })

/** Pets can't be invited: of them, nothing is known. */
export const useRecipientInvite = (person?: Recipient) =>
  useQuery({ ...recipientInviteQuery(person?.id ?? ''), enabled: person !== undefined && !isPetRecipient(person) })

/** Invites a person: by an e-mail of the service, or through an app that has sent the invitation already. */
export function useInvitePerson(id: string) {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: async (channel: 'email' | 'sms_app' | 'share'): Promise<InviteSendResult> => {
      if (channel === 'email') return recipientInviteService.send(id, channel)
      await recipientInviteService.record(id, channel)
      return { ok: true }
    },
    onSuccess: () => invalidate(cache, recipientInviteQuery(id).queryKey),
  })
}

/** Takes over or declines what a person offers, with one of the service's calls for it. */
export function useAnswerOffer(id: string) {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: (answer: (id: string) => Promise<unknown>) => answer(id),
    onSuccess: () => invalidate(cache, recipientInviteQuery(id).queryKey),
  })
}
