/*
 * Exercises gifts that travel with letters, mostly through the HTTP endpoints: sending, arriving,
 * claiming, holding back, taking back and hiding. Each test gets a fresh service with a writer who
 * knows one reader by phone number. The reader has no account until a test calls `join`, so a
 * letter can be sent before or after the sign-up. Time moves only where a test calls
 * `service.wait`, which counts in seconds.
 */
import { type TestService, testService } from '@/server/testing'
import { balance, type Member, mailbox, member, personOf, save, send, withdraw } from '@/server/testMembers'
import { addEmail } from '@/server/users/addresses'

/**
 * Both the writer's entry and the account made by `join` use this number; it is what links the
 * letter to the reader.
 */
const JIYEONG = '01033334444'
const GIFT = { giftPackId: 'velu_1000', giftVeluColor: '#ffaa00' }

let service: TestService
let minsu: Member
let friend: { id: string }
beforeEach(async () => {
  service = await testService()
  minsu = await member(service, '01011112222', '민수')
  friend = await personOf(minsu, { name: '지영', phone: JIYEONG })
})
afterEach(() => service.close())

const join = () => member(service, JIYEONG, '지영')
/**
 * `list` is a path suffix: none for gifts received, `/pending` for those not yet claimed, `/sent`
 * for those given. A claimed gift leaves `/pending` but stays in the plain list.
 */
const gifts = async (user: Member, list = '') => (await user.call('GET', `/me/velu-gifts${list}`)).body.gifts
const giftPushes = () => service.service.outbox.latest().filter(({ data }) => data.push?.type === 'velu_gift')

test('a gift arrives with its letter, is announced after it, and is credited once', async () => {
  const jiyeong = await join()
  // The writer is a recipient too, yet gets no gift from themselves: their own list is expected to
  // be empty below.
  await send(minsu, [friend, { id: 'self' }], GIFT)
  const [letter] = await mailbox(jiyeong)
  const [gift] = await gifts(jiyeong, '/pending')
  expect(gift).toMatchObject({ ml: 1030, fromName: '민수', veluColor: '#ffaa00', memorialId: letter.id })
  // Searching the serialized text catches a price or pack id at any depth of what the reader sees.
  expect(JSON.stringify([letter, gift])).not.toMatch(/price|velu_1000/)
  expect([await gifts(minsu), giftPushes()]).toEqual([[], []])
  await service.wait(10)
  expect(giftPushes()).toMatchObject([{ userId: jiyeong.user.id }])

  const before = await balance(jiyeong)
  const claim = (user: Member) => user.call('POST', `/me/velu-gifts/${gift.id}/claim`)
  // Only the receiver can claim; to the giver the gift does not exist under this path.
  expect((await claim(minsu)).status).toBe(404)
  expect((await claim(jiyeong)).body).toEqual({ balance: before + 1030, grantedMl: 1030, demo: false })
  // A repeated claim still answers, but grants 0 and leaves the balance at `before + 1030`.
  expect((await claim(jiyeong)).body).toMatchObject({ balance: before + 1030, grantedMl: 0 })
  expect(await gifts(jiyeong, '/pending')).toEqual([])

  await jiyeong.call('POST', `/memorials/${letter.id}/like`, { reaction: 'heart' })
  expect(await gifts(minsu, '/sent')).toMatchObject([
    { toName: '지영', priceKrw: 10_000, status: 'claimed', reaction: 'heart' },
  ])
  // Deleting the letter keeps the gift, which merely loses its `memorialId`.
  await jiyeong.call('DELETE', `/memorials/${letter.id}`)
  expect((await gifts(jiyeong)).map(({ ml, memorialId }: typeof gift) => [ml, memorialId])).toEqual([[1030, undefined]])
})

test('a gift names the other person among one’s own people', async () => {
  const jiyeong = await join()
  // The reader has the writer's number under another name, so each side must see the `personId` of
  // their own entry.
  const husband = await personOf(jiyeong, { name: '남편', phone: '01011112222' })
  await send(minsu, [friend], GIFT)
  const lists = [await gifts(jiyeong), await gifts(jiyeong, '/pending'), await gifts(minsu, '/sent')]
  expect(lists).toMatchObject([[{ personId: husband.id }], [{ personId: husband.id }], [{ personId: friend.id }]])
})

test('a gift waits with its letter: for a sign-up, and while the letter is held back', async () => {
  await send(minsu, [friend], GIFT)
  const jiyeong = await join()
  expect(await gifts(jiyeong)).toHaveLength(1)

  await jiyeong.call('PATCH', '/me', { receivePref: 'none' })
  await send(minsu, [friend], { giftPackId: 'velu_100' })
  expect(await gifts(jiyeong)).toHaveLength(1)
  await jiyeong.call('PATCH', '/me', { receivePref: 'all' })
  // The order matters here: the gift sent last, 100, comes before the earlier 1030.
  expect(await gifts(jiyeong)).toMatchObject([{ ml: 100 }, { ml: 1030 }])
})

