import { queryOptions } from '@tanstack/react-query'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'

/** The user's latest narration video as the service names it, or null when they have none. */
export const latestNarrationQuery = queryOptions({
  queryKey: ['me', 'latest-narration'],
  queryFn: async () =>
    (await api.get<{ videoUrl?: string | null }>(ENDPOINTS.me.latestNarration)).data.videoUrl || null,
  staleTime: 300_000,
})
