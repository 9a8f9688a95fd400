/*
 * Keeps the gift lists in the query cache and describes the other person of a gift. A claim takes
 * the new balance from the answer and has the lists and figures that depend on it read again,
 * while a reaction is written straight into the cached lists.
 */
import { type QueryClient, useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { senderGa, senderOf } from '@/domain/letters/sender'
import { type Who, withEge } from '@/domain/people/names'
import type { VeluGift } from '@/domain/records/wallet/velu'
import { invalidate } from '@/services/invalidate'
import { toAbsolute } from '@/services/media/mediaPaths'
import { recipientAvatar } from '@/services/people/avatars'
import { useRecipients } from '@/services/people/recipientQueries'
import { mergeIntoUser, useAuthStore } from '@/stores/account/auth'
import { STORAGE_FEE_KEY } from './storageFeeQueries'
import { veluGiftService } from './veluGift'

/**
 * React Query matches keys by their beginning, so this one key reaches all three lists in
 * `setGiftReaction`. A new list needs the same beginning to be reached too.
 */
const GIFTS_KEY = ['velu-gifts']
const VELU_GIFTS_KEY = [...GIFTS_KEY, 'all']
const SENT_VELU_GIFTS_KEY = [...GIFTS_KEY, 'sent']
const PENDING_VELU_GIFTS_KEY = [...GIFTS_KEY, 'pending']

const useIsSignedIn = () => useAuthStore(({ user }) => !!user?.id)

export const useVeluGifts = () =>
  useQuery({ queryKey: VELU_GIFTS_KEY, queryFn: veluGiftService.list, enabled: useIsSignedIn(), staleTime: 30_000 })

export const useSentVeluGifts = () =>
  useQuery({
    queryKey: SENT_VELU_GIFTS_KEY,
    queryFn: veluGiftService.sent,
    enabled: useIsSignedIn(),
    staleTime: 30_000,
  })

/**
 * `isPolled` alone decides whether this list is fetched; unlike in the two hooks above, the
 * sign-in is not looked at here.
 */
export const usePendingVeluGifts = (isPolled: boolean) =>
  useQuery({
    queryKey: PENDING_VELU_GIFTS_KEY,
    queryFn: veluGiftService.pending,
    enabled: isPolled,
    refetchInterval: 30_000,
    staleTime: 10_000,
  })

/** Who gave a gift, or was given it: as texts that name them take them, in a sentence (엄마가, 엄마에게), and their picture. */
export function useGiftPerson({ side, personId, fromName, fromAvatarUrl, isByOthers }: VeluGift) {
  const { data: people } = useRecipients()
  // A person found among the recipients goes before the name that came with the gift.
  const person = people?.find(({ id }) => id === personId)
  const drawn = recipientAvatar(person ?? { name: fromName })
  const who: Who = person ?? fromName
  const giver = senderOf({ fromName, senderId: personId ?? '', isByOthers }, person)
  // In a sent gift `fromName` holds the receiver, so the phrase says to whom it went, not who gave
  // it.
  const phrase = side === 'sent' ? withEge(who) : senderGa(giver)
  return { who, phrase, avatar: toAbsolute(fromAvatarUrl?.trim()) || drawn }
}

/** Takes a gift by its id. */
export function useClaimVeluGift() {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: veluGiftService.claim,
    // What this returns reaches `onSuccess` as its third argument: the user at the time of asking.
    onMutate: () => useAuthStore.getState().user?.id,
    onSuccess: ({ balance }, _, askedBy) => {
      // Someone else may have signed in before the answer came.
      if (askedBy !== useAuthStore.getState().user?.id) return
      mergeIntoUser({ narrationPoints: balance })
      // Storage fees are among these because owed fees take whatever 벨루 come in.
      invalidate(cache, PENDING_VELU_GIFTS_KEY, VELU_GIFTS_KEY, STORAGE_FEE_KEY, ['velu-stats'], ['pointTransactions'])
    },
  })
}

/** A gift shows the reaction to the letter that it came with. */
export const setGiftReaction = (cache: QueryClient, memorialId: string, reaction: string | null) =>
  cache.setQueriesData<VeluGift[]>({ queryKey: GIFTS_KEY }, gifts =>
    gifts?.map(gift => (gift.memorialId === memorialId ? { ...gift, reaction } : gift)),
  )
