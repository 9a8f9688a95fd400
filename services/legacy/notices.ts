import { useQuery } from '@tanstack/react-query'
import type { NoticesPreview } from '@/domain/records/legacy/legacy'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'

const noticesService = {
  preview: async () => (await api.get<NoticesPreview>(ENDPOINTS.notices.preview)).data,
}

/** The texts that would tell of the user's death if it were confirmed now. */
export const useNoticesPreview = () => useQuery({ queryKey: ['noticesPreview'], queryFn: noticesService.preview })
