/*
 * Runs a whole test service and checks at which phone, address or account a letter, a question or
 * a notice ends up. Members act through HTTP calls, `service.wait` moves the service's clock so
 * that what is due goes out, and the texts, pushes and mailboxes are then compared with what
 * should have come. Sujin and Minsu are made anew before each test, and most helpers act for
 * Sujin. The order of steps carries the meaning: whether a death, a block or a new number is noted
 * before or after a letter is sent decides the outcome.
 */
import type { Memorial } from '@/domain/records/letters/memorial'
import type { Message } from '@/domain/records/letters/message'
import type { Recipient } from '@/domain/records/people/recipient'
import {
  answerAsGuardian,
  DAY_S,
  HOUR_S,
  linkTo,
  nameGuardians,
  passAway,
  staySilent,
  textsTo,
} from '@/server/legacy/testing'
import { type TestService, testService } from '@/server/testing'
import { changePhone, letters, type Member, mailbox, member, personOf, save, send } from '@/server/testMembers'
import { addEmail } from '@/server/users/addresses'
import { ENDPOINTS } from '@/services/endpoints'

// Whom something reaches where a person isn't one number of their own: who shares a phone or has none, lives abroad or
// has died. Whatever sends or promises asks `wayTo`, and has its line here.

const [SUJIN, MINSU, FORMER, OWN] = ['01011112222', '01033334444', '01055556666', '01077778888']
const AUNT = 'aunt@example.com'
/**
 * Noted with a person, this day of death in the past is what makes the service treat them as dead.
 * Taking the anniversary away again brings them back among the living.
 */
const MOURNED = { anniversaries: [{ id: 'a', label: '기일', date: '2020-02-05' }] }
/**
 * He is a small child in the tests that start with him, and grows up within those that wait for
 * years: seven in December 2027, fourteen in December 2034, twenty in December 2040.
 */
const SON = { name: '하준', relation: '아들', gender: 'male', birthdate: '2020-12-10' }

let service: TestService
/** The mother of a small son. */
let sujin: Member
/** Her husband. */
let minsu: Member
beforeEach(async () => {
  service = await testService()
  service.service.settings.change({ features: { storageFees: false } })
  sujin = await member(service, SUJIN, '수진')
  minsu = await member(service, MINSU, '민수')
  await sujin.call('PATCH', '/me', { gender: 'female', birthdate: '1988-05-05' })
  await sujin.call('PATCH', ENDPOINTS.me.selfInitiate, { off: true })
  await minsu.call('PATCH', '/me', { gender: 'male', birthdate: '1986-05-05' })
})
afterEach(() => service.close())

type Person = { id: string }
/**
 * Adds to Sujin's people. Where somebody else notes a person, the tests call `personOf` with that
 * member.
 */
const add = (fields: object) => personOf(sujin, fields)
const change = ({ id }: Person, fields: object) => sujin.call('PATCH', `/recipients/${id}`, fields)
/**
 * Counts from the service's clock and not from the real one, since `service.wait` moves only the
 * former. `DAY_S` is in seconds, hence the factor of 1000.
 */
const inDays = (days: number) => ({
  deliveryMode: 'scheduled_share',
  scheduledAt: new Date(service.now().getTime() + days * DAY_S * 1000).toISOString(),
})
/**
 * One month after the death of the writer. The tests wait 31 days from then, which covers even the
 * longest month.
 */
const AFTER_DEATH = { deliveryMode: 'after_death', deliveryAfterMonths: 1 }
const titlesOf = async (user: Member) => (await mailbox(user)).map(({ title }: { title: string }) => title)
/**
 * A letter without a day keeps the status `scheduled`, so the missing `scheduledAt` tells it
 * apart. This counts both those saved without a day and those that have lost theirs.
 */
const drafts = async () =>
  (await letters(sujin)).filter(({ status, scheduledAt }: Message) => status === 'scheduled' && !scheduledAt).length
const isProposed = async (kind: string) =>
  (await sujin.call('GET', '/me/next-actions')).body.actions.some((action: { kind: string }) => action.kind === kind)
/** By her husband, or by another guardian who is reached at this address. */
const sujinDies = async (guardian = MINSU) => {
  // The guardian is one more of Sujin's people, even if their number is noted with somebody else
  // already. They have to be named first, since it is by their answer that the death becomes
  // known.
  await nameGuardians(sujin, [await add({ name: '확인인', phone: guardian })])
  await passAway(service, guardian)
}
/** What a phone has shown of other people, oldest first. */
const pushesTo = ({ user }: Member) =>
  service.service.outbox
    .latest(1000)
    .filter(({ userId }) => userId === user.id)
    .map(({ data }) => data.text)
    .reverse()
/**
 * Stands for the family telling a number after the writer's death. It goes to the service's local
 * address by a plain `fetch`, not as a call of a member, as the writer can't change anything any
 * more.
 */
