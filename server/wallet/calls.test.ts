/*
 * Tests the wallet through its HTTP routes: statistics, the history with its pages and its silence
 * about hidden or deleted letters, the AI gauge, and packs. A test moves the service's clock,
 * books entries straight into the ledger or causes them by saving and sending letters, and then
 * reads what the app would get. The amounts expected build on the 100 ml that a new member starts
 * with, so a change to that bonus or to a price shifts many of them.
 */
import type { PointTransaction } from '@/domain/records/wallet/pointTransaction'
import { packAdvice } from '@/server/core/packs'
import { type TestService, testService } from '@/server/testing'
import { type Member, personOf, save, send } from '@/server/testMembers'
import { countAiHelp } from './aiUsage'

const DAY_S = 86_400

/**
 * Both are made anew before each test, so neither the clock nor the balance carries over from one
 * to the next.
 */
let service: TestService
let user: Member
beforeEach(async () => {
  service = await testService()
  user = await service.signIn('01012345678')
})
afterEach(() => service.close())

const get = async (path: string) => (await user.call('GET', path)).body
/**
 * Goes past the routes, so any reason and amount can be booked. The reason serves as label unless
 * the details bring their own.
 */
const book = (reason: string, amount: number, details = {}) =>
  service.service.ledger.book(user.user.id, reason, amount, { label: reason, ...details })

test('the last seven days, counted in Korea, lead up to the balance', async () => {
  // 09:00 in Korea; the next day begins 15 hours later.
  await service.wait(15 * 3600 - 1)
  // One second before midnight in Korea, so this still belongs to the first day.
  book('letter_send', -7)
  await service.wait(1)
  // Exactly midnight: these three must fall into the new day, and into that one alone.
  book('crossword', 1)
  book('spelling_quiz', 1)
  book('letter_send', -7)

  const stats = await get('/me/velu-stats?unit=day')
  expect(stats).toMatchObject({ unit: 'day', balance: 88, totals: { earned: 102, spent: 14 } })
  expect(stats.buckets).toHaveLength(7)
  // Balances are reckoned back from today's 88. Today brought 2 - 7 = -5, so yesterday ended at
  // 93; yesterday brought 100 - 7 = 93, so the day before ended at 0.
  expect(stats.buckets.slice(-3)).toEqual([
    { start: '2026-11-30', end: '2026-11-30', earned: 0, spent: 0, balance: 0 },
    { start: '2026-12-01', end: '2026-12-01', earned: 100, spent: 7, balance: 93 },
    { start: '2026-12-02', end: '2026-12-02', earned: 2, spent: 7, balance: 88 },
  ])
  // Both games add up under one key, 1 + 1 = 2, and the two letters make 14.
  expect(stats.byCategory).toEqual({
    earned: [
      { key: 'start', label: '가입과 등록', ml: 100 },
      { key: 'game', label: '낱말 놀이', ml: 2 },
    ],
    spent: [{ key: 'letter', label: '편지 우편료', ml: 14 }],
  })
})

test('the last eight weeks end today', async () => {
  await service.wait(7 * DAY_S)
  const { buckets } = await get('/me/velu-stats?unit=week')
  expect(buckets).toHaveLength(8)
  // Seven days on, the day of signing up is the last day of the week before, so the bonus is
  // earned there and only carried along in the week that ends today.
  expect(buckets.at(-2)).toEqual({ start: '2026-11-25', end: '2026-12-01', earned: 100, spent: 0, balance: 100 })
  expect(buckets.at(-1)).toMatchObject({ start: '2026-12-02', end: '2026-12-08', earned: 0, balance: 100 })
})

test('the postage to come counts letters with a time, not drafts', async () => {
  const letter = { title: '봄', body: '안녕', recipients: [{ id: 'self' }], attachments: [], status: 'scheduled' }
  await user.call('POST', '/messages', { ...letter, deliveryMode: 'after_death', deliveryAfterYears: 1 })
  await user.call('POST', '/messages', { ...letter, deliveryMode: 'date', scheduledAt: '2027-05-01T00:00:00Z' })
  // Its status says scheduled too, but without a delivery mode it must not be counted. The other
  // two make 2 × 7 = 14 ml, and the 94 ml left pay for 13 letters.
  await user.call('POST', '/messages', letter)
  // Keeping the two took 6 of the 100 ml.
  expect((await get('/me/velu-stats?unit=day')).upcoming).toEqual({ letters: 2, ml: 14, canSend: 13, costPerLetter: 7 })
})