// The second column is the pack that the deletion hands back, undefined once the gift has arrived.
// `begin` runs before the letter is sent, so it decides whether the letter can arrive.
test.each<[string, string | undefined, (jiyeong: Member) => Promise<unknown>]>([
  ['is held back', GIFT.giftPackId, jiyeong => jiyeong.call('PATCH', '/me', { receivePref: 'none' })],
  ['found no way', GIFT.giftPackId, () => minsu.call('PATCH', `/recipients/${friend.id}`, { phone: null })],
  ['has arrived', undefined, async () => {}],
])('whoever deletes a letter that %s has its gift back: %s', async (_, giftPackId, begin) => {
  const jiyeong = await join()
  await begin(jiyeong)
  const { message } = (await send(minsu, [friend, { id: 'self' }], GIFT)).body
  expect((await minsu.call('DELETE', `/messages/${message.id}`)).body?.giftPackId).toBe(giftPackId)
  // Restoring the number and the preference clears both obstacles. A gift still waiting would now
  // turn up, so a count of 0 proves that it went back.
  await minsu.call('PATCH', `/recipients/${friend.id}`, { phone: JIYEONG })
  await jiyeong.call('PATCH', '/me', { receivePref: 'all' })
  expect(await gifts(jiyeong)).toHaveLength(giftPackId ? 0 : 1)
})

test('what was held back comes with its gift, also when its writer has left', async () => {
  const jiyeong = await join()
  await jiyeong.call('PATCH', '/me', { receivePref: 'none' })
  await send(minsu, [friend], GIFT)
  await withdraw(minsu)
  // The 31 days pass after the withdrawal, and the gift must still carry the writer's name when
  // the reader accepts letters again.
  await service.wait(31 * 86_400)
  await jiyeong.call('PATCH', '/me', { receivePref: 'all' })
  expect([await gifts(jiyeong), (await jiyeong.call('GET', '/me')).body.user.heldLetterCount]).toMatchObject([
    [{ ml: 1030, fromName: '민수' }],
    0,
  ])
})

test('one human being under two entries gets a letter and its gift once', async () => {
  const jiyeong = await join()
  // The reader's account now owns both the phone of one entry and the email of the other, so both
  // lead to the same account at sending.
  addEmail(service.service, jiyeong.user.id, 'jiyeong@example.com')
  const again = await personOf(minsu, { name: '지영 회사', email: 'jiyeong@example.com' })
  const { message } = (await send(minsu, [friend, again], GIFT)).body
  expect([(await gifts(jiyeong)).length, message.readTotal]).toEqual([1, 1])
})

test('two people who turn out to be one have one letter and one gift', async () => {
  const again = await personOf(minsu, { name: '지영 회사', email: 'jiyeong@example.com' })
  await send(minsu, [friend, again], GIFT)
  const jiyeong = await join()
  // Here the email joins the account only after sending, so the letter went to two separate
  // addresses and the second copy has to be dropped as a twin.
  addEmail(service.service, jiyeong.user.id, 'jiyeong@example.com')
  expect([(await mailbox(jiyeong)).length, (await gifts(jiyeong)).length]).toEqual([1, 1])
})

test('a yearly letter gives once', async () => {
  const jiyeong = await join()
  // With `deferIfAlive` false the letter goes out while its writer lives. Ten days cover the first
  // 5 December and the next 365 the second, which makes two copies but one gift.
  const yearly = { deliveryMode: 'after_death_yearly', deliveryMonth: 12, deliveryDay: 5, deferIfAlive: false }
  await save(minsu, [friend], { ...yearly, ...GIFT })
  await service.wait(10 * 86_400)
  await service.wait(365 * 86_400)
  const copies = service.service.db.all('select id from received where fromUserId = ?', minsu.user.id)
  expect([
    copies.length,
    service.service.db.all('select id from gifts where userId = ?', jiyeong.user.id).length,
  ]).toEqual([2, 1])
})

// The first statement hides the gift from the reader alone, and the giver still sees it in
// `/sent`. The second hides it there too.
test.each([
  ['the letter', 'update received set isPrivate = 1', 'update letters set isPrivate = 1'],
  ['the person', "update people set isPrivate = 1 where name = '민수'", 'update people set isPrivate = 1'],
])('a gift is hidden with %s', async (_, hideReceived, hideSent) => {
  const jiyeong = await join()
  // The reader needs an entry for the writer, or the row that hides a person would have nothing to
  // mark on their side.
  await personOf(jiyeong, { name: '민수', phone: '01011112222' })
  await send(minsu, [friend], GIFT)
  service.service.db.run(hideReceived)
  expect([await gifts(jiyeong), await gifts(minsu, '/sent')]).toMatchObject([[], [{ ml: 1030 }]])
  service.service.db.run(hideSent)
  expect(await gifts(minsu, '/sent')).toEqual([])
})

test('a pack that is not on sale is refused', async () => {
  // The pack is checked when the letter is saved, before anything is sent.
  expect((await save(minsu, [friend], { giftPackId: 'velu_9999' })).status).toBe(400)
})
