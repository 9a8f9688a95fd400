/*
 * Checks how an opened invitation is saved, restored and cleared. Every start makes a new store
 * over the same mocked storage, and loading it already begins the reading of the saved code, so
 * tests wait for that to settle before they look.
 */
import { tokenStore } from '@/device/storage/tokenStore'

jest.mock('@/device/storage/tokenStore')

const KEY = 'pending_invite_code'

/** The store as a start of the app makes it. */
function start() {
  let store: typeof import('./pendingInvite') | undefined
  jest.isolateModules(() => {
    jest.doMock('@/device/storage/tokenStore', () => ({ tokenStore }))
    store = require('./pendingInvite')
  })
  if (!store) throw new Error('not loaded')
  return store.usePendingInviteStore
}
const settled = () => new Promise(resolve => setImmediate(resolve))

afterEach(() => tokenStore.remove(KEY))

test('an invitation stays until it is answered, also over a restart', async () => {
  start().getState().setCode('aB3dE6gH9k')
  // Ten characters, just as many as the valid code, so it isn't its length that gets it refused.
  start().getState().setCode('too-short!')
  await settled()
  const store = start()
  await settled()
  expect(store.getState()).toMatchObject({ code: 'aB3dE6gH9k', phase: 'resolving' })

  store.getState().clear()
  expect(store.getState()).toMatchObject({ code: null, phase: 'idle' })
  await settled()
  expect(await tokenStore.get(KEY)).toBeNull()
})

test('a link that comes while the saved one is read wins', async () => {
  await tokenStore.set(KEY, 'aB3dE6gH9k')
  const store = start()
  // Set before the read begun by `start` has finished; the restore then finds a code in the store
  // and leaves it alone.
  store.getState().setCode('0123456789')
  await settled()
  expect(store.getState().code).toBe('0123456789')
  store.getState().setCode('초대')
  expect(store.getState().code).toBe('0123456789')
})
