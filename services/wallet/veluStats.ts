/*
 * Offers the statistics as a query, with a cache entry for each unit.
 */
import { queryOptions } from '@tanstack/react-query'
import type { VeluStats, VeluStatsUnit } from '@/domain/records/wallet/velu'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'

const veluStatsService = {
  get: async (unit: VeluStatsUnit) => (await api.get<VeluStats>(ENDPOINTS.me.veluStats, { params: { unit } })).data,
}

/**
 * Data count as fresh for one minute and stay cached for 30 after their last reader.
 */
export const veluStatsQuery = (unit: VeluStatsUnit) =>
  queryOptions({
    queryKey: ['velu-stats', unit],
    queryFn: () => veluStatsService.get(unit),
    staleTime: 60_000,
    gcTime: 1_800_000,
  })
