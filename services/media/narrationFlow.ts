import { type QueryKey, useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { useEffect, useEffectEvent } from 'react'
import type { NarrationStart, NarrationStatus } from '@/domain/records/letters/media'
import { showTryLater } from '@/stores/notices/failure'

const POLL_MS = 3000

/** Starts the narration video of a letter, and follows the work on it from what the letter's record last said. */
export function useNarrationFlow(
  queryKey: QueryKey,
  startNarration: (force: boolean) => Promise<NarrationStart>,
  fetchStatus: () => Promise<NarrationStatus>,
  recorded?: NarrationStatus | null,
) {
  const cache = useQueryClient()
  const { data } = useQuery({
    queryKey,
    queryFn: fetchStatus,
    initialData: recorded ?? undefined,
    enabled: ({ state }) => recorded?.status === 'pending' || state.data?.status === 'pending',
    refetchInterval: ({ state }) => state.data?.status === 'pending' && POLL_MS,
  })

  const takeRecord = useEffectEvent((status?: NarrationStatus['status'], videoUrl?: string | null) => {
    const known = cache.getQueryData<NarrationStatus>(queryKey)?.status
    // Polling knows more than a record fetched earlier, unless the record has the finished video; of one that failed, it
    // knows what was given back.
    const isNews = !known || (status === 'done' && videoUrl && !recorded?.error && known !== 'done')
    if (status && isNews) cache.setQueryData(queryKey, recorded)
  })
  useEffect(() => takeRecord(recorded?.status, recorded?.videoUrl), [recorded?.status, recorded?.videoUrl])

  const start = useMutation({
    mutationFn: startNarration,
    onSuccess: started => cache.setQueryData(queryKey, started),
    // The server may have begun all the same, so ask it.
    onError: async error => {
      const known = cache.getQueryData<NarrationStatus>(queryKey)
      const present = await fetchStatus().catch(() => null)
      const unknown = known?.status === 'done' ? known : { status: 'failed', error: 'unknown' }
      cache.setQueryData(queryKey, present ?? unknown)
      const hasBegun = present?.status === 'pending' || (present?.startedAt ?? '') > (known?.startedAt ?? '')
      if (!hasBegun) showTryLater('영상을 만들지 못했어요', error)
    },
  })

  return {
    start,
    status: data?.status ?? null,
    videoUrl: data?.videoUrl ?? null,
    error: data?.error ?? null,
    startedAt: data?.startedAt ?? null,
    refundedMl: data?.refundedMl ?? null,
    alreadyNotified: data?.alreadyNotified ?? false,
  }
}
