/*
 * Checks how proven e-mail addresses are added to an account, made primary and removed, and that
 * other accounts can't get at them. Whether an address still opens the account is tried by signing
 * in with it.
 */
import { type TestService, testService } from '@/server/testing'
import { addEmail as add } from '@/server/testMembers'

let service: TestService
beforeEach(async () => {
  service = await testService()
})
afterEach(() => service.close())

test('proven addresses join the account; any of them can be the primary one, and the others can go', async () => {
  const { call, user } = await service.signIn('01012345678')
  expect((await add(call, 'first@example.com')).body.user).toMatchObject({
    email: 'first@example.com',
    emailVerified: true,
  })
  await service.wait(1)
  // The address comes back in lower case, and the one added last has become the primary one.
  expect((await add(call, 'Second@Example.com')).body.user.email).toBe('second@example.com')
  expect((await call('GET', '/me/emails')).body).toEqual({ others: ['first@example.com'] })

  // The second time for an answer that was lost.
  for (const _ of [1, 2]) {
    expect((await call('POST', '/me/emails/primary', { email: 'first@example.com' })).body).toMatchObject({
      user: { email: 'first@example.com' },
      others: ['second@example.com'],
    })
  }
  expect((await call('POST', '/me/emails/remove', { email: 'second@example.com' })).body.others).toEqual([])

  // The service under test takes 'local.' and an address as proof from Google that the address is
  // the caller's.
  const signIn = (email: string) => service.call('POST', '/auth/google/verify', { idToken: `local.${email}` })
  expect((await signIn('first@example.com')).body.user.id).toBe(user.id)
  // A removed address no longer leads into the account: no session token is given.
  expect((await signIn('second@example.com')).body.token).toBeUndefined()
})

test("an address of another account can't be taken or touched", async () => {
  const mina = await service.signIn('01012345678')
  const other = await service.signIn('01000000000')
  await add(mina.call, 'mina@example.com')
  expect(await add(other.call, 'mina@example.com')).toMatchObject({ status: 409, body: { error: 'email_taken' } })
  for (const change of ['primary', 'remove']) {
    // The same answer as for an address that nobody has, so it doesn't tell that this one is in
    // use.
    expect((await other.call('POST', `/me/emails/${change}`, { email: 'mina@example.com' })).status).toBe(404)
  }
  expect((await mina.call('GET', '/me')).body.user.email).toBe('mina@example.com')
})
