import { type QueryClient, queryOptions, skipToken, useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import type { NarrationStatus } from '@/domain/records/letters/media'
import type { ComposeDraft, Message } from '@/domain/records/letters/message'
import { invalidate } from '@/services/invalidate'
import { useNarrationFlow } from '@/services/media/narrationFlow'
import { isRefusedWith } from '@/services/refusal'
import { useMessageStore } from '@/stores/letters/message'
import { usePaidGiftsStore } from '@/stores/wallet/paidGifts'
import { messageService } from './message'

export const messagesQuery = queryOptions({
  queryKey: ['messages'],
  queryFn: async () => {
    const messages = await messageService.list()
    useMessageStore.getState().setMessages(messages)
    return messages
  },
})

export const useMessages = () => useQuery(messagesQuery)

export const useMessage = (id?: string) =>
  useQuery({
    queryKey: ['message', id],
    queryFn: id ? () => messageService.get(id) : skipToken,
    refetchOnMount: 'always',
  })

export const useMessageNarration = (id: string, recorded?: NarrationStatus | null) =>
  useNarrationFlow(
    ['message-narration', id],
    force => messageService.startNarration(id, force),
    () => messageService.narrationStatus(id),
    recorded,
  )

/** Shows a saved letter, and at the top of the list, before either is fetched again: an edit must not begin from an older one. */
const upsertMessageInCache = (cache: QueryClient, saved: Message) => {
  // While private view is locked, a hidden person comes back without a name, and their letters are in no list.
  if (!saved.id || saved.recipients.some(({ isPrivate, name }) => isPrivate && !name)) return
  cache.setQueryData<Message>(['message', saved.id], known => known && saved)
  cache.setQueryData(
    messagesQuery.queryKey,
    letters => letters && [saved, ...letters.filter(({ id }) => id !== saved.id)],
  )
}

/** Another device has changed or deleted the letter, or it has gone out. */
const showPresent = (cache: QueryClient, id: string, error: unknown) => {
  if (isRefusedWith(error, 404, 409)) invalidate(cache, ['messages'], ['message', id])
}

/** What the server learns from the user's letters. */
const LEARNED = [
  ['suggestions'],
  ['letter-memory'],
  ['person-style-type'],
  ['self-learned'],
  ['me-letter-habits'],
  ['me-style-profile'],
  ['me-style-type'],
  ['frequent-word-candidates'],
]

const SAVING = { mutationKey: ['save-letter'] }
type Saving = { id?: string; saveKey?: string | null; data?: ComposeDraft }

/** Whether a letter is just being written or sent, by any of the ids and save keys that it goes by. */
export const isSavingLetter = (cache: QueryClient, names: (string | null | undefined)[]) =>
  cache.isMutating({
    ...SAVING,
    predicate: ({ state }) => {
      const { id, saveKey, data } = state.variables as Saving
      return [id, saveKey, data?.saveKey].some(name => !!name && names.includes(name))
    },
  }) > 0

/** For what belongs to that, but isn't itself a change of the letter: its video is ordered before it is sent. */
export const asSaving = <Result>(cache: QueryClient, id: string, work: () => Promise<Result>) =>
  cache
    .getMutationCache()
    .build<Result, Error, Saving, unknown>(cache, { ...SAVING, mutationFn: work })
    .execute({ id })

export function useCreateMessage() {
  const cache = useQueryClient()
  return useMutation({
    ...SAVING,
    mutationFn: (letter: ComposeDraft) => messageService.create(letter),
    // It may have been stored all the same.
    onError: () => invalidate(cache, ['messages']),
    onSuccess: saved => {
      upsertMessageInCache(cache, saved)
      invalidate(cache, ['messages'], ['stats'], ['pointTransactions'], ['storageFee'], ...LEARNED)
    },
  })
}

export function useUpdateMessage() {
  const cache = useQueryClient()
  return useMutation({
    ...SAVING,
    /** `from` is the version of the letter that the change began from. */
    mutationFn: ({ id, data, from }: { id: string; data: ComposeDraft; from?: string }) =>
      messageService.update(id, data, from),
    onError: (error, { id }) => showPresent(cache, id, error),
    onSuccess: (saved, { id }) => {
      upsertMessageInCache(cache, saved)
      invalidate(
        cache,
        ['messages'],
        ['message', id],
        ['notifications'],
        ['pointTransactions'],
        ['storageFee'],
        ...LEARNED,
      )
    },
  })
}

type Shown = Pick<Message, 'id' | 'status' | 'version'>

export function useDeleteMessage() {
  const cache = useQueryClient()
  return useMutation({
    /** Only what was shown is deleted. One that has gone out can't be changed any more. */
    mutationFn: ({ id, status, version }: Shown) => messageService.delete(id, status === 'sent' ? undefined : version),
    onError: (error, { id }) => showPresent(cache, id, error),
    onSuccess: (ungiven, { id, status }) => {
      const letter = cache.getQueryData(messagesQuery.queryKey)?.find(letter => letter.id === id)
      // What was paid to go along with it can go with another. A yearly letter may have had one along already.
      for (const gift of [ungiven, status !== 'sent' && letter?.giftPackId])
        if (gift) usePaidGiftsStore.getState().keep(gift)
      cache.setQueryData(messagesQuery.queryKey, letters => letters?.filter(letter => letter.id !== id))
      cache.removeQueries({ queryKey: ['message', id] })
      invalidate(cache, ['messages'], ['pointTransactions'], ...LEARNED)
    },
  })
}

export function useForwardMessage(id: string) {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: (recipientIds: string[]) => messageService.forward(id, recipientIds),
    onSuccess: () => invalidate(cache, ['messages']),
  })
}

export function useShareNowMessage() {
  const cache = useQueryClient()
  return useMutation({
    ...SAVING,
    mutationFn: ({ id, from }: { id: string; from?: string }) => messageService.shareNow(id, from),
    onSuccess: shared => {
      upsertMessageInCache(cache, shared)
      invalidate(cache, ['messages'], ['stats'], ['memorials'], ['pointTransactions'], ...LEARNED)
    },
  })
}

/** The calls by which a letter is written and leaves, for what goes on while screens come and go. */
export function useLetterCalls() {
  const cache = useQueryClient()
  const { mutateAsync: create } = useCreateMessage()
  const { mutateAsync: update } = useUpdateMessage()
  const { mutateAsync: shareNow } = useShareNowMessage()
  return { cache, create, update, shareNow }
}

export type LetterCalls = ReturnType<typeof useLetterCalls>
