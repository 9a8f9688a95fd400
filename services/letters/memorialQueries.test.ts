/*
 * Runs the letters a user has received through memorialService and its query hooks, with tables of
 * prepared answers keyed by method and path. Each table's return value lists the requests made, so
 * a test can tell a cache update from another fetch. The hooks share a query cache per render, but
 * the remembered read times belong to the imported module and outlive a single test.
 */
import { act, waitFor } from '@testing-library/react-native'
import { API_BASE_URL } from '@/services/baseUrl'
import { answerRequests, renderQueryHook } from '@/services/testing'
import { getToast } from '@/stores/notices/toast'
import { memorialService } from './memorial'
import { useLikeMemorial, useMemorial, useMemorials } from './memorialQueries'

jest.mock('@/device/storage/tokenStore')

test('a received letter is read with absolute addresses', async () => {
  // Letter 1 shows an empty gallery entry dropped while an empty avatar stays empty; letter 2
  // shows a missing gallery becoming an empty list.
  answerRequests({
    'GET /memorials/1': {
      memorial: { gallery: ['/uploads/a.jpg', ''], voiceUrl: '/uploads/v.m4a', senderAvatarUrl: '', linkPreview: null },
    },
    'GET /memorials/2': { memorial: { senderAvatarUrl: '/uploads/me.jpg' } },
  })
  expect(await memorialService.detail('1')).toEqual({
    gallery: [`${API_BASE_URL}/uploads/a.jpg`],
    voiceUrl: `${API_BASE_URL}/uploads/v.m4a`,
    senderAvatarUrl: '',
    linkPreview: null,
  })
  expect(await memorialService.detail('2')).toEqual({ gallery: [], senderAvatarUrl: `${API_BASE_URL}/uploads/me.jpg` })
})

test('a public link that leads to no letter of the user is no failure', async () => {
  // "a/b" must arrive as one path segment, "c" is answered without an id, and "unknown" has no
  // answer at all, so its request fails and idByLink turns that into null.
  answerRequests({ 'GET /memorials/by-link/a%2Fb': { id: '1' }, 'GET /memorials/by-link/c': {} })
  expect(await Promise.all(['a/b', 'c', 'unknown'].map(memorialService.idByLink))).toEqual(['1', null, null])
})

test('an opened letter stays read, also in a list that does not know it yet', async () => {
  const readAt = '2026-03-01T00:00:00.000Z'
  const requests = answerRequests({
    'GET /memorials': { memorials: [{ id: '1', readAt: null }, { id: '2' }] },
    'GET /memorials/1': { memorial: { id: '1', readAt } },
  })
  const { result, rerender } = renderQueryHook(
    (id?: string) => ({ list: useMemorials(), letter: useMemorial(id) }),
    undefined,
  )
  const readTimes = () => result.current.list.data?.map(letter => letter.readAt ?? null)
  await waitFor(() => expect(readTimes()).toEqual([null, null]))

  rerender('1')
  await waitFor(() => expect(readTimes()).toEqual([readAt, null]))
  // One request for the list and one for the letter: the list learned the read time from the
  // cache, not from the server.
  expect(requests).toHaveLength(2)

  // The server still answers null for letter 1, so the time can come only from the map of read
  // times.
  await act(() => result.current.list.refetch())
  expect(requests).toHaveLength(3)
  expect(readTimes()).toEqual([readAt, null])
})

test('a reaction shows in the opened letter', async () => {
  const requests = answerRequests({ 'POST /memorials/1/like': { likedAt: 'now', reaction: 'heart' } })
  const { cache, result } = renderQueryHook(() => useLikeMemorial('1'))
  // The mutation changes a cached letter but creates none, so one has to be there first.
  cache.setQueryData(['memorial', '1'], { id: '1', likedAt: null })
  await act(() => result.current.mutateAsync('heart'))
  expect(cache.getQueryData(['memorial', '1'])).toEqual({ id: '1', likedAt: 'now', reaction: 'heart' })
  await act(() => result.current.mutateAsync(undefined))
  expect(requests.map(({ body }) => body)).toEqual([{ reaction: 'heart' }, undefined])
})

test('a reaction that was not taken is told', async () => {
  jest.useFakeTimers()
  answerRequests({})
  const { result } = renderQueryHook(() => useLikeMemorial('1'))
  await act(() => result.current.mutateAsync('heart').catch(() => {}))
  expect(getToast()?.message).toContain('반응을 남기지 못했어요')
})
