import {
  type QueryKey,
  queryOptions,
  replaceEqualDeep,
  type UseMutationOptions,
  useInfiniteQuery,
  useIsMutating,
  useMutation,
  useQuery,
  useQueryClient,
} from '@tanstack/react-query'
import { useEffect } from 'react'
import { timeNow } from '@/device/system/clock'
import { DELIVERY_REWARD_RECENT_HOURS } from '@/domain/notifications/item'
import type { ProfileFields, ReceivePref, User } from '@/domain/records/account/user'
import { HOUR_MS } from '@/domain/time/calendarDay'
import { invalidate, LETTER_KEYS } from '@/services/invalidate'
import { onPresent } from '@/services/onPresent'
import { isUnanswered } from '@/services/refusal'
import { useAuthStore } from '@/stores/account/auth'
import { userService } from './user'

const VOICE_KEYS = [['voices'], ...LETTER_KEYS]

/** The ledger, newest first, a page at a time. */
export const usePointTransactions = () =>
  useInfiniteQuery({
    queryKey: ['pointTransactions', 'pages'],
    queryFn: ({ pageParam }) => userService.pointTransactions({ before: pageParam }),
    initialPageParam: undefined as string | undefined,
    getNextPageParam: ({ next }) => next,
    select: ({ pages }) => pages.flatMap(({ entries }) => entries),
  })

/** What the ledger has to tell as news. */
export const useRecentTransactions = () =>
  useQuery({
    queryKey: ['pointTransactions', 'recent'],
    queryFn: async () => {
      const since = new Date(timeNow().getTime() - DELIVERY_REWARD_RECENT_HOURS * HOUR_MS).toISOString()
      return (await userService.pointTransactions({ since })).entries
    },
  })

const voicesQuery = queryOptions({ queryKey: ['voices'], queryFn: userService.getVoices })
export const useVoices = () => useQuery(voicesQuery)

export const useSignatures = () => useQuery({ queryKey: ['signatures'], queryFn: userService.getSignatures })

export const useMyHandwriting = () =>
  useQuery({
    queryKey: ['handwriting'],
    queryFn: userService.getHandwriting,
    enabled: useAuthStore(({ user }) => !!user?.hasHandwriting),
    staleTime: 300_000,
  })

/** The glyphs to draw the user's letters with, while they want their own handwriting. */
export function useActiveHandwriting() {
  const isOn = useAuthStore(({ user }) => !!user?.handwritingOn)
  const { data } = useMyHandwriting()
  return (isOn && data?.handwriting) || null
}

/**
 * Reads what has changed elsewhere. An answer that something saved here has overtaken is out of date. A user who is as
 * before stays the same object, for which nothing is drawn anew.
 */
export async function refreshUser() {
  const { user: known, setUser } = useAuthStore.getState()
  const user = await userService.me()
  if (useAuthStore.getState().user === known) setUser(replaceEqualDeep(known, user))
}

/**
 * Reads the user when a page opens that shows or changes their record, and whenever `cause` is another one. Gives how
 * that goes, with a way to try again.
 */
export function useFreshUser(cause?: unknown) {
  const { mutate: refetch, isError, isPending: isFetching } = useMutation({ mutationFn: refreshUser })
  // biome-ignore lint/correctness/useExhaustiveDependencies: another cause is the reason to read it again
  useEffect(() => refetch(), [refetch, cause])
  return { isError, isFetching, refetch: () => refetch() }
}

/** A write that has failed may have been carried out all the same, and only its answer got lost: what holds now is read. */
function readAfterFailure(_answer: unknown, error: Error | null) {
  if (error && isUnanswered(error)) refreshUser().catch(() => {}) // the next page that shows the user reads them again
}

/** A write whose answer shows the changed user; what lies under the `stale` keys is fetched again after it. */
function useUserWrite<Input = void, Answer extends User | { user: User } = User, Before = unknown>(
  write: (input: Input) => Promise<Answer>,
  stale: QueryKey[] = [],
  optimism: Pick<UseMutationOptions<Answer, Error, Input, Before>, 'onMutate' | 'onError'> = {},
) {
  const cache = useQueryClient()
  return useMutation({
    ...optimism,
    mutationFn: write,
    onSuccess: answer => {
      useAuthStore.getState().setUser('user' in answer ? answer.user : answer)
      invalidate(cache, ...stale)
    },
    onSettled: readAfterFailure,
  })
}