const noteNumber = (id: string, phone: string) =>
  fetch(`${service.address}/_local/contact`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ id, phone }),
  })

describe('a father who has died, and whose old number is a stranger’s', () => {
  let father: Person
  beforeEach(async () => {
    father = await add({ name: '아빠', phone: FORMER })
  })

  // Each schedule is saved while he still counts as living, so his death has to stop a letter that
  // already has its plan.
  test.each<[string, () => object]>([
    ['for now', () => ({})],
    ['for a day', () => inDays(9)],
    ['for every year', () => ({ deliveryMode: 'after_death_yearly', deliveryMonth: 12, deliveryDay: 3 })],
  ])('a letter to him %s is kept, and nobody is told anything', async (_, schedule) => {
    // His number is still noted, and yet the answer is `no_contact`: a number doesn't count as a
    // way to somebody who has died.
    const { message } = (await save(sujin, [father], schedule())).body
    await change(father, MOURNED)
    expect((await sujin.call('POST', `/messages/${message.id}/share-now`)).body).toEqual({
      error: 'no_contact',
      message: expect.stringContaining('간직해 둘게요'),
    })
    // Ten days go past the ninth, for which the second letter was meant. By then each of the three
    // is a letter without a day, which is why `drafts` gives 1 in every case.
    for (let day = 0; day < 10; day++) await service.wait(DAY_S)
    expect([textsTo(service, FORMER), textsTo(service, sujin.user.id), await drafts()]).toEqual([[], [], 1])
    // Whoever wants no more reminders of that day sends nothing by it. The letter can be dated anew.
    await change(father, { anniversaries: [] })
    // He counts as living again, but the letter doesn't go out by itself within the day. It is
    // only proposed for a new date, and leaves when Sujin shares it below.
    await service.wait(DAY_S)
    expect([textsTo(service, FORMER), await isProposed('me_undated')]).toEqual([[], true])
    await sujin.call('POST', `/messages/${message.id}/share-now`)
    expect(textsTo(service, FORMER)).toHaveLength(1)
  })

  // The single text to his number is that of the first letter, from before his death was noted.
  // The letter to both adds none and counts one reader, Minsu. Whoever signs up with the number
  // doesn't find the first letter either, though it had been sent there.
  test('gets nothing of what goes to the living as well, nor does whoever signs up with his number', async () => {
    await send(sujin, [father], { title: '읽으신 편지' })
    await sujin.call('POST', `/recipients/${father.id}/invite`, { channel: 'sms_app' })
    await change(father, MOURNED)
    await service.wait(60)
    const { message } = (await send(sujin, [father, await add({ name: '민수', phone: MINSU })])).body
    expect([await titlesOf(minsu), message.readTotal, textsTo(service, FORMER).length]).toEqual([['안녕'], 1, 1])
    expect([await titlesOf(await service.signIn(FORMER)), pushesTo(sujin)]).toEqual([[], []])
  })

  // Two cases side by side: the husband's account existed before his death was noted and somebody
  // goes on using it, while the father's number has passed to a stranger who signs up with it.
  test('does nothing any more, whoever has his phone or his number', async () => {
    const husband = await add({ name: '남편', relation: '배우자', gender: 'male', phone: MINSU })
    await send(sujin, [husband], { title: '언제 와?' })
    await send(sujin, [father], { title: '보고 싶어요' })
    const wife = await personOf(minsu, { name: '수진', phone: SUJIN })
    // Written before his death is noted and due after it. It still comes as his own in the pushes
    // below, unlike “엄마예요”, which is written from his account afterwards.
    await save(minsu, [wife], { title: '생일 축하해', ...inDays(1) })
    await service.wait(60)
    const stranger = await member(service, FORMER, '영수')
    const DIED_TODAY = [{ id: 'a', label: '기일', date: service.now().toISOString().slice(0, 10) }]
    for (const dead of [husband, father]) await change(dead, { anniversaries: DIED_TODAY })

    // Reading and liking would be told to the writer if he were living. Here Sujin gets neither a
    // push nor a `readAt` or `likedAt` on her letters.
    const [{ id }] = await mailbox(minsu)
    await minsu.call('GET', `/memorials/${id}`)
    await minsu.call('POST', `/memorials/${id}/like`, {})
    await send(minsu, [wife], { title: '엄마예요' })
    // A first letter, even to oneself, earns Sujin a gift for having brought the writer here. The
    // push says 지인 and not 아빠, since the account isn't her father's.
    await send(stranger, [{ id: 'self' }])
    await service.wait(DAY_S)
    // “엄마예요” comes from the husband's account and not from him: none of Sujin's other people
    // shares it, so `writerAfterDeath` finds no writer and sets `isByOthers`.
    expect(pushesTo(sujin)).toEqual([
      '남편 계정에서 보낸 “엄마예요”',
      '지인님이 첫 편지를 써서 벨루 100ml가 늘어났어요',
      '남편이 보낸 “생일 축하해”',
    ])
    // `flatMap` drops the empty lists, so a letter adds an entry only if it shows as read or
    // liked.
    expect((await letters(sujin)).flatMap(({ readAt, likedAt }: Message) => readAt ?? likedAt ?? [])).toEqual([])
  })

  // A letter for after her death needs a guardian, so one is proposed while there is none. Naming
  // the father ends the proposal, and noting his death brings it back, although he is still named.
  test('counts as no guardian, and is asked nothing', async () => {
    await save(sujin, [await add({ name: '민수', phone: MINSU })], AFTER_DEATH)
    await nameGuardians(sujin, [father])
    expect(await isProposed('me_guardian')).toBe(false)
    await change(father, MOURNED)
    expect(await isProposed('me_guardian')).toBe(true)
    await staySilent(service)
    expect(textsTo(service, FORMER)).toEqual([])
  })

  // His number stands in three places: with his letter, in the list of those to be notified, and
  // among Sujin's people. None of them may lead to a text. Forty days also cover the month after
  // which his letter would be due.
  test('hears of nobody’s death, and the family isn’t told that his letters find no way', async () => {
    await save(sujin, [father], AFTER_DEATH)
    await change(father, MOURNED)
    await sujin.call('POST', '/notify-contacts', { name: '아버지', phone: FORMER })
    await nameGuardians(sujin, [await add({ name: '민수', phone: MINSU })])
    await staySilent(service)
    await answerAsGuardian(linkTo(service, MINSU, 'g'), 'died')
    await answerAsGuardian(linkTo(service, MINSU, 'g'), 'notice')
    await service.wait(40 * DAY_S)
    expect([textsTo(service, FORMER), textsTo(service, MINSU).join()]).toEqual([
      [],
      expect.not.stringContaining('아빠'),
    ])
  })
})

