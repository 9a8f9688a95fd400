/*
 * Plays whole deaths through a test service and checks the wording of what reaches people's
 * phones, mail, app and pages. A fresh service and one father are set up before each test; he
 * names people and guardians, falls silent, and a guardian's form then confirms his death. Time
 * passes only through `service.wait`, so the order of answers and waits decides whether a death
 * can still be undone or what he left has already gone out. Assertions mostly read the outbox by
 * address, newest first, so index 0 is the latest message to that phone or user id.
 */
import type { Memorial } from '@/domain/records/letters/memorial'
import { type TestService, testService } from '@/server/testing'
import { type Member, mailbox, member, personOf, save, send } from '@/server/testMembers'
import { ENDPOINTS } from '@/services/endpoints'
import { answerAsGuardian, DAY_S, linkTo, nameGuardians, passAway, staySilent, textsTo } from './testing'

const SON = '01022222222'
const FRIEND = 'friend@example.com'
const GRANDSON = '01033333333'
const CHILD = '01088888888'

let service: TestService
let father: Member
beforeEach(async () => {
  service = await testService()
  father = await member(service, '01012345678', '김상철')
})
afterEach(() => service.close())

// Requests end in 주세요 and 보세요 at either level.
const isCasual = (text: string) => /(?<![주보]세)요(?=[.?!<]|$)/m.test(text)
/**
 * Polite endings count only before punctuation, a tag or the end of a line. A text that mixes both
 * levels makes both checks true, and one with neither makes both false; either way it fails the
 * comparison in `look`, which wants exactly one.
 */
const isFormal = (text: string) => /니다(?=[.?!<]|$)/m.test(text)

test('every message and page around a death keeps to one level of speech, the formal one once it is confirmed', async () => {
  // The daughter has an account under the number that the father enters for his heir, so messages
  // inside the app are covered as well as those to bare numbers and mail addresses.
  const daughter = await member(service, '01044444444', '지은')
  const heir = await personOf(father, { name: '지은', phone: daughter.user.phone })
  const son = await personOf(father, { name: '준호', phone: SON })
  const dog = await personOf(father, { name: '초코', isPet: true })
  await nameGuardians(father, [son, await personOf(father, { name: '박영수', email: FRIEND })])
  await father.call('POST', '/notify-contacts', { name: '은사님', phone: '01077777777' })
  await father.call('PUT', `/legacy/wills/${son.id}`, { willText: '고마웠다' })
  await father.call('POST', '/legacy/vault', { category: '계좌', label: '통장' })
  await father.call('PATCH', '/legacy', { willReaders: [son.id], vaultReaders: [heir.id] })
  await father.call('PUT', `/care-instructions/${dog.id}`, { caretakerRecipientIds: [heir.id], notes: ['산책'] })
  await save(father, [heir, son], { deliveryMode: 'after_death', deliveryAfterMonths: 1, deferIfAlive: true })

  // Fetched while he lives, because its formal text has to be cut out of pages that are otherwise
  // still casual.
  const { funeralNotice } = (await father.call('GET', '/notices/preview')).body
  // Ids of messages already judged. Without them the casual ones from before the death would be
  // judged again by the formal rule.
  const read = new Set<string>()
  /** Reads what has come since, and the pages behind it. */
  async function look(isDeathKnown: boolean) {
    const news = service.service.outbox.latest(1000).filter(({ id }) => !read.has(id))
    for (const { id, data } of news) {
      read.add(id)
      const texts = [`${data.title ?? ''}\n${data.text}`]
      for (const [url] of data.text.matchAll(/http\S+\/api\/\S+/g)) texts.push(await (await fetch(url)).text())
      // The list of those to be told shows long before what they will be told.
      const own = texts.map(text => text.replace(funeralNotice.text, ''))
      for (const text of own.filter(each => each.includes('김상철'))) {
        // The text stands on both sides so that a failure prints the offending message beside its
        // two flags.
        expect([text, isCasual(text), isFormal(text)]).toEqual([text, !isDeathKnown, isDeathKnown])
      }
    }
    // Counts all new messages, also those without his name. The callers demand a minimum, since a
    // loop over nothing would pass.
    return news.length
  }

  await father.call('POST', '/guardians/share-notice-list')
  await staySilent(service)
  expect(await look(false)).toBeGreaterThan(5)
  // Kept for both answers: the first confirms the death, the second sends the news to the separate
  // list, here the teacher's number.
  const link = linkTo(service, SON, 'g')
  await answerAsGuardian(link, 'died')
  await answerAsGuardian(link, 'notice')
  expect(await look(true)).toBeGreaterThan(5)
  // Three days are the 72 hours of grace; 31 more outlast any calendar month, so the letter set
  // for one month after the death is due.
  await service.wait(3 * DAY_S)
  await service.wait(31 * DAY_S)
  expect(await look(true)).toBeGreaterThan(3)
})

