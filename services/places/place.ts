/*
 * Finds places by text or by position, and evens out incomplete answers so that callers need no
 * checks: a missing list becomes an empty one, a missing or empty name null. A failed call still
 * rejects.
 */
import type { FoundPlace } from '@/domain/postcard/place'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'

export type PlaceSearch = { provider: string; places: FoundPlace[] }

export const placeService = {
  search: async (q: string): Promise<PlaceSearch> => {
    const { data } = await api.get<Partial<PlaceSearch>>(ENDPOINTS.placesSearch, { params: { q } })
    return { provider: data.provider ?? '', places: data.places ?? [] }
  },
  /** The name of the place at a position; null where none is known. */
  reverse: async (lat: number, lng: number): Promise<string | null> =>
    (await api.get<{ place?: string | null }>(ENDPOINTS.placesReverse, { params: { lat, lng } })).data.place || null,
}
