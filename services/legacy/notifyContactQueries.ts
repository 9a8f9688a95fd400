/*
 * The contact list is read through one query, and its changes go through a shared mutation
 * wrapper. Writes don't edit the cached list but invalidate it.
 */
import { queryOptions, useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import type { NotifyContactDraft } from '@/domain/records/legacy/legacy'
import { notifyContactService } from './notifyContact'

const contactsQuery = queryOptions({ queryKey: ['notifyContacts'], queryFn: notifyContactService.list })

export const useNotifyContacts = () => useQuery(contactsQuery)

/** Done only once the list shows it. */
function useContactWrite<Input, Answer>(write: (input: Input) => Promise<Answer>) {
  const cache = useQueryClient()
  const { queryKey } = contactsQuery
  // The promise is returned on purpose: the mutation stays pending until a mounted list has been
  // fetched again. Without it, mutateAsync would resolve over the old list.
  return useMutation({ mutationFn: write, onSuccess: () => cache.invalidateQueries({ queryKey }) })
}

export const useAddNotifyContact = () => useContactWrite(notifyContactService.add)

export const useUpdateNotifyContact = () =>
  useContactWrite(({ id, patch }: { id: string; patch: Partial<NotifyContactDraft> }) =>
    notifyContactService.update(id, patch),
  )

export const useDeleteNotifyContact = () => useContactWrite(notifyContactService.remove)
