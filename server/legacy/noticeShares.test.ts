/*
 * Checks that the list of people to be told of a death holds no number twice, that it reaches the
 * guardians by link, and that the page behind the link follows the list as it changes. Before each
 * test a fresh service and a user are made, and `add` and `share` make calls as that user. The
 * service's own clock is moved by `wait`, so the pause between shares is tested without real
 * waiting. Links are then opened by plain fetches, as a guardian without an account would do.
 */
import { type TestService, testService } from '@/server/testing'
import { type Member, member, personOf } from '@/server/testMembers'
import { answerAsGuardian, linkTo, nameGuardians, staySilent } from './testing'

let service: TestService
let user: Member
beforeEach(async () => {
  service = await testService()
  user = await member(service, '01012345678', '미나')
})
afterEach(() => service.close())

const add = async (contact: object) => (await user.call('POST', '/notify-contacts', contact)).body.notifyContact
const share = async () => (await user.call('POST', '/guardians/share-notice-list')).body

test('the list holds each number once, as digits, and nobody without a contact', async () => {
  const first = await add({ name: '은사님', phone: '+82 10-7777-7777' })
  expect(first.phone).toBe('01077777777')
  // Both spellings come down to 01077777777, so the second call gives back the stored contact with
  // its first name and id and adds nothing.
  expect(await add({ name: '선생님', phone: '010-7777-7777' })).toEqual(first)
  const second = await add({ name: '이모', phone: '01088888888' })
  const change = async (patch: object) => (await user.call('PATCH', `/notify-contacts/${second.id}`, patch)).body

  expect((await change({ phone: first.phone })).error).toBe('duplicate_contact')
  expect((await change({ phone: '' })).error).toBe('no_contact')
  // An empty phone clears the number. The contact stays valid only because an address comes with
  // it, and the list below then shows no phone at all.
  await change({ phone: '', email: 'imo@example.com' })
  await user.call('DELETE', `/notify-contacts/${first.id}`)
  expect((await user.call('GET', '/notify-contacts')).body.notifyContacts).toEqual([
    { id: second.id, name: '이모', email: 'imo@example.com' },
  ])
})

test('guardians see the present list until they are guardians no longer', async () => {
  const withApp = await member(service, '01022222222', '지수')
  const jisu = await personOf(user, { name: '지수', phone: '01022222222' })
  const doyun = await personOf(user, { name: '도윤', phone: '01033333333' })
  await nameGuardians(user, [jisu, doyun])
  // A refusal for an empty list doesn't start the cooldown, so the share two lines on goes through
  // at once.
  expect((await share()).error).toBe('empty_list')
  await add({ name: '은사님', phone: '01077777777' })
  expect(await share()).toEqual({ sent: 2 })
  // 599 seconds leave one of the 600 still to run; the single second below ends the pause.
  await service.wait(599)
  expect((await share()).error).toBe('cooldown')
  await service.wait(1)
  expect(await share()).toEqual({ sent: 2 })

  const sharesOf = async (guardian: Member) => (await guardian.call('GET', '/notice-shares')).body.noticeShares
  const shares = await sharesOf(withApp)
  // Two shares leave one entry for this guardian, and its time is that of the later one.
  expect(shares).toEqual([{ token: expect.any(String), ownerName: '미나', createdAt: service.now().toISOString() }])
  expect(await sharesOf(user)).toEqual([])
  const { token } = shares[0]
  expect(service.service.outbox.latest().map(({ data }) => data.push)).toContainEqual({ type: 'notice_share', token })

  // Nothing is shared again after this, yet both links must show the aunt, since the page reads
  // the list when it is opened.
  await add({ name: '이모', phone: '01088888888' })
  const links = [`${service.address}/api/n/${token}`, linkTo(service, '01033333333', 'n')]
  for (const link of links) expect(await (await fetch(link)).text()).toContain('href="sms:01088888888?body=')

  // The two links end for different reasons: 지수 is no longer a guardian, while 도윤 still is but has
  // another number.
  await nameGuardians(user, [doyun])
  await user.call('PATCH', `/recipients/${doyun.id}`, { phone: '01044444444' })
  for (const link of links) expect((await fetch(link)).status).toBe(404)
  expect(await sharesOf(withApp)).toEqual([])
})

test.each([
  ['nobody else', [], '이분들께는 벨루가 이미 부고를 전했습니다.'],
  ['an old teacher', [{ name: '은사님', phone: '01077777777' }], '아직 듣지 못하신 분들께 아래에서 알려 주세요.'],
])('after a death it asks for no message to who has heard: an aunt and %s', async (_, others, asked) => {
  const aunt = { name: '이모', phone: '01088888888' }
  await personOf(user, aunt)
  await nameGuardians(user, [await personOf(user, { name: '도윤', phone: '01033333333' })])
  // The aunt is among the user's people as well as on the list, so she hears of the death as one
  // of the people. The teacher is on the list alone and is still to be told.
  for (const contact of [aunt, ...others]) await add(contact)
  await share()
  await staySilent(service)
  await answerAsGuardian(linkTo(service, '01033333333', 'g'), 'died')
  const page = await (await fetch(linkTo(service, '01033333333', 'n'))).text()
  expect(page).toContain(asked)
  // Exactly one row may carry the mark, also where the teacher is listed too.
  expect(page.match(/\S+ · 부고를 전했습니다/g)).toEqual([expect.stringContaining('01088888888')])
})
