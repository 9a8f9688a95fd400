/*
 * Takes one family from 2026 to 2067 on a clock that is set forward, and counts what arrives for
 * whom. `liveUntil` jumps from one due moment to the next, and at each stop `live` gives a sign of
 * life for those in `living`, or `die` lets a guardian tell of a death. `asked` then compares
 * mailboxes and outbox with what is expected since it was last called. It empties the outbox and
 * moves `lastAsked` on, so the periods follow each other without a gap and their order can't be
 * changed.
 */
import { answerAsGuardian, linkTo, nameGuardians } from '@/server/legacy/testing'
import { type TestService, testService } from './testing'
import { balance, type Member, member, personOf, save, send } from './testMembers'

const [MOTHER, FATHER, SON] = ['01011112222', '01033334444', '01055556666']
const [DAUGHTER, HER_NEXT_NUMBER] = ['01077778888', '01099990000']

let service: TestService
beforeEach(async () => {
  service = await testService()
  // Only the ticks of the test count.
  await service.service.tick.stop()
})
afterEach(() => service.close())

/** Goes from one moment at which something is due to the next: the first of each month, and the days of letters. */
async function liveUntil(day: string, eachStop: () => Promise<unknown>) {
  const { db } = service.service
  const end = Date.parse(day)
  while (service.now().getTime() < end) {
    const now = service.now()
    // Strictly later than now: a letter due at this very moment would make the step 0 seconds
    // long, and the loop would stand still. ISO times in UTC sort as text in the order of time.
    const due = db.one<{ at: string | null }>('select min(dueAt) as at from letters where dueAt > ?', now.toISOString())
    // In December the month is 12, which `Date.UTC` takes as January of the next year.
    const firstOfNext = Date.UTC(now.getUTCFullYear(), now.getUTCMonth() + 1, 1)
    // Without a letter to come, `due.at` is null and `day` stands in for it, so the first of the
    // month or the end decides.
    const next = Math.min(end, firstOfNext, Date.parse(due?.at ?? day))
    await service.wait((next - now.getTime()) / 1000)
    await eachStop()
  }
}

const countOf = (names: string[]) => {
  const counts: Record<string, number> = {}
  for (const name of names) counts[name] = (counts[name] ?? 0) + 1
  return counts
}

