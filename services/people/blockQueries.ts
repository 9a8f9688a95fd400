import { queryOptions, useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { invalidate } from '@/services/invalidate'
import { blockService } from './block'

const blocksQuery = queryOptions({ queryKey: ['blocks'], queryFn: blockService.list })

export const useBlocks = () => useQuery(blocksQuery)

type Sender = { phone: string; name: string; memorialId?: string }

export function useAddBlock() {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: ({ phone, name, memorialId }: Sender) => blockService.add(phone, name, memorialId),
    onSuccess: () => invalidate(cache, blocksQuery.queryKey),
  })
}

export function useRemoveBlock() {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: blockService.remove,
    onSuccess: () => invalidate(cache, blocksQuery.queryKey),
  })
}
