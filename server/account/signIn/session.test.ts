import jwt from 'jsonwebtoken'
import { type TestService, testService } from '@/server/testing'
import { stepUp } from '@/server/testMembers'

let service: TestService
beforeEach(async () => {
  service = await testService()
})
afterEach(() => service.close())

const me = (token: string) => service.call('GET', '/me', undefined, { Authorization: `Bearer ${token}` })

test('an access token ends after an hour; the refresh token goes on giving new ones until the sign-out', async () => {
  const { token, refreshToken, call } = await service.signIn('01012345678')
  const refresh = () => service.call('POST', '/auth/refresh', { refreshToken })
  await service.wait(3601)
  expect((await me(token)).status).toBe(401)

  const [first, second] = await Promise.all([refresh(), refresh()])
  expect((await me(first.body.token)).status).toBe(200)
  expect((await me(second.body.token)).status).toBe(200)

  // Some clients name a content type although they send nothing.
  const headers = { 'Content-Type': 'application/json', Authorization: `Bearer ${first.body.token}` }
  expect((await call('POST', '/auth/logout', undefined, headers)).status).toBe(204)
  expect((await me(second.body.token)).status).toBe(401)
  expect((await refresh()).status).toBe(401)
})

test('only tokens that the service signed for this very use are taken', async () => {
  const { user, token, call } = await service.signIn('01012345678')
  const claims = jwt.decode(token, { json: true }) ?? {}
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
  for (const [kind, other] of Object.entries(forged)) expect([kind, (await me(other)).status]).toEqual([kind, 401])
})

test('step-up proves the phone anew, for the user alone and for five minutes', async () => {
  const mina = await service.signIn('01012345678')
  const other = await service.signIn('01000000000')
  const change = (token?: string) =>
    mina.call('POST', '/me/phone/change/request', { phone: '01099999999' }, token ? { 'X-StepUp': token } : {})

  const refused = { status: 401, body: { error: 'stepup_required' } }
  expect(await change()).toMatchObject(refused)
  expect(await change(await stepUp(other.call))).toMatchObject(refused)
  const own = await stepUp(mina.call)
  expect((await change(own)).status).toBe(200)
  await service.wait(301)
  expect(await change(own)).toMatchObject(refused)
})
