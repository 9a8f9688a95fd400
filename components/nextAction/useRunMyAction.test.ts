/*
 * Hands targets to the function that useRunMyAction returns and checks where they lead: to a
 * route, to a new draft in the message store, to the device's settings or to the callback for
 * pushes. Navigation, permission and push registration are mocked, while the message store is real
 * and the server's answers are faked. Each test starts with a draft already written, so its body
 * shows whether a target replaced it or left it alone.
 */
import { act } from '@testing-library/react-native'
import { router } from 'expo-router'
import { useOpenLetter } from '@/components/kit/screens/useOpenLetter'
import { openAppSettings } from '@/device/system/appSettings'
import { notificationPermission } from '@/device/system/notifications'
import type { User } from '@/domain/records/account/user'
import type { MyActionTarget } from '@/domain/records/home/myAction'
import { registerPush } from '@/services/app/push'
import { answerRequests, renderQueryHook } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { useMessageStore } from '@/stores/letters/message'
import { getToast } from '@/stores/notices/toast'
import { useRunMyAction } from './useRunMyAction'

jest.mock('expo-router', () => ({ router: { push: jest.fn(), dismissTo: jest.fn(), canDismiss: jest.fn() } }))
jest.mock('@/components/kit/screens/useOpenLetter', () => ({ useOpenLetter: jest.fn() }))
jest.mock('@/device/system/appSettings', () => ({ openAppSettings: jest.fn() }))
jest.mock('@/device/system/notifications', () => ({ notificationPermission: jest.fn() }))
jest.mock('@/services/app/push', () => ({ registerPush: jest.fn() }))

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
/**
 * The recipient and the memorial match the two answers that run() gives, so both the person and
 * the quote can be found.
 */
const REPLY: MyActionTarget = { type: 'composeTo', recipientId: 'p1', replyMemorialId: 'm1' }
const onPushEnabled = jest.fn()

async function run(targets: MyActionTarget[], received: unknown = {}) {
  answerRequests({
    'GET /recipients': { recipients: [{ id: 'p1', name: '민지', gallery: [] }] },
    'GET /memorials/m1': received,
  })
  const { result } = renderQueryHook(() => useRunMyAction(onPushEnabled))
  // Lets the recipients load first. Without them 'p1' would be unknown, and the target would lead
  // to the page for adding a person.
  await pass(0)
  // The targets run in one go through the same function, as quick taps do before anything has been
  // answered.
  act(() => targets.forEach(result.current))
  // As long as a reply waits for its quote, so a letter that never comes has been given up by the
  // time the store is read.
  await pass(1500)
  return useMessageStore.getState()
}

beforeEach(() => {
  // The clock stands at 5000 when the targets run, which is where the '5000' in the expected route
  // params comes from.
  jest.useFakeTimers({ now: 5000 })
  // A reset also drops return values set by an earlier test, such as an open letter or a router
  // that can dismiss, which would otherwise send later targets elsewhere.
  for (const mock of [...Object.values(router), useOpenLetter, openAppSettings, onPushEnabled])
    jest.mocked(mock).mockReset()
  useAuthStore.setState({ token: 'token', user: { id: 'u1' } as User })
  useMessageStore.getState().clearDraft()
  useMessageStore.getState().setDraft({ body: '쓰던 글' })
})

// The second case names a persona that isn't among the user's, and falls back to the present self.
// The third gives no age with its preset, and so gets 20.
test.each<[string, MyActionTarget, object]>([
  ['a postcard', { type: 'compose', postcard: true }, { postcard: { place: '' } }],
  ['a self that is gone', { type: 'composeTo', recipientId: 'self:gone' }, { recipients: [{ id: 'self' }] }],
  [
    'a letter for an age',
    { type: 'composeTo', recipientId: 'p1', preset: { mode: 'age' } },
    { recipients: [{ id: 'p1' }], deliveryAge: 20, deliveryAgeRecipientId: 'p1' },
  ],
])('%s begins a new letter', async (_, target, begun) => {
  const { draft, draftPreset } = await run([target])
  expect(draft).toMatchObject(begun)
  expect(draft.body).toBeUndefined()
  expect(draftPreset).toEqual('preset' in target ? target.preset : null)
  expect(router.push).toHaveBeenCalledWith('/message/compose')
})

