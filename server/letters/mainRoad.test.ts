/*
 * Sends letters between members of a service that is started anew for each test, through the same
 * calls that an app would make. The first test follows one letter all the way: saved, sent,
 * opened, liked, paid for and answered. Each step uses ids from the one before, so their order
 * matters. The second reads the list of letters as raw HTTP, to see its headers.
 */
import { type TestService, testService } from '@/server/testing'
import { balance, letters, type Member, mailbox, member, personOf, save } from '@/server/testMembers'

let service: TestService
beforeEach(async () => {
  service = await testService()
})
afterEach(() => service.close())

test('two people write to each other', async () => {
  const minsu = await member(service, '01011112222', '민수')
  const jiyeong = await member(service, '01033334444', '지영')
  // The entry is written with dashes and another name, yet it must find the account by its digits.
  const friend = await personOf(minsu, { name: '지영이', phone: '010-3333-4444' })
  expect(friend).toMatchObject({ linked: true, status: 'connected', userId: jiyeong.user.id })

  const { message } = (await save(minsu, [friend])).body
  const sent = await minsu.call('POST', `/messages/${message.id}/share-now`)
  expect(sent.body.message).toMatchObject({ status: 'sent', deliveryRewardMl: -7, readTotal: 1 })
  // Pressed twice, or sent again by a shaky connection.
  expect(await minsu.call('POST', `/messages/${message.id}/share-now`)).toEqual(sent)

  const [arrived, ...others] = await mailbox(jiyeong)
  expect(others).toEqual([])
  expect(arrived).toMatchObject({ title: '안녕', fromName: '민수', senderPhone: '01011112222', readAt: null })

  // Moves the clock on, so that the time of reading can't be mistaken for that of sending.
  await service.wait(60)
  const opened = (await jiyeong.call('GET', `/memorials/${arrived.id}`)).body.memorial
  expect(opened.readAt).toBe(service.now().toISOString())
  await jiyeong.call('POST', `/memorials/${arrived.id}/like`, { reaction: 'hug' })

  const [written] = await letters(minsu)
  expect(written).toMatchObject({ readAt: opened.readAt, readCount: 1, likedReaction: 'hug' })
  expect(written.recipients[0]).toMatchObject({ id: friend.id, likedReaction: 'hug' })
  expect((await minsu.call('GET', `/messages/${message.id}`)).body.message).toEqual(written)

  const { transactions } = (await minsu.call('GET', '/me/point-transactions')).body
  expect(transactions).toMatchObject([
    { reason: 'letter_send', amount: -7, messageId: message.id },
    { reason: 'signup_bonus', amount: 100 },
  ])
  // The bonus of 100 less 7 for one letter makes 93. Had the second press been charged too, it
  // would be 86.
  expect(await balance(minsu)).toBe(93)

  // Entries belong to whoever made them, so she needs her own for him before she can answer.
  const answer = await personOf(jiyeong, { name: '민수', phone: '01011112222' })
  const reply = (await save(jiyeong, [answer], { title: '답장' })).body.message
  await jiyeong.call('POST', `/messages/${reply.id}/share-now`)
  expect(await mailbox(minsu)).toMatchObject([{ title: '답장', fromName: '지영' }])

  // He has received the reply, but its message, like her mailbox and her entries, is hers. A 404
  // doesn't even tell him that they exist.
  const foreign = [`/messages/${reply.id}`, `/memorials/${arrived.id}`, `/recipients/${answer.id}/invite`]
  for (const path of foreign) expect((await minsu.call('GET', path)).status).toBe(404)
  expect((await save(minsu, [answer])).status).toBe(404)
})

test('a list of letters is sent packed, again only when it has changed, and to nobody else’s phone', async () => {
  const minsu = await member(service, '01011112222', '민수')
  await save(minsu, [{ id: 'self' }], { body: '잘 지내? '.repeat(300) })
  // A plain fetch, since the test needs the response's headers and has to send a tag of its own.
  const list = (user: Member, tag = '') =>
    fetch(`${service.address}/api/messages`, {
      headers: { Authorization: `Bearer ${user.token}`, ...(tag && { 'If-None-Match': tag }) },
    })
  const first = await list(minsu)
  expect(first.headers.get('content-encoding')).toBe('gzip')
  const tag = first.headers.get('etag') ?? ''
  expect((await list(minsu, tag)).status).toBe(304)
  // The tag of one user's list must not count as a match for another, who would then be told to
  // keep a list that isn't theirs.
  expect((await list(await member(service, '01033334444', '지영'), tag)).status).toBe(200)
  await save(minsu, [{ id: 'self' }], { title: '또 한 통' })
  expect((await (await list(minsu, tag)).json()).messages).toHaveLength(2)
})
