/*
 * Checks the suggestions of the home screen through the API: which cards appear, in what order,
 * with which words, and what dismissing or writing a letter changes. Each test starts with a new
 * service and a signed-in user, which the helpers share. Time moves only by service.wait, so dates
 * and counts of days follow from the starting day, 1 December 2026. The expected numbers lean on
 * the limits in suggestions.ts and written.ts: 14 days ahead, 30 days of quiet, two quiet people
 * at a time.
 */
import type { Suggestion } from '@/domain/records/home/suggestion'
import { type TestService, testService } from '@/server/testing'
import { type Member, member, personOf, save, send } from '@/server/testMembers'
import { WORDINGS } from './suggestionTexts'

/**
 * service.wait counts in seconds.
 */
const DAY_S = 86_400

let service: TestService
let user: Member
beforeEach(async () => {
  service = await testService()
  user = await service.signIn('01012345678')
})
afterEach(() => service.close())

const add = (name: string, fields = {}) => personOf(user, { name, ...fields })
const list = async () => (await user.call('GET', '/suggestions?force=1')).body
/**
 * Keeps the order of the cards, so that one comparison checks both who is suggested and what comes
 * first.
 */
const labels = async () =>
  (await list()).suggestions.map(({ recipient, sourceLabel }: Suggestion) => `${recipient.name}: ${sourceLabel}`)
const dismiss = (body: object) => user.call('POST', '/suggestions/dismiss', body)

test('without people there is nobody to suggest', async () => {
  expect(await list()).toEqual({ suggestions: [], dismissedPhotoAssetIds: [] })
})

test('days that are near come first, then whoever waits longest, then the call for photos', async () => {
  // It is 1 December 2026 in Korea.
  const anniversaries = [{ id: 'a', label: '결혼기념일', date: '2010-12-01' }]
  // 15 December is exactly 14 days off and still counts as near. 16 December, below, is one day
  // too far, so that person turns up among those without a letter instead.
  await add('지수', { birthdate: '1990-12-15', tone: 'casual' })
  await add('엄마', { relation: '어머니', birthdate: '1960-12-02', anniversaries, tone: 'soft' })
  await add('먼 훗날', { birthdate: '1990-12-16' })
  await service.wait(3600)
  // All three have a card by now, so the question falls back to the whole list: day 20788 since
  // 1970 modulo 3 is 1, the second person. The photo card takes the first.
  expect(await labels()).toEqual([
    '엄마: 오늘 결혼기념일',
    '엄마: 내일 생신',
    '지수: 14일 뒤 생일',
    '먼 훗날: 먼 훗날에게 아직 쓴 편지가 없어요',
    '엄마: 오늘의 질문',
    '지수: 사진첩에서',
  ])
  const { suggestions } = await list()
  expect(suggestions[1]).toMatchObject({ draft: expect.stringMatching(/^엄마께\n.*요\./s) })
  // Casual speech: after the greeting, no line that is followed by another may end in the polite
  // 요.
  expect(suggestions[2]).toMatchObject({ draft: expect.stringMatching(/^지수에게\n(?!.*요\.\n)/s) })
  expect(new Set(suggestions.map(({ id }: Suggestion) => id)).size).toBe(suggestions.length)

  expect(suggestions[0].draft).toContain('결혼기념일을 맞아')
  // Anniversaries start at variant 0, the null entry whose letter dayLetter writes. With v:0
  // turned down, the first of those left is variant 1, whose words are expected next. Without a
  // recipientId, the dismissal holds for everyone.
  await dismiss({ source: 'anniversary', subKeys: [`v:${suggestions[0].templateVariant}`] })
  expect((await list()).suggestions[0].draft).toContain('이날이 어떤 날인지 저도 기억하고 있어요.')
})

test('whoever has just written is not written to out of the blue', async () => {
  const phone = '01033334444'
  await add('지수', { phone })
  const jisu = await member(service, phone, '지수')
  await send(jisu, [await personOf(jisu, { name: '민수', phone: '01012345678' })])
  expect(await labels()).not.toContain('지수: 지수에게 아직 쓴 편지가 없어요')
  // A received letter counts as recent for 14 days, so one day more ends its effect.
  await service.wait(15 * DAY_S)
  expect(await labels()).toContain('지수: 지수에게 아직 쓴 편지가 없어요')
})

