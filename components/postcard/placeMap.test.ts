/*
 * Checks which maps address comes of which details of a place, and that a toast appears when the
 * link can't be opened. `openOutside` is mocked to answer false, so the second test goes down the
 * failing path.
 */
import { openOutside } from '@/device/sharing/browser'
import { showToast } from '@/stores/notices/toast'
import { mapsUrlFor, openPlaceInMaps } from './placeMap'

jest.mock('@/device/sharing/browser', () => ({ openOutside: jest.fn(async () => false) }))
jest.mock('@/stores/notices/toast')

const spot = { lat: 37.5, lng: 120 }

// The second id has nine characters, one too few, so the coordinates are used instead. The third
// has a forbidden `&` and no longitude, which leaves the name alone.
test.each([
  [{ place: 'A', placeId: '0123456789', ...spot }, '/search/?api=1&query=A&query_place_id=0123456789'],
  [{ place: ' A\n b/c ', placeId: '012345678', ...spot }, '/search/A%20b%2Fc/@37.5,120,17z'],
  [{ place: 'A&b', placeId: '0123456789&x=1', lat: 37.5 }, '/search/?api=1&query=A%26b'],
  [{ place: 'A😀\uD83D' }, '/search/?api=1&query=A%F0%9F%98%80'],
  [{ lat: 0, lng: -1e-7 }, '/search/?api=1&query=0%2C-0.0000001'],
  [{}, ''],
])('%j is found at %j', (place, path) => expect(mapsUrlFor(place)).toBe(`https://www.google.com/maps${path}`))

test('the user is told when no app takes the link', async () => {
  await openPlaceInMaps({ place: 'A' })
  expect(openOutside).toHaveBeenCalledWith(mapsUrlFor({ place: 'A' }))
  expect(showToast).toHaveBeenCalledWith('지도를 열 수 없어요', 'error')
})
