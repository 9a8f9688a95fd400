/*
 * Lets him do, through a test service, one thing after another that may reach her, and compares
 * what the outbox then holds for her with a table. `beforeEach` makes two accounts that have each
 * other as recipients, with guardians, a letter and a will on his side. The first test begins a
 * situation and walks through `WAYS` in order, where later ways build on earlier ones. The other
 * two look the opposite way, through `everyAnswer`, for what he can learn of her. They share
 * `service`, `nari` and `ex`, and one of the ways replaces `ex` by signing him in again.
 */
import type { Sent } from '@/server/core/outbox'
import { answerAsGuardian, DAY_S, linkTo, nameGuardians } from '@/server/legacy/testing'
import { addEmail } from '@/server/users/addresses'
import { ENDPOINTS } from '@/services/endpoints'
import { everyAnswer, type TestService, testService } from './testing'
import { attachmentOf, changePhone, type Member, mailbox, member, personOf, save, send, withdraw } from './testMembers'

// Every way that leads from one person to another, against everything that may keep them apart. A new way gets its line
// here; a new push of another's doing doesn't compile without saying whose.

const [NARI, EX, FRIEND] = ['01011112222', '01033334444', '01055556666']
/**
 * Belongs to her account and to his entry for her, so that an invitation by mail has somewhere to
 * go. The outbox is searched for it, too.
 */
const EMAIL = 'nari@example.com'
/** Whatever he calls himself and writes from now on. */
const THREAT = '너희 집 앞이야'

let service: TestService
let nari: Member
let ex: Member
/** Each as the other has them. */
let toNari: { id: string }
let toEx: { id: string }
beforeEach(async () => {
  service = await testService()
  nari = await member(service, NARI, '나리')
  addEmail(service.service, nari.user.id, EMAIL)
  ex = await member(service, EX, '그')
  await nari.call('PATCH', ENDPOINTS.me.selfInitiate, { off: true })
  toNari = await personOf(ex, { name: '나리', phone: NARI, email: EMAIL })
  toEx = await personOf(nari, { name: '그', phone: EX })
  const friend = await personOf(ex, { name: '친구', phone: FRIEND })
  // Gives him a letter from her, without which `firstLetter(ex)` would find nothing to read or to
  // like.
  await send(nari, [toEx], { title: '옛 편지' })
  // Two guardians, hence the `{ sent: 2 }` below. The friend has no account here and is the one
  // who later tells of the death.
  await nameGuardians(ex, [toNari, friend])
  // The ways that wait in steps of `3 * DAY_S` are measured against this period.
  await ex.call('PUT', ENDPOINTS.trigger.period, { days: 3 })
  await save(ex, [toNari], { title: '남기는 편지', deliveryMode: 'after_death', deliveryAfterMonths: 1 })
  await ex.call('PUT', ENDPOINTS.legacy.wills.save(toNari.id), { willText: '미안해' })
  await ex.call('PATCH', ENDPOINTS.legacy.update, { willReaders: [toNari.id] })
})
afterEach(() => {
  // Takes back the fixed `Math.random` of one test, which would otherwise hold in the next one,
  // too.
  jest.restoreAllMocks()
  return service.close()
})

const post = (user: Member, path: string, body = {}) => user.call('POST', path, body)
/**
 * The mailbox lists the newest letter first, so `at(-1)` is the oldest. An empty mailbox makes
 * this throw, so a letter has to be there before.
 */
const firstLetter = async (user: Member) => `/memorials/${(await mailbox(user)).at(-1).id}`

type Situation = 'welcome' | 'blocked' | 'hidden' | 'unwanted' | 'leaving'
/** What reaches her of it: "!" stands for a word of his, and "masked" for a push that says only that there is news. */
type Reached = Record<Situation, string>

