/*
 * Reads the list of blocked senders through the query cache and changes it with two mutations.
 * Neither writes the cached list itself: once the server has agreed, both invalidate BLOCK_KEYS,
 * and a failed call leaves the cache as it was.
 */
import { queryOptions, useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { invalidate } from '@/services/invalidate'
import { blockService } from './block'

const blocksQuery = queryOptions({ queryKey: ['blocks'], queryFn: blockService.list })

export const useBlocks = () => useQuery(blocksQuery)

/** Whoever is blocked is no longer proposed nor listed among those who entrust something; unblocking may bring letters. */
export const BLOCK_KEYS = [
  blocksQuery.queryKey,
  ['recipients'],
  ['homeBanners'],
  ['myActions'],
  ['suggestions'],
  ['noticeShares'],
  ['memorials'],
]

/**
 * `phone` is required even when unknown: it is then '' and `memorialId` names the letter to block
 * by.
 */
type Sender = { phone: string; name: string; memorialId?: string }

export function useAddBlock() {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: ({ phone, name, memorialId }: Sender) => blockService.add(phone, name, memorialId),
    onSuccess: () => invalidate(cache, ...BLOCK_KEYS),
  })
}

export function useRemoveBlock() {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: blockService.remove,
    onSuccess: () => invalidate(cache, ...BLOCK_KEYS),
  })
}
