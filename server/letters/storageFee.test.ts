/*
 * Runs storage fees against a whole test service: letters are saved and moved through the API,
 * `wait` pushes the clock on, and the ml taken are read back from answers, balance and ledger. The
 * writer starts with 100 ml on 1 December 2026 in Korea, and a letter kept for a full month costs
 * 3 ml. Fees are taken by day when a letter is saved or moved, and by month on the first. The
 * monthly run takes nothing in the first period it meets, so a test must let it run in December
 * before going on to January.
 */
import { type TestService, testService } from '@/server/testing'
import { balance, letters, type Member, member, personOf, save, withdraw } from '@/server/testMembers'

const DAY = 24 * 3600

let service: TestService
let minsu: Member
beforeEach(async () => {
  service = await testService()
  minsu = await member(service, '01011112222', '민수')
})
afterEach(() => service.close())

const keepUntil = (scheduledAt: string) => ({ deliveryMode: 'scheduled_share', scheduledAt })
const self = [{ id: 'self' }]
/**
 * The prefix catches both the fees by day and the monthly ones. Rows come newest first.
 */
const fees = async () =>
  (await minsu.call('GET', '/me/point-transactions')).body.transactions
    .filter(({ reason }: { reason: string }) => reason.startsWith('storage_fee'))
    .map(({ amount, detail }: { amount: number; detail: string }) => [amount, detail])

// After 20 days it is the 21st, which leaves 31 - 21 + 1 = 11 days, as today counts too.
test.each([
  ['the whole month', 0, keepUntil('2027-05-01T00:00:00Z'), 3],
  ['eleven days of it', 20, keepUntil('2027-05-01T00:00:00Z'), 1],
  ['two days', 0, keepUntil('2026-12-02T00:00:00Z'), 1],
  ['a letter without a date', 0, { deliveryMode: undefined }, 0],
  ['a letter to be sent now', 0, {}, 0],
])('keeping a letter for %s', async (_, days, schedule, ml) => {
  await service.wait(days * DAY)
  const { storageFeeMl } = (await save(minsu, self, schedule)).body
  expect([storageFeeMl, await balance(minsu)]).toEqual([ml, 100 - ml])
})

test('a new letter that comes again under its key is kept and paid for once, as it was last sent', async () => {
  const post = (user: Member, saveKey: string, body: string) =>
    save(user, self, { body, saveKey, ...keepUntil('2027-05-01T00:00:00Z') })
  await post(minsu, 'a', '처음')
  await post(minsu, 'a', '고친 글')
  await post(await member(service, '01033334444', '지영'), 'a', '남의 글')
  // One charge of 3 ml leaves 97. The other member's 'a' touches neither text nor balance here, so
  // a key counts per user.
  expect([await letters(minsu), await balance(minsu)]).toMatchObject([[{ body: '고친 글' }], 97])
  await post(minsu, 'b', '다른 편지')
  expect(await letters(minsu)).toHaveLength(2)
})

test('only the days that a later date adds are paid for', async () => {
  const { message } = (await save(minsu, self, keepUntil('2026-12-10T00:00:00Z'))).body
  const move = async (fields: object) =>
    (await minsu.call('PATCH', `/messages/${message.id}`, { status: 'scheduled', ...fields })).body.storageFeeMl
  await service.wait(DAY)
  expect(await move({ title: '새 제목', ...keepUntil('2026-12-10T00:00:00Z') })).toBe(0)
  const quote = (at: string) => status(`?at=${at}&letterId=${message.id}`)
  expect(await quote('2026-12-05T00:00:00Z')).toMatchObject({ newLetterMl: 0 })
  // From the 2nd to the 31st are 30 days, less the nine still paid for up to the 10th: 21 days for
  // 2 ml.
  expect(await quote('2026-12-31T00:00:00Z')).toMatchObject({ newLetterMl: 2, newLetterDays: 21 })
  expect(await move(keepUntil('2026-12-31T00:00:00Z'))).toBe(2)
  // An earlier date gives nothing back, and `storedUntil` stays at the 31st because it is written
  // when ml are taken. That makes the later return to the 31st free.
  expect(await move(keepUntil('2026-12-05T00:00:00Z'))).toBe(0)
  // Taken back and given again, the same days are not paid for twice.
  expect(await move({ deliveryMode: undefined })).toBe(0)
  expect(await quote('2026-12-31T00:00:00Z')).toMatchObject({ newLetterMl: 0 })
  expect(await move(keepUntil('2026-12-31T00:00:00Z'))).toBe(0)
  // The app reads the title out of this text.
  expect(await fees()).toEqual([
    [-2, "'새 제목' · 21일 보관 · 보낼 편지 1통"],
    [-1, "'안녕' · 10일 보관 · 보낼 편지 1통"],
  ])
})

