/*
 * Renders the hook with build 42 installed at 00:00 and build 42 offered by the server as built at
 * 00:05, so the time alone makes the offer newer.
 */
import { waitFor } from '@testing-library/react-native'
import { answerRequests, renderQueryHook } from '@/services/testing'
import { useBuildUpdateAvailable } from './appUpdateQueries'

jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/system/appFacts', () => ({
  readAppFacts: () => ({ build: '42' }),
  lastInstalledAt: async () => new Date('2026-12-01T00:00:00Z'),
}))

test('a fresh file of the installed build counts as newer', async () => {
  answerRequests({ 'GET /app/latest-build': { android: { build: 42, builtAt: '2026-12-01T00:05:00Z' } } })
  const { result } = renderQueryHook(useBuildUpdateAvailable)
  // Nothing is offered while the answers are still on their way.
  expect(result.current).toMatchObject({ available: false, latestBuild: undefined })
  await waitFor(() => expect(result.current).toMatchObject({ available: true, newFileOnly: true, latestBuild: 42 }))
})
