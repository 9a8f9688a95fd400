/*
 * Checks what the letter hooks leave behind once the server has answered: the query cache, the
 * message store, the gifts kept for later and the toast. `answerRequests` sets the answer for a
 * method and path and returns the list of calls made, while `renderQueryHook` gives the hook's
 * result along with the cache it works on. The stores and the toast live outside of that cache and
 * carry over from one test to the next, so tests that depend on them reset them first. The
 * narration tests run on a fake clock and count requests to tell when polling goes on and when it
 * has ended.
 */
import { act, waitFor } from '@testing-library/react-native'
import type { User } from '@/domain/records/account/user'
import type { Message } from '@/domain/records/letters/message'
import { answerRequests, refusal, renderQueryHook } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { useMessageStore } from '@/stores/letters/message'
import { dismissToast, getToast } from '@/stores/notices/toast'
import { usePaidGiftsStore } from '@/stores/wallet/paidGifts'
import {
  useCreateMessage,
  useDeleteMessage,
  useMessageNarration,
  useMessages,
  useShareNowMessage,
  useUpdateMessage,
} from './messageQueries'

jest.mock('@/device/storage/tokenStore')

const letters = (...ids: string[]) => ids.map(id => ({ id }) as Message)
const idsOf = (messages?: Message[]) => messages?.map(({ id }) => id)

test('the fetched list is also there for readers outside of the cache', async () => {
  answerRequests({ 'GET /messages': { messages: letters('1', '2') } })
  const { result } = renderQueryHook(useMessages)
  await waitFor(() => expect(idsOf(result.current.data)).toEqual(['1', '2']))
  expect(idsOf(useMessageStore.getState().messages)).toEqual(['1', '2'])
})

/**
 * Rendered as one hook so that the four mutations share one cache and each row of the table can
 * pick the one it needs.
 */
const useWrites = () => ({
  create: useCreateMessage(),
  update: useUpdateMessage(),
  remove: useDeleteMessage(),
  shareNow: useShareNowMessage(),
})

// The last column is the order of ids that a cached list of 1 and 2 must have after the write.
// Saving 2 filters out its old entry and puts the saved one in front, which gives 2, 1. Letter 4
// has a private recipient without a name, so the cache update returns early and the list stays 1,
// 2.
test.each<[string, (writes: ReturnType<typeof useWrites>) => Promise<unknown>, string[]]>([
  ['a new letter comes first', writes => writes.create.mutateAsync({ title: '' }), ['3', '1', '2']],
  ['a changed letter moves up', writes => writes.update.mutateAsync({ id: '2', data: {} }), ['2', '1']],
  ['a shared letter moves up', writes => writes.shareNow.mutateAsync({ id: '2' }), ['2', '1']],
  ['a letter to a hidden person stays out', writes => writes.update.mutateAsync({ id: '4', data: {} }), ['1', '2']],
  ['a deleted letter goes', writes => writes.remove.mutateAsync({ id: '2', status: 'scheduled' }), ['1']],
])('the cached letters follow a write: %s', async (_, write, expected) => {
  answerRequests({
    'POST /messages': { message: { id: '3' } },
    'PATCH /messages/2': { message: { id: '2' } },
    'PATCH /messages/4': { message: { id: '4', recipients: [{ id: 'p1', isPrivate: true }] } },
    'POST /messages/2/share-now': { message: { id: '2' } },
    'DELETE /messages/2': {},
  })
  const { cache, result } = renderQueryHook(useWrites)
  // Seeds the single letter, so that the last check can tell an entry that was removed from one
  // that was never there.
  cache.setQueryData(['message', '2'], {})

  // The write runs twice. This first run finds no list in the cache, the second finds one.
  await act(() => write(result.current))
  // A list that was never fetched must not seem to consist of one letter.
  expect(cache.getQueryData(['messages'])).toBeUndefined()

  cache.setQueryData(['messages'], letters('1', '2'))
  // Invalidation can only mark a query that exists, so one of the learned keys gets an entry
  // before the second run.
  cache.setQueryData(['self-learned', 'now'], {})
  await act(() => write(result.current))
  expect(cache.getQueryState(['self-learned', 'now'])?.isInvalidated).toBe(true)
  expect(idsOf(cache.getQueryData(['messages']))).toEqual(expected)
  // The list was already put right by hand, yet it must also be marked stale, so that the server's
  // own version replaces it at the next fetch.
  expect(cache.getQueryState(['messages'])?.isInvalidated).toBe(true)
  expect(cache.getQueryData(['message', '2']) !== undefined).toBe(expected.includes('2'))
})

// The third value is the gift pack that the server names in its answer to the deletion, the fourth
// what must be kept. A scheduled letter gives back the pack of its cached record even when the
// server names none. For a sent letter the cached pack is ignored, and just the server's word
// counts.
test.each([
  ['waits can go with another', 'scheduled', undefined, ['velu_300']],
  ['has arrived is given', 'sent', undefined, []],
  ['has reached nobody can go with another', 'sent', 'velu_300', ['velu_300']],
])('what was paid to go along with a letter that %s once it is deleted', async (_, status, giftPackId, kept) => {
  answerRequests({ 'DELETE /messages/1': { giftPackId } })
  useAuthStore.setState({ user: { id: 'me' } as User })
  usePaidGiftsStore.setState({ gifts: [] })
  const { cache, result } = renderQueryHook(useDeleteMessage)
  // The hook looks up the pack in this list before it filters the letter out. With those steps the
  // other way round, the first row would keep nothing.
  cache.setQueryData(['messages'], [{ id: '1', status, giftPackId: 'velu_300' }])
  await act(() => result.current.mutateAsync({ id: '1', status }))
  expect(usePaidGiftsStore.getState().gifts.map(({ packId }) => packId)).toEqual(kept)
})

