import { penColorsIn } from '@/domain/handwriting/penColors'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'

const PEN_COLORS = ENDPOINTS.me.penColors
const DRAFT_TIMEOUT_MS = 60_000

/** The colours that the user has written with, the latest first. */
export const penColorsService = {
  /** Null while the server keeps no list. */
  get: async () => {
    const { colors } = (await api.get<{ colors?: unknown }>(PEN_COLORS)).data
    return Array.isArray(colors) ? penColorsIn(colors) : null
  },
  put: async (colors: string[]) => {
    await api.put(PEN_COLORS, { colors })
  },
}

/** Handwritten pages that an owner hands to the staff, for the letters that the service sends. */
export const adminHwDraftService = {
  create: async (title: string, body: string) =>
    (await api.post<{ id: string }>(ENDPOINTS.handwrittenDrafts, { title, body }, { timeout: DRAFT_TIMEOUT_MS })).data,
}
