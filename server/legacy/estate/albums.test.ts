/*
 * Checks who receives a photo album when its owner dies: that it arrives once, by account or by
 * address, and that blocks, deletion and mourning keep it back. Each test gets a new service with
 * one user, whose sole guardian is the one that passAway is given. The tests fill galleries first,
 * then let the user pass away, and last look at mailboxes, texts and linked pages.
 */
import { linkTo, nameGuardians, passAway, textsTo } from '@/server/legacy/testing'
import { type TestService, testService } from '@/server/testing'
import { attachmentOf, type Member, mailbox, member, personOf, send } from '@/server/testMembers'
import { ENDPOINTS } from '@/services/endpoints'
import { reachLate } from './unreached'

const OWN = '01012345678'
const GUARDIAN = '01022222222'
const DOYUN = 'doyun@example.com'

let service: TestService
let user: Member
beforeEach(async () => {
  service = await testService()
  user = await member(service, OWN, '미나')
  await nameGuardians(user, [await personOf(user, { name: '언니', phone: GUARDIAN })])
})
afterEach(() => service.close())

/**
 * The context is the one that the hand-over of albums writes, so other letters in the same mailbox
 * don't disturb the counts.
 */
const albums = async (reader: Member) =>
  (await mailbox(reader)).filter(({ context }: { context: string }) => context === '함께한 사진')

// Four people stand for four cases: 지수 has an account, 도윤 just a mail address, the friend no
// address at all, and the daughter the number of the user who died.
test('an album is handed on at the release, once, by whatever way there is', async () => {
  const jisu = await member(service, '01033333333', '지수')
  const { url } = await attachmentOf(service, user, 'server/media/samplePhotos/happy_day-0-p0.jpg')
  const gallery = [url]
  await personOf(user, { name: '지수', phone: '01033333333', gallery })
  await personOf(user, { name: '도윤', email: DOYUN, gallery })
  const friend = await personOf(user, { name: '옛 친구', gallery })
  await personOf(user, { name: '딸', phone: OWN, gallery })
  await passAway(service, GUARDIAN)

  expect(await albums(jisu)).toMatchObject([
    { title: '미나님께서 남기신 앨범', fromName: '미나', isLeftBehind: true, gallery },
  ])
  const page = await (await fetch(linkTo(service, DOYUN, 'l'))).text()
  expect(page).toContain('미나님께서 남기신 앨범')
  expect(page).toContain(`/api${url}`)
  // The user's own number doesn't count as a way to the daughter, so the guardian hears of her
  // together with the friend.
  expect(textsTo(service, GUARDIAN)[0]).toContain('미나님의 옛 친구, 미나님의 딸께는 전할 길이 없습니다')

  // The friend gets a number after the release, and the album that was waiting goes out then.
  reachLate(service.service, friend.id, '01044444444')
  expect(textsTo(service, '01044444444').join()).toContain('미나님께서 남기신 편지를')
  await service.wait(60)
  // Counted again after the late delivery, so that a second hand-over to those already served
  // would show as a higher number.
  expect([await albums(jisu), textsTo(service, DOYUN)]).toMatchObject([{ length: 1 }, { length: 2 }])
})

test('whoever has an album of the dead takes them for dead, and hears of nothing that is read on their phone', async () => {
  const jisu = await member(service, '01033333333', '지수')
  const mina = await personOf(jisu, { name: '미나', phone: OWN })
  await send(jisu, [mina], { title: '언제 와?' })
  const { url } = await attachmentOf(service, user, 'server/media/samplePhotos/happy_day-0-p0.jpg')
  await personOf(user, { name: '지수', phone: '01033333333', gallery: [url] })
  await passAway(service, GUARDIAN)
  expect((await jisu.call('GET', '/recipients')).body.recipients).toMatchObject([{ unproposed: 'dead' }])

  // The letter is opened from the account of the dead, as somebody holding their phone could do.
  // Its sender, 지수, must not get a push saying that it was read.
  const letter = (await mailbox(user)).find(({ title }: { title: string }) => title === '언제 와?')
  await user.call('GET', `/memorials/${letter.id}`)
  const told = service.service.outbox.latest(1000).filter(({ userId }) => userId === jisu.user.id)
  expect(told.map(({ data }) => data.push?.type)).not.toContain('letter_read')
})

// The last column is the number of albums that arrive. The changes look up the user when they run,
// as this table is built before beforeEach has set one.
test.each<[string, (him: Member, toHim: { id: string }) => Promise<unknown>, number]>([
  ['nobody has blocked', async () => {}, 1],
  ['the user has blocked', () => user.call('POST', ENDPOINTS.blocks.add, { phone: '01033333333', name: '그' }), 0],
  ['has blocked the user', him => him.call('POST', ENDPOINTS.blocks.add, { phone: OWN, name: '그' }), 0],
  ['was deleted', (_, { id }) => user.call('DELETE', `/recipients/${id}`), 0],
  [
    'the user mourns',
    (_, { id }) =>
      user.call('PATCH', `/recipients/${id}`, { anniversaries: [{ id: 'a', label: '기일', date: '2026-01-01' }] }),
    0,
  ],
  ['is hidden', (_, { id }) => user.call('PATCH', ENDPOINTS.privateView.recipient(id), { private: true }), 1],
])('whether an album comes to somebody whom %s', async (_, change, count) => {
  const him = await member(service, '01033333333', '하늘')
  const toHim = await personOf(user, { name: '하늘', phone: '01033333333', gallery: ['/uploads/a.jpg'] })
  await personOf(user, { name: '콩이', isPet: true, gallery: ['/uploads/b.jpg'] })
  // The gallery is filled before the change, so it is the state at the release that decides, not
  // the state when the photos were added.
  await change(him, toHim)
  await passAway(service, GUARDIAN)
  expect(await albums(him)).toHaveLength(count)
})
