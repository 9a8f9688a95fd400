import { testService } from '@/server/testing'
import { changePhone, member, personOf, withdraw } from '@/server/testMembers'
import { hasLivingGuardian } from './guardians'
import { DAY_S, nameGuardians, passAway } from './testing'

const [MINA, JISU, DOYUN] = ['01012345678', '01022222222', '01033333333']

test('only a guardian who lives and can be reached can confirm a death', async () => {
  const service = await testService()
  const mina = await member(service, MINA, '미나')
  const jisu = await member(service, JISU, '지수')
  const isCovered = () => hasLivingGuardian(service.service, mina.user.id)
  const told = () =>
    service.service.outbox.latest(1000).filter(({ data }) => data.push?.type === 'guardian_lost').length
  expect(isCovered()).toBe(false)

  await nameGuardians(mina, [await personOf(mina, { name: '지수', phone: JISU })])
  await nameGuardians(jisu, [await personOf(jisu, { name: '도윤', phone: DOYUN })])
  expect(isCovered()).toBe(true)
  await passAway(service, DOYUN)
  expect(isCovered()).toBe(false)
  // Nobody is asked for another guardian by a push while they mourn this one.
  expect(told()).toBe(0)
  // She is still named, so that she can be replaced, but counts for nothing.
  expect((await mina.call('GET', '/guardians')).body.guardians).toMatchObject([{ name: '지수', isLost: true }])
  expect((await mina.call('GET', '/me')).body.user.guardians).toEqual([])

  // Once she has moved to another number and is gone from there, nobody knows where she is.
  const doyun = await member(service, DOYUN, '도윤')
  await nameGuardians(mina, [await personOf(mina, { name: '도윤', phone: DOYUN })])
  await changePhone(doyun, '01044444444')
  expect(isCovered()).toBe(true)
  await withdraw(doyun)
  await service.wait(30 * DAY_S)
  expect(isCovered()).toBe(false)
  expect(told()).toBe(1)
  await service.close()
})
