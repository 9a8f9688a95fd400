import type { LastRoom } from '@/domain/legacy/lastRoom'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'

export const lastRoomService = {
  get: async () => (await api.get<LastRoom>(ENDPOINTS.me.lastRoom)).data,
  /** An opening is refused with `birthdate_required` or `under_age`. */
  setOpen: async (open: boolean) => (await api.put<LastRoom>(ENDPOINTS.me.lastRoom, { open })).data,
}