test('a letter whose date is taken away and set again is paid for once', async () => {
  const { message } = (await save(minsu, self, keepUntil('2027-05-01T00:00:00Z'))).body
  const move = (fields: object) => minsu.call('PATCH', `/messages/${message.id}`, { status: 'scheduled', ...fields })
  await move({})
  expect((await move(keepUntil('2027-05-01T00:00:00Z'))).body.storageFeeMl).toBe(0)
  // Lets the monthly run meet December. Without this, January would be its first period and cost
  // nothing.
  await service.wait(1)
  await service.wait(31 * DAY)
  // January's fee has moved `storedUntil` to the end of January, so the date can be taken away and
  // set again for free: 100 - 3 - 3 = 94.
  await move({})
  expect((await move(keepUntil('2027-05-01T00:00:00Z'))).body.storageFeeMl).toBe(0)
  expect(await balance(minsu)).toBe(94)
})

test('letters of somebody who is leaving cost nothing, as they can’t go out', async () => {
  await save(minsu, self, keepUntil('2027-05-01T00:00:00Z'))
  await service.wait(20 * DAY)
  // The first of January falls into the 15 days that follow. The monthly run leaves out users with
  // `withdrawnAt`, so December's 3 ml are all that is gone.
  await withdraw(minsu)
  await service.wait(15 * DAY)
  expect(await balance(await service.signIn('01011112222'))).toBe(97)
})

test('each first of the month is paid for, later when there is too little, and no letter is lost', async () => {
  for (const title of ['하나', '둘']) await save(minsu, self, { title, ...keepUntil('2027-05-01T00:00:00Z') })
  // Two letters have left 94 ml, and this leaves 4 for a January fee of 6: four are taken and 2
  // are owed.
  service.service.ledger.book(minsu.user.id, 'music_letter', -90, { label: '음악 편지 만들기' })
  await service.wait(1)
  await service.wait(31 * DAY)
  expect([await balance(minsu), (await fees())[0]]).toEqual([0, [-4, '1월 · 보낼 편지 2통']])
  expect(await letters(minsu)).toHaveLength(2)

  const another = () => save(minsu, self, keepUntil('2027-05-01T00:00:00Z'))
  // The balance is 0 as well, but the debt is checked first and names the error.
  expect((await another()).body.error).toBe('storage_arrears')
  service.service.ledger.book(minsu.user.id, 'velu_purchase', 100, { label: '벨루 채우기' })
  await service.wait(1)
  expect(await balance(minsu)).toBe(98)
  expect((await another()).status).toBe(200)
})

test('a debt is told when it begins and then twice a year, on home too, until its writer has died', async () => {
  for (const title of ['하나', '둘']) await save(minsu, self, { title, ...keepUntil('2099-05-01T00:00:00Z') })
  const { db, ledger, outbox } = service.service
  ledger.book(minsu.user.id, 'music_letter', -90, { label: '음악 편지 만들기' })
  const told = () =>
    outbox
      .latest()
      .filter(({ data }) => data.push?.type === 'storage_fee')
      .map(({ data }) => data.text)
      .reverse()
  // A run charges the current month alone, so a month that is jumped over would go uncharged.
  // Steps of 28 days fit into the shortest month; fourteen lead from 1 January 2027 to 28 January
  // 2028.
  const passAYear = async () => {
    for (let i = 0; i < 14; i++) await service.wait(28 * DAY)
  }
  await service.wait(1)
  await service.wait(31 * DAY)
  await passAYear()
  // January leaves 2 ml owed and each month adds 6. The first run at least 180 days later is in
  // July, at 2 + 6 × 6 = 38, and the next such run in January, at 2 + 12 × 6 = 74.
  expect(told()).toEqual([2, 38, 74].map(ml => expect.stringContaining(`편지 보관료 ${ml}ml가 밀려 있어요`)))
  const { actions } = (await minsu.call('GET', '/me/next-actions')).body
  expect(JSON.stringify(actions)).toContain('편지 보관료가 74ml 밀렸어요')

  // The monthly run passes over a released writer, so the debt stays at 74 and no fourth message
  // follows.
  db.run(
    "insert into triggers (userId, state, stateSince, data) values (?, 'released', '2027-12-01', '{}')",
    minsu.user.id,
  )
  await passAYear()
  expect(told()).toHaveLength(3)
  expect(await status()).toMatchObject({ arrearsMl: 74 })
})

