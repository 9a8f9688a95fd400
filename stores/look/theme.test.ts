/*
 * Checks how the theme and the text size take what was saved, good or bad, and how new choices are
 * kept. The stores and the mocked token store are shared by all the tests, which therefore set the
 * state that they start from.
 */
import { tokenStore } from '@/device/storage/tokenStore'
import { useFontScaleStore } from './fontScale'
import { useThemeStore } from './theme'

jest.mock('@/device/storage/tokenStore')

test.each([
  ['dark', 'dark'],
  ['system', 'light'],
  ['', 'light'],
])('a saved theme "%s" gives %s', async (saved, mode) => {
  useThemeStore.setState({ mode: 'light', hydrated: false })
  await tokenStore.set('theme_mode', saved)
  await useThemeStore.getState().hydrate()
  expect(useThemeStore.getState()).toMatchObject({ mode, hydrated: true })
})

// A text must parse to one of the steps exactly: 1.15 isn't rounded to 1.1 but gives the default,
// as does "large", which parses to NaN.
test.each([
  ['1.1', 1.1],
  ['1.15', 1],
  ['large', 1],
])('a saved text size "%s" gives %s', async (saved, scale) => {
  useFontScaleStore.setState({ scale: 1, hydrated: false })
  await tokenStore.set('font_scale', saved)
  await useFontScaleStore.getState().hydrate()
  expect(useFontScaleStore.getState()).toMatchObject({ scale, hydrated: true })
})

test('choices are kept for the next start; what can’t be saved or read holds until then', async () => {
  useThemeStore.setState({ mode: 'light' })
  useThemeStore.getState().toggle()
  useFontScaleStore.getState().setScale(1.2)
  expect([await tokenStore.get('theme_mode'), await tokenStore.get('font_scale')]).toEqual(['dark', '1.2'])

  jest.spyOn(tokenStore, 'set').mockRejectedValueOnce(new Error('full'))
  jest.spyOn(tokenStore, 'get').mockRejectedValueOnce(new Error('locked'))
  // In memory the mode goes back to light, while the device still holds "dark" because this write
  // fails. The light expected below can't have come from the saved text.
  useThemeStore.getState().toggle()
  await useThemeStore.getState().hydrate()
  expect(useThemeStore.getState()).toMatchObject({ mode: 'light', hydrated: true })
})
