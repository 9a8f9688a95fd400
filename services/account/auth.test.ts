/*
 * Runs the sign-in, phone-link and sign-out calls of authService against scripted server answers,
 * then looks at which tokens are stored and which login method is remembered. A server answer is
 * either a session, whose tokens get stored, or a ticket, which leaves storage alone until a later
 * step finishes the sign-up. Between such steps auth.ts keeps the starting method in a module
 * variable that outlives a single test, so the order of steps, and in one place of table rows,
 * matters.
 */
import { AxiosError } from 'axios'
import { tokenStore } from '@/device/storage/tokenStore'
import { answerRequests, refusal } from '@/services/testing'
import { useLastLoginMethodStore } from '@/stores/account/lastLoginMethod'
import { authService } from './auth'

jest.mock('@/device/storage/tokenStore')

const SESSION = { token: 'new.access.token', refreshToken: 'new', user: { id: '1' } }
const TICKET = { signupTicket: 'ticket', needPhone: true, email: 'a@b.c' }

const storedTokens = () => Promise.all([tokenStore.get('access_token'), tokenStore.get('refresh_token')])

beforeEach(async () => {
  // Old tokens are in place beforehand, so a test can tell tokens that were kept from tokens that
  // were replaced or dropped.
  await tokenStore.set('access_token', 'old.access.token')
  await tokenStore.set('refresh_token', 'old')
  useLastLoginMethodStore.setState({ method: null })
})

const { verifyEmailStart, verifyGoogleIdToken, verifyPhoneCode, overseasSignup } = authService
const email = () => verifyEmailStart('a@b.c', '123456')
const google = () => verifyGoogleIdToken('id')
const phone = () => verifyPhoneCode('01012345678', '123456')
const phoneWithTicket = () => verifyPhoneCode('01012345678', '123456', 'ticket')
const overseas = () => overseasSignup('ticket')

// The last identity step before the finish wins, so google then email gives email. A lone overseas
// finish falls back to email, which needs the row before it to have cleared the pending method. A
// phone step without a ticket counts as phone and also clears what was pending, so the ticket step
// after it in the last row finds nothing and records phone too.
test.each([
  ['google', [google, phoneWithTicket]],
  ['email', [google, email, overseas]],
  ['email', [overseas]],
  ['phone', [email, phone]],
  ['phone', [email, phone, phoneWithTicket]],
])('a finished sign-up is remembered by how it began: %s', async (method, steps) => {
  answerRequests({
    'POST /auth/email/verify': TICKET,
    'POST /auth/google/verify': TICKET,
    'POST /auth/phone/verify': SESSION,
    'POST /auth/signup/overseas': SESSION,
  })
  for (const step of steps) await step()
  expect(useLastLoginMethodStore.getState().method).toBe(method)
  expect(await storedTokens()).toEqual(['new.access.token', 'new'])
})

test('an identity without an account leaves the session alone', async () => {
  answerRequests({ 'POST /auth/google/verify': TICKET })
  expect(await google()).toEqual(TICKET)
  expect(await storedTokens()).toEqual(['old.access.token', 'old'])
  expect(useLastLoginMethodStore.getState().method).toBeNull()
})

test('Google is asked again when no answer came, but not when it was no', async () => {
  jest.useFakeTimers()
  const answers: unknown[] = [Promise.reject(new AxiosError('timeout', 'ETIMEDOUT')), SESSION, refusal(400, 'invalid')]
  const requests = answerRequests({ 'POST /auth/google/verify': () => answers.shift() })
  const result = google()
  // The retry waits 1200 ms: at 1100 there is still one request, and the next 100 let the second
  // one out. The later call meets a 400, which is an answer, so it adds just one request and the
  // total is three.
  await jest.advanceTimersByTimeAsync(1100)
  expect(requests).toHaveLength(1)
  await jest.advanceTimersByTimeAsync(100)
  expect(await result).toMatchObject({ token: SESSION.token, needPhone: false })
  await expect(google()).rejects.toMatchObject({ response: { status: 400 } })
  expect(requests).toHaveLength(3)
  jest.useRealTimers()
})

// Only the last row carries tokens. The merged row has none, so the stored pair has to survive
// even though the accounts were joined.
test.each([
  ['linked', { user: {} }, 'old'],
  ['merged into the account in use', { user: {}, merged: true }, 'old'],
  ['the session moved', { ...SESSION, switched: true }, 'new'],
])('a linked phone brings new tokens only with another session: %s', async (_, answer, refreshToken) => {
  answerRequests({ 'POST /me/phone/verify': answer })
  await authService.verifyLinkPhone('01012345678', '123456')
  expect((await storedTokens())[1]).toBe(refreshToken)
})

test('signing out needs no server', async () => {
  answerRequests({ 'POST /auth/logout': () => Promise.reject(new AxiosError('offline', AxiosError.ERR_NETWORK)) })
  await authService.logout()
  expect(await storedTokens()).toEqual([null, null])
})
