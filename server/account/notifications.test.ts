/*
 * Checks which pushes reach a user, what they reveal about hidden people, which session holds a
 * phone's token and which seen marks are still told. Most steps go through the HTTP calls of a
 * service started afresh for each test, with Mina signed in. Pushes are put straight into the
 * outbox and read back from it, and the holders of tokens are read from the sessions table.
 */
import { PUSH_KINDS } from '@/domain/app/pushRoutes'
import { NOTIFICATION_SECTIONS } from '@/server/core/notificationPrefs'
import type { Sent } from '@/server/core/outbox'
import { type TestService, testService } from '@/server/testing'
import { type Member, personOf } from '@/server/testMembers'

let service: TestService
let mina: Member
beforeEach(async () => {
  service = await testService()
  mina = await service.signIn('01012345678')
})
afterEach(() => service.close())

/**
 * The newest comes first, on which the tests below rely: pushes()[0] is the one sent last.
 */
const pushes = () => service.service.outbox.latest().filter((sent: Sent) => sent.channel === 'push')
const push = (type: 'letter_read' | 'letter_liked' | 'notice_share', fields: Record<string, string> = {}) =>
  service.service.outbox.push(mina.user.id, { type, from: null, ...fields }, '새 소식', '엄마가 편지를 읽었어요')

test('each push is governed by one switch', () => {
  const governed = NOTIFICATION_SECTIONS.flatMap(({ items }) => items.flatMap(({ pushes }) => pushes))
  // Sorting makes the order irrelevant, but duplicates still count: a kind listed under two
  // switches would appear twice on the left and fail the test.
  expect(governed.toSorted()).toEqual([...PUSH_KINDS, 'velu_gift'].toSorted())
})

test('a switch stops its pushes; the one above all stops every push but those that are needed', async () => {
  const choose = (key: string, enabled: boolean) => mina.call('PATCH', '/me/notification-prefs', { key, enabled })
  // Sends one push of each of three types and gives those that came through, in the order of
  // sending. With 'read' off, two are new: slice(0, 2) takes notice_share and letter_liked, newest
  // first, and reverse() turns them round.
  const arriving = () => {
    const before = pushes().length
    for (const type of ['letter_read', 'letter_liked', 'notice_share'] as const) push(type)
    return pushes()
      .slice(0, pushes().length - before)
      .map(sent => sent.data.push?.type)
      .reverse()
  }
  expect(arriving()).toEqual(['letter_read', 'letter_liked', 'notice_share'])
  await choose('read', false)
  expect(arriving()).toEqual(['letter_liked', 'notice_share'])
  const { body } = await choose('all', false)
  // notice_share is the needed one here: it passes although the switch above all is off.
  expect(arriving()).toEqual(['notice_share'])
  expect(body.master).toBe(false)
  // The switch above all leaves the single ones as they were: 'liked' still says enabled, though
  // its pushes are held back.
  const items = body.sections.flatMap((section: { items: { key: string }[] }) => section.items)
  expect(items).toContainEqual(expect.objectContaining({ key: 'read', enabled: false }))
  expect(items).toContainEqual(expect.objectContaining({ key: 'liked', enabled: true }))

  await choose('all', true)
  // What was switched off singly before stays off, so letter_read doesn't come back with the
  // others.
  expect(arriving()).toEqual(['letter_liked', 'notice_share'])
  // The schema takes 'all' and the keys of items that aren't required; 'alive' is neither.
  expect((await choose('alive', false)).status).toBe(400)
})

test('a push about something private says nothing until the view is unlocked', async () => {
  const mother = await personOf(mina, { name: '엄마' })
  push('letter_read', { recipientId: mother.id })
  expect(pushes()[0]?.data).toMatchObject({ push: { type: 'letter_read', recipientId: mother.id } })

  await mina.call('PATCH', `/recipients/${mother.id}/private`, { private: true })
  push('letter_read', { recipientId: mother.id })
  // toEqual, not toMatchObject: the name and text of the letter must be gone, and the person's id
  // may stand in pv but no longer beside the type.
  expect(pushes()[0]?.data).toEqual({
    title: '벨루',
    text: '새 소식이 있어요',
    push: { type: 'letter_read', masked: true, pv: { recipientId: mother.id } },
  })
})

test('hiding always works, showing again only while unlocked, and never for others', async () => {
  const mother = await personOf(mina, { name: '엄마' })
  const mark = (call: TestService['call'], isPrivate: boolean, headers = {}) =>
    call('PATCH', `/recipients/${mother.id}/private`, { private: isPrivate }, headers)

  const other = await service.signIn('01000000000')
  // The update is bound to the caller's user id, so a stranger's call matches no row and ends as
  // not found.
  expect((await mark(other.call, true)).status).toBe(404)
  expect((await mark(mina.call, true)).status).toBe(204)
  expect((await mark(mina.call, false)).body).toEqual({ error: 'private_view_locked' })

  const unlocked = { 'x-private-view': (await mina.call('POST', '/me/private-view/unlock', {})).body.token }
  // Unlocking holds for requests that carry the token, not for the account: without the header
  // Mina's view is still locked.
  expect((await mina.call('GET', '/me/private-view')).body).toEqual({ enabled: true, unlocked: false })
  expect((await mina.call('GET', '/me/private-view', undefined, unlocked)).body.unlocked).toBe(true)
  // The token speaks for the user who got it, so in another account's request it opens nothing.
  expect((await other.call('GET', '/me/private-view', undefined, unlocked)).body.unlocked).toBe(false)
  expect((await mark(mina.call, false, unlocked)).status).toBe(204)
})

test("a phone's push token belongs to who signed in there last", async () => {
  const { db } = service.service
  const holders = () =>
    db.all<{ userId: string }>('select userId from sessions where data is not null').map(row => row.userId)
  const device = { token: 'ExponentPushToken[x]', platform: 'android' }
  await mina.call('POST', '/me/push-token', device)
  expect(holders()).toEqual([mina.user.id])
  const other = await service.signIn('01000000000')
  await other.call('POST', '/me/push-token', device)
  // Mina names the very token that is now held by the other session, but her call reaches no
  // sessions except her own.
  await mina.call('DELETE', '/me/push-token', { token: device.token })
  expect(holders()).toEqual([other.user.id])
  await other.call('DELETE', '/me/push-token')
  expect(holders()).toEqual([])
})

test('what was seen is told for as long as it could be listed', async () => {
  const see = (...ids: string[]) => mina.call('POST', '/me/notification-seen', { ids })
  // One id for each rule: 'memorial:1' runs out with time, the 'anniv:' prefix is kept for good,
  // and so is an id without a colon.
  await see('memorial:1', 'anniv:1:생일:2000-01-01', 'manager_intro')
  // One day more than the 60 for which notifications are listed.
  await service.wait(61 * 86_400)
  await see('memorial:2')
  const { ids } = (await mina.call('GET', '/me/notification-seen')).body
  expect(ids.sort()).toEqual(['anniv:1:생일:2000-01-01', 'manager_intro', 'memorial:2'])
})