// The label speaks of a funeral without saying whose. That is enough to hold back letters to her,
// but not to take what her account does for the doing of others.
describe('a mother with whom the funeral of another is noted', () => {
  const WORDS = '장례식'
  const FUNERAL = { anniversaries: [{ id: 'a', label: WORDS, date: '2020-02-05' }] }
  let mother: Person
  beforeEach(async () => {
    mother = await add({ name: '엄마', relation: '어머니', phone: FORMER })
  })

  test.each([
    ['her letter goes out on its day', true, 1],
    ['it is kept', false, 0],
  ])('is taken for dead, which the writer reads in time: denied or not, %s', async (_, isDenied, sent) => {
    await save(sujin, [mother], { title: '생신 축하드려요', ...inDays(9) })
    await change(mother, FUNERAL)
    // The letter is due in nine days, so two days and a minute later the reminder of seven days
    // before has come. It names the label which is taken for her day of death, so that Sujin can
    // deny it in time.
    await service.wait(2 * DAY_S + 60)
    expect(textsTo(service, sujin.user.id)[0]).toBe(
      '엄마께 쓴 “생신 축하드려요” 편지는 “장례식”을 엄마의 기일로 알고 보내지 않아요. 정해 둔 날은 7일 뒤예요',
    )
    if (isDenied) await change(mother, { notTheirDeath: [WORDS] })
    // Eight days and a minute have passed, and nothing may have gone out early. One more day
    // passes the ninth: a denied funeral gives one text and no draft, otherwise no text and one
    // draft.
    await service.wait(6 * DAY_S)
    expect(textsTo(service, FORMER)).toEqual([])
    await service.wait(DAY_S)
    expect([textsTo(service, FORMER).length, await drafts()]).toEqual([sent, 1 - sent])
  })

  // Unlike with a father whose day of death is noted, Sujin hears that her letter was read, and
  // the reply comes as her mother's. `arrayContaining` leaves the order and further pushes open.
  test('is heard of as before, since she writes and reads', async () => {
    await send(sujin, [mother], { title: '안부' })
    const account = await member(service, FORMER, '김순자')
    const daughter = await personOf(account, { name: '수진', phone: SUJIN })
    await change(mother, FUNERAL)
    const [{ id }] = await mailbox(account)
    await account.call('GET', `/memorials/${id}`)
    await send(account, [daughter], { title: '밥은 먹었니' })
    expect(pushesTo(sujin)).toEqual(expect.arrayContaining(['엄마가 편지를 읽었어요', '엄마가 보낸 “밥은 먹었니”']))
  })

  test('once that is denied, gets what is left to her, also when her letters have lost their day meanwhile', async () => {
    await save(sujin, [mother], AFTER_DEATH)
    const yearly = { deliveryMode: 'after_death_yearly', deliveryMonth: 12, deliveryDay: 3, deferIfAlive: false }
    await save(sujin, [mother], { title: '해마다', ...yearly })
    await change(mother, FUNERAL)
    // 366 days contain a third of December whatever day the clock starts on. The letter loses its
    // date then but keeps its `plan`, from which it can get a day again once the funeral is
    // denied.
    await service.wait(366 * DAY_S)
    const kept = (await letters(sujin)).find(({ title }: Message) => title === '해마다')
    expect(kept).toMatchObject({ scheduledAt: null, plan: yearly })

    await change(mother, { notTheirDeath: [WORDS] })
    await sujinDies()
    await service.wait(31 * DAY_S)
    expect(textsTo(service, FORMER)[0]).toContain('수진님께서 남기신 편지를 전해 드립니다')
  })
})