test('the dead have left their letters and can’t be answered; whoever lives after all sends theirs', async () => {
  const grandson = await personOf(father, { name: '서준', phone: GRANDSON })
  await nameGuardians(father, [await personOf(father, { name: '준호', phone: SON })])
  await save(father, [grandson], { deliveryMode: 'after_death', deliveryAfterMonths: 1, deferIfAlive: true })
  await passAway(service, SON)
  await service.wait(31 * DAY_S)
  // A function, since the newest letter link changes: the first call opens the letter left behind,
  // the second the one sent later.
  const page = async () => (await fetch(linkTo(service, GRANDSON, 'l'))).text()
  expect(textsTo(service, GRANDSON)[0]).toContain('김상철님께서 남기신 편지를')
  expect(await page()).not.toMatch('답장')
  expect(textsTo(service, father.user.id).join()).not.toContain('전달됐어요')

  await send(father, [grandson])
  expect(textsTo(service, GRANDSON)[0]).toContain('김상철님이 편지를 보냈어요')
  expect(await page()).toMatch('답장')
  const received = await mailbox(await service.signIn(GRANDSON))
  // Newest first: the letter he sent himself carries no mark, the earlier one is marked as left
  // behind.
  expect(received.map((letter: Memorial) => letter.isLeftBehind)).toEqual([undefined, true])
})

test('no child reads of a death, or of a mistaken one; whoever answers the number with them does', async () => {
  // The birthdate makes a child of whoever has it. One number is shared with an adult, another
  // with the guardian, and a third belongs to somebody he blocks as well.
  const [shared, blocked, birthdate] = ['01055555555', '01077777777', '2018-05-05']
  await nameGuardians(father, [await personOf(father, { name: '준호', phone: SON })])
  const grandson = await personOf(father, { name: '서준', phone: GRANDSON, birthdate })
  await personOf(father, { name: '서아', phone: shared, birthdate })
  await personOf(father, { name: '며느리', phone: shared, birthdate: '1985-05-05' })
  await personOf(father, { name: '서우', phone: SON, birthdate })
  // Nothing is for him, but the child who shares his phone is told all the same.
  await personOf(father, { name: '서윤', phone: blocked, birthdate })
  await father.call('POST', '/blocks', await personOf(father, { name: '전 사위', phone: blocked }))
  await save(father, [grandson], { deliveryMode: 'after_death', deliveryAfterMonths: 1, deferIfAlive: true })
  // Stops short of the grace, so the first death can still be taken back. It runs twice, and looks
  // the link up anew each time.
  const confirm = async () => {
    await staySilent(service)
    await answerAsGuardian(linkTo(service, SON, 'g'), 'died')
  }
  await confirm()
  await father.call('POST', '/trigger/alive')
  // Newest first, so the correction comes before the request to ask the family.
  const childs = textsTo(service, GRANDSON)
  expect(childs).toEqual([expect.stringMatching('잘 계십니다'), expect.stringMatching('가족께 여쭤봐 주세요')])
  expect(childs.join()).not.toMatch(/세상|부고|별세|고인|살아/)
  expect(textsTo(service, blocked)).toEqual(childs)
  // The adult on the shared number gets the plain wording, and the number gets no second version
  // for the child. The line about his own word is there because he, not a guardian, corrected the
  // news.
  expect(textsTo(service, shared)).toEqual([
    expect.stringMatching('살아 계십니다.*\n.*직접 알려 주셨습니다'),
    expect.stringMatching('세상을 떠나셨다는'),
  ])
  // The child on the guardian's number brings no text addressed to a child's family there.
  expect(textsTo(service, SON).join()).not.toContain('보호자')

  await confirm()
  await service.wait(3 * DAY_S)
  await service.wait(31 * DAY_S)
  // The `s` flag lets the lookahead search all lines, so an invitation to sign up anywhere in the
  // text would fail.
  expect(textsTo(service, GRANDSON)[0]).toMatch(/^\[벨루\] 보호자께서 아이와 함께 읽어 주세요(?!.*가입)/s)
  expect(await (await fetch(linkTo(service, GRANDSON, 'l'))).text()).not.toContain('벨루를 시작하시면')
})

