/*
 * Runs a whole service in memory of its own clock and outbox, and checks what becomes of a letter
 * once it is delivered: a copy in a mailbox, one that is held back or waits for a way to its
 * reader, a message that leaves the machine, or an answer minutes later. The tests go through the
 * service's calls as members do, move time on with service.wait, whose unit is the second, and
 * then read mailboxes, balances and the outbox. A new service and its member minsu are made before
 * each test and the service is closed after it, so letters and money don't pass from one test to
 * the next. A few tests write to the database or the ledger directly, to reach a state such as a
 * changed number or an almost empty balance.
 */
import { sampleHand } from '@/domain/glyphs/testing'
import type { Recipient } from '@/domain/records/people/recipient'
import { removeAccount } from '@/server/account/accounts'
import { sha256 } from '@/server/core/tokens/sha256'
import { type TestService, testService } from '@/server/testing'
import {
  addEmail,
  balance,
  letters,
  type Member,
  mailbox,
  member,
  personOf,
  save,
  send,
  withdraw,
} from '@/server/testMembers'

/**
 * Bare digits, without hyphens: syncMinsu hashes MINSU in just this form, and the list of blocks
 * is expected to give the same string back.
 */
const [MINSU, JIYEONG] = ['01011112222', '01033334444']

let service: TestService
let minsu: Member
beforeEach(async () => {
  service = await testService()
  minsu = await member(service, MINSU, '민수')
  await service.wait(60)
})
afterEach(() => service.close())

/** What left the machine, newest first. */
const sent = (channel: 'sms' | 'mail' | 'push') =>
  service.service.outbox.latest().filter(message => message.channel === channel)
/**
 * Gives the payloads of one user's pushes, newest first as in sent. Those of others become empty
 * arrays, which flatMap drops, so a test can tell the reader's pushes from the writer's.
 */
const pushes = (user: Member) =>
  sent('push').flatMap(({ userId, data }) => (userId === user.user.id ? [data.push] : []))

/**
 * A function and not a constant, since it must read the service's clock at the moment of saving.
 * The 86,400,000 here are milliseconds; service.wait(86_400) counts seconds and so reaches exactly
 * this time.
 */
const inADay = () => ({
  deliveryMode: 'scheduled_share',
  scheduledAt: new Date(service.now().getTime() + 86_400_000).toISOString(),
})

// The second column says in which channel the link is to be looked for. Without `as const` it
// would be a plain string, which sent doesn't accept.
test.each([
  ['phone', 'sms', { phone: JIYEONG }],
  ['e-mail address', 'mail', { email: 'jiyeong@example.com' }],
] as const)('a letter to a %s waits there until its holder signs up', async (_, channel, contact) => {
  const friend = await personOf(minsu, { name: '지영', ...contact })
  await send(minsu, [friend], { title: '기다릴게' })
  // Takes the link out of the message itself, so that the test opens what the receiver would. The
  // group begins after /api: “…/api/l/abc” gives “/l/abc”, the form that service.call takes, while
  // the fetch further down puts /api in front again.
  const link = sent(channel)[0]?.data.text.match(/http\S+\/api(\/l\/\S+)/)?.[1]
  expect((await service.call('GET', `${link}/data`)).body).toMatchObject({
    title: '기다릴게',
    senderName: '민수',
    ordinal: 1,
  })

  const jiyeong = await service.signIn(JIYEONG)
  // Signing in proves the phone number alone. A letter that waits at an e-mail address therefore
  // stays out of the mailbox until that address is verified, too; the code for it is read from the
  // answer to the request.
  if (channel === 'mail') {
    expect(await mailbox(jiyeong)).toEqual([])
    const { devCode } = (await jiyeong.call('POST', '/me/email/request', { email: 'jiyeong@example.com' })).body
    await jiyeong.call('POST', '/me/email/verify', { code: devCode })
  }
  const [letter] = await mailbox(jiyeong)
  expect(letter).toMatchObject({ title: '기다릴게', fromName: '민수' })
  const token = link?.slice('/l/'.length)
  expect(await (await fetch(`${service.address}/api${link}`)).text()).toContain(`href="${link}"`)
  // The token leads its reader to the copy in their own mailbox. The writer gets a 404 for it,
  // although the letter is theirs, because they have no such copy.
  expect((await jiyeong.call('GET', `/memorials/by-link/${token}`)).body).toEqual({ id: letter.id })
  expect((await minsu.call('GET', `/memorials/by-link/${token}`)).status).toBe(404)
  // The writer's entry for this person now counts as linked, since an account has the contact that
  // was noted in it.
  expect((await minsu.call('GET', '/recipients')).body.recipients).toMatchObject([{ linked: true }])
})

