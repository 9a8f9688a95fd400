/*
 * Follows accounts from the request to withdraw, through thirty days of grace, to their removal,
 * and checks what goes with them and what stays with others. Tests act through HTTP calls where
 * they can and write rows directly where a state would be long to reach. Time passes only through
 * service.wait, which moves the test service on by seconds. Signing in during the grace takes a
 * withdrawal back, so tests that expect a removal must not sign the leaving user in before the
 * wait is over.
 */
import { storeMedia } from '@/server/media/store'
import { type TestService, testService } from '@/server/testing'
import { attachmentOf, type Member, mailbox, member, personOf, save, send, withdraw } from '@/server/testMembers'

let service: TestService
// A new service also sets the clock back to its start, on which the fixed dates in these tests
// rely.
beforeEach(async () => {
  service = await testService()
})
afterEach(() => service.close())

const PHONE = '01012345678'
/**
 * In seconds, the unit that service.wait takes.
 */
const DAY = 86_400

/** A letter of one account in the mailbox of another, and one that waits for somebody without an account. */
const write = (from: Member, to: Member) => {
  // Both rows belong to one letter, l1, by one sender. They differ in the receiver: one has a
  // userId, the other only a phone number.
  const letter = { letterId: 'l1', fromUserId: from.user.id, isPrivate: false, arrivedAt: service.now().toISOString() }
  const { db } = service.service
  db.put('received', { id: 'there', userId: to.user.id, state: 'arrived', data: {}, ...letter })
  db.put('received', { id: 'waiting', address: '01077777777', state: 'waiting', data: {}, ...letter })
}
const lettersLeft = () => service.service.db.all<{ id: string }>('select id from received').map(({ id }) => id)

test('a withdrawal needs fresh proof, ends every session and is taken back by signing in', async () => {
  const mina = await service.signIn(PHONE)
  const choices = { deleteDelivered: false, notifyGuardians: false }
  // A session alone is not enough. The withdraw helper used below gets past this refusal.
  expect((await mina.call('POST', '/me/withdraw', choices)).body.error).toBe('stepup_required')
  expect((await withdraw(mina)).status).toBe(204)
  expect((await mina.call('GET', '/me')).status).toBe(401)

  await service.wait(29 * DAY)
  const back = await service.signIn(PHONE)
  expect(back).toMatchObject({ restoredFromWithdrawal: true, user: { id: mina.user.id } })
  // 29 and 2 days make 31, past the day on which the first withdrawal would have come due. The
  // same id shows that signing in cancelled it for good, and the flag is false because there was
  // nothing left to restore.
  await service.wait(2 * DAY)
  expect(await service.signIn(PHONE)).toMatchObject({ restoredFromWithdrawal: false, user: { id: mina.user.id } })
})

test.each([
  [false, ['there', 'waiting']],
  [true, []],
])('after thirty days everything is gone; received letters too: %s', async (deleteDelivered, left) => {
  const mina = await service.signIn(PHONE)
  const other = await service.signIn('01000000000')
  write(mina, other)
  // Both rows count as delivered for the sender, the waiting one too, but only the one with a
  // userId counts as received by the other user.
  expect((await mina.call('GET', '/me/withdraw/summary')).body).toMatchObject({
    delivered: 2,
    veluMl: 100,
    graceDays: 30,
  })
  expect((await other.call('GET', '/me/withdraw/summary')).body).toMatchObject({ delivered: 0, received: 1 })
  await withdraw(mina, { deleteDelivered })
  await service.wait(30 * DAY)

  // With deleteDelivered the letter leaves even the mailbox of the other user; without it both
  // rows outlive their sender.
  expect(lettersLeft()).toEqual(left)
  // The ledger is searched as text, so the id may not linger in any column.
  expect(JSON.stringify(service.service.db.all('select * from ledger'))).not.toContain(mina.user.id)
  // The number is free again: it opens a new account with the starting 100, not the old one.
  expect(await service.signIn(PHONE)).toMatchObject({ isNew: true, user: { narrationPoints: 100 } })
  expect((await other.call('GET', '/me')).status).toBe(200)
})

test('files go with their owner, but for what others have received', async () => {
  const mina = await service.signIn(PHONE)
  const other = await service.signIn('01000000000')
  const upload = async () => (await storeMedia(service.service, mina.user.id, 'm4a', Buffer.from('sound'))).path
  // Two files with the same bytes but different fates: only the first is named by a letter that
  // somebody received.
  const [sent, kept] = [await upload(), await upload()]
  write(mina, other)
  // Done before the withdrawal, since the removal has to find the file's path in the received row
  // to spare it.
  service.service.db.run('update received set data = ? where id = ?', JSON.stringify({ voiceUrl: sent }), 'there')
  await withdraw(mina)
  await service.wait(30 * DAY)
  const status = async (url: string) => (await fetch(`${service.address}/api${url}`)).status
  // 200 for the file in the letter, 404 for the one that only its owner had.
  expect([await status(sent), await status(kept)]).toEqual([200, 404])
})