describe('a small son without a phone of his own', () => {
  // The account is the father's, so `forName` has to say that a letter is for a child. It names
  // both children where both are meant, and stays empty where the father himself is among the
  // receivers, as with “둘에게”.
  test('has letters that come to his father’s account, which say whom they are for', async () => {
    const son = await add({ ...SON, phone: MINSU })
    const husband = await add({ name: '민수', phone: MINSU, gender: 'male' })
    await send(sujin, [son], { title: '첫 편지' })
    await save(sujin, [son], { title: '일곱 살', ...AFTER_DEATH })
    await save(sujin, [son, husband], { title: '둘에게', ...AFTER_DEATH })
    await save(sujin, [son, await add({ ...SON, name: '하린', phone: MINSU })], { title: '너희에게', ...AFTER_DEATH })
    await sujinDies()
    await service.wait(31 * DAY_S)
    const named = (await mailbox(minsu)).map(({ title, forName }: Memorial) => [title, forName])
    // The filter takes out the news of Sujin's death, which Minsu gets as well. The rest comes
    // newest first, so the letter saved last is on top.
    expect(named.filter(([title = '']) => !title.includes('소식'))).toEqual([
      ['너희에게', '하준이와 하린이'],
      ['둘에게', undefined],
      ['일곱 살', '하준이'],
      ['첫 편지', '하준이'],
    ])
    const pushes = service.service.outbox.latest(1000).filter(({ userId }) => userId === minsu.user.id)
    const told = pushes.map(({ data }) => `${data.title} ${data.text}`)
    expect(told).toContain('수진님이 하준이에게 남긴 편지를 전해 드립니다 “일곱 살”')
    expect(told).toContain('편지가 도착했어요 수진님이 하준이에게 보낸 “첫 편지”')
  })

  test('has his letters read by his father, of whom nothing is heard at night', async () => {
    await add({ name: '민수', relation: '배우자', gender: 'male', phone: MINSU })
    await send(sujin, [await add({ ...SON, phone: MINSU })], { title: '백일 축하해' })
    const [{ id }] = await mailbox(minsu)
    // Half past ten less 13.5 hours means a start at nine in the morning. Twelve hours later it is
    // half past ten in the morning, and the push held back overnight has come. It names Minsu, who
    // has read the letter, not the child.
    await service.wait(13.5 * HOUR_S) // half past ten in the evening
    await minsu.call('GET', `/memorials/${id}`)
    expect(pushesTo(sujin)).toEqual([])
    await service.wait(DAY_S / 2)
    expect(pushesTo(sujin)).toEqual(['민수가 편지를 읽었어요'])
  })

  test('is to have a number of his own by the time that a letter comes to the man he is then', async () => {
    const son = await add({ ...SON, phone: MINSU })
    const friend = await add({ name: '지영', birthdate: '1988-01-01', phone: OWN })
    for (const to of [son, friend]) await save(sujin, [to], { title: '2036년에', ...inDays(3600) })
    // 6.8 of the 3600 days are left, which the reminder rounds to seven. The friend was grown when
    // her number was noted, so only the son's reminder asks for a new one. Sorting makes the order
    // of the two pushes irrelevant.
    await service.wait(3593.2 * DAY_S)
    expect(pushesTo(sujin).sort()).toEqual([
      '지영이에게 쓴 “2036년에” 편지가 7일 뒤 전달돼요',
      '하준이에게 쓴 “2036년에” 편지가 7일 뒤, 어릴 때 적어 둔 번호로 가요. 이제 하준이 번호가 있으면 인연에서 바꿔 주세요',
    ])
    await change(son, { phone: FORMER })
    // 0.8 days are left, so the letter comes tomorrow. With a number of his own noted, the
    // reminder no longer asks for one.
    await service.wait(6 * DAY_S)
    expect(pushesTo(sujin)).toContain('하준이에게 쓴 “2036년에” 편지가 내일 전달돼요')
  })

  test('gets what his mother left once the family tells a number, and a wrong one can be put right', async () => {
    const son = await add(SON)
    for (const age of [7, 8, 20])
      await save(sujin, [son], {
        title: `${age}살`,
        deliveryMode: 'age',
        deliveryAge: age,
        deliveryAgeRecipientId: son.id,
        deliveryHour: 9,
      })
    await sujin.call('PUT', `/legacy/wills/${son.id}`, { willText: '사랑해' })
    await sujin.call('PATCH', '/legacy', { willReaders: [son.id] })
    await sujinDies()
    expect(textsTo(service, MINSU)[0]).toMatch(/하준님께는 전할 길이 없습니다.*그때까지 간직하겠습니다/)
    // Long enough for his seventh and eighth birthdays, not for his twentieth. Those two letters
    // have come due without a way to him, and wait for a number.
    await service.wait(800 * DAY_S)

    const local = async () => (await (await fetch(`${service.address}/_local`)).json()).awaited
    expect(await local()).toMatchObject([{ id: son.id, name: '하준', phone: null }])
    // The first number is wrong and is replaced by the second. Telling the second twice is
    // accepted both times but sends nothing again: two texts stay two. An unknown id gives 404.
    await noteNumber(son.id, FORMER)
    for (const _press of [1, 2]) expect((await noteNumber(son.id, OWN)).status).toBe(204)
    expect((await noteNumber('somebody', OWN)).status).toBe(404)
    const left = (phone: string) => textsTo(service, phone).filter(text => text.includes('남기신'))
    expect([left(OWN).length, linkTo(service, OWN, 'lg')]).toEqual([2, expect.stringContaining('/lg/')])
    // Whoever signs up with the wrong number finds nothing, although it had been noted for a
    // while. The letters have moved on to the right one.
    expect(await titlesOf(await service.signIn(FORMER))).toEqual([])
    expect(await titlesOf(await service.signIn(OWN))).toEqual(['8살', '7살'])
    // With the 800 days before, nearly sixteen years have passed, so his twentieth birthday is
    // over and the last letter goes to the corrected number without further help.
    await service.wait(5000 * DAY_S)
    expect(await titlesOf(await service.signIn(OWN))).toEqual(['20살', '8살', '7살'])
  })

  test('has his letters for himself once the family tells his own number', async () => {
    const son = await add({ ...SON, name: '정하준', phone: FORMER })
    const age = { deliveryMode: 'age', deliveryAge: 14, deliveryAgeRecipientId: son.id }
    await save(sujin, [son], { title: '한 달 뒤', ...AFTER_DEATH })
    await save(sujin, [son], { title: '14살', ...age })
    await sujinDies()
    await service.wait(31 * DAY_S)
    // The number is taken for that of whoever looks after him, so the text says whom the letter is
    // for and how to have it sent elsewhere. The `s` flag lets `.` match across line breaks.
    expect(textsTo(service, FORMER)[0]).toMatch(/수진님께서 하준이에게 남기신 편지를.*다른 번호로 받으시려면/s)
    // His father signs up because of it.
    const father = await member(service, FORMER, '정우')
    // A first letter by somebody Sujin has brought would be told to her, as in the test with the
    // stranger above. She has died, so nothing of the kind may reach her account.
    await send(father, [await personOf(father, { name: '민수', phone: MINSU })])
    expect(textsTo(service, sujin.user.id).join()).not.toContain('첫 편지를 써서')

    await noteNumber(son.id, OWN)
    await service.wait(3000 * DAY_S)
    // He is fourteen, and the number may still be his father's.
    expect(textsTo(service, OWN)[0]).toMatch(/하준이에게 남기신 편지를.*가입해 두시면/s)
    // What had come to the father stays with him. Only what comes due after the new number is
    // noted goes there.
    expect([await titlesOf(father), await titlesOf(await service.signIn(OWN))]).toEqual([['한 달 뒤'], ['14살']])
  })

  // The son is still noted with the old number. His letter follows the account that had it, so
  // whoever signs up with the old number later finds nothing.
  test('goes with his father to another number', async () => {
    const son = await add({ ...SON, phone: MINSU })
    await add({ name: '민수', phone: MINSU, gender: 'male' })
    await changePhone(minsu, OWN)
    await send(sujin, [son])
    expect([await titlesOf(await service.signIn(MINSU)), await titlesOf(minsu)]).toEqual([[], ['안녕']])
  })

  test('is asked about nobody’s death', async () => {
    const son = await add({ ...SON, phone: FORMER })
    expect(await nameGuardians(sujin, [son])).toMatchObject({ status: 422, body: { error: 'guardian_too_young' } })
    // Without a birthdate he is let through, and it is noted again only afterwards. So the refusal
    // when he was named isn't enough: his age has to count again at the time of asking.
    await change(son, { birthdate: null })
    await nameGuardians(sujin, [son])
    await change(son, SON)
    await staySilent(service)
    expect(textsTo(service, FORMER)).toEqual([])
  })

  test('or daughter who signs up too early finds all letters later, with their gifts', async () => {
    const son = await add({ ...SON, phone: OWN })
    await send(sujin, [son], { title: '문자로 온 편지', giftPackId: 'velu_100' })
    // Two accounts in a row are given up as too young. Each sign-in with the number has to find
    // the same two letters, whether they had come by text before there was an account or straight
    // into one that is gone by now.
    for (const birthdate of ['2020-12-10', '2019-12-10']) {
      const tooYoung = await service.signIn(OWN)
      if (birthdate === '2020-12-10') await send(sujin, [son], { title: '바로 온 편지' })
      expect(await titlesOf(tooYoung)).toEqual(['바로 온 편지', '문자로 온 편지'])
      expect((await tooYoung.call('POST', '/me/underage', { birthdate })).status).toBe(204)
    }
    const grown = await service.signIn(OWN)
    expect(await titlesOf(grown)).toEqual(['바로 온 편지', '문자로 온 편지'])
    expect((await grown.call('GET', '/me/velu-gifts/pending')).body.gifts).toMatchObject([{ fromName: '수진' }])
  })

  test('finds a gift later that their first account had turned away', async () => {
    const son = await add({ ...SON, phone: OWN })
    const tooYoung = await service.signIn(OWN)
    // The account takes nothing from others when the gift is sent. The refusal belongs to that
    // account, so the next one with the same number still finds the gift waiting.
    await tooYoung.call('PATCH', '/me', { receivePref: 'none' })
    await send(sujin, [son], { giftPackId: 'velu_100' })
    await tooYoung.call('POST', '/me/underage', { birthdate: '2020-12-10' })
    const grown = await service.signIn(OWN)
    expect((await grown.call('GET', '/me/velu-gifts/pending')).body.gifts).toMatchObject([{ fromName: '수진' }])
  })
})

