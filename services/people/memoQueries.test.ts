/*
 * Checks how the prompt of the day is read and where the notes of a saved memo end up. The second
 * part seeds the auth store and two cached queries, saves through the hook, and compares all three
 * places, so a write to the wrong one shows as well.
 */
import { act, waitFor } from '@testing-library/react-native'
import type { User } from '@/domain/records/account/user'
import type { Recipient } from '@/domain/records/people/recipient'
import type { SelfPersona } from '@/domain/records/people/selfPersona'
import { API_BASE_URL } from '@/services/baseUrl'
import { answerRequests, renderQueryHook } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { dailyMemoService } from './memo'
import { useSaveMemo } from './memoQueries'
import { recipientsQuery } from './recipientQueries'
import { selfPersonaQuery } from './selfPersonaQueries'

jest.mock('@/device/storage/tokenStore')

// A missing `rewardMl` falls back to the daily price, 3 here, while an explicit 0 stays 0 because
// a default replaces undefined only.
test.each([
  [{ prompt: null }, { prompt: null, rewardMl: 3 }],
  [
    { prompt: { recipient: { id: '1', avatarUrl: '/uploads/a.jpg' }, question: '?' }, rewardMl: 0 },
    { prompt: { recipient: { id: '1', avatarUrl: `${API_BASE_URL}/uploads/a.jpg` }, question: '?' }, rewardMl: 0 },
  ],
])('the prompt %j is read', async (answer, prompt) => {
  answerRequests({ 'GET /memos/prompt': answer })
  expect(await dailyMemoService.prompt()).toEqual(prompt)
})

describe('a saved memo', () => {
  const user = { id: 'me', selfNotes: ['나의 메모'] } as User
  // Seeds fresh state for each case, since a save may change the user in the store, and gives the
  // notes in the order present self, other self, person.
  const save = async (recipientId: string, answer: object) => {
    useAuthStore.setState({ user })
    const requests = answerRequests({ 'POST /memos': answer })
    const { cache, result } = renderQueryHook(useSaveMemo)
    cache.setQueryData(recipientsQuery.queryKey, [{ id: '1', notes: ['메모'] }] as Recipient[])
    cache.setQueryData(selfPersonaQuery.queryKey, { personas: [{ id: 'past', notes: ['옛 메모'] }] as SelfPersona[] })
    await act(() => result.current.mutateAsync({ recipientId, text: '새 메모', question: '?' }))
    // Invalidating the people comes last in the hook's onSuccess, so any notes have been written
    // by then.
    await waitFor(() => expect(cache.getQueryState(recipientsQuery.queryKey)?.isInvalidated).toBe(true))
    return {
      requests: requests.map(({ call }) => call),
      notes: [
        useAuthStore.getState().user?.selfNotes,
        cache.getQueryData(selfPersonaQuery.queryKey)?.personas[0]?.notes,
        cache.getQueryData(recipientsQuery.queryKey)?.[0]?.notes,
      ],
    }
  }

  const notes = ['새 메모', '메모']
  const before = [['나의 메모'], ['옛 메모'], ['메모']]
  // The id picks the place: '1' holds no persona id, 'self:sp_me' matches `sp_` plus the user's id
  // 'me', and 'self:past' names a persona in the list.
  test.each([
    ['about a person', '1', [...before.slice(0, 2), notes]],
    ['about the present self', 'self:sp_me', [notes, ...before.slice(1)]],
    ['about another self', 'self:past', [before[0], notes, before[2]]],
  ])('%s is shown where its notes are', async (_, recipientId, shown) => {
    expect((await save(recipientId, { rewardMl: 3, notes })).notes).toEqual(shown)
  })

  // The empty list beside `noteAdded: false` must not wipe the notes. With no reward and a memo
  // about a person, the user isn't fetched again either, so POST /memos is the sole request.
  test.each([
    ['an answer that doesn’t list them', { rewardMl: 0 }],
    ['a memo that found no room', { rewardMl: 0, notes: [], noteAdded: false }],
  ])('notes stay after %s', async (_, answer) => {
    expect(await save('1', answer)).toEqual({ requests: ['POST /memos'], notes: before })
  })
})
