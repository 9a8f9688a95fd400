/*
 * Checks whether a note that comes after a change of user is still kept for the letter that it is
 * about.
 */
import type { User } from '@/domain/records/account/user'
import { useAuthStore } from '@/stores/account/auth'
import { agentNotes, useAgentLetters } from './agentLetters'

jest.mock('@/device/storage/tokenStore')

test.each([
  ['has become part of another account', { id: 'new', formerIds: ['old'] }, { draft: { saveKey: 'k', isSent: true } }],
  ['has been followed by somebody else', { id: 'new' }, {}],
])('what is noted of a letter whose writer %s', (_, next, noted) => {
  const { setUser, setToken } = useAuthStore.getState()
  setToken('token')
  setUser({ id: 'old', name: '' } as User)
  // The notes remember who is signed in now; `close` compares that user with the one of its own
  // moment.
  const notes = agentNotes('draft')
  notes.note({ saveKey: 'k' })
  setUser({ name: '', ...next } as User)
  notes.close(true)
  expect(useAgentLetters.getState().letters).toMatchObject(noted)
  // `toMatchObject` with an empty object would accept leftover letters, so the keys are compared
  // as well.
  expect(Object.keys(useAgentLetters.getState().letters)).toEqual(Object.keys(noted))
})
