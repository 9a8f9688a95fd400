import { DAY_S } from '@/server/legacy/testing'
import { type TestService, testService } from '@/server/testing'
import { type Member, mailbox, member, save } from '@/server/testMembers'

let service: TestService
let minsu: Member
beforeEach(async () => {
  service = await testService({ startsAt: new Date('2026-03-01T03:00:00Z') })
  minsu = await member(service, '01012345678', '민수')
})
afterEach(() => service.close())

/** After how many days letters without notice have come. */
async function heardAfter(days: number) {
  const heard: number[] = []
  for (let day = 1; day <= days; day++) {
    const before = (await mailbox(minsu)).length
    await service.wait(DAY_S)
    if ((await mailbox(minsu)).length > before) heard.push(day)
  }
  return heard
}

test('users hear from themselves on their birthday, some days after a letter, and once in a long silence', async () => {
  await minsu.call('PATCH', '/me', { birthdate: '1990-03-21' })
  await save(minsu, [{ id: 'self' }], { status: undefined, deliveryMode: undefined })
  expect(await heardAfter(130)).toEqual([3, 20, 60])
  expect((await mailbox(minsu)).map(({ title }: { title: string }) => title)).toEqual([
    '오랜만이야, 나야',
    '생일 축하해, 나야',
    '며칠 전 편지가 생각나서',
  ])
})

test('whoever writes often hears of it once a month, and whoever wants none gets none', async () => {
  const write = () => save(minsu, [{ id: 'self' }], { status: undefined, deliveryMode: undefined })
  await write()
  expect(await heardAfter(4)).toEqual([3])
  await write()
  expect(await heardAfter(4)).toEqual([])
  await minsu.call('PATCH', '/me/self-initiate', { off: true })
  await service.wait(30 * DAY_S)
  await write()
  expect(await heardAfter(4)).toEqual([])
})