describe('somebody noted with the user’s own number', () => {
  test('reads there as long as they share the phone; what is left for them needs another way', async () => {
    const daughter = await add({ name: '서아', phone: SUJIN })
    await send(sujin, [daughter], { title: '오늘' })
    expect([await titlesOf(sujin), await isProposed('me_contact')]).toEqual([['오늘'], false])

    // Sujin's own phone serves as long as she lives, but this letter is due after her death. So a
    // contact is asked for now, though the letter of today went through without one.
    await save(sujin, [daughter], { title: '엄마가 없는 너에게', ...AFTER_DEATH })
    expect(await isProposed('me_contact')).toBe(true)
    await sujinDies()
    await service.wait(31 * DAY_S)
    expect(textsTo(service, MINSU)[0]).toContain('서아님께는 전할 길이 없습니다')
    const { id } = sujin.user
    // Read straight from the table of received letters: the one left for the daughter hasn't
    // landed in the account of her dead mother.
    expect(service.service.db.all("select data ->> 'title' as title from received where userId = ?", id)).toEqual([
      { title: '오늘' },
    ])
    await noteNumber(daughter.id, OWN)
    expect(await titlesOf(await service.signIn(OWN))).toEqual(['엄마가 없는 너에게'])
  })

  // An address beside the number that is Sujin's own goes first: the letter is mailed and doesn't
  // show up in her own mailbox.
  test('is reached by what is noted beside it', async () => {
    await send(sujin, [await add({ name: '서아', phone: SUJIN, email: AUNT })])
    expect([await titlesOf(sujin), textsTo(service, AUNT).length]).toEqual([[], 1])
  })
})