/** Other times start the count to the next alive check anew. */
export const useSetAliveTimes = () =>
  useUserWrite((times: Pick<User, 'aliveCheckDays' | 'graceHours'>) => userService.update(times), [['trigger']])

const UPDATE_ME = ['me', 'update']

/** Writes go out one at a time. One that builds on the user's record is given as a function of it as it is by then. */
export function useUpdateMe() {
  const cache = useQueryClient()
  return useMutation({
    mutationKey: UPDATE_ME,
    scope: { id: 'me' },
    mutationFn: async (patch: Partial<ProfileFields> | ((user: User) => Partial<ProfileFields>)) => {
      if (typeof patch !== 'function') return userService.update(patch)
      const known = useAuthStore.getState().user ?? (await userService.me())
      return onPresent(known, user => userService.update(patch(user), user))
    },
    onSuccess: ({ user, grantedWordsMl }) => {
      useAuthStore.getState().setUser(user)
      if (grantedWordsMl > 0) invalidate(cache, ['pointTransactions'])
    },
    onSettled: readAfterFailure,
  })
}

export const useIsUpdatingMe = () => useIsMutating({ mutationKey: UPDATE_ME }) > 0

export const wordCandidatesQuery = queryOptions({
  queryKey: ['frequent-word-candidates'],
  queryFn: userService.frequentWordCandidates,
  staleTime: 60_000,
})

/** What others may find out about the user. */
const SHARING_CALLS = {
  phoneDiscoverable: userService.setPhoneDiscoverable,
  shareEmailWithContacts: userService.setShareEmail,
  shareBirthdateWithContacts: userService.setShareBirthdate,
}
export type SharingSetting = keyof typeof SHARING_CALLS

export const useSetSharing = (setting: SharingSetting) => useUserWrite(SHARING_CALLS[setting])

// Both may let letters through that were held back.
export const useSetReceivePref = () =>
  useUserWrite((receivePref: ReceivePref) => userService.update({ receivePref }), [['memorials']])
export const useSyncContacts = () => useUserWrite(userService.syncContacts, [['memorials']])

/** The new voice is listed at once, while it is still being uploaded. */
export function useAddVoice() {
  const cache = useQueryClient()
  const { queryKey } = voicesQuery
  return useUserWrite(
    ({ uri, duration }: { uri: string; duration: number }) => userService.addVoice(uri, duration),
    VOICE_KEYS,
    {
      onMutate: async ({ uri, duration }) => {
        await cache.cancelQueries({ queryKey })
        const before = cache.getQueryData(queryKey)
        const now = new Date()
        const voice = { id: `optimistic_${now.getTime()}`, audioUrl: uri, duration, createdAt: now.toISOString() }
        cache.setQueryData(queryKey, {
          voices: [voice, ...(before?.voices ?? [])],
          activeId: before?.voices.length ? before.activeId : voice.id,
        })
        return before
      },
      onError: (_error, _recording, before) => {
        if (before) cache.setQueryData(queryKey, before)
        else cache.resetQueries({ queryKey }) // nothing was listed before, and the new voice was never saved
      },
    },
  )
}

export const useSelectVoice = () => useUserWrite(userService.selectVoice, VOICE_KEYS)
export const useDeleteVoiceRecord = () => useUserWrite(userService.deleteVoiceRecord, VOICE_KEYS)

export const useAddSignature = () => useUserWrite(userService.addSignature, [['signatures']])
export const useSelectSignature = () => useUserWrite(userService.selectSignature, [['signatures']])
export const useDeleteSignatureRecord = () => useUserWrite(userService.deleteSignatureRecord, [['signatures']])

export const useSaveHandwriting = () => useUserWrite(userService.saveHandwriting, [['handwriting']])
export const useSetHandwritingOn = () => useUserWrite(userService.setHandwritingOn, [['handwriting']])
export const useDeleteHandwriting = () => useUserWrite(userService.deleteHandwriting, [['handwriting']])

export const useSetStationery = () => useUserWrite(userService.setStationery)