test('a letter that was told of by text stays behind its link, with its pictures, and is handed over at the sign-up', async () => {
  const writer = await member(service, PHONE, '미나')
  const photo = await attachmentOf(service, writer, 'server/media/samplePhotos/happy_day-0-p0.jpg')
  // Nobody has signed up with this number yet, so the letter goes out as a text with a link.
  await send(writer, [await personOf(writer, { name: '지수', phone: '01000000000' })], { attachments: [photo] })
  expect((await writer.call('GET', '/me/withdraw/summary')).body.delivered).toBe(1)
  await withdraw(writer)
  await service.wait(31 * DAY)
  // Without such a text the list falls back to empty and url is undefined, which makes the fetch
  // below fail and the test with it.
  const [url] =
    service.service.outbox
      .latest()
      .find(({ data }) => data.text.includes('/l/'))
      ?.data.text.match(/http\S+/) ?? []
  expect((await fetch(`${url}`)).status).toBe(200)
  // The first sign-in with this number makes the account, and the letter moves into its mailbox
  // although the writer was removed before.
  const reader = await service.signIn('01000000000')
  expect(await mailbox(reader)).toMatchObject([{ fromName: '미나', gallery: [photo.url] }])
  expect((await fetch(`${service.address}/api${photo.url}`)).status).toBe(200)
})

test('a picture that somebody has taken over for a person stays with them', async () => {
  const friend = await member(service, PHONE, '미나')
  const other = await service.signIn('01000000000')
  const { url } = await attachmentOf(service, friend, 'server/media/samplePhotos/happy_day-0-p0.jpg')
  await friend.call('PATCH', '/me', { avatarUrl: url })
  const { id } = await personOf(other, { name: '미나', phone: PHONE })
  await other.call('POST', `/recipients/${id}/avatar-sync/apply`, {})
  await withdraw(friend)
  await service.wait(31 * DAY)
  // The address is read anew from the person's record and only has to load, so it doesn't matter
  // whether it equals the friend's own.
  const [{ avatarUrl }] = (await other.call('GET', '/recipients')).body.recipients
  expect((await fetch(`${service.address}/api${avatarUrl}`)).status).toBe(200)
})

test('whoever has given a gift leaves like anybody else, and the gift stays', async () => {
  const giver = await member(service, PHONE, '미나')
  const other = await service.signIn('01000000000')
  await send(giver, [await personOf(giver, { name: '지수', phone: '01000000000' })], { giftPackId: 'velu_1000' })
  await withdraw(giver)
  await service.wait(30 * DAY)
  expect(await service.signIn(PHONE)).toMatchObject({ isNew: true })
  const [gift] = (await other.call('GET', '/me/velu-gifts/pending')).body.gifts
  // The gift is still unclaimed when its giver goes, so amount and name must outlast the account,
  // and the claim must grant the same 1030.
  expect(gift).toMatchObject({ ml: 1030, fromName: '미나' })
  expect((await other.call('POST', `/me/velu-gifts/${gift.id}/claim`)).body).toMatchObject({ grantedMl: 1030 })
})

test('an account that can’t be removed keeps no other from going', async () => {
  const [stuck, other] = [await service.signIn(PHONE), await service.signIn('01000000000')]
  const { db } = service.service
  // Makes the database refuse to delete this one user, so the removal fails midway for that
  // account alone.
  db.run(`create trigger stay before delete on users when old.phone = '${PHONE}' begin select raise(abort, 'no'); end`)
  const logged = jest.spyOn(console, 'error').mockImplementation(() => {})
  // The stuck account withdraws first, so that its failure can come before the other's turn.
  for (const leaving of [stuck, other]) await withdraw(leaving)
  await service.wait(30 * DAY)
  expect(db.all('select phone from users')).toEqual([{ phone: PHONE }])
  // The failure may not pass silently: it has to reach console.error, which is muted here to keep
  // the test output clean.
  expect(logged).toHaveBeenCalled()
  logged.mockRestore()
})

test('the local page ends the days of grace, and removes nobody who has not withdrawn', async () => {
  const [mina, other] = [await service.signIn(PHONE), await service.signIn('01000000000')]
  await withdraw(mina)
  const { fastify } = service.service.http
  const local = async () => (await fastify.inject('/_local')).json()
  // Thirty days after the start of the clock, which is thus 2026-12-01 at midnight UTC.
  expect((await local()).waiting).toContainEqual(
    expect.objectContaining({ id: mina.user.id, kind: 'withdrawal', dueAt: '2026-12-31T00:00:00.000Z' }),
  )
  // Run for both ids while no time has passed: the one with a withdrawal goes at once, the other
  // must stay.
  for (const { user } of [mina, other])
    await fastify.inject({ method: 'POST', url: '/_local/run', body: { id: user.id } })
  expect((await local()).accounts).toMatchObject([{ id: other.user.id }])
})

