import { isRecord } from '@/domain/isRecord'
import type { PostcardSpec } from '@/domain/records/letters/postcard'

/** In degrees; south and west are negative. */
export type Position = { lat: number; lng: number }

/** Where a postcard is from. */
export type Place = Pick<PostcardSpec, 'place' | 'lat' | 'lng' | 'placeId'>

export type FoundPlace = Position & { name: string; address?: string; placeId?: string }

/** One of a photo's two coordinates; not a number when it doesn't say. */
function degreesOf(gps: Record<string, unknown>, name: 'Latitude' | 'Longitude', negativeSide: string) {
  const written = gps[name] ?? gps[`GPS${name}`]
  const degrees = typeof written === 'number' ? written : Number(String(written).trim() || Number.NaN)
  const side = String(gps[`${name}Ref`] ?? gps[`GPS${name}Ref`]).toUpperCase()
  return side === negativeSide ? -Math.abs(degrees) : degrees
}

/** Where a photo was taken, by what its camera has noted. */
export function gpsFromExif(exif: Record<string, unknown> | null | undefined): Position | null {
  if (!exif) return null
  const gps = isRecord(exif['{GPS}']) ? exif['{GPS}'] : exif
  const [lat, lng] = [degreesOf(gps, 'Latitude', 'S'), degreesOf(gps, 'Longitude', 'W')]
  const isOnEarth = Math.abs(lat) <= 90 && Math.abs(lng) <= 180
  // A camera without a fix writes two zeros.
  return isOnEarth && (lat !== 0 || lng !== 0) ? { lat, lng } : null
}