describe('the narration video of a letter', () => {
  beforeEach(() => jest.useFakeTimers())
  afterEach(() => jest.useRealTimers())

  // The record is passed as a prop, so that `rerender` can hand the running hook a newer or older
  // one.
  const flow = (recorded?: Parameters<typeof useMessageNarration>[1]) =>
    renderQueryHook((now: typeof recorded) => useMessageNarration('1', now), recorded)
  // Advances the clock inside `act`, so that timers, the promises they start and the renders that
  // follow are done before the next check. With 0 it lets answers arrive without a later poll
  // coming due.
  const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
  const DONE = { status: 'done', videoUrl: 'https://a.example/1.mp4' } as const

  test('is polled while it is made, and no longer', async () => {
    // Widened to `object` so that the answer can be replaced by one of another shape while the
    // hook is polling.
    const answers = { 'GET /messages/1/narration': { status: 'pending' } as object }
    const requests = answerRequests(answers)
    const { result } = flow({ status: 'pending' })
    await pass(2900)
    expect(requests).toHaveLength(0)
    // Nothing was asked by 2.9 seconds and two requests by 6, which fits a poll every 3 seconds
    // with no request at the start.
    await pass(3100)
    expect(requests).toHaveLength(2)
    answers['GET /messages/1/narration'] = { status: 'done', videoUrl: 'https://a.example/1.mp4' }
    // Long enough for about ten more polls, but the first answer with `done` must be the last
    // request.
    await pass(30_000)
    expect(requests).toHaveLength(3)
    expect(result.current).toMatchObject({ status: 'done', videoUrl: 'https://a.example/1.mp4' })
  })

  // The columns are the record known before, the answer to the status call, what must be shown and
  // how many status calls are made. In the first row the check after the failed start finds the
  // video pending, so polling goes on and makes three calls within 6.5 seconds. The others end
  // after that one check.
  test.each([
    ['the server began all the same', null, { status: 'pending' }, { status: 'pending', error: null }, 3],
    ['no one knows', null, refusal(503, 'busy'), { status: 'failed', error: 'unknown' }, 1],
    ['it didn’t begin', null, { status: null }, { status: null }, 1],
    ['the video before stays', DONE, refusal(503, 'busy'), DONE, 1],
  ])('after a failed start: %s', async (_, known, answer, shown, statusCalls) => {
    // The row before may have left its toast, which would be taken for one of this row.
    dismissToast()
    await pass(1000)
    const requests = answerRequests({
      'POST /messages/1/narration': refusal(504, 'timeout'),
      'GET /messages/1/narration': answer,
    })
    const { result } = flow(known ?? { status: null })
    result.current.start.mutate(false)
    await pass(1000)
    // The failure is told unless the status call shows that the video is being made after all.
    // Keeping the earlier video on screen doesn't silence it.
    expect(getToast()?.message).toEqual(
      shown.status === 'pending' ? undefined : expect.stringMatching('영상을 만들지 못했어요'),
    )
    await pass(5500)
    expect(result.current).toMatchObject(shown)
    // The start itself is in the same list of requests, so the calls are filtered by method.
    expect(requests.filter(({ call }) => call.startsWith('GET'))).toHaveLength(statusCalls)
  })

  test('an older record takes nothing back, but one with the video is news', async () => {
    answerRequests({ 'POST /messages/1/narration': { status: 'pending', points: 93 } })
    const done = { status: 'done', videoUrl: 'https://a.example/1.mp4' } as const
    const { result, rerender } = flow({ status: 'failed' })
    result.current.start.mutate(true)
    await pass(0)
    // The same record as before the start knows nothing of it, so it must not bring the failure
    // back over `pending`.
    rerender({ status: 'failed' })
    expect(result.current.status).toBe('pending')
    rerender(done)
    await pass(0)
    expect(result.current).toMatchObject(done)
    // Once the video is shown, a record that still says `pending` must not hide it again.
    rerender({ status: 'pending' })
    await pass(0)
    expect(result.current).toMatchObject(done)
  })

  test('a new video is not hidden behind the record of the old one', async () => {
    answerRequests({ 'POST /messages/1/narration': { status: 'pending' } })
    const old = { status: 'done', videoUrl: 'https://a.example/1.mp4' } as const
    const { result, rerender } = flow(old)
    result.current.start.mutate(true)
    await pass(0)
    // The start time differs, but the video address is the one known before the new start. That
    // makes it the old video, not the result of the new order.
    rerender({ ...old, startedAt: '2026-01-01T00:00:00Z' })
    await pass(0)
    expect(result.current.status).toBe('pending')
  })
})
