/*
 * Exercises the usePrivateView hook: opening the view with the device lock and a server token, and
 * hiding or showing people and letters. Three places have to agree, namely the server's answer,
 * the query cache with its lists, and the private view store with the token and the items just
 * hidden. The tests seed the last two, script the first, and check what is left after success,
 * refusal, or a lock that falls in between.
 */
import { act, waitFor } from '@testing-library/react-native'
import { authenticateDevice } from '@/device/security/authentication'
import { appBecomes } from '@/device/testing'
import { answerRequests, refusal, renderQueryHook } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { usePrivateViewStore } from '@/stores/account/privateView'
import { getToast } from '@/stores/notices/toast'
import { usePrivateView } from './privateViewQueries'

jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/security/authentication')

const UNLOCK = 'POST /me/private-view/unlock'
const store = () => usePrivateViewStore.getState()

beforeEach(() => {
  jest.useFakeTimers() // a toast would still move when the test is over
  store().forget()
  // Signed out by default; the test that reads the server's state sets a token itself.
  useAuthStore.setState({ token: null })
  jest.mocked(authenticateDevice).mockReset().mockResolvedValue('ok')
})

afterEach(() => jest.useRealTimers())

test('whether the user has a private view is known from the server', async () => {
  useAuthStore.setState({ token: 'token' })
  answerRequests({ 'GET /me/private-view': { enabled: true, unlocked: false } })
  const { result } = renderQueryHook(usePrivateView)
  // Until the answer arrives the view counts as not enabled.
  expect(result.current.enabled).toBe(false)
  await waitFor(() => expect(result.current.enabled).toBe(true))
})

// The columns are the device's result, the server's answer, whether the view opens, the seconds it
// stays open and the toast. An answer without a lifetime gets the default of 1800 seconds. When
// the device says anything but ok, nothing opens.
describe('unlocking', () => {
  test.each([
    ['ok', { token: 'key', expiresInSec: 60 }, true, 60, undefined],
    ['ok', { token: 'key' }, true, 1800, undefined],
    ['ok', refusal(500, 'broken'), false, 0, '보기를 켜지 못했어요\n잠시 후 다시 시도해 주세요'],
    ['cancelled', {}, false, 0, undefined],
    ['unavailable', {}, false, 0, '먼저 폰에 잠금(Face ID·지문·암호)을 설정해 주세요'],
  ] as const)('device: %s, server: %j', async (device, answer, isOpen, seconds, toast) => {
    jest.mocked(authenticateDevice).mockResolvedValue(device)
    const requests = answerRequests({ [UNLOCK]: answer })
    const { result, cache } = renderQueryHook(usePrivateView)
    // A list cached while locked lacks the hidden entries, so a successful unlock has to drop it.
    // After a failure it stays.
    cache.setQueryData(['recipients'], [])
    // The callback has to run between the device's yes and the request to the server, hence no
    // requests at this point.
    const onAuthed = jest.fn(() => expect(requests).toEqual([]))

    expect(await act(() => result.current.unlock({ onAuthed }))).toBe(isOpen)
    expect(result.current.unlocked).toBe(isOpen)
    expect(onAuthed).toHaveBeenCalledTimes(device === 'ok' ? 1 : 0)
    // Clamped at zero because a store without a token has no expiry ahead. Rounding absorbs the
    // few milliseconds that may pass.
    expect(Math.round(Math.max(0, store().expiresAt - Date.now()) / 1000)).toBe(seconds)
    expect(cache.getQueryData(['recipients']) === undefined).toBe(isOpen)
    if (toast) expect(getToast()?.message).toBe(toast)
  })

  // A token about to run out is not relied on: with 6 seconds left the view counts as open, with 4
  // the device is asked again.
  test.each([
    [6, 0],
    [4, 1],
  ])('with %d seconds left the device is asked %d times', async (seconds, times) => {
    answerRequests({ [UNLOCK]: { token: 'new' } })
    store().setToken('key', seconds)
    const { result } = renderQueryHook(usePrivateView)
    expect(await act(() => result.current.unlock())).toBe(true)
    expect(authenticateDevice).toHaveBeenCalledTimes(times)
  })

  test('two who ask at once share the question and its answer', async () => {
    answerRequests({ [UNLOCK]: { token: 'key' } })
    const { result } = renderQueryHook(usePrivateView)
    const { unlock } = result.current
    expect(await act(() => Promise.all([unlock(), unlock()]))).toEqual([true, true])
    expect(authenticateDevice).toHaveBeenCalledTimes(1)
  })

  // The phone's passcode screen can itself send the app to the background, so that must not cancel
  // the unlock. Leaving while the server answers does cancel it, and the token that arrives
  // afterwards must not be stored.
  test.each([
    ['on the phone’s own passcode screen', true, false, true],
    ['while the server still answers', false, true, false],
  ])('the app in the background %s', async (_, leavesForPasscode, leavesForGood, isOpen) => {
    const leave = async () => {
      await appBecomes('background')
      await appBecomes('active')
    }
    jest.mocked(authenticateDevice).mockImplementation(async () => {
      if (leavesForPasscode) await leave()
      return 'ok'
    })
    answerRequests({
      [UNLOCK]: async () => {
        if (leavesForGood) await leave()
        return { token: 'key' }
      },
    })
    const { result } = renderQueryHook(usePrivateView)
    expect(await act(() => result.current.unlock())).toBe(isOpen)
    expect(store().token !== null).toBe(isOpen)
  })
})

