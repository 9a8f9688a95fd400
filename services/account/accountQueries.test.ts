/*
 * Runs the account hooks against prepared answers and checks what they leave in the query cache
 * and in useAuthStore. answerRequests settles what a request gets, while the mocked uploadFile
 * settles how sending a recording ends. The auth store is shared by the tests, so those that
 * depend on the user's fields sign in first.
 */
import { act, waitFor } from '@testing-library/react-native'
import { uploadFile } from '@/device/storage/files'
import type { User, VoiceList, VoiceRecord } from '@/domain/records/account/user'
import { answerRequests, refusal, renderQueryHook } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { refreshUser, useActiveHandwriting, useAddVoice, useUpdateMe, useVoices } from './accountQueries'

jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/storage/files', () => ({ fileNameOf: (uri: string) => uri, uploadFile: jest.fn() }))

/**
 * Puts a new object in the store with each call, which is how refreshUser notices that the user
 * has changed meanwhile.
 */
const signIn = (fields: Partial<User>) => useAuthStore.setState({ user: { id: '1', ...fields } as User })
const voice = (id: string): VoiceRecord => ({ id, audioUrl: '', duration: 3, createdAt: '' })

describe('a new voice', () => {
  // The provisional id contains the time, so it is reduced to a fixed word.
  const idsOf = (list?: VoiceList) => list?.voices.map(({ id }) => (id.startsWith('optimistic_') ? 'new' : id))

  test.each<[string, VoiceList | undefined, string[], string]>([
    ['the first one is in use', undefined, ['new'], 'new'],
    ['a further one is not', { voices: [voice('1')], activeId: '1' }, ['new', '1'], '1'],
  ])('is listed while it is sent, and goes when that fails: %s', async (_, before, ids, active) => {
    let upload = (_: { status: number; body: string }) => {}
    jest.mocked(uploadFile).mockReturnValue(
      new Promise(resolve => {
        // Keeps the upload open until the test ends it; otherwise the provisional entry could be
        // gone before it is looked at.
        upload = resolve
      }),
    )
    answerRequests({ 'POST /me/voices': refusal(422, 'voice_silent') })
    const { cache, result } = renderQueryHook(useAddVoice)
    const listed = () => cache.getQueryData<VoiceList>(['voices'])
    cache.setQueryData(['voices'], before)

    act(() => result.current.mutate({ uri: `file:///${active}.m4a`, duration: 12 }))
    await waitFor(() => expect(idsOf(listed())).toEqual(ids))
    expect(idsOf({ voices: [voice(listed()?.activeId ?? '')], activeId: null })).toEqual([active])
    // The upload succeeds, so the failure comes from the 422 to the POST.
    upload({ status: 200, body: '{"url":"/uploads/a.m4a"}' })
    await waitFor(() => expect(result.current.isError).toBe(true))
    // With no earlier list the query is reset to undefined; otherwise the list from before is put
    // back.
    expect(listed()).toEqual(before)
  })

  test('that failed also leaves a screen whose list never came', async () => {
    jest.mocked(uploadFile).mockResolvedValue({ status: 413, body: '' })
    answerRequests({ 'GET /me/voices': refusal(503, 'busy') })
    const { result } = renderQueryHook(() => ({ list: useVoices(), add: useAddVoice() }))
    await waitFor(() => expect(result.current.list.isError).toBe(true))
    await act(() => result.current.add.mutateAsync({ uri: 'file:///a.m4a', duration: 12 }).catch(() => {}))
    expect(result.current.list.data).toBeUndefined()
  })
})

test('the user as read before a save does not take its place', async () => {
  signIn({ selfNotes: [] })
  answerRequests({
    'GET /me': () => {
      // Saves while the read is under way: the stored user is no longer the one refreshUser
      // started from, so its empty selfNotes are dropped.
      signIn({ selfNotes: ['아침형'] })
      return { user: { id: '1', selfNotes: [] } }
    },
  })
  await refreshUser()
  expect(useAuthStore.getState().user?.selfNotes).toEqual(['아침형'])
})

test.each([
  [0, false],
  [3, true],
])('a saved profile that earned %i ml', async (grantedWordsMl, refetched) => {
  answerRequests({ 'PATCH /me': { user: { id: '1', name: '하나' }, grantedWordsMl } })
  const { cache, result } = renderQueryHook(useUpdateMe)
  // Without this entry getQueryState would give undefined, which equals neither expected value.
  cache.setQueryData(['pointTransactions'], [])
  await act(() => result.current.mutateAsync({ name: '하나' }))
  expect(useAuthStore.getState().user?.name).toBe('하나')
  expect(cache.getQueryState(['pointTransactions'])?.isInvalidated).toBe(refetched)
})

// Fetching depends on hasHandwriting alone. When handwritingOn is false the glyphs are still
// requested once, but the hook gives null.
test.each([
  ['none is saved', { hasHandwriting: false, handwritingOn: true }, 0, null],
  ['it is off', { hasHandwriting: true, handwritingOn: false }, 1, null],
  ['it is on', { hasHandwriting: true, handwritingOn: true }, 1, { v: 1, glyphs: {} }],
])('the own handwriting when %s', async (_, user, calls, glyphs) => {
  signIn(user)
  const requests = answerRequests({ 'GET /me/handwriting': { handwriting: { v: 1, glyphs: {} } } })
  const { result } = renderQueryHook(useActiveHandwriting)
  // Lets pending effects run, so that a request sent despite hasHandwriting being false would be
  // counted.
  await act(async () => {})
  expect(requests).toHaveLength(calls)
  await waitFor(() => expect(result.current).toEqual(glyphs))
})