test('a long history comes in pages of whole days, and the latest news by themselves', async () => {
  const ids: string[] = []
  for (let day = 0; day < 10; day++) {
    // With 99 entries a day, the 300th from the end lies in the fourth day back, so a page that is
    // widened to whole days holds four days, or 396 entries.
    for (let i = 0; i < 99; i++) book('crossword', 1)
    await service.wait(DAY_S)
  }
  let before: string | null = null
  const days: Set<string>[] = []
  // The first request names no moment and gets the newest page. Each answer gives the moment where
  // the next page ends, and null once fewer than 300 entries remain.
  do {
    const page = await get(`/me/point-transactions${before ? `?before=${before}` : ''}`)
    ids.push(...page.transactions.map(({ id }: PointTransaction) => id))
    days.push(new Set(page.transactions.map(({ createdAt }: PointTransaction) => createdAt.slice(0, 10))))
    before = page.next
  } while (before)
  // Ten days of 99 and the bonus make 991. The equal number of distinct ids shows that no entry
  // comes twice where two pages meet.
  expect([ids.length, new Set(ids).size]).toEqual([991, 991])
  expect(days.map(({ size }) => size)).toEqual([4, 4, 2])

  // With a start given, no page is measured out: the last two days of booking come whole, 2 × 99 =
  // 198.
  const since = new Date(service.now().getTime() - 2 * DAY_S * 1000).toISOString()
  expect((await get(`/me/point-transactions?since=${since}`)).transactions).toHaveLength(198)
})

test('while a person is private, the wallet says nothing of them or of letters to them', async () => {
  const { recipient } = (await user.call('POST', '/recipients', { name: '지수', relation: '친구' })).body
  // The title holds the person's name, so the search below finds a leak through the title as well
  // as one through the name.
  const letter = { title: '지수의 봄', body: '안녕', recipients: [recipient], attachments: [], status: 'scheduled' }
  const when = { deliveryMode: 'after_death', deliveryAfterYears: 1 }
  const { message } = (await user.call('POST', '/messages', { ...letter, ...when })).body
  book('memo_reward', 3, { recipientId: recipient.id, recipientName: '지수' })
  book('letter_send', -7, { messageId: message.id, detail: "'지수의 봄'" })
  const entries = async (): Promise<PointTransaction[]> => (await get('/me/point-transactions')).transactions
  const lettersToCome = async () => (await get('/me/velu-stats?unit=day')).upcoming.letters

  const before = await entries()
  expect(before[0]?.detail).toBe("'지수의 봄'")
  expect(await lettersToCome()).toBe(1)

  await user.call('PATCH', `/recipients/${recipient.id}/private`, { private: true })
  const after = await entries()
  // Hiding must not change the sums, so every amount stays in its place.
  expect(after.map(({ amount }) => amount)).toEqual(before.map(({ amount }) => amount))
  expect(JSON.stringify(after)).not.toContain('지수')
  // The letter itself was never made private. It is left out because its recipient is.
  expect(await lettersToCome()).toBe(0)
})

test('the entries of a letter name its first person, and lose its id and title when it is deleted', async () => {
  const friend = await personOf(user, { name: '지수' })
  const later = { title: '봄', deliveryMode: 'after_death', deliveryAfterYears: 1 }
  const { message } = (await save(user, [{ id: 'self' }, friend], later)).body
  await send(user, [{ id: 'self' }], { title: '여름' })
  const toFriend = { messageId: message.id, recipientId: friend.id, recipientName: '지수' }
  // The oldest entry, the bonus, is cut off. The fee names the friend although "self" stands first
  // among the recipients; the postage of a letter to oneself alone does name "self".
  expect((await get('/me/point-transactions')).transactions.slice(0, -1)).toMatchObject([
    { reason: 'letter_send', recipientId: 'self' },
    { reason: 'storage_fee_prorated', ...toFriend },
  ])

  await user.call('DELETE', `/messages/${message.id}`)
  // Only the stored letter was deleted, so the postage of the other one keeps its id. The fee
  // loses id and title but keeps the friend's name, as nothing here was hidden.
  const [postage, fee] = (await get('/me/point-transactions')).transactions
  expect(postage.messageId).toBeDefined()
  expect(fee).toMatchObject({ detail: expect.stringMatching(/^'지운 편지' · .*보관/), recipientName: '지수' })
  expect(fee.messageId).toBeUndefined()
})