test('a locked phone only prepares its owner for the news, and tells at once that it was wrong', async () => {
  const wife = await member(service, '01066667777', '이순자')
  await personOf(father, { name: '순자', phone: wife.user.phone })
  await nameGuardians(father, [await personOf(father, { name: '준호', phone: SON })])
  await staySilent(service)
  await answerAsGuardian(linkTo(service, SON, 'g'), 'died')
  // App messages are filed under the user id, texts under the number. Taking the first two of the
  // joined lists works only while exactly one message has gone to the app.
  const [news, text = ''] = textsTo(service, wife.user.id).concat(textsTo(service, wife.user.phone))
  expect([news, text.split('\n')[0]]).toEqual([
    '편하실 때 천천히 읽어 주세요.',
    '[벨루] 김상철님의 소식을 전합니다. 편하실 때 천천히 읽어 주세요.',
  ])
  await father.call('POST', '/trigger/alive')
  // Without the `s` flag the dot stops at a line break, so the correction and the apology must
  // share one line.
  expect(textsTo(service, wife.user.id)[0]).toMatch(/살아 계십니다.*죄송합니다/)
})

test('those who are asked to look after the same pet learn of each other, but of nobody who is hidden or won’t hear of it', async () => {
  const wife = await member(service, '01066667777', '순자')
  await wife.call('POST', '/blocks', { phone: father.user.phone, name: '그' })
  // `Promise.all` keeps the order of the entries, which the later `caretakers[2]` and `slice(0,
  // 1)` rely on.
  const caretakers = await Promise.all(
    Object.entries({ 준호: SON, 막내: GRANDSON, 비밀: '01055555555', 순자: '01066667777' }).map(([name, phone]) =>
      personOf(father, { name, phone }),
    ),
  )
  const child = await personOf(father, { name: '서아', phone: CHILD, birthdate: '2018-05-05' })
  await father.call('PATCH', ENDPOINTS.privateView.recipient(child.id), { private: true })
  const caretakerRecipientIds = [...caretakers, child].map(({ id }) => id)
  const dog = await personOf(father, { name: '초코', isPet: true })
  await father.call('PUT', `/care-instructions/${dog.id}`, { caretakerRecipientIds, notes: ['산책'] })
  // Hidden people are still asked, but not named to the others. So the son reads of one fellow
  // caretaker, while the hidden one reads of two.
  await father.call('PATCH', ENDPOINTS.privateView.recipient(caretakers[2]?.id), { private: true })
  await nameGuardians(father, caretakers.slice(0, 1))
  await staySilent(service)
  await answerAsGuardian(linkTo(service, SON, 'g'), 'died')
  const asked = (phone: string) => textsTo(service, phone).find(text => text.includes('초코를'))
  expect(asked(SON)).toMatch(/김상철님의 막내께도 함께 부탁하셨으니.*\n· 산책/)
  expect(asked(GRANDSON)).toMatch('준호님께도 함께')
  expect(asked('01055555555')).toMatch('준호님, 김상철님의 막내께도 함께')
  // They have heard it with the news, and the child who is asked too has been told by the family since.
  expect(asked(CHILD)).toBeUndefined()
  await service.wait(3 * DAY_S)
  expect(asked(CHILD)).toMatch('준호님, 김상철님의 막내께도 함께')
  // The child's later request must not send the son his own a second time.
  expect(textsTo(service, SON).filter(text => text.includes('초코를'))).toHaveLength(1)
})