/** What he does, in this order. */
const WAYS: Record<string, [go: () => Promise<unknown>, reached: Reached]> = {
  'a letter with a gift': [
    async () => {
      await send(ex, [toNari], { title: THREAT, body: THREAT, giftPackId: 'velu_100' })
      await service.wait(10)
    },
    { welcome: 'push! push', blocked: '', hidden: 'masked masked', unwanted: '', leaving: 'sms!' },
  ],
  'reading a letter': [
    async () => ex.call('GET', await firstLetter(ex)),
    { welcome: 'push', blocked: '', hidden: 'masked', unwanted: 'push', leaving: '' },
  ],
  'a heart': [
    async () => post(ex, `${await firstLetter(ex)}/like`),
    { welcome: 'push', blocked: '', hidden: 'masked', unwanted: 'push', leaving: '' },
  ],
  'the list of a guardian': [
    async () => {
      await post(ex, ENDPOINTS.notifyContacts.add, { name: THREAT, phone: '01099998888' })
      // The answer is the same in all situations, also when she has blocked him and nothing
      // reaches her: he can't tell from the count that she is out of reach.
      expect((await post(ex, ENDPOINTS.guardians.shareNoticeList)).body).toEqual({ sent: 2 })
    },
    { welcome: 'push!', blocked: '', hidden: 'masked', unwanted: 'push!', leaving: 'sms!' },
  ],
  'an invitation by mail': [
    async () => post(ex, ENDPOINTS.recipients.invite(toNari.id), { channel: 'email' }),
    { welcome: 'mail', blocked: '', hidden: 'mail', unwanted: '', leaving: '' },
  ],
  'accepting an invitation': [
    async () => {
      const { code } = (await nari.call('GET', ENDPOINTS.me.inviteLink)).body
      await post(ex, `/invites/${code}/accept`)
    },
    { welcome: 'push', blocked: '', hidden: 'masked', unwanted: 'push', leaving: '' },
  ],
  'a greeting': [
    async () => expect((await post(ex, ENDPOINTS.me.inviteWelcome, { recipientId: toNari.id })).body).toEqual({}),
    { welcome: 'push', blocked: '', hidden: 'masked', unwanted: '', leaving: '' },
  ],
  'leaving, told to guardians': [
    async () => {
      // Asked of the service instead of taken from `EX`, because in one situation he has another
      // number by now.
      const { phone } = (await ex.call('GET', '/me')).body.user
      await withdraw(ex, { notifyGuardians: true })
      // The ways that follow need him back with his account, and the old session ended with his
      // leaving, so `ex` becomes the new one.
      ex = await service.signIn(phone)
    },
    { welcome: 'sms!', blocked: '', hidden: 'sms!', unwanted: 'sms!', leaving: 'sms!' },
  ],
  'a question to guardians': [
    async () => {
      await service.wait(3 * DAY_S)
      await service.wait(3 * DAY_S)
    },
    { welcome: 'sms!', blocked: 'sms', hidden: 'sms!', unwanted: 'sms!', leaving: 'sms!' },
  ],
  'a death': [
    async () => answerAsGuardian(linkTo(service, FRIEND, 'g'), 'died'),
    {
      welcome: 'push! sms!',
      blocked: 'sms',
      hidden: 'masked sms!',
      unwanted: 'sms!',
      leaving: 'sms!',
    },
  ],
  'what the dead have left': [
    async () => {
      // Goes on from the death told in the way before. The second wait is 31 days because the
      // letter is due one month after, and no month is longer.
      await service.wait(3 * DAY_S)
      await service.wait(31 * DAY_S)
    },
    {
      welcome: 'sms! push! push! push',
      blocked: '',
      hidden: 'sms! masked masked masked',
      unwanted: 'sms!',
      leaving: 'sms! sms! sms!',
    },
  ],
}

const block = () => post(nari, ENDPOINTS.blocks.add, { phone: EX, name: '그' })

/** What has reached her, and whether it shows a word of his. */
function seenOf({ channel, data }: Sent) {
  // Texts and mails have no `push`, hence the `?.`. For the rest, a push with the threat in its
  // title or text gives "push!", and one without it gives "push".
  if (data.push?.masked) return 'masked'
  return `${channel}${`${data.title}${data.text}`.includes(THREAT) ? '!' : ''}`
}

// One run does all the ways in a row for one situation. The two cases of "blocked" share a column
// of the table: a new number must change nothing for her.
test.each<[string, Situation, () => Promise<unknown>]>([
  ['nobody has blocked', 'welcome', async () => {}],
  ['she has blocked', 'blocked', block],
  [
    'she has blocked, and who has another number now',
    'blocked',
    async () => {
      // The block comes first and names his old number. It has to hold on to him when that number
      // is no longer his.
      await block()
      await changePhone(ex, '01077778888')
    },
  ],
  ['she has hidden', 'hidden', () => nari.call('PATCH', ENDPOINTS.privateView.recipient(toEx.id), { private: true })],
  ['wants nothing of anybody', 'unwanted', () => nari.call('PATCH', '/me', { receivePref: 'none' })],
  ['is leaving', 'leaving', () => withdraw(nari)],
])('what she hears of somebody whom %s', async (_, situation, begin) => {
  await begin()
  // From here on his name alone brings the threat into whatever message names him, even where he
  // writes nothing.
  await ex.call('PATCH', '/me', { name: THREAT })
  // The gallery is one of the three things that he leaves her, next to the will and the letter
  // from `beforeEach`.
  await ex.call('PATCH', ENDPOINTS.recipients.update(toNari.id), { gallery: ['/uploads/album.jpg'] })
  const { outbox } = service.service
  // An entry is addressed to an account, a number or a mail address, so all three of hers are
  // looked for.
  const hers = () => outbox.latest(1000).filter(({ address }) => [nari.user.id, NARI, EMAIL].includes(address))
  const reached: Record<string, string> = {}
  for (const [way, [go]] of Object.entries(WAYS)) {
    const before = hers().length
    await go()
    const sent = hers()
    // The newest come first. If there were 3 before and are 5 now, the first 2 are new, and
    // `reverse` puts them in the order in which they were sent.
    reached[way] = sent
      .slice(0, sent.length - before)
      .reverse()
      .map(seenOf)
      .join(' ')
  }
  expect(reached).toEqual(
    Object.fromEntries(Object.entries(WAYS).map(([way, [, expected]]) => [way, expected[situation]])),
  )

  if (situation !== 'blocked') return
  // When she has blocked him, a guardian's question still reaches her as a plain "sms", but it
  // must not ask her to get in touch with him herself.
  expect(hers().filter(({ data }) => data.text.includes('직접 연락해 보세요'))).toEqual([])
  const told = async () => (await everyAnswer(service, nari.user.id)).filter(([, body]) => body.includes(THREAT))
  expect(await told()).toEqual([])
  const [{ id }] = (await nari.call('GET', ENDPOINTS.blocks.list)).body.blocks
  await nari.call('DELETE', ENDPOINTS.blocks.delete(id))
  // Lifting the block brings out exactly what he left at his death. The letter with the threat,
  // sent while she had blocked him, stays away for good.
  expect((await mailbox(nari)).map(({ title }: { title: string }) => title)).toEqual([
    '남기는 편지',
    expect.stringContaining('앨범'),
    expect.stringContaining('유언장'),
  ])
})

