import { useQuery } from '@tanstack/react-query'
import { HOUR_MS } from '@/domain/time/calendarDay'
import { useAuthStore } from '@/stores/account/auth'
import { bannerService, homeBannerService, statsService } from './banners'

/** Fetched when first wanted, and from then on only by `refetch`: home decides when the cards are dealt anew. */
export function useHomeBanners() {
  const userId = useAuthStore(({ user }) => user?.id)
  return useQuery({
    queryKey: ['homeBanners', userId],
    queryFn: homeBannerService.get,
    enabled: !!userId,
    staleTime: Infinity,
    gcTime: HOUR_MS,
    refetchOnMount: false,
    refetchOnReconnect: false,
    refetchOnWindowFocus: false,
  })
}

export const useBanners = () => useQuery({ queryKey: ['banners'], queryFn: bannerService.list })

export const useStatsSummary = (enabled = true) =>
  useQuery({ queryKey: ['stats', 'summary'], queryFn: statsService.summary, enabled })
