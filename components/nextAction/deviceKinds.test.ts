/*
 * Follows one mounted hook from nothing known, through the stores and the photo access becoming
 * known, to the user's own choices. Photo access is mocked, and a new answer is picked up when the
 * app becomes active. A cached query stands by to show when a change makes the suggestions stale.
 */
import { act } from '@testing-library/react-native'
import { getPhotoAccess, type PhotoAccess } from '@/device/media/photoLibrary'
import { appBecomes } from '@/device/testing'
import { renderQueryHook } from '@/services/testing'
import { useCalendarLinkStore, usePhotoLinkStore } from '@/stores/home/deviceLinks'
import { wakeKeptStores } from '@/stores/keptStore'
import { useVeluColorStore } from '@/stores/look/veluColor'
import { useDeviceHiddenKinds } from './deviceKinds'

jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/media/photoLibrary', () => ({ getPhotoAccess: jest.fn() }))

const allow = (access: PhotoAccess) => jest.mocked(getPhotoAccess).mockResolvedValue({ access, canAskAgain: true })

test('a kind is hidden until the device knows, and again as soon as its thing is done', async () => {
  allow('denied')
  const { result, cache } = renderQueryHook(() => [...useDeviceHiddenKinds()])
  cache.setQueryData(['suggestions'], [])
  expect(result.current).toHaveLength(3)
  await act(async () => {
    wakeKeptStores()
    useVeluColorStore.getState().hydrate()
  })
  // Access is denied and nothing is linked or coloured, so each of the three proposals is still of
  // use.
  expect(result.current).toEqual([])
  // Learning the access for the first time leaves the suggestions fresh; the change from denied to
  // limited below makes them stale.
  expect(cache.getQueryState(['suggestions'])?.isInvalidated).toBe(false)

  allow('limited')
  await appBecomes('active')
  expect(result.current).toEqual(['me_photo_link'])
  expect(cache.getQueryState(['suggestions'])?.isInvalidated).toBe(true)

  // Limited access hides the photo kind, but the user's switching it off brings that proposal
  // back. The other two are done now, and so hidden.
  act(() => {
    usePhotoLinkStore.getState().setUserOff(true)
    useCalendarLinkStore.getState().setEnabled(true)
    useVeluColorStore.getState().setColor('#123456')
  })
  expect(result.current).toEqual(['me_calendar_link', 'me_velu_color'])
})
