import { z } from 'zod'
import type { Service } from '@/server/service'
import { ENDPOINTS } from '@/services/endpoints'
import { placeAt, placesNamed } from './places'

const search = z.object({ q: z.string().trim().min(1, '장소 이름을 적어 주세요').max(100, '장소 이름이 너무 길어요') })

const UNREADABLE = '위치를 읽을 수 없어요'
const degrees = (limit: number) => z.coerce.number(UNREADABLE).min(-limit, UNREADABLE).max(limit, UNREADABLE)
const position = z.object({ lat: degrees(90), lng: degrees(180) })

/** Stands in for a map service, from a table of the country's districts and well-known places. */
export function placeCalls({ http }: Service) {
  http.get(ENDPOINTS.placesSearch, { query: search }, ({ query }) => ({
    provider: '연습 장소',
    places: placesNamed(query.q),
  }))
  http.get(ENDPOINTS.placesReverse, { query: position }, ({ query }) => ({ place: placeAt(query) }))
}