test('the first message says who writes and what this is, and those after it say no more than they must', async () => {
  const mother = await personOf(minsu, { name: '엄마', email: 'mother@example.com' })
  for (const title of ['첫 편지', '둘째 편지']) await send(minsu, [mother], { title })
  // The outbox gives the newest first, so the second letter is the first to be unpacked. The links
  // are cut out because they differ, which lets the short message be compared as a whole.
  const [second, first] = sent('mail').map(({ data }) => ({ ...data, text: data.text.replace(/http\S+/, '') }))
  expect(first?.title).toBe('민수님이 편지를 보냈어요')
  expect(first?.text).toMatch(/^민수님이 편지를 보냈어요\.\n벨루는 편지를 맡아.*먼저 민수님께 물어보세요/)
  expect(second?.text).toBe('민수님이 편지를 보냈어요.\n')
})

test('whoever can be reached by nobody gets the letter once there is a way', async () => {
  const jiyeong = await member(service, JIYEONG, '지영')
  const hana = await personOf(minsu, { name: '하나' })
  // With nobody to reach, sending is refused before anything is paid: the balance is still the 100
  // of a new member.
  expect(await send(minsu, [hana])).toMatchObject({ status: 400, body: { error: 'no_contact' } })
  expect(await balance(minsu)).toBe(100)

  // One person with a number is enough for the letter to go out. The copy for hana is stored
  // without an address and waits. The number that is noted for her afterwards belongs to an
  // account, so the copy goes straight to that mailbox.
  await send(minsu, [hana, await personOf(minsu, { name: '두나', phone: '01055556666' })])
  expect(await mailbox(jiyeong)).toEqual([])
  await minsu.call('PATCH', `/recipients/${hana.id}`, { phone: JIYEONG })
  expect(await mailbox(jiyeong)).toHaveLength(1)
})

test('of letters that have waited, the phone tells of the latest that is new', async () => {
  const jiyeong = await member(service, JIYEONG, '지영')
  // hana has no contact, so each letter needs a second person who can be reached, or it would be
  // refused with no_contact.
  const [hana, duna] = [await personOf(minsu, { name: '하나' }), await personOf(minsu, { name: '두나', phone: MINSU })]
  await send(minsu, [hana, duna], { title: '새 편지' })
  await send(minsu, [hana, await personOf(minsu, { name: '지영', phone: JIYEONG })], { title: '받은 편지' })
  // Two copies wait for hana by now. The later one, 받은 편지, has a twin in this mailbox already, so
  // sendOn takes 새 편지 as the latest that is new and lets the phone tell of that. The twin is also
  // why the mailbox ends with two letters and not three.
  await minsu.call('PATCH', `/recipients/${hana.id}`, { phone: JIYEONG })
  const titles = (await mailbox(jiyeong)).map(({ title }: { title: string }) => title)
  expect(titles.sort()).toEqual(['받은 편지', '새 편지'])
  const told = sent('push').flatMap(({ userId, data }) => (userId === jiyeong.user.id ? [data.text] : []))
  // Newest push first: 새 편지 is the older letter, but it was announced last, when the number was
  // noted.
  expect(told).toEqual([expect.stringContaining('새 편지'), expect.stringContaining('받은 편지')])
})

test('a letter that its writer changes or deletes later stays as it arrived', async () => {
  const jiyeong = await member(service, JIYEONG, '지영')
  const { message } = (await send(minsu, [await personOf(minsu, { name: '지영', phone: JIYEONG })])).body
  const change = await minsu.call('PATCH', `/messages/${message.id}`, { title: '다른 말' })
  // The refusal carries the letter as it stands, with its old title, under `present`.
  expect(change).toMatchObject({ status: 409, body: { error: 'already_sent', present: { title: '안녕' } } })
  // Deleting takes the letter from its writer's list. The reader's copy is a row of its own, and
  // takeAway removes such rows only while they are held back or have neither a user nor an
  // address.
  await minsu.call('DELETE', `/messages/${message.id}`)
  expect(await letters(minsu)).toEqual([])
  expect(await mailbox(jiyeong)).toMatchObject([{ title: '안녕' }])
})

test('too little ml sends nothing and takes nothing', async () => {
  const jiyeong = await member(service, JIYEONG, '지영')
  const friend = await personOf(minsu, { name: '지영', phone: JIYEONG })
  // Takes 94 of the 100 ml, which leaves 6, one less than the 7 that this letter costs.
  service.service.ledger.book(minsu.user.id, 'music_letter', -94, { label: '음악 편지 만들기' })
  expect(await send(minsu, [friend])).toMatchObject({ status: 400, body: { error: 'insufficient_points', cost: 7 } })
  expect(await balance(minsu)).toBe(6)
  expect(await mailbox(jiyeong)).toEqual([])
  // Only the delivery fails. The letter itself has been saved and remains in the list as one that
  // is still to be sent.
  expect(await letters(minsu)).toMatchObject([{ status: 'scheduled' }])
  expect(pushes(jiyeong)).toEqual([])
})

