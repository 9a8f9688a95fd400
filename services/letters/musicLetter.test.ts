/*
 * Follows a letter's song on a fake clock, from a record that says `pending` to the end of
 * polling. The hook is called without a kind, so its requests go to the memorial address. Records
 * are passed as props, which lets a test start the song anew or take it away while the hook stays
 * mounted.
 */
import { act } from '@testing-library/react-native'
import type { LetterExtras } from '@/domain/records/letters/media'
import { answerRequests, refusal, renderQueryHook } from '@/services/testing'
import { useMusicLetter } from './musicLetter'

jest.mock('@/device/storage/tokenStore')

const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
const PENDING: LetterExtras = { musicStatus: 'pending', musicStartedAt: '2027-03-01' }
const follow = (letter: LetterExtras) =>
  renderQueryHook((extras: LetterExtras) => useMusicLetter({ id: '1', ...extras }), letter)

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

test('a song is asked for only while it is being made, also after an answer has failed', async () => {
  // Handed out one per request, so the failure comes first and the finished song third.
  const answers = [refusal(503, 'unavailable'), { status: 'pending' }, { status: 'done', url: '/uploads/1.wav' }]
  const requests = answerRequests({ 'GET /memorials/1/music': () => answers.shift() })
  const { result } = follow(PENDING)
  // The record serves as initial data that doesn't go stale, so mounting asks nothing and the
  // first request comes at 4 seconds.
  await wait(3900)
  expect(requests).toHaveLength(0)
  await wait(200)
  expect(result.current.status).toBe('pending')
  // The failed answer left the pending data in place, which keeps the interval running until
  // `done` stops it.
  await wait(30_000)
  expect([requests.length, result.current.url]).toEqual([3, '/uploads/1.wav'])
})

test('a song that is made again, or taken from its letter, is not answered by the one before', async () => {
  const urls = ['old', 'new']
  answerRequests({ 'GET /memorials/1/music': () => ({ status: 'done', url: urls.shift() }) })
  const { result, rerender } = follow(PENDING)
  await wait(5000)
  expect(result.current.url).toBe('old')
  // The start time is part of the query key, so the new one begins from its own pending record
  // instead of the cached `old`.
  rerender({ ...PENDING, musicStartedAt: '2027-03-02' })
  expect(result.current.status).toBe('pending')
  await wait(5000)
  expect(result.current.url).toBe('new')
  // The finished song is still cached, but the hook returns the record itself once that isn't
  // pending.
  rerender({})
  expect(result.current.status).toBeNull()
})
