/*
 * Drives a test service over its HTTP paths to pin down how long a session and its proofs last,
 * and who may move an account to a new number. The first tests cover access, refresh and step-up
 * tokens. The group after them covers members who prove themselves by an e-mail address instead of
 * their old number. Time is moved on with service.wait, in seconds, and the waits lie one second
 * past a limit or exactly a week on. A fresh service before each test keeps accounts and codes
 * apart.
 */
import jwt from 'jsonwebtoken'
import { type TestService, testService } from '@/server/testing'
import { addEmail, changePhone, type Member, member, personOf, send, stepUp } from '@/server/testMembers'

let service: TestService
beforeEach(async () => {
  service = await testService()
})
afterEach(() => service.close())

/**
 * Sends the given token as it is, so a test can ask whether an expired or forged one still opens
 * an account.
 */
const me = (token: string) => service.call('GET', '/me', undefined, { Authorization: `Bearer ${token}` })

test('an access token ends after an hour; the refresh token goes on giving new ones until the sign-out', async () => {
  const { token, refreshToken, call } = await service.signIn('01012345678')
  const refresh = () => service.call('POST', '/auth/refresh', { refreshToken })
  await service.wait(3601)
  expect((await me(token)).status).toBe(401)

  // Two refreshes run at once with the same refresh token, as when two requests find their access
  // token expired together. Both answers must work, so a refresh may neither use up the refresh
  // token nor void the other new token.
  const [first, second] = await Promise.all([refresh(), refresh()])
  expect((await me(first.body.token)).status).toBe(200)
  expect((await me(second.body.token)).status).toBe(200)

  // Some clients name a content type although they send nothing.
  const headers = { 'Content-Type': 'application/json', Authorization: `Bearer ${first.body.token}` }
  expect((await call('POST', '/auth/logout', undefined, headers)).status).toBe(204)
  // This token is well within its hour and was not the one sent with the sign-out. It fails
  // because the session behind it has ended, so a valid signature and expiry are not enough.
  expect((await me(second.body.token)).status).toBe(401)
  expect((await refresh()).status).toBe(401)
})

test('only tokens that the service signed for this very use are taken', async () => {
  const { user, token, call } = await service.signIn('01012345678')
  // Decoding checks no signature. It just yields real claims, so that the forged tokens below
  // differ from a good one in a single respect.
  const claims = jwt.decode(token, { json: true }) ?? {}
  // Signed by the service itself, but for another use: a genuine signature alone must not open the
  // account.
  const privateView = (await call('POST', '/me/private-view/unlock', {})).body.token
  const [header, , signature] = token.split('.')
  const forged = {
    'another key': jwt.sign(claims, 'secret'),
    'no signature': jwt.sign(claims, null, { algorithm: 'none' }),
    'another content': [
      header,
      Buffer.from(JSON.stringify({ ...claims, sub: 'x' })).toString('base64url'),
      signature,
    ].join('.'),
    'another use': privateView,
    'no token': `${user.id}`,
  }
  // The kind is part of the compared pair, so a failure names the forgery that got through.
  for (const [kind, other] of Object.entries(forged)) expect([kind, (await me(other)).status]).toEqual([kind, 401])
})

test('step-up proves the phone anew, for the user alone and for five minutes', async () => {
  const mina = await service.signIn('01012345678')
  const other = await service.signIn('01000000000')
  const change = (token?: string) =>
    mina.call('POST', '/me/phone/change/request', { phone: '01099999999' }, token ? { 'X-StepUp': token } : {})

  const refused = { status: 401, body: { error: 'stepup_required' } }
  expect(await change()).toMatchObject(refused)
  // A proof is checked against the id of the user who calls, so one earned by another member
  // counts for nothing here.
  expect(await change(await stepUp(other.call))).toMatchObject(refused)
  const own = await stepUp(mina.call)
  expect((await change(own)).status).toBe(200)
  // One second past the 300 that a proof lasts. The same token that passed just above is now
  // refused.
  await service.wait(301)
  expect(await change(own)).toMatchObject(refused)
})