describe('whose letters someone wants', () => {
  let jiyeong: Member
  let friend: { id: string }
  beforeEach(async () => {
    jiyeong = await member(service, JIYEONG, '지영')
    friend = await personOf(minsu, { name: '지영', phone: JIYEONG })
  })
  // A letter that is held back isn't in the mailbox, so its reader's account is asked for the
  // number of them.
  const held = async () => (await jiyeong.call('GET', '/me')).body.user.heldLetterCount
  const addMinsu = () => personOf(jiyeong, { name: '민수', phone: MINSU })
  const syncMinsu = async () => {
    // The address book is compared by hashes. The number has to be hashed in the form in which the
    // service knows it, since any other spelling gives another hash.
    const hashes = [sha256(MINSU)]
    await jiyeong.call('POST', '/me/contacts/sync', { hashes })
  }
  const takeAll = () => jiyeong.call('PATCH', '/me', { receivePref: 'all' })

  // Each row pairs a setting with the step that satisfies it: noting the writer as a person,
  // syncing a phone book that has their number, or, where the setting lets nobody in, changing the
  // setting itself.
  test.each([
    ['scheduled', addMinsu],
    ['contacts', syncMinsu],
    ['none', takeAll],
  ])('%s holds a stranger back until they fit', async (receivePref, letIn) => {
    await jiyeong.call('PATCH', '/me', { receivePref })
    await send(minsu, [friend])
    expect([await mailbox(jiyeong), await held(), pushes(jiyeong)]).toEqual([[], 1, []])
    // Puts an hour between sending and letting in, so that the arrivedAt below can only be the
    // moment at which the letter was let in. The push, too, comes then and not before.
    await service.wait(3600)
    await letIn()
    expect(await mailbox(jiyeong)).toMatchObject([{ title: '안녕', arrivedAt: service.now().toISOString() }])
    expect([await held(), pushes(jiyeong)]).toMatchObject([0, [{ type: 'memorial_arrived' }]])
  })

  test('nothing comes from a blocked sender, whatever their number, until the block is lifted', async () => {
    await send(minsu, [friend])
    const [first] = await mailbox(jiyeong)
    const report = { memorialId: first.id, reason: 'spam', detail: null, alsoBlock: true }
    expect((await jiyeong.call('POST', '/reports', report)).status).toBe(204)
    // Gives the blocked sender another number behind the service's back. A block that compared
    // nothing but numbers would let the next letter through.
    service.service.db.run('update users set phone = ? where id = ?', '01077778888', minsu.user.id)
    await send(minsu, [friend], { title: '왜 답이 없어?' })
    expect(await mailbox(jiyeong)).toHaveLength(1)

    const { blocks } = (await jiyeong.call('GET', '/blocks')).body
    // The block shows the number that the sender had when they were blocked, not the new one.
    expect(blocks).toEqual([{ id: expect.any(String), phone: MINSU, name: '민수' }])
    await jiyeong.call('DELETE', `/blocks/${blocks[0].id}`)
    await send(minsu, [friend], { title: '다시' })
    // What was sent during the block is not made up for when it is lifted: 왜 답이 없어? is missing
    // here.
    expect((await mailbox(jiyeong)).map(({ title }: { title: string }) => title)).toEqual(['다시', '안녕'])
  })
})

test('pushes say who wrote, and name a letter only by a title that somebody typed', async () => {
  const jiyeong = await member(service, JIYEONG, '지영')
  const friend = await personOf(minsu, { name: '지영', phone: JIYEONG })
  // 제목 없음 means “no title”. A letter with these words for a title is announced without them, and
  // the notice that it was read calls it 보낸 편지, a sent letter.
  for (const title of ['봄', '제목 없음']) {
    await send(minsu, [friend], { title })
    const [letter] = await mailbox(jiyeong)
    // Opening the letter is what sends its writer the notice that it was read.
    await jiyeong.call('GET', `/memorials/${letter.id}`)
    await service.wait(60)
  }
  await send(minsu, [{ id: 'self' }], { title: '고생했어' })
  // Pushes to both members are taken together here. They come newest first, and are reversed below
  // so that the expected list reads in the order of events.
  const told = sent('push').map(({ data }) => `${data.title}: ${data.text}`)
  expect(told.reverse()).toEqual([
    '편지가 도착했어요: 민수님이 보낸 “봄”',
    '“봄”: 지영님이 편지를 읽었어요',
    '편지가 도착했어요: 민수님이 편지를 보냈어요',
    '보낸 편지: 지영님이 편지를 읽었어요',
    '편지가 도착했어요: 내가 보낸 “고생했어”',
  ])
})

