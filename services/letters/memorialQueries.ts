/*
 * Keeps received letters in the query cache, the list under one key and each opened letter under
 * its own, and corrects those entries when a letter is opened, deleted or reacted to. Opening a
 * letter also records its read time outside the cache, and the list is passed through that record
 * whenever it is selected. So a list answer that lags behind cannot make an opened letter look
 * unread.
 */
import { type QueryClient, queryOptions, skipToken, useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { currentReaction } from '@/domain/letters/reactions'
import type { NarrationStatus } from '@/domain/records/letters/media'
import type { Memorial } from '@/domain/records/letters/memorial'
import { invalidate } from '@/services/invalidate'
import { useNarrationFlow } from '@/services/media/narrationFlow'
import { setGiftReaction } from '@/services/wallet/veluGiftQueries'
import { showTryLater } from '@/stores/notices/failure'
import { memorialService } from './memorial'

/** When letters were read, by their ids, for as long as the app runs: a list fetched later may not know it yet. */
const readTimes = new Map<string, string>()

/**
 * A time from the server wins; the remembered one only fills a gap, and without either the value
 * stays null or undefined as it came.
 */
const withReadTime = (memorial: Memorial): Memorial =>
  memorial.readAt ? memorial : { ...memorial, readAt: readTimes.get(memorial.id) ?? memorial.readAt }

const withReadTimes = (memorials: Memorial[]) => memorials.map(withReadTime)

export const memorialsQuery = queryOptions({ queryKey: ['memorials'], queryFn: memorialService.list })

/**
 * The selection changes what the hook returns, while the cache holds the list as fetched or last
 * written.
 */
export const useMemorials = () => useQuery({ ...memorialsQuery, select: withReadTimes })

async function openMemorial(id: string, cache: QueryClient): Promise<Memorial> {
  const memorial = await memorialService.detail(id)
  if (memorial.readAt) {
    // This must come before the cache write, because withReadTimes reads the map. The map alone
    // would not make a mounted list render again; the write does. With no list loaded the updater
    // gives undefined, and nothing is stored.
    readTimes.set(id, memorial.readAt)
    cache.setQueryData(memorialsQuery.queryKey, memorials => memorials && withReadTimes(memorials))
  }
  return memorial
}

export const useMemorial = (id?: string) =>
  useQuery({
    queryKey: ['memorial', id],
    queryFn: id ? ({ client }) => openMemorial(id, client) : skipToken,
  })

export function useDeleteMemorial() {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: (id: string) => memorialService.remove(id),
    onSuccess: (_, id) => {
      // The letter leaves the cached list at once, without waiting for a new answer.
      cache.setQueryData(memorialsQuery.queryKey, letters => letters?.filter(letter => letter.id !== id))
      invalidate(cache, memorialsQuery.queryKey)
      // Its screen still shows it while it leaves.
      cache.invalidateQueries({ queryKey: ['memorial', id], refetchType: 'none' })
    },
  })
}

export function useLikeMemorial(id: string) {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: (reaction?: string) => memorialService.like(id, reaction),
    onError: () => showTryLater('반응을 남기지 못했어요'),
    onSuccess: ({ likedAt, reaction }) => {
      // Takes both values from the server's answer, not from the reaction that was sent, and
      // leaves the cache alone when the letter was never loaded.
      cache.setQueryData<Memorial>(['memorial', id], memorial => memorial && { ...memorial, likedAt, reaction })
      setGiftReaction(cache, id, currentReaction({ likedAt, reaction }))
    },
  })
}

export const useNarration = (id: string, recorded?: NarrationStatus | null) =>
  useNarrationFlow(
    ['memorial-narration', id],
    force => memorialService.startNarration(id, force),
    () => memorialService.narrationStatus(id),
    recorded,
  )
