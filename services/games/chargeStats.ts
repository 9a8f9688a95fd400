/*
 * Fetches the charge statistics, which are stale at once: a screen that opens shows the cached
 * ones while it loads them anew.
 */
import { useQuery } from '@tanstack/react-query'
import type { ChargeStats } from '@/domain/records/wallet/games'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'

const chargeStatsService = {
  get: async () => (await api.get<ChargeStats>(ENDPOINTS.me.chargeStats)).data,
}

export const useChargeStats = () =>
  useQuery({ queryKey: ['chargeStats'], queryFn: chargeStatsService.get, staleTime: 0 })