describe('two with one number, of whom one has the account', () => {
  const SHARED = OWN
  const GRANDPARENTS = [
    { name: '할아버지', relation: '할아버지', gender: 'male', phone: SHARED },
    { name: '할머니', relation: '할머니', gender: 'female', phone: SHARED },
  ]

  // Each row gives the people noted with the number, what the account says of its owner, and the
  // name expected as sender. Gender chooses between two who could both write, and the dead and
  // small children step back. With one candidate left a different gender doesn't rule him out, and
  // without any the writer is a stranger.
  test.each<[string, object[], object, string | undefined]>([
    ['a grandmother', GRANDPARENTS, { gender: 'female' }, '할머니'],
    ['a widow', [{ ...GRANDPARENTS[0], ...MOURNED }, GRANDPARENTS[1]].map(each => ({ ...each })), {}, '할머니'],
    [
      'a wife with a small daughter',
      [
        { ...SON, phone: SHARED },
        { name: '아내', phone: SHARED },
      ],
      {},
      '아내',
    ],
    ['the father of a friend’s child', [{ ...SON, phone: SHARED }], {}, undefined],
    ['one who became a father since', [{ ...SON, phone: SHARED, birthdate: '2030-05-05' }], {}, undefined],
    ['somebody whose gender is noted wrongly', [GRANDPARENTS[0] ?? {}], { gender: 'female' }, '할아버지'],
  ])('a letter from %s is theirs', async (_, people, owner, sender) => {
    const writer = await member(service, SHARED, '말순')
    await writer.call('PATCH', '/me', owner)
    for (const fields of people) await add(fields)
    await send(writer, [await personOf(writer, { name: '수진', phone: SUJIN })])
    const [{ senderId }] = await mailbox(sujin)
    const known = (await sujin.call('GET', '/recipients')).body.recipients
    // For a stranger the `senderId` matches none of her people, so the name is `undefined`. The
    // text then falls back on the name in the letter, 말순.
    expect(known.find(({ id }: Person) => id === senderId)?.name).toBe(sender)
    expect(textsTo(service, sujin.user.id)[0]).toContain(sender ?? '말순님')
  })

  // His gender ties the account to the grandfather, so its death is his alone. A letter to him is
  // refused, while one to the grandmother goes to the shared phone as a text instead of into his
  // account.
  test('when he dies, the other still lives, and is written to by text', async () => {
    const he = await member(service, SHARED, '철수')
    await he.call('PATCH', '/me', { gender: 'male' })
    const [grandfather, grandmother] = [await add(GRANDPARENTS[0] ?? {}), await add(GRANDPARENTS[1] ?? {})]
    await personOf(he, { name: '수진', phone: SUJIN })
    await nameGuardians(he, [await personOf(he, { name: '민수', phone: MINSU })])
    await passAway(service, MINSU)
    const known = (await sujin.call('GET', '/recipients')).body.recipients
    expect(known.map(({ unproposed }: Recipient) => unproposed)).toEqual(['dead', undefined])
    expect((await send(sujin, [grandfather])).status).toBe(400)
    await send(sujin, [grandmother])
    expect(textsTo(service, SHARED)[0]).toContain('수진님이 편지를 보냈어요')
  })
})