/** What she does and changes, of which he would learn. */
async function liveOn() {
  // The address of this picture contains "uploads", which the last test searches for.
  const { url } = await attachmentOf(service, nari, 'server/media/samplePhotos/happy_day-0-p0.jpg')
  await nari.call('PATCH', '/me', {
    name: '새이름',
    avatarUrl: url,
    portraitUrl: url,
    birthdate: '1990-05-05',
    shareEmailWithContacts: true,
    shareBirthdateWithContacts: true,
  })
  await changePhone(nari, '01012121212')
  // She needs a letter in her mailbox for this, so both tests send her one before they call
  // `liveOn`.
  await nari.call('GET', await firstLetter(nari))
  await post(nari, `${await firstLetter(nari)}/like`)
  for (const { id } of (await nari.call('GET', '/me/velu-gifts/pending')).body.gifts)
    await post(nari, `/me/velu-gifts/${id}/claim`)
}

/** Answers that are never the same. */
const RANDOM = /practice|phrase|first-question/

test.each([
  ['nothing once she has blocked him', block, []],
  [
    'all this without a block',
    async () => {},
    ['me/velu-gifts/sent', 'messages', 'messages/:id', 'recipients/:id/invite'],
  ],
])('what he learns from all answers of what she does: %s', async (_, begin, learnt) => {
  // Makes whatever draws by `Math.random` come out alike in both rounds, so that a difference is
  // of her doing.
  jest.spyOn(Math, 'random').mockReturnValue(0)
  await send(ex, [toNari], { title: '선물', giftPackId: 'velu_100' })
  const answers = async () => new Map(await everyAnswer(service, ex.user.id))
  // What he opens now he has opened once.
  await answers()
  const before = await answers()
  await begin()
  await liveOn()
  // A path that wasn't there before counts as changed as well, since `before.get` gives undefined
  // for it.
  const changed = [...(await answers())].filter(([path, body]) => !RANDOM.test(path) && before.get(path) !== body)
  // Two changed paths "messages/" with different ids both become "messages/:id", and the set keeps
  // one of them. The order is sorted because the lists above are.
  expect([...new Set(changed.map(([path]) => path.replace(/[0-9a-f]{8}-[\w-]{27}/, ':id')))].sort()).toEqual(learnt)
})

test('her new name, number and picture are in no invitation, letter or video that he asks for', async () => {
  // He has her code from before the block, as somebody would who kept the link.
  const { code } = (await nari.call('GET', ENDPOINTS.me.inviteLink)).body
  await post(nari, `/invites/${(await ex.call('GET', ENDPOINTS.me.inviteLink)).body.code}/accept`)
  await send(ex, [toNari])
  await block()
  await liveOn()
  await send(nari, [toEx], { title: '마지막으로' })

  // While she is still among his recipients the link says what it would say anyway; once he has
  // removed her, it looks like one that has expired.
  expect((await ex.call('GET', `/invites/${code}`)).body).toEqual({ status: 'already' })
  expect((await post(ex, `/invites/${code}/accept`)).status).toBe(404)
  await ex.call('DELETE', `/recipients/${toNari.id}`)
  expect((await ex.call('GET', `/invites/${code}`)).body).toEqual({ status: 'gone' })
  expect((await post(ex, ENDPOINTS.memorials.narration((await mailbox(ex)).at(-1).id))).body.error).toBe('declined')
  // Her letter does reach him, under the name that she had before the block and not under the new
  // one.
  expect((await mailbox(ex))[0]).toMatchObject({ title: '마지막으로', fromName: '나리' })
  const told = await everyAnswer(service, ex.user.id)
  expect(told.filter(([, body]) => /새이름|01012121212|uploads/.test(body))).toEqual([])
})
