/*
 * Tests that `makeMedia` forces a new video only for a forwarded copy. Both rows use the same
 * finished letter, and `draftForwardId` alone decides whether the request carries `force`.
 */
import { QueryClient } from '@tanstack/react-query'
import type { SavedMessage } from '@/services/letters/message'
import { answerRequests } from '@/services/testing'
import { useMessageStore } from '@/stores/letters/message'
import { makeMedia } from './makeMedia'

jest.mock('@/device/storage/tokenStore')

test.each([
  ['is made anew for a forwarded copy', 'a', { force: true }],
  ['is not paid for again when an earlier try has made it', null, undefined],
])('a finished video %s', async (_, draftForwardId, body) => {
  useMessageStore.setState({ draftForwardId })
  const requests = answerRequests({ 'POST /messages/a/narration': { status: 'done' } })
  // Both the status and the video's address are needed: lacking either, even a forwarded copy
  // would be asked for without `force`.
  const letter = { id: 'a', narrationStatus: 'done', narrationVideoUrl: '/uploads/a.mp4' } as SavedMessage
  const cache = new QueryClient({ defaultOptions: { queries: { gcTime: Infinity } } })
  expect(await makeMedia(cache, letter, { startNarration: true })).toEqual({ made: ['narration'], leftOut: [] })
  expect(requests.map(request => request.body)).toEqual([body])
})
