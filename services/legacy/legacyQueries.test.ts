/*
 * Runs the hooks for wills, care notes and guardians against stubbed requests, and checks what the
 * cache and the user store hold after a write. The cases cover the order of the list, a refused
 * write, and a follow-up fetch that fails after the write itself went through.
 */
import { act, waitFor } from '@testing-library/react-native'
import { answerRequests, refusal, renderQueryHook } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { useCareInstructions, useSetCareInstruction } from './careInstructionQueries'
import { useSetGuardians } from './guardianQueries'
import { useLegacyWills, useSaveLegacyWill } from './legacyWillsQueries'

const will = (recipientId: string, willText: string) => ({ recipientId, willText })

/**
 * Waits for the first list, since `wills` is empty until then. The stub must therefore answer with
 * at least one will.
 */
const renderWills = async () => {
  const { result } = renderQueryHook(() => ({ wills: useLegacyWills().wills, save: useSaveLegacyWill().mutateAsync }))
  await waitFor(() => expect(result.current.wills).not.toEqual([]))
  return result
}

test('a saved will keeps its place, and a new one comes last', async () => {
  answerRequests({
    'GET /legacy/wills': { wills: [will('a', '처음'), will('b', '둘째')] },
    'PUT /legacy/wills/a': { will: will('a', '고침') },
    'PUT /legacy/wills/c': { will: will('c', '셋째') },
  })
  const result = await renderWills()
  // The new will is saved before the old one is changed, so the expected order a, b, c shows that
  // 'c' was appended and 'a' replaced where it stood.
  await act(() => result.current.save({ ...will('c', '셋째'), known: null }))
  await act(() => result.current.save({ ...will('a', '고침'), known: null }))
  expect(result.current.wills).toEqual([will('a', '고침'), will('b', '둘째'), will('c', '셋째')])
})

test('a will that was sealed elsewhere is fetched again', async () => {
  // The stub is a function that reads this variable at each request, so the server's text can
  // change during the test.
  let willText = '처음'
  answerRequests({
    'GET /legacy/wills': () => ({ wills: [will('a', willText)] }),
    'PUT /legacy/wills/a': refusal(409, 'sealed'),
  })
  const result = await renderWills()
  // Changed after the first load, so only a second fetch can bring this text into the list.
  willText = '봉인한 글'
  // The refusal must still reach the caller, besides causing the new fetch.
  await act(() => expect(result.current.save({ ...will('a', '고침'), known: null })).rejects.toThrow())
  await waitFor(() => expect(result.current.wills).toEqual([will('a', '봉인한 글')]))
})

test('a care note is in the list when its write is done, also when the list fails to come again', async () => {
  const record = (...notes: string[]) => ({ wardRecipientId: 'p', notes })
  // Each request takes the next entry: the first load gets the ward without notes, and the fetch
  // after the write gets the refusal.
  const lists = [{ careInstructions: [record()] }, refusal(500, 'server_error')]
  answerRequests({
    'GET /care-instructions': () => lists.shift(),
    'PUT /care-instructions/p': { careInstruction: record('산책') },
  })
  const { result } = renderQueryHook(() => ({ list: useCareInstructions().data, set: useSetCareInstruction() }))
  await waitFor(() => expect(result.current.list).toBeDefined())
  await act(() => result.current.set.mutateAsync({ wardRecipientId: 'p', change: () => ({ notes: ['산책'] }) }))
  // As the second fetch failed, the note can only have come from the answer to the write.
  expect(result.current.list).toEqual([record('산책')])
})

// The last column is what the user store should hold: the new guardians when the user could be
// read, and undefined when not, as there is then still no user.
test.each([
  ['with the fresh user', { user: { id: 'u', guardians: [{ id: 'g' }] } }, [{ id: 'g' }]],
  ['also when the user fails to come', refusal(500, 'server_error'), undefined],
])('new guardians are a success %s', async (_, me, guardians) => {
  // The store outlives a single case, so a user left by the one before would hide whether this one
  // was fetched.
  useAuthStore.setState({ user: null })
  answerRequests({
    'GET /guardians': { guardians: [] },
    'PUT /guardians/by-recipients': { guardians: [{ id: 'g' }] },
    'GET /me': me,
  })
  const { result } = renderQueryHook(useSetGuardians)
  // Must resolve in both cases: a user that can't be read does not undo guardians that were saved.
  await act(() => result.current.mutateAsync(() => ({ recipientIds: ['p'], keepGuardianIds: [] })))
  expect(useAuthStore.getState().user?.guardians).toEqual(guardians)
})
