/*
 * Holds the queries for what was learned about one person, and the mutations that change it. Each
 * mutation takes its key from the query it affects, so the two cannot drift apart. Answers count
 * as fresh for a minute unless a mutation invalidates them sooner.
 */
import { queryOptions, useMutation, useQueryClient } from '@tanstack/react-query'
import { invalidate } from '@/services/invalidate'
import { letterMemoryService } from './letterMemory'

/**
 * An empty id stands for no person yet and keeps the query from running.
 */
export const letterMemoryQuery = (recipientId: string) =>
  queryOptions({
    queryKey: ['letter-memory', recipientId],
    queryFn: () => letterMemoryService.get(recipientId),
    enabled: recipientId !== '',
    staleTime: 60_000,
  })

/**
 * Not tried again after a failure, unlike the memories above, which keep the client's own retry
 * setting.
 */
export const personStyleTypeQuery = (recipientId: string) =>
  queryOptions({
    queryKey: ['person-style-type', recipientId],
    queryFn: () => letterMemoryService.styleType(recipientId),
    enabled: recipientId !== '',
    staleTime: 60_000,
    retry: 0,
  })

export function useStyleTypeSeen(recipientId: string) {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: () => letterMemoryService.styleTypeSeen(recipientId),
    onSuccess: () => invalidate(cache, personStyleTypeQuery(recipientId).queryKey),
  })
}

/** Memories that the user deleted or reworded, by their ids. */
export type MemoryEdits = { deletedIds: readonly string[]; edits: Readonly<Record<string, string>> }

/** Sends all edits of a person's memories at once, and fails when one of them does. */
export function useCommitMemories() {
  const cache = useQueryClient()
  return useMutation({
    // The requests run side by side in no sure order, so a rewording could arrive after the
    // deletion of the same memory. That is why edits of deleted ids are dropped: with `deletedIds`
    // ['a'] and edits for 'a' and 'b', only 'a' is deleted and only 'b' is patched.
    mutationFn: ({ recipientId, deletedIds, edits }: MemoryEdits & { recipientId: string }) =>
      Promise.all([
        ...deletedIds.map(id => letterMemoryService.remove(recipientId, id)),
        ...Object.entries(edits)
          .filter(([id]) => !deletedIds.includes(id))
          .map(([id, text]) => letterMemoryService.update(recipientId, id, text)),
      ]),
    onSuccess: (_, { recipientId }) =>
      invalidate(cache, letterMemoryQuery(recipientId).queryKey, ['personActions', recipientId]),
  })
}
