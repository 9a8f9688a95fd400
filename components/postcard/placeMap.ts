/*
 * Turns a place into a maps address and opens it outside the app, with a toast if that fails. The
 * address uses the most exact details there are: name with place id, name with coordinates, either
 * one alone, and at last the bare maps page.
 */
import { openOutside } from '@/device/sharing/browser'
import { oneLine } from '@/domain/oneLine'
import type { PostcardSpec } from '@/domain/records/letters/postcard'
import { showToast } from '@/stores/notices/toast'

const MAPS_SITE = process.env.EXPO_PUBLIC_MAPS_URL || 'https://www.google.com'
/**
 * The id is put into the address unescaped, so nothing that could end or add a parameter may pass.
 */
const PLACE_ID = /^[\w-]{10,200}$/

type Place = Partial<Pick<PostcardSpec, 'place' | 'lat' | 'lng' | 'placeId'>>

/** Never with an exponent, and to a centimetre. */
const decimal = (degrees: number) => degrees.toFixed(7).replace(/\.?0+$/, '')

export function mapsUrlFor({ place, lat = Number.NaN, lng = Number.NaN, placeId }: Place): string {
  // Half an emoji can't be written into an address.
  const name = encodeURIComponent(oneLine(place ?? '').replace(/\p{Surrogate}/gu, ''))
  // A missing coordinate becomes NaN and fails this check, while 0 is a valid degree and passes.
  // 120 is written as `120`, and -1e-7 as `-0.0000001`.
  const spot = Number.isFinite(lat) && Number.isFinite(lng) ? `${decimal(lat)},${decimal(lng)}` : ''
  const search = `${MAPS_SITE}/maps/search/`
  if (name && placeId && PLACE_ID.test(placeId)) return `${search}?api=1&query=${name}&query_place_id=${placeId}`
  if (name && spot) return `${search}${name}/@${spot},17z`
  if (name || spot) return `${search}?api=1&query=${name || encodeURIComponent(spot)}`
  return `${MAPS_SITE}/maps`
}

export async function openPlaceInMaps(place: Place) {
  if (!(await openOutside(mapsUrlFor(place)))) showToast('지도를 열 수 없어요', 'error')
}