describe('whoever no longer has their number', () => {
  const OLD = '01012345678'
  const NEW = '01099999999'
  const MAIL = 'mina@example.com'
  const WEEK_S = 7 * 86_400
  const BY_EMAIL = { byEmail: true } as const
  // Takes anything with a call, so it serves members signed in by phone as well as those from
  // enterByEmail.
  const askByEmail = ({ call }: Pick<Member, 'call'>) => call('POST', '/auth/stepup/request', BY_EMAIL)
  const refused = { status: 409, body: { error: 'no_mailbox', message: expect.stringContaining('문의하기') } }
  /** On a phone that knows nothing of the account yet. */
  const enterByEmail = async (email: string) => {
    const { token } = (await service.call('POST', '/auth/google/verify', { idToken: `local.${email}` })).body
    // The caller's headers are added to the authorization, which lets a step-up proof travel along
    // with the session.
    const call: Member['call'] = (method, path, body, headers) =>
      service.call(method, path, body, { Authorization: `Bearer ${token}`, ...headers })
    return { call }
  }

  test('proves by e-mail who they are and takes the account to the new one, where nothing has begun', async () => {
    const { user, call } = await member(service, OLD, '미나')
    await addEmail(call, MAIL)
    // An address counts as proof of its owner after a week, so without this wait the step-up by
    // e-mail would end in no_mailbox.
    await service.wait(WEEK_S)
    const mother = await member(service, '01055555555', '김말순')
    // This letter goes to the new number before an account exists there. It does not stop the
    // takeover, since the account that later begins there bears the same name as the one moving
    // in.
    await send(mother, [await personOf(mother, { name: '미나', phone: NEW })])
    const beginner = await member(service, NEW, '미나')
    // One letter is tolerated, as isNewBeginning looks for a second one. Sending another here
    // would make the number count as taken.
    await send(beginner, [{ id: 'self' }], { title: '첫 편지' }) // with which every sign-up ends
    await beginner.call('POST', '/diary', { day: '2026-12-01', body: '새 번호' })
    const mina = await enterByEmail(MAIL)
    // The account that moves keeps its id, and the one begun at the new number is merged into it,
    // not the other way round.
    expect((await changePhone(mina, NEW, BY_EMAIL)).body.user).toMatchObject({ id: user.id, phone: NEW })
    expect((await mina.call('GET', '/memorials')).body.memorials).toHaveLength(2)
    expect((await service.signIn(NEW)).user.id).toBe(user.id)
    // The old number hears twice: once when the step-up is passed by e-mail, and once when the
    // number changes. For the second, the addresses are read before the old number is given up.
    const told = service.service.outbox.latest().filter(({ address }) => address === OLD)
    expect(told.map(({ data }) => data.text)).toEqual(
      expect.arrayContaining([expect.stringContaining('문자 대신 이메일로'), expect.stringContaining('바뀌었어요')]),
    )
  })

  test.each<[string, (other: Member) => Promise<unknown>]>([
    [
      'with the diary of whoever had the number before',
      ({ call }) => call('POST', '/diary', { day: '2026-12-01', body: '비밀' }),
    ],
    ['into which somebody else can sign in', ({ call }) => addEmail(call, 'former@example.com')],
    ['of somebody who has blocked them', ({ call }) => call('POST', '/blocks', { phone: OLD, name: '민수' })],
    [
      'of a wife who only gets letters, when the two give up a phone',
      async () => {
        // The son's letter is received by an account whose name differs from that of the one
        // moving in. So it counts as somebody else's post and blocks the takeover.
        const son = await member(service, '01055555555', '아들')
        await send(son, [await personOf(son, { name: '엄마', phone: NEW })])
      },
    ],
  ])('takes over no account %s', async (_, begin) => {
    // The two names differ on purpose. With equal names, the diary and the received letter would
    // be taken for the member's own, and those cases would go through.
    await addEmail((await member(service, OLD, '민수')).call, MAIL)
    const other = await member(service, NEW, '미나')
    await begin(other)
    await service.wait(WEEK_S)
    expect((await changePhone(await enterByEmail(MAIL), NEW, BY_EMAIL)).body.user).toBeUndefined()
    // The refusal must also leave the other account as it was, with its session still working.
    expect((await other.call('GET', '/me')).body.user.id).toBe(other.user.id)
  })

  test('gets no code at an address that somebody else may have slipped in', async () => {
    const mina = await service.signIn(OLD)
    expect(await askByEmail(mina)).toMatchObject(refused)
    await addEmail(mina.call, MAIL)
    expect(await askByEmail(mina)).toMatchObject(refused)
    await service.wait(WEEK_S)
    // A newer address neither receives the code nor stops the older one from being used.
    await addEmail(mina.call, 'thief@example.com')
    expect((await askByEmail(mina)).status).toBe(200)
    expect(service.service.outbox.latest()[0]?.address).toBe(MAIL)
  })

  test('gets none at an address that an account brought along which was joined to theirs', async () => {
    const mina = await service.signIn(OLD)
    const { signupTicket } = (await service.call('POST', '/auth/google/verify', { idToken: 'local.thief@example.com' }))
      .body
    await service.call('POST', '/auth/signup/overseas', { signupTicket })
    // The address grows a week old, but in its own account. The last step shows that this age does
    // not carry over.
    await service.wait(WEEK_S)
    const thief = await enterByEmail('thief@example.com')
    // This account has no phone, so its step-up code goes to its e-mail address.
    const proof = { 'X-StepUp': await stepUp(thief.call) }
    const { devCode } = (await thief.call('POST', '/me/phone/request', { phone: OLD }, proof)).body
    // Linking a number that already has an account joins the caller's account to that one, and the
    // e-mail address comes along.
    expect((await thief.call('POST', '/me/phone/verify', { phone: OLD, code: devCode })).body.merged).toBe(true)
    expect(await askByEmail(mina)).toMatchObject(refused)
  })
})
