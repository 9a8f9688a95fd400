/*
 * Caches the proposed next steps for each person and drops them when one is dismissed or a
 * newcomer is greeted, so that the server proposes anew.
 */
import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import type { Dismissal } from '@/domain/records/home/myAction'
import { invalidate } from '@/services/invalidate'
import { showToast } from '@/stores/notices/toast'
import { personActionsService } from './personActions'

/**
 * The shared first part lets ['personActions'] address the lists of all people at once.
 */
const keyOf = (id: string) => ['personActions', id]

export const usePersonActions = (id: string) =>
  useQuery({ queryKey: keyOf(id), queryFn: () => personActionsService.list(id) })

export function useDismissPersonAction(id: string) {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: ({ kind, mode }: Dismissal) => personActionsService.dismiss(id, kind, mode),
    onSuccess: () => invalidate(cache, keyOf(id)),
  })
}

/** Greets a newcomer with one of the service's calls for it, and tells how that went. Gives false when it failed. */
export function useSendWelcome(send: (id: string) => Promise<'sent' | 'already' | false>) {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: send,
    // The greeting calls resolve to false instead of throwing, so a failure arrives here too and
    // returns before anything is invalidated.
    onSuccess: result => {
      if (!result) return showToast('환영 인사를 보내지 못했어요. 잠시 뒤에 다시 눌러 주세요', 'error')
      if (result === 'sent') showToast('환영 인사를 보냈어요')
      else showToast('이미 환영 인사를 보냈어요', 'info')
      // `send` may have been given the id of a ledger entry instead of a person's, so no single
      // person's list can be singled out.
      invalidate(cache, ['personActions'], ['pointTransactions'])
    },
  })
}