test('whoever was taken for dead gets what was written meanwhile; so does who writes from the account of the dead', async () => {
  const friend = await add({ name: '민수', phone: MINSU })
  const other = await add({ name: '이웃', phone: FORMER })
  await nameGuardians(minsu, [await personOf(minsu, { name: '형', phone: OWN })])
  await staySilent(service)
  // The guardian's answer alone isn't final yet. A letter sent in the meantime is accepted but
  // held back, and arrives once Minsu shows that he is alive.
  await answerAsGuardian(linkTo(service, OWN, 'g'), 'died')
  await send(sujin, [friend, other], { title: '새해 인사' })
  expect(await titlesOf(minsu)).toEqual([])
  await minsu.call('POST', '/trigger/alive')
  expect(await titlesOf(minsu)).toEqual(['새해 인사'])

  await passAway(service, OWN)
  expect((await send(sujin, [friend])).status).toBe(400)
  // Once the death is final a letter to the friend is refused. A letter from his account shows
  // that somebody uses it, so a reply goes through again.
  await send(minsu, [await personOf(minsu, { name: '수진', phone: SUJIN })], { title: '민수 형이에요' })
  expect((await send(sujin, [friend], { title: '답장' })).status).toBe(200)
  expect(await titlesOf(minsu)).toContain('답장')
})

test('a letter that is due while a friend is taken for dead waits until it is known', async () => {
  const friend = await add({ name: '민수', phone: MINSU })
  await nameGuardians(minsu, [await personOf(minsu, { name: '형', phone: OWN })])
  // The two rounds differ only in whether Minsu reports himself alive. A day after the guardian's
  // answer neither letter has lost its day. Afterwards the first is delivered, and the second
  // becomes a draft.
  for (const title of ['살아 있는 친구에게', '떠난 친구에게']) {
    await save(sujin, [friend], { title, ...inDays(64) })
    await staySilent(service)
    await answerAsGuardian(linkTo(service, OWN, 'g'), 'died')
    await service.wait(DAY_S)
    expect(await drafts()).toBe(0)
    if (title === '살아 있는 친구에게') await minsu.call('POST', '/trigger/alive')
    for (const seconds of [2 * DAY_S, 60]) await service.wait(seconds)
  }
  expect([await titlesOf(minsu), await drafts()]).toEqual([['살아 있는 친구에게'], 1])
})

test('who writes from abroad, without a number, reaches people by mail, or hears what is missing', async () => {
  addEmail(service.service, sujin.user.id, 'sujin@example.com')
  // `member` signs up by phone, so the number is taken away in the database to get an account with
  // an address alone. From such an account a letter goes by mail where an address is noted, and is
  // refused where there is only a number.
  service.service.db.run('update users set phone = null where id = ?', sujin.user.id)
  await send(sujin, [await add({ name: '엄마', phone: OWN, email: AUNT })])
  expect([textsTo(service, OWN), textsTo(service, AUNT).length]).toEqual([[], 1])
  const refused = await send(sujin, [await add({ name: '이모', phone: FORMER })])
  expect(refused.body).toEqual({
    error: 'phone_required',
    reason: 'sms_delivery',
    message: expect.stringContaining('이메일을 적어 두시면 메일로 전해 드려요'),
  })
})

