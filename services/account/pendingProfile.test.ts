/*
 * Checks how a birthdate and gender save behaves when the server is out of reach or refuses the
 * values, and what happens to the copy kept on the device for later. Each test scripts the answer
 * to the save, drives the retry waits with fake timers where there are any, then counts the
 * requests and looks at the stored copy. The signed-in user matters throughout, because a kept
 * save is sent for its own user alone.
 */
import { AxiosError } from 'axios'
import { tokenStore } from '@/device/storage/tokenStore'
import type { User } from '@/domain/records/account/user'
import { answerRequests, refusal } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { resumePendingProfileSave, saveBirthdateWithRetry } from './pendingProfile'

jest.mock('@/device/storage/tokenStore')

/**
 * Has to equal the key in pendingProfile.ts, since the tests plant and read the kept save
 * directly.
 */
const KEY = 'talvo.pendingProfileSave'
const PATCH = { birthdate: '1990-05-05', gender: 'female' } as const

const signInAs = (id: string, fields?: Partial<User>) => useAuthStore.setState({ user: { id, ...fields } as User })
const offline = () => Promise.reject(new AxiosError('offline', AxiosError.ERR_NETWORK))
/** Answers the saves, and gives those that were sent. */
const answerSaves = (answer: unknown) => {
  const requests = answerRequests({ 'PATCH /me': answer, 'POST /me/client-diag': {} })
  return () => requests.filter(({ call }) => call === 'PATCH /me')
}

beforeEach(async () => {
  jest.useFakeTimers()
  signInAs('1')
  await tokenStore.remove(KEY)
})
afterEach(() => jest.useRealTimers())

test('a save that met no server is tried three times and sent later', async () => {
  const saves = answerSaves(offline)
  const result = saveBirthdateWithRetry(PATCH)
  // The waits are 800 and 1600 ms. At 799 one request is out, at 2399 two, and at 2400 the third
  // and last.
  await jest.advanceTimersByTimeAsync(799)
  expect(saves()).toHaveLength(1)
  await jest.advanceTimersByTimeAsync(1600)
  expect(saves()).toHaveLength(2)
  await jest.advanceTimersByTimeAsync(1)
  expect(saves()).toHaveLength(3)
  expect(await result).toBe(false)

  const resumed = answerSaves({ user: { id: '1', ...PATCH } })
  // Another user's session must neither send the kept save nor delete it, or the first user would
  // have nothing left to resume.
  signInAs('2')
  await resumePendingProfileSave()
  expect(resumed()).toHaveLength(0)
  signInAs('1')
  // The second call returns at once while the first is under way, so a single request goes out.
  await Promise.all([resumePendingProfileSave(), resumePendingProfileSave()])
  expect(resumed()).toMatchObject([{ body: PATCH }])
  expect(useAuthStore.getState().user).toMatchObject(PATCH)
  expect(await tokenStore.get(KEY)).toBeNull()
})

test('refused values are neither sent again nor kept', async () => {
  const saves = answerSaves(refusal(422, 'invalid'))
  expect(await saveBirthdateWithRetry(PATCH)).toBe(false)
  expect(saves()).toHaveLength(1)
  expect(await tokenStore.get(KEY)).toBeNull()
})

// The last two columns are the number of saves sent and whether the copy stays. A complete profile
// or a refusal of the values deletes it; a lost connection keeps it for another try. Unreadable
// text yields no save to resume, so it is left where it is.
test.each<[string, string, Partial<User>, unknown, number, boolean]>([
  ['the user gave both meanwhile', JSON.stringify({ userId: '1', ...PATCH }), PATCH, {}, 0, false],
  ['refused', JSON.stringify({ userId: '1', ...PATCH }), {}, refusal(400, 'invalid'), 1, false],
  ['still offline', JSON.stringify({ userId: '1', ...PATCH }), {}, offline, 1, true],
  ['unreadable', '{', {}, {}, 0, true],
])('what was kept for later: %s', async (_, kept, user, answer, sent, stays) => {
  const saves = answerSaves(answer)
  signInAs('1', user)
  await tokenStore.set(KEY, kept)
  await resumePendingProfileSave()
  expect(saves()).toHaveLength(sent)
  expect((await tokenStore.get(KEY)) !== null).toBe(stays)
})
