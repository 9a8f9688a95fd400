import { queryOptions } from '@tanstack/react-query'
import type { AiUsage } from '@/domain/records/wallet/velu'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'

const aiUsageService = {
  get: async () => (await api.get<AiUsage>(ENDPOINTS.me.aiUsage)).data,
}

/** Each reader sets how long an answer stays fresh. */
export const aiUsageQuery = queryOptions({
  queryKey: ['ai-usage'],
  queryFn: aiUsageService.get,
  gcTime: 1_800_000,
  retry: 2,
})
