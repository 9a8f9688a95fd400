import { type TestService, testService } from '@/server/testing'
import { mailbox, member, personOf, send, stepUp } from '@/server/testMembers'

let service: TestService
beforeEach(async () => {
  service = await testService()
})
afterEach(() => service.close())

const PHONE = '01012345678'

type Caller = TestService['call']
const as =
  (token: string): Caller =>
  (method, path, body, headers) =>
    service.call(method, path, body, { Authorization: `Bearer ${token}`, ...headers })

/** An account without a phone. */
const abroad = async (email = 'mina@example.com') => {
  const { signupTicket } = (await service.call('POST', '/auth/google/verify', { idToken: `local.${email}` })).body
  const { body } = await service.call('POST', '/auth/signup/overseas', { signupTicket })
  return { user: body.user, call: as(body.token), refreshToken: body.refreshToken }
}

const prove = async (call: Caller, way: 'phone' | 'phone/change' | 'signup-test', phone: string, stepUp = '') => {
  const headers = { 'X-StepUp': stepUp }
  const asked = await call('POST', `/me/${way}/${way === 'signup-test' ? 'code' : 'request'}`, { phone }, headers)
  if (asked.status !== 200) return asked
  return call('POST', `/me/${way}/verify`, { phone, code: asked.body.devCode }, headers)
}

const PERSON = { name: '엄마', relation: '엄마' }

test('a free number joins an account without a phone', async () => {
  const { call, user } = await abroad()
  const linked = await prove(call, 'phone', PHONE)
  expect(linked.body).toEqual({
    user: expect.objectContaining({ id: user.id, phone: PHONE }),
    merged: false,
    switched: false,
  })
  expect((await service.signIn(PHONE)).user.id).toBe(user.id)
})

test('an account that was hardly used becomes part of the one of the number, with its letters, gifts and address', async () => {
  const known = await service.signIn(PHONE)
  const friend = await member(service, '01000000000', '지수')
  const { call } = await abroad()
  const mina = await personOf(friend, { name: '미나', email: 'mina@example.com' })
  await send(friend, [mina], { giftPackId: 'velu_1000' })
  const [gift] = (await call('GET', '/me/velu-gifts')).body.gifts
  await call('POST', `/me/velu-gifts/${gift.id}/claim`)

  const { body } = await prove(call, 'phone', PHONE)
  expect(body).toMatchObject({
    merged: false,
    switched: true,
    user: { id: known.user.id, phone: PHONE, email: 'mina@example.com', narrationPoints: 1130 },
  })
  expect((await call('GET', '/me')).status).toBe(401)
  await send(friend, [mina])
  expect(await mailbox({ ...body, call: as(body.token) })).toHaveLength(2)
  const back = await service.call('POST', '/auth/google/verify', { idToken: 'local.mina@example.com' })
  expect(back.body.user.id).toBe(known.user.id)
})

test('whoever was invited by one of two accounts that are one now still earns both their reward', async () => {
  const inviter = await service.signIn(PHONE)
  const { code } = (await inviter.call('GET', '/me/invite-link')).body
  const { call } = await abroad()
  await call('POST', '/recipients', PERSON)
  await service.wait(60)
  const newcomer = await member(service, '01000000000', '지수')
  await newcomer.call('POST', `/invites/${code}/accept`)
  const { body } = await prove(call, 'phone', PHONE)
  await send(newcomer, [{ id: 'self' }])
  const rewards = async (user: { call: Caller }) =>
    (await user.call('GET', '/me/point-transactions')).body.transactions.map(({ reason }: { reason: string }) => reason)
  expect(await rewards({ call: as(body.token) })).toContain('invite_reward')
  expect(await rewards(newcomer)).toContain('invite_joined')
})

test('two used accounts become one, with all that either had', async () => {
  const known = await service.signIn(PHONE)
  await known.call('PATCH', '/me', { name: '미나', birthdate: '1990-05-05', frequentWords: ['화이팅', '아이고'] })
  await known.call('POST', '/recipients', PERSON)
  await known.call('POST', '/me/notification-seen', { ids: ['a', 'b'] })
  const { call, user } = await abroad()
  await call('PATCH', '/me', { name: 'Mina', frequentWords: ['고마워', '화이팅'] })
  await call('POST', '/recipients', { ...PERSON, name: '아빠' })
  await call('POST', '/recipients', PERSON)
  await call('POST', '/me/notification-seen', { ids: ['b', 'c'] })
  const before = (await call('GET', '/me')).body.user.narrationPoints
  const others = (await known.call('GET', '/me')).body.user.narrationPoints

  const { body } = await prove(call, 'phone', PHONE)
  expect(body).toMatchObject({ merged: true, switched: false })
  expect(body.user).toMatchObject({
    id: user.id,
    phone: PHONE,
    email: 'mina@example.com',
    name: 'Mina',
    birthdate: '1990-05-05',
    frequentWords: ['고마워', '화이팅', '아이고'],
    narrationPoints: before + others,
  })
  const merged = as(body.token)
  const people = (await merged('GET', '/recipients')).body.recipients
  expect(people.map((person: typeof PERSON) => person.name).sort()).toEqual(['아빠', '엄마', '엄마 2'])
  expect((await merged('GET', '/me/notification-seen')).body.ids.sort()).toEqual(['a', 'b', 'c'])
  expect((await known.call('GET', '/me')).status).toBe(401)
  expect((await service.signIn(PHONE)).user.id).toBe(user.id)
})

test.each([
  ['goes on in the account of the number', false],
  ['goes on in its own account', true],
])('a session whose number was linked unheard %s, and the second press finds that done', async (_, isUsed) => {
  const known = await service.signIn(PHONE)
  const { call, user, refreshToken } = await abroad()
  if (isUsed) await call('POST', '/recipients', PERSON)
  await prove(call, 'phone', PHONE)

  const { token } = (await service.call('POST', '/auth/refresh', { refreshToken })).body
  const [into, from] = isUsed ? [user, known.user] : [known.user, user]
  const again = await as(token)('POST', '/me/phone/verify', { phone: PHONE, code: '000000' })
  expect(again.body.user).toMatchObject({ id: into.id, phone: PHONE, formerIds: [from.id] })
})

test('a number is replaced only with fresh proof, and never by that of somebody else', async () => {
  const mina = await service.signIn(PHONE)
  await service.signIn('01000000000')
  expect((await prove(mina.call, 'phone', '01099999999')).body).toEqual({ error: 'stepup_required' })

  const token = await stepUp(mina.call)
  expect(await prove(mina.call, 'phone/change', '01000000000', token)).toMatchObject({
    status: 409,
    body: { error: 'phone_taken', message: expect.any(String) },
  })
  expect((await prove(mina.call, 'phone/change', '01099999999', token)).body.user.phone).toBe('01099999999')
  expect((await service.signIn('01099999999')).user.id).toBe(mina.user.id)
  expect((await service.signIn(PHONE)).isNew).toBe(true)
})

test('only owner and test accounts rehearse a sign-up, which changes nothing', async () => {
  const { call, user } = await service.signIn(PHONE)
  expect((await prove(call, 'signup-test', '01099999999')).status).toBe(403)
  await fetch(`${service.address}/_local/switches`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ account: { phone: PHONE, isTestAccount: true } }),
  })
  expect((await prove(call, 'signup-test', '01099999999')).status).toBe(204)
  expect((await call('GET', '/me')).body.user).toEqual({ ...user, isTestAccount: true, version: expect.anything() })
})