describe('letters to oneself and to pets', () => {
  test('the own self gets the letter, and answers it within three minutes when asked to', async () => {
    await send(minsu, [{ id: 'self' }], { title: '오늘의 나', body: '잘하고 있는 걸까?', selfReply: true })
    expect(await mailbox(minsu)).toMatchObject([{ title: '오늘의 나', fromName: '민수', senderPhone: MINSU }])
    // Checks both ends of the delay: after 59 seconds there is no answer yet, and after 59 + 121 =
    // 180 seconds there must be one.
    await service.wait(59)
    expect(await mailbox(minsu)).toHaveLength(1)
    await service.wait(121)
    const [reply] = await mailbox(minsu)
    expect(reply).toMatchObject({ selfReply: true, selfPersona: 'now', fromName: '민수' })
    expect(reply.body).not.toContain('잘하고 있는 걸까?')
  })

  test('the own self has other words for the next letters', async () => {
    for (const body of ['시험 붙었어!', '아빠 생각이 났어.', '오늘은 좀 걸었어.']) {
      await send(minsu, [{ id: 'self' }], { body, selfReply: true })
      // Lets the three minutes pass before the next letter is written, so that each answer is
      // already there when the following one is chosen.
      await service.wait(180)
    }
    const replies = (await mailbox(minsu)).filter(({ selfReply }: { selfReply?: boolean }) => selfReply)
    expect([replies.length, new Set(replies.map(({ body }: { body: string }) => body)).size]).toEqual([3, 3])
  })

  test('another self and a pet only answer', async () => {
    await minsu.call('PATCH', '/me', { birthdate: '1990-05-05' })
    const { persona } = (await minsu.call('POST', '/me/self-personas', { age: 60 })).body
    const pet = await personOf(minsu, { name: '콩이', relation: '강아지', isPet: true })
    // “self:” with the id of a persona means another self, while plain “self” is the writer as
    // they are now.
    await send(minsu, [{ id: `self:${persona.id}` }], { selfReply: true })
    await send(minsu, [pet])
    // Sent at once, such letters leave no copy with their writer: deliver brings them the copy for
    // ownSelf, but for those who answer it merely schedules a reply.
    expect(await mailbox(minsu)).toEqual([])
    await service.wait(180)
    const replies = await mailbox(minsu)
    expect(replies).toHaveLength(2)
    expect(replies).toContainEqual(expect.objectContaining({ selfPersona: persona.id, fromName: '60세의 나' }))
    expect(replies).toContainEqual(
      expect.objectContaining({ petReply: true, petRecipientId: pet.id, fromName: '콩이' }),
    )
  })

  test('what has waited for other selves arrives once, and they answer', async () => {
    await minsu.call('PATCH', '/me', { birthdate: '1990-05-05' })
    const selves: { id: string }[] = []
    for (const age of [20, 60]) {
      const { persona } = (await minsu.call('POST', '/me/self-personas', { age })).body
      selves.push({ id: `self:${persona.id}` })
    }
    await save(minsu, selves, { ...inADay(), title: '잘 지냈어?', selfReply: true })
    await service.wait(86_400)
    // Unlike a letter that is sent at once, one that has waited comes back to its writer as well,
    // and as a single copy although two selves were addressed.
    expect(await mailbox(minsu)).toMatchObject([{ title: '잘 지냈어?', fromName: '민수' }])
    await service.wait(180)
    const letters: { fromName: string; body: string }[] = await mailbox(minsu)
    expect(letters.map(({ fromName }) => fromName).sort()).toEqual(['20세의 나', '60세의 나', '민수'])
    expect(new Set(letters.map(({ body }) => body)).size).toBe(3) // each answers in words of its own
  })

  test('the first letter is free, once, and announces itself only when asked to', async () => {
    const first = (await save(minsu, [{ id: 'self' }])).body.message
    await minsu.call('POST', `/messages/${first.id}/share-now`, { firstFree: true })
    expect([await balance(minsu), pushes(minsu)]).toEqual([100, []])
    // Sharing the letter was silent, as the empty list above shows. The push comes from this
    // separate call.
    await minsu.call('POST', `/messages/${first.id}/first-letter-notice`)
    expect(pushes(minsu)).toMatchObject([{ type: 'memorial_arrived' }])

    const second = (await save(minsu, [{ id: 'self' }])).body.message
    // The same flag is sent again, but the free letter has been used up: 100 − 7 = 93.
    const { message } = (await minsu.call('POST', `/messages/${second.id}/share-now`, { firstFree: true })).body
    expect([await balance(minsu), message.deliveryRewardMl]).toEqual([93, -7])
  })
})

