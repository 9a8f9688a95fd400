/*
 * Tests the hooks for the user's people from the request to what the user sees: what the device
 * remembers of the list, how pictures travel when a person is saved, and how a pin shows before
 * the server has answered. Requests get prepared answers and uploads are replaced, while the
 * stores, toasts and query cache are real.
 */
import { act, waitFor } from '@testing-library/react-native'
import { uploadFile } from '@/device/storage/files'
import type { User } from '@/domain/records/account/user'
import type { Recipient } from '@/domain/records/people/recipient'
import { API_BASE_URL } from '@/services/baseUrl'
import { answerRequests, refusal, renderQueryHook } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { getToast, showToast } from '@/stores/notices/toast'
import { loadRecentRecipientNames } from '@/stores/people/recentRecipients'
import { useRecipientCountStore } from '@/stores/people/recipientCount'
import { useAddRecipient, useRecipients, useSetRecipientPinned, useUpdateRecipient } from './recipientQueries'

jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/storage/files', () => ({ fileNameOf: (uri: string) => uri, uploadFile: jest.fn() }))

test('the device remembers only the people who are not private', async () => {
  useAuthStore.setState({ user: { id: 'me' } as User })
  useRecipientCountStore.setState({ userId: 'me' })
  // Both people reach the screen, but the private one must be missing from the remembered names
  // and from the count.
  answerRequests({ 'GET /recipients': { recipients: [{ name: '엄마' }, { name: '비밀', isPrivate: true }] } })
  const { result } = renderQueryHook(useRecipients)
  await waitFor(() => expect(result.current.data).toHaveLength(2))
  expect(await loadRecentRecipientNames()).toEqual(['엄마'])
  expect(useRecipientCountStore.getState().count).toBe(1)
})

describe('saving a person', () => {
  beforeEach(() => {
    jest.useFakeTimers()
    jest.spyOn(console, 'warn').mockImplementation(() => {})
    jest
      .mocked(uploadFile)
      .mockImplementation(async uri =>
        uri.includes('broken')
          ? { status: 400, body: '{"error":"bad_request"}' }
          : { status: 200, body: JSON.stringify({ url: `/uploads/${uri.slice(8)}` }) },
      )
  })
  afterEach(() => jest.useRealTimers())

  test('pictures are uploaded, and those of the server go along as paths', async () => {
    const requests = answerRequests({ 'PATCH /recipients/1': { recipient: { id: '1', avatarUrl: '' } } })
    const { result } = renderQueryHook(useUpdateRecipient)
    const saved = await act(() =>
      result.current.mutateAsync({
        person: { id: '1' } as Recipient,
        change: () => ({
          avatarUrl: `${API_BASE_URL}/avatar/color?hex=a1b2c3`,
          gallery: [`${API_BASE_URL}/uploads/old.png`, 'file:///new.png'],
        }),
      }),
    )
    // The server's own addresses lose their base and only the local file changes into an uploaded
    // path; the order of the gallery stays.
    expect(requests.map(({ body }) => body)).toEqual([
      { avatarUrl: '/avatar/color?hex=a1b2c3', gallery: ['/uploads/old.png', '/uploads/new.png'] },
    ])
    // The answer has an empty avatar and no gallery, which are read as null and an empty list.
    expect(saved).toEqual({ id: '1', avatarUrl: null, gallery: [] })
  })

  // In the second case the avatar and two gallery items fail, which makes 3, and only a.png is
  // sent. In the first the draft has no gallery, so none may appear in the body.
  test.each([
    [1, { name: '봄', avatarUrl: 'file:///broken.png' }, { name: '봄' }],
    [
      3,
      { avatarUrl: 'file:///broken.png', gallery: ['file:///broken.png', 'file:///a.png', 'file:///broken.mp4'] },
      { gallery: ['/uploads/a.png'] },
    ],
  ])(
    '%d pictures that fail to upload are left out, and the user is told in spite of the screen’s own toast',
    async (count, draft, body) => {
      const requests = answerRequests({ 'POST /recipients': { recipient: { id: '1' } } })
      const { result } = renderQueryHook(useAddRecipient)
      // The screen's success toast is shown as the mutation ends, and would hide a message about
      // pictures shown before it.
      await act(() => result.current.mutateAsync(draft, { onSuccess: () => showToast('인연으로 추가했어요') }))
      expect(getToast()).toMatchObject({ variant: 'success' })
      // That message waits for a timer, so it comes after the screen's toast and replaces it.
      jest.advanceTimersByTime(1)
      expect(getToast()).toMatchObject({
        variant: 'error',
        message: expect.stringContaining(`사진·영상 ${count}개를 올리지 못했어요`),
      })
      expect(requests.map(request => request.body)).toEqual([body])
    },
  )
})

describe('pinning a person', () => {
  const people = [{ id: '1', pinnedAt: null }, { id: '2' }] as Recipient[]

  test('shows at once, and is taken back when the server refuses it', async () => {
    // Becomes the function that releases the refusal once the request is out; until then the
    // answer stays open and the early change can be observed.
    let refuse = () => {}
    answerRequests({
      'PATCH /recipients/1/pin': () => new Promise(resolve => (refuse = () => resolve(refusal(500, 'broken')))),
    })
    const { cache, result } = renderQueryHook(useSetRecipientPinned)
    cache.setQueryData(['recipients'], people)
    // The expectation inside runs at the moment of the call, and proves that the old list is still
    // in the cache then.
    const beforeApply = jest.fn(() => expect(cache.getQueryData(['recipients'])).toBe(people))

    // `mutate` gives no promise to wait for, so the test goes on while the request is pending and
    // the later refusal doesn't reject here.
    act(() => result.current.mutate({ id: '1', pinned: true, beforeApply }))
    await waitFor(() =>
      expect(cache.getQueryData(['recipients'])).toEqual([{ id: '1', pinnedAt: expect.any(String) }, { id: '2' }]),
    )
    expect(beforeApply).toHaveBeenCalledTimes(1)

    refuse()
    await waitFor(() => expect(cache.getQueryData(['recipients'])).toEqual(people))
    // Putting the old list back restores only what the device knew; the invalidation has the
    // server's state fetched again.
    expect(cache.getQueryState(['recipients'])?.isInvalidated).toBe(true)
  })

  test('is sent also before the list is there', async () => {
    const requests = answerRequests({ 'PATCH /recipients/1/pin': { pinnedAt: 'now' } })
    const { cache, result } = renderQueryHook(useSetRecipientPinned)
    // With no cached list there is nothing to change early: the request must still go out, and no
    // list may be made up from one person.
    await act(() => result.current.mutateAsync({ id: '1', pinned: true }))
    expect(requests).toHaveLength(1)
    expect(cache.getQueryData(['recipients'])).toBeUndefined()
  })
})
