/*
 * Checks how a session is taken up at launch and rechecked on a return, with fake timers in charge
 * of each wait. `answerRequests` sets what the server answers and hands back the list of requests
 * made, while `session` picks out the three values that decide who is in. Each test starts from a
 * logged-out store with tokens in storage, so what it finds in the store was put there by the code
 * it calls or by itself.
 */
import { AxiosError } from 'axios'
import { tokenStore } from '@/device/storage/tokenStore'
import type { User } from '@/domain/records/account/user'
import { api } from '@/services/api'
import { dropTokens, storeTokens } from '@/services/session'
import { answerRequests } from '@/services/testing'
import { currentUserId, useAuthStore } from '@/stores/account/auth'
import { getToast } from '@/stores/notices/toast'
import { readUnknownUser, recheckSession, restoreSession } from './launch'

jest.mock('@/device/storage/tokenStore')

const offline = () => Promise.reject(new AxiosError('offline', AxiosError.ERR_NETWORK))
const session = () => {
  const { token, user, onboarded } = useAuthStore.getState()
  return { token, user: user?.id, onboarded }
}

beforeEach(async () => {
  jest.useFakeTimers()
  useAuthStore.getState().logout()
  await storeTokens('a.b.c', 'refresh')
})
afterEach(() => jest.useRealTimers())

// Requests go out at 0, 800 and 2400 ms. When the third fails, the user comes in as onboarded, and
// the token stays because storage still holds it.
test('the user is asked for three times before they come in without their record, which follows later', async () => {
  const asked = answerRequests({ 'GET /me': offline })
  const restored = restoreSession()
  await jest.advanceTimersByTimeAsync(800)
  expect(asked).toHaveLength(2)
  await jest.advanceTimersByTimeAsync(1600)
  await restored
  expect(asked).toHaveLength(3)
  expect(session()).toEqual({ token: 'a.b.c', user: undefined, onboarded: true })

  // Not awaited, as it goes on until the user is known. It asks at 0, 5 and 10 s in vain, so the
  // new answer, set at 12 s, is met at 15 s. The loop then ends, which is why a further minute
  // adds no request.
  readUnknownUser()
  await jest.advanceTimersByTimeAsync(12_000)
  const later = answerRequests({ 'GET /me': { user: { id: '1', name: '', onboarded: false } } })
  await jest.advanceTimersByTimeAsync(5000)
  expect(session()).toEqual({ token: 'a.b.c', user: '1', onboarded: false })
  await jest.advanceTimersByTimeAsync(60_000)
  expect(later).toHaveLength(1)
})

// Three reads of 4000 ms each and waits of 800 and 1600 ms make 14,400 ms, just within the 15
// seconds.
test('a line on which nothing arrives keeps nobody waiting for long', async () => {
  api.defaults.adapter = ({ timeout }) => new Promise((_, giveUp) => setTimeout(giveUp, timeout))
  let isIn = false
  restoreSession().then(() => {
    isIn = true
  })
  await jest.advanceTimersByTimeAsync(15_000)
  expect(isIn).toBe(true)
})

// The failed read first lets the user in as onboarded; only the look into storage afterwards finds
// the token gone and logs out.
test('a session that the server has ended lets nobody in', async () => {
  answerRequests({
    'GET /me': async () => {
      await dropTokens() // as a refused refresh does
      return offline()
    },
  })
  const restored = restoreSession()
  await jest.runAllTimersAsync()
  await restored
  expect(session()).toEqual({ token: null, user: undefined, onboarded: false })
})

test('a return reads the user anew, and leaves a session that was ended elsewhere', async () => {
  useAuthStore.setState({ token: 'a.b.c', user: { id: '1', narrationPoints: 3 } as User })
  answerRequests({ 'GET /me': { user: { id: '1', narrationPoints: 303 } } })
  await recheckSession()
  expect(useAuthStore.getState().user?.narrationPoints).toBe(303)

  // The toast needs a token before the recheck and none after it, so this part builds on the
  // session that the first recheck left standing.
  answerRequests({
    'GET /me': async () => {
      await dropTokens() // as a refused refresh does
      return offline()
    },
  })
  await recheckSession()
  expect(session().token).toBeNull()
  expect(getToast()?.message).toMatch('로그인이 끝났어요')
})

test('nobody signed in means nothing is asked, and nothing is kept for who was here', async () => {
  useAuthStore.getState().setUser({ id: '1', name: '' } as User)
  await tokenStore.remove('access_token')
  const asked = answerRequests({})
  await restoreSession()
  expect(asked).toHaveLength(0)
  expect(currentUserId()).toBeUndefined()
})