test('a sealed letter is delivered, but its text goes nowhere else', async () => {
  const friend = await personOf(minsu, { name: '지영', phone: JIYEONG })
  // The same telltale word is put into three fields beside the sealed body, so a single search
  // through the serialised answer finds it wherever it might have been kept.
  const { message } = (
    await send(minsu, [friend], {
      body: 'seal1:x',
      handwrittenText: '비밀',
      aiOriginalBody: '비밀',
      postcard: { place: '비밀' },
    })
  ).body
  expect(message.status).toBe('sent')
  expect(JSON.stringify(message)).not.toContain('비밀')
  for (const path of ['forward', 'share-link']) {
    const answer = await minsu.call('POST', `/messages/${message.id}/${path}`, { recipientIds: [friend.id] })
    expect(answer).toMatchObject({ status: 400, body: { error: 'sealed' } })
  }
})

test('a postcard tells its receiver the name of its place, and only its writer the spot', async () => {
  const jiyeong = await service.signIn(JIYEONG)
  const friend = await personOf(minsu, { name: '지영', phone: JIYEONG })
  const postcard = { place: '성동구', filter: 'warm', lat: 37.5446, lng: 127.0559, placeId: 'ChIJ0123456789' }
  const attachments = [{ id: 'media-0', type: 'photo', url: '/uploads/a.jpg', sizeBytes: 0, duration: null }]
  await send(minsu, [friend], { postcard, attachments })
  // copyOf sets the coordinates and the place's id to undefined, and JSON leaves such fields out.
  // The comparison is exact, so a field that slipped through would fail it.
  expect((await mailbox(jiyeong))[0].postcard).toEqual({ place: '성동구', filter: 'warm' })
  expect((await letters(minsu))[0].postcard).toEqual(postcard)
})

test('a card has the same lines for its reader as for its writer', async () => {
  const jiyeong = await service.signIn(JIYEONG)
  const friend = await personOf(minsu, { name: '지영', phone: JIYEONG })
  const { message } = (await send(minsu, [friend], { card: { event: 'birthday' } })).body
  // The copy has an id of its own, so the card carries the letter's id as its seed. With the
  // copy's id there, reader and writer would have different seeds.
  expect((await mailbox(jiyeong))[0].card).toEqual({ event: 'birthday', seed: message.id })
})

test('a forwarded letter is an undated copy for others', async () => {
  // hana has no contact and needs none: forwarding saves a new letter for her and sends nothing.
  const [jiyeong, hana] = [
    await personOf(minsu, { name: '지영', phone: JIYEONG }),
    await personOf(minsu, { name: '하나' }),
  ]
  const { message } = (await send(minsu, [jiyeong], { card: { event: 'birthday' } })).body
  const copy = (await minsu.call('POST', `/messages/${message.id}/forward`, { recipientIds: [hana.id] })).body.message
  expect(copy).toMatchObject({
    title: '안녕',
    card: { event: 'birthday' },
    status: 'scheduled',
    deliveryMode: 'date',
    scheduledAt: null,
    recipients: [{ id: hana.id }],
  })
  // The id of the new letter must not even contain that of the first, and having never been sent,
  // it has no time of sending.
  expect([copy.id, copy.sentAt]).toEqual([expect.not.stringContaining(message.id), undefined])
})

test('a hidden letter to oneself comes back hidden, and its answer with it', async () => {
  const { message } = (await save(minsu, [{ id: 'self' }], { ...inADay(), title: '비밀', selfReply: true })).body
  await minsu.call('PATCH', `/messages/${message.id}/private`, { private: true })
  await service.wait(86_400)
  // A wait of its own, since the answer is scheduled only when the letter is delivered, at the end
  // of the day before. Hidden letters are missing from the mailbox, so the two masked pushes are
  // what shows that both have come.
  await service.wait(180)
  expect(await mailbox(minsu)).toEqual([])
  expect(pushes(minsu)).toMatchObject([{ masked: true }, { masked: true }])
})

test('of a letter to oneself both copies are hidden, whichever is, and nobody else’s', async () => {
  const jiyeong = await service.signIn(JIYEONG)
  const { message } = (await send(minsu, [{ id: 'self' }, await personOf(minsu, { name: '지영', phone: JIYEONG })]))
    .body
  const [copy] = await mailbox(minsu)
  // Hiding is done without the token, and only showing again sends it. The lists are read without
  // it, which is why a hidden letter is absent from them.
  const headers = { 'x-private-view': (await minsu.call('POST', '/me/private-view/unlock', {})).body.token }
  // Goes through the same steps from either side, the received copy and the letter itself, and
  // expects both to follow each time.
  for (const path of [`/memorials/${copy.id}/private`, `/messages/${message.id}/private`]) {
    await minsu.call('PATCH', path, { private: true })
    expect([await letters(minsu), await mailbox(minsu)]).toEqual([[], []])
    await minsu.call('PATCH', path, { private: false }, headers)
    expect([await letters(minsu), await mailbox(minsu)]).toMatchObject([[{ isPrivate: false }], [{ isPrivate: false }]])
  }
  await minsu.call('PATCH', `/memorials/${copy.id}/private`, { private: true })
  expect(await mailbox(jiyeong)).toHaveLength(1)
})

