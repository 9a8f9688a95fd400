/*
 * Fetches the banners and the stats summary. The home feed's request depends on a mode kept in
 * this module, and gaps in its answer are filled here, so callers get a whole record.
 */
import { DEFAULT_MAX_CARDS } from '@/domain/home/homeCards'
import type { GeneralBanner, HomeBannerFeed, StatsSummary } from '@/domain/records/home/banner'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'

type HomeBannerMode = 'priority' | 'random'

/**
 * Shared by every caller until it is set again. Setting it fetches nothing by itself.
 */
let mode: HomeBannerMode = 'priority'

/** How the server is to pick from the next request on: the most pressing banners, or some by chance. */
export const setHomeBannerMode = (next: HomeBannerMode) => {
  mode = next
}

export const homeBannerService = {
  get: async (): Promise<HomeBannerFeed> => {
    const params = mode === 'random' ? { random: '1' } : undefined
    const { data } = await api.get<Partial<HomeBannerFeed>>(ENDPOINTS.me.homeBanners, { params })
    // Only null and undefined are replaced, so a `max` of 0 stays 0.
    return { banners: data.banners ?? [], max: data.max ?? DEFAULT_MAX_CARDS, poolSize: data.poolSize ?? 0 }
  },
}

export const bannerService = {
  list: async () => (await api.get<{ banners: GeneralBanner[] }>(ENDPOINTS.banners.list)).data.banners,
}

export const statsService = {
  summary: async () => (await api.get<StatsSummary>(ENDPOINTS.stats.summary)).data,
}
