/*
 * Checks that a saved login method survives hydration only if it is a known one.
 */
import { tokenStore } from '@/device/storage/tokenStore'
import { useLastLoginMethodStore } from './lastLoginMethod'

jest.mock('@/device/storage/tokenStore')

test.each([
  ['google', 'google'],
  ['kakao', null],
])('a saved %s is read as %s', async (saved, method) => {
  // Without this reset the second row would start with what the first has read.
  useLastLoginMethodStore.setState({ method: null, hydrated: false })
  await tokenStore.set('last_login_method', saved)
  await useLastLoginMethodStore.getState().hydrate()
  expect(useLastLoginMethodStore.getState()).toMatchObject({ method, hydrated: true })
})