test.each([
  ['is answered now, once', true, 1],
  ['is left alone where no answer is wanted', false, 0],
])('whoever tells a later self that they want to die %s', async (_, selfReply, answers) => {
  const letter = { ...inADay(), title: '내일의 나에게', body: '죽고 싶다', selfReply }
  const { message } = (await save(minsu, [{ id: 'self' }], letter)).body
  // The text is changed while the letter still waits, and again speaks of wanting to die. The
  // first answer has to come once all the same, not once for each saving.
  await minsu.call('PATCH', `/messages/${message.id}`, { ...letter, body: '오늘은 죽고 싶었어' })
  await service.wait(180)
  const help = { title: '지금의 너에게', body: expect.stringContaining('지금 109에') }
  // Three minutes on, the mailbox holds one letter of help or, where no answer was wanted, nothing
  // at all. The letter itself isn't due until the next day.
  expect(await mailbox(minsu)).toEqual(Array(answers).fill(expect.objectContaining(help)))
  await service.wait(86_400)
  await service.wait(180)
  const [last] = await mailbox(minsu)
  // The newest in the mailbox is the answer where one was wanted. Otherwise it is the letter
  // itself, which begins with 오늘은 because the changed text was delivered and not the first.
  expect(last.body).toMatch(selfReply ? /^이 편지를 쓸 때 많이 힘들었구나/ : /^오늘은/)
})

test('the copy of a hidden letter is hidden, too', async () => {
  const { message } = (await send(minsu, [{ id: 'self' }])).body
  await minsu.call('PATCH', `/messages/${message.id}/private`, { private: true })
  const { token } = (await minsu.call('POST', '/me/private-view/unlock', {})).body
  const { id } = await personOf(minsu, { name: '하나' })
  const copy = { recipientIds: [id] }
  // Forwarding a hidden letter is asked for with the token. The list below is read without it, so
  // its being empty shows that neither the letter nor the new copy is in the open.
  await minsu.call('POST', `/messages/${message.id}/forward`, copy, { 'x-private-view': token })
  expect(await letters(minsu)).toEqual([])
})

test('a reply takes up the last question, however long the letter goes on without a full stop', async () => {
  const pet = await personOf(minsu, { name: '콩이', isPet: true })
  // The last question is followed by 200,000 characters without an end mark. A search that started
  // anew at each of them and ran to the end would take time that grows with the square of that
  // length. Of the two questions, the second is to be quoted.
  await send(minsu, [pet], { body: `밥은 먹었어? 좋아. 산책 갈까? ${'멍'.repeat(200_000)}` })
  await service.wait(180)
  expect(await mailbox(minsu)).toMatchObject([{ body: expect.stringContaining('“산책 갈까?” 하고 물었지?') }])
})

test('nobody is cheered out of a cry for help: an own self names the help line', async () => {
  // This letter is a question as well, which an answer might otherwise take up. Here the reply has
  // to begin with sympathy and name the number.
  await send(minsu, [{ id: 'self' }], { body: '그만 살아도 될까?', selfReply: true })
  await service.wait(180)
  const [reply] = await mailbox(minsu)
  expect(reply.body).toMatch(/^많이 힘들었구나.*109/)
})

test.each([
  ['이제 그만 살래. 유서를 써 봤어.'],
  ['나 없으면 다들 편하겠지?'],
  ['왜 사는지 모르겠어. 살아서 뭐해?'],
  ['내가 없어도 다들 잘 살겠지?'],
])('“%s” isn’t said again, and the help line is named once', async body => {
  await send(minsu, [{ id: 'self' }], { body, selfReply: true })
  await service.wait(180)
  const [reply] = await mailbox(minsu)
  expect(reply.body).not.toContain('하고 물었지')
  // With the g flag, match lists every occurrence, so naming the line twice fails. Not naming it
  // gives null, which fails, too.
  expect(reply.body.match(/109/g)).toHaveLength(1)
})

test("a card's own figures are kept as they come, unless they are nested beyond reason", async () => {
  const saveWith = (live: object) => save(minsu, [{ id: 'self' }], { card: { event: 'velu', live } })
  const live = { velu: '#39FF14', sig: { w: 300, h: 120, strokes: [[1, 2, 3, 4]] } }
  await saveWith(live)
  // 1,500 arrays inside one another are small as text, but deep for whatever walks through them.
  // The answer names the field at fault.
  const refused = await saveWith({ sig: JSON.parse('['.repeat(1500) + ']'.repeat(1500)) })
  expect(refused).toMatchObject({ status: 400, body: { field: 'card.live' } })
  // The list has to match in length, too, so this also shows that the refused letter wasn't saved.
  expect(await letters(minsu)).toMatchObject([{ card: { live } }])
})

