/*
 * Runs sign-up and sign-in from the outside, by phone code, e-mail code and Google token, against
 * a fresh test service for each test. A phone code alone makes or finds an account. An unknown
 * e-mail address first yields a ticket, which is then redeemed with a phone code or, from abroad,
 * without one. The tests also hold the limits on codes and tickets, and that neither path makes a
 * second account for the same person.
 */
import { textsTo } from '@/server/legacy/testing'
import { type TestService, testService } from '@/server/testing'
import { addEmail } from '@/server/testMembers'

let service: TestService
beforeEach(async () => {
  service = await testService()
})
afterEach(() => service.close())

const PHONE = '01012345678'
const EMAIL = 'mina@example.com'

/**
 * Reads the code from the answer itself, where sendCode puts it as devCode, so no message has to
 * be parsed.
 */
const codeFor = async (path: string, address: Record<string, string>) =>
  (await service.call('POST', path, address)).body.devCode as string

/**
 * Gives a ticket for an address that has no account yet. The cast would hide a missing one.
 */
const ticketFor = async (email: string) =>
  (await service.call('POST', '/auth/google/verify', { idToken: `local.${email}` })).body.signupTicket as string

test('a phone signs up, stays signed in and comes back to the same account', async () => {
  const first = await service.signIn(PHONE)
  expect(first).toMatchObject({ isNew: true, user: { phone: PHONE, narrationPoints: 100, onboarded: false } })
  expect((await first.call('GET', '/me')).body.user.id).toBe(first.user.id)

  // Gets past the 30-second pause between two codes for the same number.
  await service.wait(60)
  const again = await service.signIn(PHONE)
  // The points are still 100, so coming back does not grant them a second time.
  expect(again).toMatchObject({ isNew: false, needPhone: false, user: { id: first.user.id, narrationPoints: 100 } })
})

test('a code can be tried five times, for three minutes, and used once', async () => {
  const code = await codeFor('/auth/phone/request', { phone: PHONE })
  // Keeps the wrong guess wrong even if the code drawn is 000000, in which case 000001 is tried.
  const wrong = code === '000000' ? '000001' : '000000'
  const verify = (tried: string) => service.call('POST', '/auth/phone/verify', { phone: PHONE, code: tried })

  // One miss leaves four of the five tries and does not spoil the code, which still works on the
  // next line.
  expect(await verify(wrong)).toMatchObject({ status: 400, body: { error: 'wrong_code', attemptsLeft: 4 } })
  expect((await verify(code)).status).toBe(200)
  expect(await verify(code)).toMatchObject({ status: 400, body: { error: 'code_expired' } })

  // No time has passed, yet a new code is granted, because the former one has been used. The
  // request after it meets the pause, as this code is still open.
  const soon = await service.call('POST', '/auth/phone/request', { phone: PHONE })
  expect(soon.status).toBe(200)
  const tooSoon = await service.call('POST', '/auth/phone/request', { phone: PHONE })
  expect(tooSoon).toMatchObject({ status: 429, body: { retryAfter: 30, message: expect.any(String) } })

  // The guess from above could happen to equal this second code, so 000002 steps in then. After
  // five misses even the right code is refused, with the same error as one that ran out.
  for (let tries = 0; tries < 5; tries++) await verify(soon.body.devCode === wrong ? '000002' : wrong)
  expect((await verify(soon.body.devCode)).body.error).toBe('code_expired')

  await service.wait(31)
  const late = await codeFor('/auth/phone/request', { phone: PHONE })
  // One second past the 180 that a code sent to a phone lasts.
  await service.wait(181)
  expect((await verify(late)).body.error).toBe('code_expired')
})

test('a new e-mail address gets a ticket, with which a phone makes the account; then the address signs in', async () => {
  // Asked for with spaces and capitals but verified in plain form below, so both spellings must
  // lead to the same code.
  const code = await codeFor('/auth/email/request', { email: ' Mina@Example.com ' })
  const pending = await service.call('POST', '/auth/email/verify', { email: EMAIL, code })
  // An exact match: the answer holds no session token and no user, since the account is not made
  // until the phone is proven.
  expect(pending.body).toEqual({
    signupTicket: expect.any(String),
    needPhone: true,
    email: EMAIL,
    overseasAllowed: true,
  })

  const phoneCode = await codeFor('/auth/phone/request', { phone: PHONE })
  const made = await service.call('POST', '/auth/phone/verify', {
    phone: PHONE,
    code: phoneCode,
    signupTicket: pending.body.signupTicket,
  })
  expect(made.body).toMatchObject({ isNew: true, user: { phone: PHONE, email: EMAIL, emailVerified: true } })

  // The address was proven by a code, but signing in through Google with it finds the same
  // account.
  const back = await service.call('POST', '/auth/google/verify', { idToken: `local.${EMAIL}` })
  expect(back.body).toMatchObject({ isNew: false, needPhone: false, user: { id: made.body.user.id } })
})

test('whoever has a phone hears that somebody came in by e-mail', async () => {
  const { call } = await service.signIn(PHONE)
  await addEmail(call, EMAIL)
  await service.call('POST', '/auth/google/verify', { idToken: `local.${EMAIL}` })
  const [text] = textsTo(service, PHONE)
  expect(text).toContain('내 벨루에 로그인했어요')
  expect(text).not.toContain(EMAIL) // the number may be somebody else's by now
})

test('someone abroad signs up without a phone, once, even when the answer was lost', async () => {
  const signupTicket = await ticketFor(EMAIL)
  const sent = { signupTicket, timezone: 'Europe/Berlin' }
  const first = await service.call('POST', '/auth/signup/overseas', sent)
  expect(first.body).toMatchObject({ isNew: true, needPhone: false, user: { phone: null, phoneOptional: true } })
  // The same ticket is sent again, as a client would after losing the answer. It finds the account
  // made the first time instead of failing or making another.
  expect((await service.call('POST', '/auth/signup/overseas', sent)).body).toMatchObject({
    isNew: false,
    user: { id: first.body.user.id },
  })
})

test('a ticket ends after half an hour, and no other token passes for one', async () => {
  const { token } = await service.signIn(PHONE)
  const signupTicket = await ticketFor(EMAIL)
  await service.wait(1801)
  // The access token is genuine and signed by the service, and the last is no token at all. Both
  // get the same answer as the ticket that is a second past its 1800.
  for (const ticket of [signupTicket, token, 'x']) {
    const answer = await service.call('POST', '/auth/signup/overseas', { signupTicket: ticket })
    expect(answer).toMatchObject({ status: 400, body: { error: 'invalid_ticket' } })
  }
})

test('an address of one account is not taken over by the phone of another', async () => {
  const signupTicket = await ticketFor(EMAIL)
  // The ticket now has an account of its own, without a phone, while the number below gets a
  // separate one.
  await service.call('POST', '/auth/signup/overseas', { signupTicket })
  await service.signIn(PHONE)
  const code = await codeFor('/auth/phone/request', { phone: PHONE })
  // Code and ticket are both good here. The conflict is that the address already belongs to the
  // other account, and signing in by phone must not move it.
  const answer = await service.call('POST', '/auth/phone/verify', { phone: PHONE, code, signupTicket })
  expect(answer).toMatchObject({ status: 409, body: { error: 'email_taken' } })
})
