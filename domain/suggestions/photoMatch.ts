import type { PhotoMatchCorrection } from '@/domain/records/letters/draft'

const NEIGHBOR_MAX_MS = 5_400_000
const NEIGHBOR_NOGPS_MS = 1_200_000
const NEIGHBOR_MAX_KM = 1
const EARTH_DIAMETER_KM = 12_742
const MAX_CONFIRMED_SHOTS = 200

export type Position = { lat: number; lon: number }
type Shot = NonNullable<PhotoMatchCorrection['shot']>
/** A photo that the user sent to the one person `r`. */
export type ConfirmedShot = Shot & { r: string }

export function haversineKm(a: Position, b: Position) {
  const radians = (degrees: number) => (degrees * Math.PI) / 180
  const haversine = (degrees: number) => Math.sin(radians(degrees) / 2) ** 2
  const h = haversine(b.lat - a.lat) + Math.cos(radians(a.lat)) * Math.cos(radians(b.lat)) * haversine(b.lon - a.lon)
  return EARTH_DIAMETER_KM * Math.asin(Math.sqrt(h))
}

const hasPosition = (shot: Shot): shot is Shot & Position => shot.lat !== undefined && shot.lon !== undefined

/** Who got the photo that was taken nearest in time, on the same occasion. */
export function findNeighborRecipient(confirmed: ConfirmedShot[], shot: Shot): string | undefined {
  const apartMs = ({ t }: Shot) => Math.abs(t - shot.t)
  return confirmed
    .filter(other =>
      hasPosition(shot) && hasPosition(other)
        ? apartMs(other) <= NEIGHBOR_MAX_MS && haversineKm(shot, other) <= NEIGHBOR_MAX_KM
        : apartMs(other) <= NEIGHBOR_NOGPS_MS,
    )
    .sort((a, b) => apartMs(a) - apartMs(b))[0]?.r
}

export const addConfirmedShot = (shots: ConfirmedShot[], added: ConfirmedShot) =>
  [...shots.filter(({ t, r }) => t !== added.t || r !== added.r), added].slice(-MAX_CONFIRMED_SHOTS)

/** What the user made of the person whom a photo was suggested for. */
export function matchOutcomeOf(
  { matchSource = 'none', originalRecipientId }: PhotoMatchCorrection,
  finalIds: string[],
) {
  if (finalIds.length !== 1) return 'multi'
  if (matchSource === 'none') return 'picked'
  return finalIds[0] === originalRecipientId ? 'accepted' : 'corrected'
}