describe('a writer without a phone', () => {
  let writer: Member
  beforeEach(async () => {
    writer = await member(service, JIYEONG, '지영')
    const { devCode } = (await writer.call('POST', '/me/email/request', { email: 'eomma@example.com' })).body
    await writer.call('POST', '/me/email/verify', { code: devCode })
    // The number is taken away only after the address has been verified, which leaves the e-mail
    // address as the one contact of an account that began with a phone.
    service.service.db.run('update users set phone = null where id = ?', writer.user.id)
  })

  test('is none of the reader’s people by name, only by account', async () => {
    await personOf(minsu, { name: '지영' })
    await send(writer, [await personOf(writer, { name: '민수', phone: MINSU })])
    // Opens the newest letter and looks for its sender among the reader's own people. The list and
    // the opened letter must agree on who that is.
    const named = async () => {
      const [listed] = await mailbox(minsu)
      const { memorial } = (await minsu.call('GET', `/memorials/${listed.id}`)).body
      expect(memorial.senderId).toBe(listed.senderId)
      return (await minsu.call('GET', '/recipients')).body.recipients.find(
        ({ id }: Recipient) => id === listed.senderId,
      )
    }
    // An entry with the same name but no contact is not taken for the writer. One with the
    // writer's address is, and under the name that the reader chose for it.
    expect(await named()).toBeUndefined()
    await personOf(minsu, { name: '이모', email: 'eomma@example.com' })
    expect(await named()).toMatchObject({ name: '이모' })
  })

  test('gets the answer of whoever adds them from their letter, unless a block keeps the two apart', async () => {
    await send(writer, [await personOf(writer, { name: '민수', phone: MINSU })])
    const [{ id: letterId }] = await mailbox(minsu)
    // The person is added by the letter they wrote instead of a number or an address, so an answer
    // can reach a writer whose contact the reader never sees.
    const answer = async (reader: Member, name: string) => {
      await send(reader, [await personOf(reader, { name, letterId })], { title: name })
      return (await mailbox(writer)).map(({ title }: { title: string }) => title)
    }
    expect(await answer(minsu, '이모')).toEqual(['이모'])
    // This member never received the letter. Naming its id gets them nowhere, and the writer's
    // mailbox stays as it was.
    expect(await answer(await member(service, '01055556666', '수진'), '남')).toEqual(['이모'])
    await writer.call('POST', '/blocks', { name: '민수', phone: MINSU })
    expect((await personOf(minsu, { name: '엄마', letterId })).linked).toBe(false)
  })

  test('is not offered to block themselves, and still known as themselves under another name', async () => {
    await send(writer, [{ id: 'self' }])
    await writer.call('PATCH', '/me', { name: '김지은' })
    expect(await mailbox(writer)).toMatchObject([{ senderId: 'self' }])
  })
})

test("a letter is in its writer's hand only while they want that, and stays so when they leave", async () => {
  await minsu.call('PUT', '/me/handwriting', { handwriting: sampleHand() })
  // Read back from the service, so that the comparisons below are with the form in which it gives
  // handwriting out.
  const { handwriting } = (await minsu.call('GET', '/me/handwriting')).body
  await send(minsu, [await personOf(minsu, { name: '지영', phone: JIYEONG })])
  const link = sent('sms')[0]?.data.text.match(/\/l\/\S+/)?.[0]
  const jiyeong = await service.signIn(JIYEONG)
  const [{ id }] = await mailbox(jiyeong)
  const received = async () => (await jiyeong.call('GET', `/memorials/${id}`)).body.memorial.senderHandwriting
  const linked = async () => (await service.call('GET', `${link}/data`)).body.handwriting

  // copyOf stores a handId in each copy to find the handwriting by. It must not show in what
  // readers are sent, neither in the list nor in the opened letter.
  const answers = [await mailbox(jiyeong), await jiyeong.call('GET', `/memorials/${id}`)]
  expect(JSON.stringify(answers)).not.toContain('handId')

  await minsu.call('PATCH', '/me/handwriting', { on: false })
  expect([await received(), await linked()]).toEqual([null, null])
  await minsu.call('PATCH', '/me/handwriting', { on: true })
  expect([await received(), await linked()]).toEqual([handwriting, handwriting])
  // Handwriting is on again when the account goes. The copy still finds it by the handId that was
  // stored at delivery.
  removeAccount(service.service, minsu.user.id)
  expect(await received()).toEqual(handwriting)
})