test('guardians are told when the user wishes it', async () => {
  const mina = await service.signIn(PHONE)
  const guardian = { id: 'g1', name: '지수', phone: '01088888888', approved: false }
  // Not approved on purpose: a guardian who hasn't agreed yet is told as well.
  service.service.items.put(mina.user.id, 'guardian', guardian.id, guardian)
  await withdraw(mina, { notifyGuardians: true })
  expect(service.service.outbox.latest()[0]).toMatchObject({ channel: 'sms', address: guardian.phone })
})

test.each([
  ['hear of it in the morning', false, 1],
  ['hear nothing when the user is back by then', true, 0],
])('guardians of a user who leaves at night %s', async (_, comesBack, texts) => {
  const mina = await service.signIn(PHONE)
  const guardian = { id: 'g1', name: '지수', phone: '01088888888', approved: false }
  service.service.items.put(mina.user.id, 'guardian', guardian.id, guardian)
  // Half a day after the start counts as night, so the text is held back.
  await service.wait(DAY / 2)
  await withdraw(mina, { notifyGuardians: true })
  if (comesBack) await service.signIn(PHONE)
  const heard = () => service.service.outbox.latest().filter(({ address }) => address === guardian.phone)
  expect(heard()).toEqual([])
  // A full day after the start it is the hour at which the test above sent its text at once.
  // Whoever signed in meanwhile has cancelled the text too.
  await service.wait(DAY / 2)
  expect(heard()).toHaveLength(texts)
})

test.each(['verifying', 'confirmed'])('nobody withdraws for a user whose death is %s', async state => {
  const mina = await service.signIn(PHONE)
  const since = service.now().toISOString()
  service.service.db.put('triggers', { userId: mina.user.id, state, stateSince: since, data: { events: [] } })
  expect((await mina.call('GET', '/me/withdraw/summary')).body.blockedReason).toBe('trigger_active')
  // Refused even with fresh proof, and the session stays alive, as the next call shows.
  expect((await withdraw(mina)).body.error).toBe('trigger_active')
  expect((await mina.call('GET', '/me')).status).toBe(200)
})

test('an account of someone under fourteen is deleted at once, of nobody else', async () => {
  const mina = await service.signIn(PHONE)
  // On 2026-12-01 somebody born on 2012-11-29 has been fourteen for two days, while 2012-12-02 is
  // one day short of it. Only the second is deleted, without any days of grace.
  expect((await mina.call('POST', '/me/underage', { birthdate: '2012-11-29' })).status).toBe(422)
  expect((await mina.call('POST', '/me/underage', { birthdate: '2012-12-02' })).status).toBe(204)
  expect((await mina.call('GET', '/me')).status).toBe(401)
  expect((await service.signIn(PHONE)).isNew).toBe(true)
})

test.each<[string, (user: Member) => Promise<unknown>]>([
  ['written a letter', user => save(user, [{ id: 'self' }])],
  ['added a person', user => personOf(user, { name: '지수' })],
])("a child's birth date does not erase an account that has %s", async (_, use) => {
  const mina = await service.signIn(PHONE)
  await use(mina)
  // This birth date is far below fourteen, so the refusal can come only from the account having
  // been used.
  expect((await mina.call('POST', '/me/underage', { birthdate: '2020-01-01' })).status).toBe(422)
  expect((await mina.call('GET', '/me')).status).toBe(200)
})

test('the summary counts hidden letters only while private view is unlocked', async () => {
  const mina = await service.signIn(PHONE)
  await service.signIn('01000000000')
  const shown = await personOf(mina, { name: '지수', phone: '01000000000' })
  // The same number as the person above, so hiding has to go by person and not by phone.
  const hidden = await personOf(mina, { name: '비밀', phone: '01000000000' })
  const sendTo = async (person: { id: string }) => (await send(mina, [person])).body.message.id
  await sendTo(shown)
  await mina.call('PATCH', `/messages/${await sendTo(shown)}/private`, { private: true })
  // Deleting takes the letter from the sender's messages, but it was delivered and still counts as
  // such.
  await mina.call('DELETE', `/messages/${await sendTo(hidden)}`)
  await save(mina, [hidden], { deliveryMode: null })
  await save(mina, [hidden], { deliveryMode: 'scheduled_share', scheduledAt: '2030-01-01T00:00:00.000Z' })
  // Hidden only after the letters exist, so the summary must go by how the person stands now.
  await mina.call('PATCH', `/recipients/${hidden.id}/private`, { private: true })

  const summary = async (headers = {}) => (await mina.call('GET', '/me/withdraw/summary', undefined, headers)).body
  // Only the first letter is left: the second is private itself, and the rest belong to the hidden
  // person.
  expect(await summary()).toMatchObject({ messages: 1, scheduled: 0, drafts: 0, delivered: 1 })
  const { token } = (await mina.call('POST', '/me/private-view/unlock', {})).body
  // Unlocked, messages are the two letters to the shown person, the draft and the scheduled one,
  // which makes 4. Delivered are the three that were sent, the deleted one among them.
  expect(await summary({ 'x-private-view': token })).toMatchObject({
    messages: 4,
    scheduled: 1,
    drafts: 1,
    delivered: 3,
  })
})