test('of many who wait, others are named each week', async () => {
  const names = ['민준', '서연', '도윤', '하은', '지우', '예준']
  for (const name of names) await add(name)
  const named = new Set<string>()
  // Two of the six are named a week and the start moves on by two, so three weeks reach everyone:
  // places 0 and 1, 2 and 3, 4 and 5, in an order that depends on the week.
  for (let week = 0; week < 3; week++) {
    for (const label of await labels()) if (label.endsWith('쓴 편지가 없어요')) named.add(label.split(':')[0])
    await service.wait(7 * DAY_S)
  }
  expect([...named].sort()).toEqual(names.sort())
})

test('29 February is celebrated on 1 March in other years', async () => {
  await add('윤달', { birthdate: '2000-02-29' })
  // 30 days lead to 31 December, 31 more through January and 28 through February, which leaves one
  // for 1 March.
  await service.wait(90 * DAY_S)
  expect(service.now().toISOString().slice(0, 10)).toBe('2027-03-01')
  expect((await labels())[0]).toBe('윤달: 오늘 생일')
})

test('a letter ends the wait for a month', async () => {
  const person = await add('지수')
  await user.call('POST', '/messages', { title: '', body: '안녕', recipients: [person], attachments: [] })
  // Today's letter also counts as the answer to the question of the day, so only the photo card is
  // left.
  expect(await labels()).toEqual(['지수: 사진첩에서'])
  await service.wait(30 * DAY_S)
  expect(await labels()).toEqual(['지수: 편지 쓴 지 30일', '지수: 오늘의 질문', '지수: 사진첩에서'])
  // Years of 366 days overshoot 34 calendar years by some weeks, but by far less than a year.
  await service.wait(34 * 366 * DAY_S)
  expect((await labels())[0]).toBe('지수: 편지 쓴 지 34년')
})

test('a day that has its letter is done, be it a recent one or one that waits for it', async () => {
  const [mum, dad] = [await add('엄마', { birthdate: '1960-12-20' }), await add('아빠', { birthdate: '1960-12-20' })]
  const dated = { status: 'scheduled', deliveryMode: 'scheduled_share', scheduledAt: '2026-12-20T00:00:00.000Z' }
  await save(user, [mum], dated)
  await save(user, [dad], { ...dated, deferIfAlive: true })
  // It is now 16 December, and both letters are too old to count as recent. His mother's still
  // counts by its due date; the father's waits for the writer's death, so its due date is ignored.
  await service.wait(15 * DAY_S)
  const days = async () => (await labels()).filter((label: string) => label.includes('생신'))
  expect(await days()).toEqual(['아빠: 4일 뒤 생신'])
  // A fresh letter to him alone covers the day without any date of its own.
  await save(user, [dad])
  expect(await days()).toEqual([])
})

test('the letter for a day of mourning remembers, or stands by', async () => {
  const soon = (label: string) => ({ anniversaries: [{ id: 'a', label, date: '2015-12-03' }] })
  await add('외할머니', { relation: '할머니', ...soon('기일') })
  await add('민수', { tone: 'casual', ...soon('아버님 기일') })
  await add('큰아버지', { relation: '기타', ...soon('제사') }) // he lives, and holds it
  const { suggestions } = await list()
  // All three days are equally near, so the cards keep the order of the people. The first is
  // mourned herself, the second has lost someone, and the third must not be written to as if he
  // were dead.
  expect(suggestions.slice(0, 3)).toMatchObject([
    { sourceLabel: '2일 뒤 기일', draft: expect.stringMatching(/^외할머니께\n.*(그리운 마음|못다 한)/s) },
    { sourceLabel: '2일 뒤 아버님 기일', draft: expect.stringMatching(/^민수에게\n.*곁에/s) },
    { sourceLabel: '2일 뒤 제사', draft: expect.stringMatching(/^큰아버지께\n(?!.*보고 싶).*고마운 마음/s) },
  ])
  expect(JSON.stringify(suggestions)).not.toMatch(/웃는|잘 지내/)
})