describe('somebody whose phone shows no push any more', () => {
  const DAY_S = 86_400
  let jiyeong: Member
  let friend: { id: string }
  beforeEach(async () => {
    jiyeong = await member(service, JIYEONG, '지영')
    friend = await personOf(minsu, { name: '지영', phone: JIYEONG })
  })
  // Counts only texts to this number that name the writer, so that those about the receiver's own
  // letters stay out.
  const texts = () => sent('sms').filter(({ address, data }) => address === JIYEONG && data.text.includes('민수님이'))
  const signOut = () => jiyeong.call('POST', '/auth/logout')

  test.each<[string, number, () => Promise<unknown>]>([
    ['has signed out', 1, signOut],
    ['has not opened the app for a season, and may have deleted it', 1, () => service.wait(101 * DAY_S)],
    [
      'opens it now and then',
      0,
      async () => {
        // 120 days pass in all, more than in the row above, but never more than 60 without the app
        // being opened.
        await service.wait(60 * DAY_S)
        await jiyeong.call('GET', '/memorials')
        await service.wait(60 * DAY_S)
      },
    ],
    [
      'wanted to hear of no letters',
      0,
      async () => {
        // Has to come before signing out, as it is a call of the signed-in member. The row then
        // shows that their wish also holds for texts.
        await jiyeong.call('PATCH', '/me/notification-prefs', { key: 'arrived', enabled: false })
        await signOut()
      },
    ],
    [
      'has hidden the writer',
      0,
      async () => {
        const { id } = await personOf(jiyeong, { name: '민수', phone: MINSU })
        await jiyeong.call('PATCH', `/recipients/${id}/private`, { private: true })
        await signOut()
      },
    ],
  ])('is told of a letter by text: who %s', async (_, count, begin) => {
    await send(minsu, [friend])
    expect(texts()).toEqual([])
    await begin()
    await send(minsu, [friend], { title: '들려?' })
    // The service says it by day.
    await service.wait(DAY_S / 2)
    expect(texts()).toHaveLength(count)
    const [, link] = texts()[0]?.data.text.match(/http\S+\/api(\/l\/\S+)/) ?? []
    // Rows without a text have no link to follow. In the others it must open the letter sent after
    // the change, not the first one.
    if (link) expect((await service.call('GET', `${link}/data`)).body.title).toBe('들려?')
  })

  const inDays = (days: number) => ({
    deliveryMode: 'scheduled_share',
    scheduledAt: new Date(service.now().getTime() + days * DAY_S * 1000).toISOString(),
  })
  /** What the service tells them of their own letters, in the days around that on which the first is due. */
  const toldAround = async (days: number) => {
    // Jumps to ten days before the first is due, then goes on day by day until three days after
    // it. For 300 that is from day 290 to day 303, past the last of the three letters at 302.
    await service.wait((days - 10) * DAY_S)
    for (let day = 0; day < 13; day++) await service.wait(DAY_S)
    const ofOwn = /스스로에게 쓰신|맡겨 두신/
    return sent('sms').flatMap(({ address, data }) => (address === JIYEONG && ofOwn.test(data.text) ? data.text : []))
  }

  test('hears by text of the letters that they wrote to themselves, once a week', async () => {
    for (const days of [300, 301, 302]) await save(jiyeong, [{ id: 'self' }], inDays(days))
    expect(await toldAround(300)).toEqual([expect.stringContaining('스스로에게 쓰신 편지가 도착했어요')])
  })

  test('hears of them by mail where there is an address: the number may be somebody else’s by now', async () => {
    await addEmail(jiyeong.call, 'jiyeong@example.com')
    await save(jiyeong, [{ id: 'self' }], inDays(300))
    expect(await toldAround(300)).toEqual([])
    expect(sent('mail')[0]?.data.title).toContain('스스로에게 쓰신 편지가 도착했어요')
  })

  test.each([
    [
      'learns in time that letters of theirs are about to go out, but not of any that waits for their death',
      1,
      () => {},
    ],
    [
      'hears nothing of them once their account is about to be deleted, since none goes out',
      0,
      () => withdraw(jiyeong),
    ],
  ])('%s', async (_, count, begin) => {
    const ex = await personOf(jiyeong, { name: '민수', phone: MINSU })
    // Three letters fall due within two days, and the fourth has the mode that waits for the
    // writer's death. One text is expected for the three and none for the fourth.
    for (const days of [120, 120, 121]) await save(jiyeong, [ex], inDays(days))
    await save(jiyeong, [ex], { ...inDays(130), deliveryMode: 'date' })
    // Leaves 15 days until the first is due, hence toldAround(15), which looks from day 110 to day
    // 123. The notice seven days ahead falls on day 113.
    await service.wait(105 * DAY_S)
    await begin()
    expect(await toldAround(15)).toEqual(Array(count).fill(expect.stringContaining('7일 뒤 전달돼요')))
  })

  test('hears of thirty letters in a day once', async () => {
    await signOut()
    // For somebody who is signed out, a single letter is worth a text, as the first row above
    // shows. Several in a row still make just one.
    for (const title of ['왜 답이 없어', '읽었지', '전화 받아']) await send(minsu, [friend], { title })
    await service.wait(DAY_S / 2)
    expect(texts()).toHaveLength(1)
  })
})
