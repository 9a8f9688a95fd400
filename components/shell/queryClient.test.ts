/*
 * Tests that the query cache and the message store are emptied when the user signs out or gives
 * way to another, and kept when just the user's name changes. Importing queryClient is what
 * subscribes it to the auth store, so a change in that store is enough to set off the cleaning.
 */
import type { Message } from '../../domain/records/message'
import type { User } from '../../domain/records/user'
import { useAuthStore } from '../../stores/auth'
import { useMessageStore } from '../../stores/message'
import { queryClient } from './queryClient'

jest.mock('../../device/tokenStore')

const signInAs = (id: string, name = '') => useAuthStore.getState().setUser({ id, name } as User)

test.each<[string, () => void, boolean]>([
  ['the same user has another name now', () => signInAs('1', '하나'), true],
  ['another user signs in', () => signInAs('2'), false],
  ['the user signs out', () => useAuthStore.getState().logout(), false],
])('whether letters and draft stay: %s', (_, change, stays) => {
  // Comes before the data, because this change can itself set off the cleaning.
  useAuthStore.setState({ token: 'token', user: { id: '1', name: '' } as User })
  queryClient.setQueryData(['memorials'], [])
  useMessageStore.getState().setMessages([{ id: '1' } as Message])
  useMessageStore.getState().setDraft({ title: '비밀' })

  change()
  expect(queryClient.getQueryData(['memorials']) !== undefined).toBe(stays)
  const { messages, draft } = useMessageStore.getState()
  expect([messages.length > 0, draft.title !== undefined]).toEqual([stays, stays])
  queryClient.clear()
})

test('someone whose own record never came leaves nothing behind either', () => {
  // Without a user there is no id to compare, so the token turning null is the one sign of
  // leaving.
  useAuthStore.setState({ token: 'token', user: null })
  queryClient.setQueryData(['memorials'], [])
  useAuthStore.getState().logout()
  expect(queryClient.getQueryData(['memorials'])).toBeUndefined()
})
