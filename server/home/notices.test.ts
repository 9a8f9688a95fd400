/*
 * Tests the notices on home: they are published and withdrawn through local calls, read by
 * members, and confirmed by each member separately. The last test covers the notice that comes
 * from a release and not from publishing.
 */
import type { HomeNotice } from '@/domain/records/home/homeNotice'
import { type TestService, testService } from '@/server/testing'
import { type Member, member } from '@/server/testMembers'
import { saveTrigger, triggerOf } from '@/server/users/trigger'

let service: TestService
beforeEach(async () => {
  service = await testService()
})
afterEach(() => service.close())

const local = (path: string, payload: object) =>
  service.service.http.fastify.inject({ method: 'POST', url: `/_local/${path}`, payload })
/**
 * The type promises a first notice so that tests can use it without a check; the list itself may
 * be empty.
 */
const noticesOf = async (user: Member): Promise<[HomeNotice, ...HomeNotice[]]> =>
  (await user.call('GET', '/home-notice')).body.notices

test('a notice reaches everybody until they confirm it, or it is withdrawn', async () => {
  const mina = await member(service, '01011110001', '미나')
  const juno = await member(service, '01011110002', '준호')
  await local('notices', { title: '점검', body: ' ', ctaUrl: '' })
  await local('notices', { title: '새 편지지' })
  const [newer, older] = await noticesOf(mina)
  // The blank body and the empty link are left out of the answer instead of being sent as blanks.
  expect(older).toEqual({ id: expect.any(String), title: '점검', publishedAt: service.now().toISOString() })

  // Mina's confirmation hides the newer notice from her alone, while withdrawing the older one
  // takes it from both.
  await mina.call('POST', `/home-notice/${newer.id}/dismiss`)
  expect([await noticesOf(mina), await noticesOf(juno)]).toEqual([[older], [newer, older]])
  await local('notices/withdraw', { id: older?.id })
  expect([await noticesOf(mina), await noticesOf(juno)]).toEqual([[], [newer]])
})

test('a notice with nothing to show is refused', async () => {
  // A button label does not count as content when the title is blank.
  expect((await local('notices', { title: ' ', ctaLabel: '보기' })).statusCode).toBe(400)
})

test('whoever opens the app after the release is told so first, once', async () => {
  const mina = await member(service, '01011110001', '미나')
  const [notice] = await noticesOf(mina)
  expect(notice).toBeUndefined()
  saveTrigger(service.service, { ...triggerOf(service.service, mina.user.id), state: 'released' })
  await local('notices', { title: '새 편지지' })
  // The release comes first, ahead of the published notice, and once confirmed it leaves just that
  // one.
  const [first, other] = await noticesOf(mina)
  expect(first.body).toContain('정해 둔 분들께 전하고 있어요')
  expect((await mina.call('POST', `/home-notice/${first.id}/dismiss`)).status).toBe(204)
  expect(await noticesOf(mina)).toEqual([other])
})
