/*
 * Follows the count on the app's icon from loaded letters to `setBadge`, with the real seen store
 * in between. Letters alone must not set it: the store has to be hydrated and synced first.
 * Marking a letter then lowers the count.
 */
import { act, waitFor } from '@testing-library/react-native'
import { setBadge } from '@/device/system/notifications'
import { answerRequests, renderQueryHook } from '@/services/testing'
import { useAppBadge } from './appBadge'
import { useNotificationSeenStore } from './notificationSeen'

jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/system/notifications', () => ({ setBadge: jest.fn(async () => {}), listenForPushes: () => {} }))
jest.useFakeTimers()

test('the icon counts letters that are here and unseen, once it is known which were seen', async () => {
  const arrivedAt = new Date().toISOString()
  // Only `new` and `other` count, hence 2 below: `read` has a `readAt`, and the last arrives in
  // the future.
  const memorials = [
    { id: 'new', arrivedAt },
    { id: 'other', arrivedAt },
    { id: 'read', arrivedAt, readAt: arrivedAt },
    { id: 'on its way', arrivedAt: '2099-01-01T00:00:00Z' },
  ]
  answerRequests({ 'GET /memorials': { memorials }, 'GET /me/notification-seen': {}, 'POST /me/notification-seen': {} })
  const { cache } = renderQueryHook(useAppBadge)
  await waitFor(() => expect(cache.getQueryData(['memorials'])).toBeDefined())
  expect(setBadge).not.toHaveBeenCalled()

  const { hydrate, sync, markSeen } = useNotificationSeenStore.getState()
  await act(async () => {
    await hydrate()
    await sync()
  })
  expect(setBadge).toHaveBeenLastCalledWith(2)
  // Seen ids carry the kind of record in front, so the bare `new` would leave the count at 2.
  act(() => markSeen(['memorial:new']))
  expect(setBadge).toHaveBeenLastCalledWith(1)
})