test('no draft is glad of a noted day, which may be that of a surgery', () =>
  expect(JSON.stringify(WORDINGS.anniversary)).not.toMatch(/참 좋|축하|기[쁘뻐쁜]/))

test('once all words for a day were disliked, those of long ago come again', async () => {
  await add('지수', { birthdate: '1990-12-05' })
  const next = async (): Promise<Suggestion> => (await list()).suggestions[0]
  const titles = []
  const { length } = WORDINGS.birthday
  // The first round uses up every variant. In the second none is left, so the one disliked longest
  // ago is taken, and disliking it again moves it behind the others. The order therefore repeats.
  for (let time = 0; time < 2 * length; time++) {
    const { source, templateVariant, title } = await next()
    titles.push(title)
    await dismiss({ source, subKeys: [`v:${templateVariant}`] })
    await service.wait(1)
  }
  expect(new Set(titles).size).toBe(length)
  expect(titles.slice(length)).toEqual(titles.slice(0, length))
})

test('a letter stays as it was shown, whatever happens to the others, until the day comes again', async () => {
  const first = await add('민준', { birthdate: '1990-12-31' })
  const second = await add('지수', { birthdate: '1990-01-03' })
  await service.wait(25 * DAY_S)
  const letterTo = async ({ id }: { id: string }) =>
    (await list()).suggestions.find(({ recipient }: Suggestion) => recipient.id === id)
  const shown = await letterTo(second)
  await save(user, [first])
  // The words depend on the person's id and the year of the day, not on the place in the list,
  // which has just changed.
  expect(await letterTo(second)).toEqual(shown)
  await service.wait(7 * DAY_S) // it is January
  // The birthday's year is 2027 before and after New Year, so id and draft hold. The label counts
  // down, so whole cards would differ.
  expect(await letterTo(second)).toMatchObject({ id: shown.id, draft: shown.draft })
  await service.wait(365 * DAY_S)
  expect((await letterTo(second)).draft).not.toBe(shown.draft)
})

test('a question that was disliked comes for nobody any more, and all others still do', async () => {
  const { id } = await add('지수')
  const today = async (): Promise<Suggestion> =>
    (await list()).suggestions.find(({ source }: Suggestion) => source === 'question')
  // With one person, the turn moves to the next question each day until this one comes up.
  while (!(await today()).question?.includes('맛있었던')) await service.wait(DAY_S)
  await dismiss({ source: 'question', subKeys: [`v:${(await today()).templateVariant}`] })
  await user.call('DELETE', `/recipients/${id}`)
  await add('엄마', { relation: '어머니' })
  const asked = new Set<string | undefined>()
  for (let day = 0; day < 14; day++) {
    asked.add((await today()).question)
    await service.wait(DAY_S)
  }
  expect([asked.size, [...asked].join().includes('맛있었던')]).toEqual([14, false])
})

test('what was turned down stays away: this letter, these words, these photos', async () => {
  await add('지수', { birthdate: '1990-12-05' })
  const first = async (): Promise<Suggestion> => (await list()).suggestions[0]
  const { source, templateVariant, title, recipient, dismissSubKey } = await first()
  await dismiss({ source, subKeys: [`v:${templateVariant}`] })
  expect((await first()).title).not.toBe(title)
  await dismiss({ source, subKeys: [dismissSubKey], recipientId: recipient.id })
  // The dismissed birthday still keeps him out of the quiet people, so the question leads.
  expect((await first()).source).toBe('question')

  await dismiss({ source: 'photo', subKeys: ['asset-1', 'asset-2'] })
  expect((await list()).dismissedPhotoAssetIds.sort()).toEqual(['asset-1', 'asset-2'])
  // Next year the day is back.
  await service.wait(360 * DAY_S)
  expect((await first()).source).toBe('birthday')
})

test('private people are suggested only while they may be seen', async () => {
  const person = await add('비밀')
  await user.call('PATCH', `/recipients/${person.id}/private`, { private: true })
  // Not even the photo card remains, as it needs a person too.
  expect((await list()).suggestions).toEqual([])
})