describe('hiding and showing', () => {
  // The records are linked on purpose: mom is a recipient of one letter and the sender of another,
  // and jisu is private from the start. Empty titles and a name with a leading space test the
  // labels kept for hidden items.
  const LISTS = {
    recipients: [
      { id: 'mom', name: ' 엄마', relation: '어머니' },
      { id: 'jisu', name: '지수', relation: '친구', isPrivate: true },
    ],
    messages: [
      { id: 'both', title: '', status: 'sent', recipients: [{ id: 'mom' }, { id: 'jisu' }] },
      { id: 'jisu-only', title: '안녕', scheduledAt: '2027-01-01T00:00:00Z', recipients: [{ id: 'jisu' }] },
    ],
    memorials: [
      { id: 'from-mom', title: '딸에게', fromName: '김순자', senderId: 'mom' },
      { id: 'other', title: '', fromName: '지수' },
    ],
  }

  // Gives every hide or show request the same answer and fills a fresh cache with the lists.
  function open(answer: unknown) {
    answerRequests(
      Object.fromEntries(
        ['recipients/mom', 'recipients/jisu', 'messages/both', 'messages/jisu-only', 'memorials/other'].map(path => [
          `PATCH /${path}/private`,
          answer,
        ]),
      ),
    )
    const { result, cache } = renderQueryHook(usePrivateView)
    for (const [key, records] of Object.entries(LISTS)) cache.setQueryData([key], records)
    // Reads the cache at the time of the call, in the order recipients, messages, memorials. A
    // list that is gone counts as empty.
    const listed = () =>
      Object.keys(LISTS).flatMap(key => (cache.getQueryData<{ id: string }[]>([key]) ?? []).map(({ id }) => id))
    return { view: result.current, cache, listed }
  }

  // Hiding mom also takes away the letter addressed to her and the one she sent, leaving jisu,
  // jisu-only and other. Hiding a letter removes that letter alone, so both of its recipients stay
  // listed.
  test.each([
    ['recipient', 'mom', { title: ' 엄마', sub: '어머니' }, ['jisu', 'jisu-only', 'other']],
    ['message', 'both', { title: '제목 없음', sub: '보낸 편지' }, ['mom', 'jisu', 'jisu-only', 'from-mom', 'other']],
    ['message', 'jisu-only', { title: '안녕', sub: '보낼 편지' }, ['mom', 'jisu', 'both', 'from-mom', 'other']],
    ['memorial', 'other', { title: '제목 없음', sub: '받은 편지' }, ['mom', 'jisu', 'both', 'jisu-only', 'from-mom']],
  ] as const)('a hidden %s leaves the lists, at once or when the screen says so', async (kind, id, item, left) => {
    const { view, listed } = open({})
    const all = listed()
    // With deferHide the server already knows, but the lists keep the item until hideNow, so the
    // screen can choose the moment.
    expect(await act(() => view.setPrivate(kind, id, true, { deferHide: true }))).toBe(true)
    expect(listed()).toEqual(all)
    view.hideNow(kind, id)
    expect(listed()).toEqual(left)
    expect(store().justHidden).toEqual({ [`${kind}:${id}`]: { kind, id, ...item } })

    const again = open({})
    await act(() => again.view.setPrivate(kind, id, true))
    expect(again.listed()).toEqual(left)
  })

  // An opened letter has a cache entry of its own, apart from the lists. It has to go when its
  // sender is hidden, and also when a sent letter with a different id is, or it could still be
  // read from the cache.
  test.each([
    ['of somebody who is hidden', 'recipient', 'mom'],
    ['to oneself whose other copy is hidden', 'message', 'both'],
  ] as const)('a letter %s is not kept from when it was read', async (_, kind, id) => {
    const { view, cache } = open({})
    cache.setQueryData(['memorial', 'from-mom'], LISTS.memorials[0])
    await act(() => view.setPrivate(kind, id, true))
    expect(cache.getQueryData(['memorial', 'from-mom'])).toBeUndefined()
  })

  // The failure comes back as false with a toast, not as a thrown error, and the item is not
  // recorded as hidden.
  test('a refused hide changes nothing', async () => {
    const { view, listed } = open(refusal(500, 'broken'))
    const all = listed()
    expect(await act(() => view.setPrivate('recipient', 'mom', true))).toBe(false)
    expect(listed()).toEqual(all)
    expect(store().justHidden).toEqual({})
    expect(getToast()?.message).toBe('바꾸지 못했어요\n잠시 후 다시 시도해 주세요')
  })

  test('showing again is seen at once, and taken back when the view turns out to be locked', async () => {
    const item = { kind: 'recipient', id: 'jisu', title: '지수', sub: '친구' } as const
    store().addHidden(item)
    let seen: unknown
    const { view, cache } = open(() => {
      // Captured while the request is being answered, which shows that the cache and the store
      // change before the outcome is known. The 403 then restores both.
      seen = [cache.getQueryData<typeof LISTS.recipients>(['recipients'])?.[1]?.isPrivate, store().justHidden]
      return refusal(403, 'private_view_locked')
    })
    expect(await act(() => view.setPrivate('recipient', 'jisu', false))).toBe(false)
    expect(seen).toEqual([false, {}])
    expect(cache.getQueryData(['recipients'])).toEqual(LISTS.recipients)
    expect(store().justHidden).toEqual({ 'recipient:jisu': item })
    expect(getToast()?.message).toBe('풀려면 먼저 설정 > 나만 보기에서 보기를 켜 주세요')
  })

  test('a failure brings nothing back into lists that were locked meanwhile', async () => {
    store().setToken('key', 1800)
    store().addHidden({ kind: 'recipient', id: 'jisu', title: '지수', sub: '친구' })
    const { view, cache } = open(() => {
      // Plays a lock that falls while the request is under way: the token goes and the list is
      // emptied. Restoring the earlier copy after the 500 would put jisu back on a locked screen,
      // so the undo has to be skipped.
      store().clear()
      cache.setQueryData(['recipients'], [])
      return refusal(500, 'broken')
    })
    await act(() => view.setPrivate('recipient', 'jisu', false))
    expect(cache.getQueryData(['recipients'])).toEqual([])
    expect(store().justHidden).toEqual({})
  })
})
