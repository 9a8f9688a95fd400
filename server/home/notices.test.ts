import type { HomeNotice } from '@/domain/records/home/homeNotice'
import { type TestService, testService } from '@/server/testing'
import { type Member, member } from '@/server/testMembers'

let service: TestService
beforeEach(async () => {
  service = await testService()
})
afterEach(() => service.close())

const local = (path: string, payload: object) =>
  service.service.http.fastify.inject({ method: 'POST', url: `/_local/${path}`, payload })
const noticesOf = async (user: Member): Promise<[HomeNotice, ...HomeNotice[]]> =>
  (await user.call('GET', '/home-notice')).body.notices

test('a notice reaches everybody until they confirm it, or it is withdrawn', async () => {
  const mina = await member(service, '01011110001', '미나')
  const juno = await member(service, '01011110002', '준호')
  await local('notices', { title: '점검', body: ' ', ctaUrl: '' })
  await local('notices', { title: '새 편지지' })
  const [newer, older] = await noticesOf(mina)
  expect(older).toEqual({ id: expect.any(String), title: '점검', publishedAt: service.now().toISOString() })

  await mina.call('POST', `/home-notice/${newer.id}/dismiss`)
  expect([await noticesOf(mina), await noticesOf(juno)]).toEqual([[older], [newer, older]])
  await local('notices/withdraw', { id: older?.id })
  expect([await noticesOf(mina), await noticesOf(juno)]).toEqual([[], [newer]])
})

test('a notice with nothing to show is refused', async () => {
  expect((await local('notices', { title: ' ', ctaLabel: '보기' })).statusCode).toBe(400)
})