// Runs once with the letter made private and once with its recipient.
test.each(['messages', 'recipients'])('a letter hidden among the %s stays unnamed once it is deleted', async hidden => {
  const friend = await personOf(user, { name: '지수' })
  const later = { title: '지수의 봄', deliveryMode: 'after_death', deliveryAfterYears: 1 }
  const { message } = (await save(user, [friend], later)).body
  await user.call('PATCH', `/${hidden}/${hidden === 'messages' ? message.id : friend.id}/private`, { private: true })
  // What is hidden can only be reached with the token of an unlocked private view, so the calls
  // that follow send it along.
  const { token } = (await user.call('POST', '/me/private-view/unlock', {})).body
  await user.call('DELETE', `/messages/${message.id}`, undefined, { 'x-private-view': token })
  // Now nothing private is left by which the entry could be recognised, so it must have lost its
  // names at the latest when the letter was deleted.
  await user.call('PATCH', `/recipients/${friend.id}/private`, { private: false }, { 'x-private-view': token })

  const { transactions } = await get('/me/point-transactions')
  expect(transactions[0]).toMatchObject({ reason: 'storage_fee_prorated', amount: -3 })
  expect(JSON.stringify(transactions)).not.toContain('지수')
})

test('thirty helps fill the gauge, which takes its ml and starts anew', async () => {
  const { id } = user.user
  // The first call counts as a title and the other 28 as refining, which leaves the gauge one
  // short of full and shows the larger count listed first.
  for (let call = 0; call < 29; call++) countAiHelp(service.service, id, call ? 'refine' : 'title')
  expect(await get('/me/ai-usage')).toEqual({
    enabled: true,
    maxMl: 30,
    gaugeMl: 29,
    callMl: 1,
    current: [
      { kind: 'refine', label: '글 다듬기', count: 28 },
      { kind: 'title', label: '제목 짓기', count: 1 },
    ],
    total: { calls: 29, spentMl: 0, kinds: expect.any(Array) },
  })
  // The thirtieth help takes 30 of the 100 ml. The gauge is empty again, while the total goes on
  // counting.
  countAiHelp(service.service, id, 'title')
  expect(await get('/me/ai-usage')).toMatchObject({ gaugeMl: 0, current: [], total: { calls: 30, spentMl: 30 } })
  expect((await get('/me')).user.narrationPoints).toBe(70)

  // Leaves 70 - 60 = 10 ml, of which the next full gauge may take only 10 - 7 = 3. That makes 33
  // spent in all.
  book('letter_send', -60)
  for (let call = 0; call < 30; call++) countAiHelp(service.service, id, 'refine')
  // Enough is left to send the letter that was helped with.
  expect(await get('/me/ai-usage')).toMatchObject({ gaugeMl: 0, total: { spentMl: 33 } })
  expect((await get('/me')).user.narrationPoints).toBe(7)
})

test('a pack is credited with its bonus, and what is owed is taken before the answer', async () => {
  const buy = (packId: string) => user.call('POST', '/me/velu-purchase', { packId })
  service.service.items.put(user.user.id, 'storageArrears', 'ml', 6)
  // 100 + 1,030 - 6 owed = 1,124. The granted ml name the whole pack, without what was taken for
  // arrears.
  expect((await buy('velu_1000')).body).toEqual({ balance: 1124, grantedMl: 1030 })
  expect((await buy('velu_7')).status).toBe(400)
  service.service.settings.change({ purchasesOpen: false })
  // A known pack, refused only because purchases are closed; the balance below shows that nothing
  // was credited.
  expect((await buy('velu_100')).status).toBe(501)
  expect(await get('/me/storage-fee')).toMatchObject({ balance: 1124, arrearsMl: 0 })
})

test.each([
  [0, 0, undefined],
  [30, 0, { text: '지금의 편지 보관료를 3개월 치 낼 수 있어요' }],
  [30, 11, { text: '밀린 보관료 11ml를 내고\n지금의 편지 보관료를 2개월 치 낼 수 있어요' }],
  [
    303,
    0,
    { text: '한 달 편지 보관료 303ml보다 적어요\n5,000원 팩이면 한 달 치를 낼 수 있어요', suggestPackId: 'velu_500' },
  ],
  [
    30,
    1160,
    {
      text: '밀린 보관료 1,160ml와 한 달 편지 보관료 30ml를 내기에는 모자라요\n20,000원 팩이면 한 달 치를 낼 수 있어요',
      suggestPackId: 'velu_2000',
    },
  ],
  [6000, 0, { text: '한 달 편지 보관료 6,000ml보다 적어요' }],
])('the advice on the smallest pack at %i ml a month and %i ml owed', (monthlyMl, owedMl, advice) => {
  // Without a fee or a debt there is no advice. 30 ml fit three times into the pack, but only
  // twice once 11 ml owed are taken out. Owing 1,160 and 30 a month makes 1,190, more than the
  // 1,030 of the 1000 pack, so the next one is suggested. At 6,000 a month no pack is suggested.
  expect(packAdvice(monthlyMl, owedMl).velu_100).toEqual(advice)
})
