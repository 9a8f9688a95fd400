/*
 * Asks the browser for a position within the limit, then for a remembered one of any age; null
 * when both fail or are refused.
 */
import type * as phone from './position'

const ask = (options: PositionOptions) =>
  new Promise<GeolocationPosition | null>(resolve =>
    navigator.geolocation.getCurrentPosition(resolve, () => resolve(null), options),
  )

export const currentPosition: typeof phone.currentPosition = async limitMs => {
  const found = (await ask({ timeout: limitMs })) ?? (await ask({ timeout: 0, maximumAge: Infinity }))
  return found && { lat: found.coords.latitude, lng: found.coords.longitude }
}
