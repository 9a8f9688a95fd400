/*
 * Checks what is wiped when the user changes, and what survives when a number is linked. Importing
 * `queryClient` registers its listeners with the auth store, so most tests only change that store
 * and then look at the cache, the letter store and the mocks. `enterLinkedAccount` is called
 * directly, since it has to carry the draft across such a wipe.
 */
import { forgetShare } from '@/device/sharing/shareIntake'
import { documents } from '@/device/storage/documents'
import type { User } from '@/domain/records/account/user'
import type { Message } from '@/domain/records/letters/message'
import { forgetPushes, registerPush } from '@/services/app/push'
import { useAuthStore } from '@/stores/account/auth'
import { useCalendarLinkStore } from '@/stores/home/deviceLinks'
import { useMessageStore } from '@/stores/letters/message'
import { enterLinkedAccount, queryClient } from './queryClient'

jest.mock('@/device/storage/tokenStore')
jest.mock('@/services/app/push')
jest.mock('@/device/sharing/shareIntake')

// The client is one for the whole module, so data left in it would reach the next test.
afterEach(() => queryClient.clear())

const signInAs = (id: string, name = '') => useAuthStore.getState().setUser({ id, name } as User)

// What counts is the id: a new name under id 1 wipes nothing, while id 2 or no user at all does.
test.each<[string, () => void, boolean]>([
  ['the same user has another name now', () => signInAs('1', '하나'), true],
  ['another user signs in', () => signInAs('2'), false],
  ['the user signs out', () => useAuthStore.getState().logout(), false],
])('whether letters and draft stay: %s', (_, change, stays) => {
  useAuthStore.setState({ token: 'token', user: { id: '1', name: '' } as User })
  queryClient.setQueryData(['memorials'], [])
  useMessageStore.getState().setMessages([{ id: '1' } as Message])
  useMessageStore.getState().setDraft({ title: '비밀' })

  change()
  // A reset query falls back to its initial state, which has no data here, so it reads as
  // undefined just like one that was cleared away.
  expect(queryClient.getQueryData(['memorials']) !== undefined).toBe(stays)
  const { messages, draft } = useMessageStore.getState()
  expect([messages.length > 0, draft.title !== undefined]).toEqual([stays, stays])
})

test('what was shared, shown or allowed on the phone goes with its user', () => {
  useAuthStore.setState({ token: 'token', user: { id: '1', name: '' } as User })
  useCalendarLinkStore.getState().setEnabled(true)
  documents.write('half-done.json', '{"userId":"1","works":{}}')
  useAuthStore.getState().logout()
  expect(useCalendarLinkStore.getState().enabled).toBe(false)
  expect(documents.read('half-done.json')).toBeNull()
  expect(forgetShare).toHaveBeenCalled()
  expect(forgetPushes).toHaveBeenCalled()
})

// With a token but no user there is no id to compare, and the logout must still count as somebody
// leaving.
test('someone whose own record never came leaves nothing behind either', () => {
  useAuthStore.setState({ token: 'token', user: null })
  queryClient.setQueryData(['memorials'], [])
  useAuthStore.getState().logout()
  expect(queryClient.getQueryData(['memorials'])).toBeUndefined()
})

// Under id 1 `enterLinkedAccount` drops the fetched data itself; under id 2 the change of user has
// already done so, and has cleared the draft too. A merge puts the draft back from the copy taken
// before `setUser`, whereas a switch leaves it cleared and works out anew whether the user is
// onboarded.
test.each([
  ['another account joined this one', { merged: true, switched: false }, '1'],
  ['this account went on in the other', { merged: true, switched: false }, '2'],
  ['the number was that of another account', { merged: false, switched: true }, '2'],
])("after a number was linked, only a letter that is still the writer's stays: %s", (_, how, id) => {
  useAuthStore.setState({ token: 'token', user: { id: '1', name: '미나' } as User, onboarded: true })
  queryClient.setQueryData(['memorials'], [])
  useMessageStore.getState().setMessages([{ id: '1' } as Message])
  useMessageStore.getState().setDraft({ title: '비밀' })
  useMessageStore.getState().setDraftWantMusic(true)
  // The spy still calls the real method, and starts after the set-up so that only resets made by
  // the linking are counted. Exactly one is expected, whichever way the data was dropped.
  const reset = jest.spyOn(queryClient, 'resetQueries')

  enterLinkedAccount({ user: { id, name: '' } as User, ...how })
  expect(queryClient.getQueryData(['memorials'])).toBeUndefined()
  const { messages, draft, draftWantMusic } = useMessageStore.getState()
  expect([messages, draft.title, draftWantMusic]).toEqual([[], how.merged ? '비밀' : undefined, how.merged])
  expect(useAuthStore.getState()).toMatchObject({ user: { id }, onboarded: how.merged })
  expect(registerPush).toHaveBeenCalled()
  expect(reset).toHaveBeenCalledTimes(1)
  // Spying again on a spied method returns the same spy, so without this the count could run on
  // into the next row.
  reset.mockRestore()
})
