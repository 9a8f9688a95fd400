/*
 * Signs in twice with one phone against a fresh test service: the first time makes an account with
 * 100 points, the second, after a wait, finds that same account again.
 */
import { type TestService, testService } from '../testing'

let service: TestService
beforeEach(async () => {
  service = await testService()
})
afterEach(() => service.close())

test('a phone signs up, stays signed in and comes back to the same account', async () => {
  const first = await service.signIn('01012345678')
  expect(first).toMatchObject({ isNew: true, user: { phone: '01012345678', narrationPoints: 100 } })
  expect((await first.call('GET', '/me')).body.user.id).toBe(first.user.id)

  await service.wait(60)
  expect(await service.signIn('01012345678')).toMatchObject({ isNew: false, user: { id: first.user.id } })
})
