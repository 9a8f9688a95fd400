/*
 * Runs the seen store against prepared server answers and a mocked token store, on fake time. The
 * cases follow an id from marking to the saved copy and the server, and check what limits that
 * path: the upload delay, the size of a post, the room in storage and a change of user. The store
 * and the sets beside it outlive a single test, so each one starts as a new user.
 */
import { tokenStore } from '@/device/storage/tokenStore'
import type { User } from '@/domain/records/account/user'
import { answerRequests, refusal } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { useNotificationSeenStore } from './notificationSeen'

jest.mock('@/device/storage/tokenStore')

const KEY = 'seen_notification_ids'
const GET = 'GET /me/notification-seen'
const POST = 'POST /me/notification-seen'

const store = useNotificationSeenStore.getState
const seen = () => [...store().seenIds]
const saved = async () => JSON.parse((await tokenStore.get(KEY)) ?? 'null')
const posted = (requests: { call: string; body?: unknown }[]) =>
  requests.filter(({ call }) => call === POST).map(({ body }) => (body as { ids: string[] }).ids)
const numbered = (count: number) => Array.from({ length: count }, (_, i) => `n${i}`)

let users = 0
beforeEach(async () => {
  jest.useFakeTimers()
  // This resets only the store's own state. The upload timer and the sets of known and waiting ids
  // live in the module and are cleared when the user changes.
  useNotificationSeenStore.setState(useNotificationSeenStore.getInitialState())
  // Nothing is known of what the server holds for a new user.
  useAuthStore.setState({ user: { id: String(users++) } as User })
  await tokenStore.remove(KEY)
})
afterEach(async () => {
  // Lets uploads that are still due run out before real time returns, so that none reaches into
  // the next test.
  await jest.runAllTimersAsync()
  jest.useRealTimers()
})

test('what was marked before the saved copy was read joins it', async () => {
  const requests = answerRequests({ [POST]: {} })
  await tokenStore.set(KEY, '["a","b"]')
  // Before hydration a mark stays in memory, since saving now would overwrite `a` and `b` unread.
  store().markSeen(['c'])
  expect(await saved()).toEqual(['a', 'b'])
  await store().hydrate()
  expect(seen()).toEqual(['a', 'b', 'c'])
  await jest.advanceTimersByTimeAsync(699)
  expect(requests).toEqual([])
  await jest.advanceTimersByTimeAsync(1)
  // Only `c` goes out: ids from the saved copy wait for a sync.
  expect(posted(requests)).toEqual([['c']])
  expect(await saved()).toEqual(['a', 'b', 'c'])

  // Both are seen already, so `markSeen` returns before it plans an upload.
  store().markSeen(['c', 'a'])
  await jest.runAllTimersAsync()
  expect(requests).toHaveLength(1)
})

test('a post takes 400 marks; the next sync sends the rest', async () => {
  const requests = answerRequests({ [GET]: { ids: ['n0', 3, null] }, [POST]: {} })
  store().markSeen(numbered(450))
  await jest.advanceTimersByTimeAsync(5000)
  expect(posted(requests)).toEqual([numbered(400)])
  // The second call returns at once while the first is running, so there are three requests in
  // all: post, get, post. Entries that aren't texts are dropped from the answer.
  await Promise.all([store().sync(), store().sync()])
  expect(posted(requests)[1]).toEqual(numbered(450).slice(400))
  expect(requests).toHaveLength(3)
  expect(seen()).toHaveLength(450)
})

test('a sync that fails still lets the bell count', async () => {
  answerRequests({ [GET]: refusal(503, 'busy') })
  await store().sync()
  expect(store().synced).toBe(true)
})

test.each([
  ['signs out', () => useAuthStore.getState().logout()],
  ['is followed by another at once', () => {}],
])('nothing of a user who %s reaches the next one', async (_, leave) => {
  useAuthStore.setState({ token: 'token' })
  // Comes at 300 ms, when the user has been gone since 100 ms, and must be ignored.
  const lateAnswer = new Promise(answer => setTimeout(answer, 300, { ids: ['notice_share:secret'] }))
  const answers = [lateAnswer, { ids: ['theirs'] }]
  const requests = answerRequests({ [GET]: () => answers.shift(), [POST]: {} })
  await store().hydrate()
  store().markSeen(['anniv:p:생일:2026-03-02'])
  store().queueSeen(['alive_due'])
  store().sync()
  await jest.advanceTimersByTimeAsync(100)

  leave()
  useAuthStore.setState({ token: 'next', user: { id: 'next' } as User })
  expect(store()).toMatchObject({ seenIds: new Set(), pending: [], synced: false })
  expect(await saved()).toBeNull()
  store().sync()
  await jest.runAllTimersAsync()
  expect([seen(), await saved(), store().synced]).toEqual([['theirs'], ['theirs'], true])
  // The first user's upload was due at 700 ms, but leaving cleared its timer. The next user's only
  // id came from the server, so there is nothing to send.
  expect(posted(requests)).toEqual([])
  useAuthStore.getState().logout()
})

test('a store that is too small keeps the newest half, as often as needed', async () => {
  answerRequests({ [POST]: {} })
  await store().hydrate()
  const { set } = tokenStore
  jest.spyOn(tokenStore, 'set').mockImplementation(async (key, value) => {
    // As JSON, 100 ids take 591 characters, the newer 50 take 301 and the newest 25 take 151, so
    // the third try fits.
    if (value.length > 200) throw new Error('too large')
    await set(key, value)
  })
  store().markSeen(numbered(100))
  await jest.advanceTimersByTimeAsync(0)
  expect(await saved()).toEqual(numbered(100).slice(75))
  expect(seen()).toHaveLength(100)
  jest.restoreAllMocks()
})

test('an id whose end only the list knows is marked once it is listed, within a minute', () => {
  answerRequests({ [POST]: {} })
  // A plain `startsWith` would take `abcd` for `abc`; the colon after the prefix tells them apart.
  const [mine, other] = ['delivery_reward:abc:2026-03-02', 'delivery_reward:abcd:2026-03-02']
  store().queueSeen(['delivery_reward:abc', 'anniv:p:생일'])
  store().resolvePending([other])
  expect(seen()).toEqual([])
  store().resolvePending([other, mine])
  expect(seen()).toEqual([mine])

  const { pending } = store()
  store().resolvePending([other, mine])
  // The array must stay the same one when nothing matched, or a caller that resolves on each
  // drawing would redraw forever.
  expect(store().pending).toBe(pending)
  // At exactly 60,000 ms a prefix has expired, so the matching id is no longer marked.
  jest.advanceTimersByTime(60_000)
  store().resolvePending(['anniv:p:생일:2026-03-02'])
  expect(seen()).toEqual([mine])
  expect(store().pending).toEqual([])
})
