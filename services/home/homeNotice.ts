/*
 * Lists the notices for home, as an empty list when the answer has none, and reports a dismissal
 * by its id.
 */
import type { HomeNotice } from '@/domain/records/home/homeNotice'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'

export const homeNoticeService = {
  get: async () => (await api.get<{ notices?: HomeNotice[] }>(ENDPOINTS.homeNotice.get)).data.notices ?? [],
  dismiss: async (id: string) => (await api.post<unknown>(ENDPOINTS.homeNotice.dismiss(id))).data,
}