const status = async (query = '') => (await minsu.call('GET', `/me/storage-fee${query}`)).body

// 15:00 UTC on the 20th is midnight of the 21st in Korea, hence 21 days. A date next year is cut
// at the month's end.
test.each([
  ['today', '2026-12-01T05:00:00Z', { newLetterMl: 1, newLetterDays: 1, newLetterToMonthEnd: false }],
  ['on the 21st in Korea', '2026-12-20T15:00:00Z', { newLetterMl: 2, newLetterDays: 21, newLetterToMonthEnd: false }],
  ['next year', '2027-05-01T00:00:00Z', { newLetterMl: 3, newLetterDays: 31, newLetterToMonthEnd: true }],
])('the fee that is quoted for a letter due %s is the fee that is booked', async (_, at, quoted) => {
  expect(await status(`?at=${at}&mode=scheduled_share`)).toMatchObject(quoted)
  expect((await save(minsu, self, keepUntil(at))).body.storageFeeMl).toBe(quoted.newLetterMl)
})

test('letters that leave this month cost nothing for the next, and none is announced', async () => {
  await save(minsu, self, keepUntil('2026-12-10T00:00:00Z'))
  await save(minsu, self, { deliveryMode: 'after_death', deliveryAfterYears: 1, deferIfAlive: true })
  // The letter of the 10th is gone by January; the one for after death has no known day and is
  // counted.
  expect(await status()).toMatchObject({ stored: 2, nextMonthMl: 3 })
  const paid = (await fees()).length
  await service.wait(10 * DAY)
  await service.wait(21 * DAY)
  expect((await fees()).slice(0, -paid)).toEqual([[-3, '1월 · 보낼 편지 1통']])
})

test('a letter whose day has passed without a way to its reader is still paid for', async () => {
  const friend = await personOf(minsu, { name: '지수', phone: '01033334444' })
  await save(minsu, [friend], keepUntil('2026-12-10T00:00:00Z'))
  await minsu.call('PATCH', `/recipients/${friend.id}`, { phone: null })
  // The day passes with no number to send to, so the letter goes on waiting and January is due for
  // it.
  await service.wait(10 * DAY)
  expect(await status()).toMatchObject({ stored: 1, nextMonthMl: 3 })
})

test('the figures follow the free number, the month and the switch', async () => {
  const { settings, db } = service.service
  settings.change({ freeStorageLetters: 1 })
  expect(await status()).toMatchObject({ enabled: true, quota: 1, newLetterMl: 0 })
  for (const title of ['하나', '둘', '셋']) await save(minsu, self, { title, ...keepUntil('2027-05-01T00:00:00Z') })
  await save(minsu, self, { deliveryMode: undefined })
  const paid = { day: 1, ml: 3, letters: 1 }
  expect(await status()).toMatchObject({
    stored: 3,
    billable: 2,
    nextMonthMl: 6,
    balance: 94,
    newLetterMl: 3,
    prepaid: { items: [paid, paid], totalMl: 6 },
  })

  db.run("update letters set isPrivate = 1 where data like '%셋%'")
  await service.wait(1)
  await service.wait(31 * DAY)
  const prepaid = { items: [], totalMl: 0 }
  // The hidden letter leaves `stored` and `billable` but still costs: 94 - 2 × 3 = 88. `prepaid`
  // lists fees by day, and January has had none.
  expect(await status()).toMatchObject({ stored: 2, billable: 1, nextMonthMl: 6, balance: 88, prepaid })
  settings.change({ features: { storageFees: false } })
  expect(await status()).toMatchObject({ enabled: false, nextMonthMl: 0, newLetterMl: 0 })
  expect((await minsu.call('GET', '/me/storage-fee?at=soon')).status).toBe(400)
})