// Both ways of beginning a letter are tried, a reply and a postcard. Neither may touch the draft.
test('a letter that is open is returned to, not replaced', async () => {
  const open = { pathname: '/message/compose', params: {} }
  jest.mocked(useOpenLetter).mockReturnValue(open)
  expect((await run([REPLY, { type: 'compose', postcard: true }])).draft).toEqual({ body: '쓰던 글' })
  expect(router.dismissTo).toHaveBeenCalledWith(open)
  expect(getToast()?.message).toBe('쓰던 편지를 먼저 마무리해 주세요')
})

/**
 * The empty fromName makes the quote fall back on the recipient's name, which is why the first
 * case below expects '민지'.
 */
const letter = (body: string) => ({ memorial: { id: 'm1', title: '첫눈', body, fromName: '', gallery: [] } })

test.each([
  ['text', letter('잘 지내?'), { title: '첫눈', body: '잘 지내?', fromName: '민지', toSelf: false }],
  ['a sealed letter', letter('seal1:abc'), null],
  ['handwriting', letter('hw1:{}'), null],
  ['a letter that never comes', () => new Promise(() => {}), null],
])('a reply to %s opens once, however often it is tapped', async (_, received, quote) => {
  // Both taps start a draft and look for a quote, but only the draft that is still in the store
  // goes on to open the screen. What can't be quoted still opens it, with a null quote.
  expect((await run([REPLY, REPLY], received)).draftReplyTo).toEqual(quote)
  expect(router.push).toHaveBeenCalledTimes(1)
})

// A route with the mailbox param gets the time added as `t`, one with the tab param doesn't, and a
// route without a path pushes nothing.
test.each<[MyActionTarget, unknown[]]>([
  [{ type: 'composeTo', recipientId: 'unknown' }, ['/people/add?id=unknown']],
  [{ type: 'receivedLetter', id: 'm1' }, ['/memorial/m1']],
  [{ path: '/a', params: { mailbox: 'sent' } }, [{ pathname: '/a', params: { mailbox: 'sent', t: '5000' } }]],
  [{ path: '/a', params: { tab: 'all' } }, [{ pathname: '/a', params: { tab: 'all' } }]],
  [{ type: 'route' }, []],
])('%j leads on and leaves the draft alone', async (target, pushed) => {
  expect((await run([target])).draft.body).toBe('쓰던 글')
  expect(jest.mocked(router.push).mock.calls.flat()).toEqual(pushed)
})

test('the unread letters that a card names are opened with those that have come since', async () => {
  answerRequests({})
  const { result, cache } = renderQueryHook(() => useRunMyAction())
  const arrivedAt = '2027-01-01T00:00:00.000Z'
  // The read letter drops out and 'old' is named by both sides but appears once. 'older' stays
  // although the cached list doesn't have it.
  const list = [
    { id: 'new', arrivedAt },
    { id: 'old', arrivedAt },
    { id: 'read', arrivedAt, readAt: arrivedAt },
  ]
  cache.setQueryData(['memorials'], list)
  act(() => result.current({ path: '/a', params: { go: 'unread', ids: 'old,older' } }))
  const params = { go: 'unread', ids: 'new,old,older', t: '5000' }
  expect(router.push).toHaveBeenCalledWith({ pathname: '/a', params })
})

test('from a screen above the tabs, a tab is returned to', async () => {
  jest.mocked(router.canDismiss).mockReturnValue(true)
  await run([{ path: '/(tabs)/calendar' }])
  expect(router.dismissTo).toHaveBeenCalledWith('/(tabs)/calendar')
})

// The numbers at the end count the calls of the device's settings, the callback and the router, in
// that order. Each outcome ends in exactly one of them.
test.each([
  ['refused for good', 'denied', false, 'token', [1, 0, 0]],
  ['refused again', 'denied', true, null, [1, 0, 0]],
  ['allowed', 'undetermined', true, 'token', [0, 1, 0]],
  ['allowed, but without a token', 'granted', true, null, [0, 0, 1]],
] as const)('pushes that are %s', async (_, status, canAskAgain, token, calls) => {
  jest.mocked(notificationPermission).mockResolvedValue({ status, canAskAgain })
  jest.mocked(registerPush).mockResolvedValue(token)
  await run([{ type: 'enablePush' }])
  expect([openAppSettings, onPushEnabled, router.push].map(end => jest.mocked(end).mock.calls.length)).toEqual(calls)
})
