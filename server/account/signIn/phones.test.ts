import { type TestService, testService } from '@/server/testing'
import { stepUp } from '@/server/testMembers'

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
  return { user: body.user, call: as(body.token) }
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

test('an account that holds nothing gives way to the one of the number', async () => {
  const known = await service.signIn(PHONE)
  const { call, user } = await abroad()
  const { body } = await prove(call, 'phone', PHONE)
  expect(body).toMatchObject({ merged: false, switched: true, user: { id: known.user.id } })
  expect((await as(body.token)('GET', '/me')).body.user.id).toBe(known.user.id)
  expect((await call('GET', '/me')).status).toBe(401)
  const back = await service.call('POST', '/auth/google/verify', { idToken: 'local.mina@example.com' })
  expect(back.body.user.id).toBe(user.id)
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
  expect((await call('GET', '/me')).body.user).toEqual({ ...user, isTestAccount: true })
})