test('who has written from an account without a number is answered there, whoever has their old one', async () => {
  const stranger = await member(service, FORMER, '낯선 이')
  const daughter = await member(service, OWN, '서연')
  addEmail(service.service, daughter.user.id, 'seoyeon@example.com')
  service.service.db.run('update users set phone = null where id = ?', daughter.user.id)
  await send(daughter, [await personOf(daughter, { name: '엄마', phone: SUJIN })])
  const noted = await add({ name: '서연', phone: FORMER })
  const [letter] = await mailbox(sujin)
  // Ties the noted person to the account that wrote the letter. Without it the reply would have
  // only the old number to go by, which is the stranger's account now.
  await change(noted, { letterId: letter.id })
  await send(sujin, [noted], { title: '잘 받았다' })
  expect([await titlesOf(daughter), await titlesOf(stranger)]).toEqual([['잘 받았다'], []])
})

// The second entry takes away what kept the letter back, and returns the member in whose mailbox
// it should then appear.
test.each<[string, (child: Person, blockId: string) => Promise<Member>]>([
  [
    'has a phone of her own',
    async ({ id }) => {
      await minsu.call('PATCH', `/recipients/${id}`, { phone: OWN })
      return service.signIn(OWN)
    },
  ],
  [
    'is written to through a mother who has thought better of it',
    async (_, blockId) => {
      await sujin.call('DELETE', ENDPOINTS.blocks.delete(blockId))
      return sujin
    },
  ],
])('a mother has blocked the father: his letter waits until their daughter %s', async (_, find) => {
  const daughter = await personOf(minsu, { ...SON, name: '하린', relation: '딸', gender: 'female', phone: SUJIN })
  const { block } = (await sujin.call('POST', ENDPOINTS.blocks.add, { phone: MINSU, name: '그' })).body
  await send(minsu, [daughter], { title: '아빠가' })
  expect(await titlesOf(sujin)).toEqual([])
  expect(await titlesOf(await find(daughter, block.id))).toEqual(['아빠가'])
})

test('so does one that her mother had refused before she signed up', async () => {
  const daughter = await personOf(minsu, { ...SON, name: '하린', relation: '딸', gender: 'female', phone: FORMER })
  await send(minsu, [daughter], { title: '아빠가' })
  // Refuses through the link in the text, before there is an account. The refusal stays with the
  // number: a later sign-up finds nothing, but the daughter gets the letter at a number of her
  // own.
  await fetch(`${linkTo(service, FORMER, 'l')}/stop`, { method: 'POST', body: new FormData() })
  expect(await titlesOf(await member(service, FORMER, '수진'))).toEqual([])
  await minsu.call('PATCH', `/recipients/${daughter.id}`, { phone: OWN })
  expect(await titlesOf(await service.signIn(OWN))).toEqual(['아빠가'])
})

// The other receiver stays at the blocked phone, and only the daughter, second in `both`, gets a
// new number. The letter has to be held for each receiver apart, or it would be lost to her or
// show up with her mother.
test.each([
  ['her mother', { name: '수진', relation: '전처' }],
  ['her small brother', SON],
])('a letter of his to her and %s waits for her all the same', async (_, other) => {
  const both = [
    await personOf(minsu, { ...other, phone: SUJIN }),
    await personOf(minsu, { ...SON, name: '하린', relation: '딸', gender: 'female', phone: SUJIN }),
  ]
  await sujin.call('POST', ENDPOINTS.blocks.add, { phone: MINSU, name: '그' })
  await send(minsu, both, { title: '아빠가' })
  await minsu.call('PATCH', `/recipients/${both[1]?.id}`, { phone: OWN })
  expect([await titlesOf(sujin), await titlesOf(await service.signIn(OWN))]).toEqual([[], ['아빠가']])
})

test('what such a father left waits for her, too', async () => {
  const daughter = await personOf(minsu, { ...SON, name: '하린', relation: '딸', gender: 'female', phone: SUJIN })
  await sujin.call('POST', ENDPOINTS.blocks.add, { phone: MINSU, name: '그' })
  await save(minsu, [daughter], { title: '마지막 편지', ...AFTER_DEATH })
  await nameGuardians(minsu, [await personOf(minsu, { name: '확인인', phone: FORMER })])
  await passAway(service, FORMER)
  await service.wait(31 * DAY_S)
  // The father has died and can't correct her number himself, so it comes from the family this
  // time.
  await noteNumber(daughter.id, OWN)
  expect(await titlesOf(await service.signIn(OWN))).toEqual(['마지막 편지'])
})

test('a father who has blocked the mother is still reminded of the daughter who shares her phone', async () => {
  await personOf(minsu, { ...SON, name: '하린', relation: '딸', gender: 'female', phone: SUJIN })
  await personOf(minsu, { name: '수진', relation: '전처', phone: SUJIN })
  await minsu.call('POST', ENDPOINTS.blocks.add, { phone: SUJIN, name: '수진' })
  const { recipients } = (await minsu.call('GET', '/recipients')).body
  const unproposed = recipients.map(({ name, unproposed }: Recipient) => [name, unproposed])
  // The block is for a number that two people share, but sets only the former wife apart. Turning
  // the pairs into an object makes the order of the list irrelevant.
  expect(Object.fromEntries(unproposed)).toEqual({ 수진: 'apart', 하린: undefined })
})