const TEXTS = [
  [/\/api\/l\//, 'a letter'],
  // Whoever may undo it gets a link with it.
  [/알려 주신 대로/, 'that the notice went out'],
  [/세상을 떠나셨/, 'an obituary'],
  [/\/api\/g\//, 'asked as a guardian'],
  [/인증번호/, 'a code'],
  [/안부를/, 'asked how they are'],
] as const
/**
 * The first sign that fits wins, so the order of `TEXTS` counts. A text that fits none is returned
 * whole, and shows up as such when a comparison fails.
 */
const topicOf = (text: string) => TEXTS.find(([sign]) => sign.test(text))?.[1] ?? text

/** What has gone to these accounts and numbers since the last time that anybody was asked. */
const told = () => {
  const { db } = service.service
  type Row = { address: string; data: { text: string; push?: { type: string; kind?: string } } }
  const sent = db.all<Row>('select address, data from outbox order by rowid')
  // Whatever is read here is gone for the next call. That is why a function comes back, with which
  // several people can be looked up in the same batch.
  db.run('delete from outbox')
  return (...addresses: string[]) =>
    countOf(
      sent
        .filter(({ address }) => addresses.includes(address))
        .map(({ data: { text, push } }) => (push ? [push.type, push.kind].filter(Boolean).join(' ') : topicOf(text))),
    )
}

test('what a mother wrote in 2026 arrives for forty years, and everybody hears what concerns them', async () => {
  const mother = await member(service, MOTHER, '김영희')
  const father = await member(service, FATHER, '이철수')
  const son = await member(service, SON, '이민준')
  const husband = await personOf(mother, { name: '남편', relation: '남편', phone: FATHER })
  const boy = await personOf(mother, { name: '민준', relation: '아들', phone: SON })
  // She is born on a leap day, and has a number but no account until 2060.
  const girl = await personOf(mother, { name: '서연', relation: '딸', phone: DAUGHTER, birthdate: '2020-02-29' })
  await nameGuardians(mother, [husband])
  await nameGuardians(father, [await personOf(father, { name: '아내', phone: MOTHER })])

  const everyYear = (deliveryMonth: number, deliveryDay: number, deferIfAlive: boolean) => {
    return { deliveryMode: 'after_death_yearly', deliveryMonth, deliveryDay, deliveryHour: 9, deferIfAlive }
  }
  // Arrives while the mother is alive, because nothing defers it, and also in years without a 29
  // February: the ten years to 2037 bring ten letters.
  await save(mother, [girl], { title: '생일', ...everyYear(2, 29, false) })
  // Due in 2040, so it is counted in the period that ends in 2047: nine birthdays and this one
  // make 10.
  await save(mother, [girl], {
    title: '스무 살',
    deliveryMode: 'age',
    deliveryAge: 20,
    deliveryAgeRecipientId: girl.id,
  })
  await save(mother, [boy], { title: '2050년', deliveryMode: 'scheduled_share', scheduledAt: '2050-07-01T00:00:00Z' })
  await save(mother, [boy, girl], { title: '한 달 뒤', deliveryMode: 'after_death', deliveryAfterMonths: 1 })
  // Deferred as long as she lives, so the first one comes at the Christmas after her death, in
  // 2056.
  await save(mother, [boy, girl], { title: '성탄', ...everyYear(12, 25, true) })

  const living = new Set([mother, father, son])
  const live = async () => {
    // Stops are at most a month apart, which is often enough that nobody in `living` is asked how
    // they are.
    for (const each of living) await each.call('POST', '/trigger/alive')
  }
  /** Somebody falls silent, and their guardian tells of the death once they are asked. */
  const die = async (user: Member, guardian: string, until: string) => {
    // Has to come first, or `live` would go on giving signs of life for the one who has fallen
    // silent.
    living.delete(user)
    let isKnown = false
    await liveUntil(until, async () => {
      await live()
      const link = linkTo(service, guardian, 'g')
      // There is no link until the guardian has been asked. An answer that isn't accepted is tried
      // again at the next stop, and after a 200 no more.
      if (link && !isKnown) isKnown = (await answerAsGuardian(link, 'died')).status === 200
    })
  }

  let lastAsked = service.now().toISOString()
  // Throws away what the preparations have sent, so that the first period starts from nothing.
  told()
  /** What each has got and has been told since they were last asked. The daughter has no account, only a phone. */
  const asked = async (users: Record<string, Member>) => {
    // Takes the old `lastAsked` before the next line overwrites it.
    const [heard, since] = [told(), lastAsked]
    lastAsked = service.now().toISOString()
    // This is what her old number has received. Once she is among the `users`, her account takes
    // the place of this entry.
    const answers: Record<string, object> = { daughter: heard(DAUGHTER) }
    for (const [name, { call, user }] of Object.entries(users)) {
      const { memorials } = (await call('GET', '/memorials')).body
      const arrived = memorials.filter(({ arrivedAt }: { arrivedAt: string }) => arrivedAt > since)
      const kinds = arrived.map(({ title, selfInitiated }: { title: string; selfInitiated?: boolean }) =>
        selfInitiated ? 'from oneself' : title,
      )
      // Pushes are addressed to the id of the account and texts to its number, so both are looked
      // up.
      answers[name] = [countOf(kinds), heard(user.phone, user.id)]
    }
    return answers
  }
  const family = { mother, father, son }
  const newYears = (count: number, more = {}) => ({ 'from oneself': count, ...more })
  const arrivals = (count: number, more = {}) => ({ memorial_arrived: count, ...more })

  await liveUntil('2037-01-02', live)
  expect(await asked(family)).toEqual({
    // She has 100 ml for five letters that cost 15 a month, and earns 3.
    mother: [newYears(11), arrivals(11, { delivery_reward: 10, 'storage_fee monthly': 95, 'storage_fee owed': 19 })],
    father: [newYears(11), arrivals(11)],
    son: [newYears(11), arrivals(11)],
    daughter: { 'a letter': 10 },
  })

  await die(father, MOTHER, '2038-01-02')
  expect(await asked(family)).toMatchObject({
    mother: [
      newYears(1, { '이철수님의 소식을 전합니다': 1 }),
      { 'asked as a guardian': 1, 'that the notice went out': 1 },
    ],
    father: [{}, { 'asked how they are': 2, 'an obituary': 1 }],
    son: [newYears(1), arrivals(1)],
    daughter: { 'a letter': 1 },
  })
  // Her guardian was her husband, who has died. Without another one, nobody could tell of her own
  // death later.
  await nameGuardians(mother, [boy])
  await liveUntil('2047-01-02', live)
  expect(await asked(family)).toEqual({
    mother: [newYears(9), arrivals(9, { delivery_reward: 10, 'storage_fee monthly': 82, 'storage_fee owed': 18 })],
    father: [{}, {}],
    son: [newYears(9), arrivals(9)],
    // With the one for her twentieth birthday.
    daughter: { 'a letter': 10 },
  })

  await service.wait(1)
  // What she owes is taken first, and then she can send a letter again.
  expect((await send(mother, [boy])).status).toBe(400)
  // Read before the purchase, which settles it. What remains of 3240 must be the same in the
  // answer to the purchase and in the balance.
  const { arrearsMl } = (await mother.call('GET', '/me/storage-fee')).body
  const bought = (await mother.call('POST', '/me/velu-purchase', { packId: 'velu_3000' })).body
  expect([bought.balance, await balance(mother)]).toEqual([3240 - arrearsMl, 3240 - arrearsMl])
  expect((await send(mother, [boy], { title: '잘 지내니' })).status).toBe(200)
  await liveUntil('2056-01-02', live)
  await die(mother, SON, '2057-01-02')
  const obituary = { '김영희님의 소식을 전합니다': 1 }
  // The son has 15 arrivals: 10 greetings for the years 2048 to 2057, and one each for the five
  // others. The daughter's 12 texts are 10 birthdays, the letter a month after the death, and the
  // first Christmas.
  expect(await asked(family)).toMatchObject({
    mother: [newYears(9), { delivery_reward: 11, 'storage_fee owed': 6, 'an obituary': 1 }],
    son: [
      newYears(10, { '잘 지내니': 1, '2050년': 1, ...obituary, '한 달 뒤': 1, 성탄: 1 }),
      arrivals(15, { 'asked as a guardian': 1, 'that the notice went out': 1 }),
    ],
    daughter: { 'a letter': 12, 'an obituary': 1 },
  })

  await liveUntil('2060-01-02', live)
  const daughter = await member(service, HER_NEXT_NUMBER, '이서연')
  // The last part of the link identifies the letter. With it she shows that what went to her
  // former number is meant for her.
  const path = `/memorials/by-link/${linkTo(service, DAUGHTER, 'l').split('/').at(-1)}/former-number`
  expect((await daughter.call('POST', path, { address: DAUGHTER })).status).toBe(204)
  // Somebody else gets her old number. This has to come after she has claimed her letters, and
  // must bring the stranger none of them.
  const stranger = await member(service, DAUGHTER, '낯선 이')
  await liveUntil('2067-01-02', live)
  // Her 22 pushes are the one for all that had waited, and 7 each for greetings, Christmas and
  // birthdays from 2060 on. The stranger's mailbox holds greetings and nothing of the family's.
  expect(await asked({ ...family, daughter, stranger })).toEqual({
    mother: [{}, {}],
    father: [{}, {}],
    son: [newYears(10, { 성탄: 10 }), arrivals(20)],
    // One push told of all that had waited. She hasn't opened the app since, so texts tell of the others, too.
    daughter: [newYears(7, { 성탄: 10, 생일: 10 }), { 'a code': 1, 'a letter': 13, ...arrivals(22) }],
    stranger: [newYears(7), expect.anything()],
  })
}, 300_000)
