/*
 * Drives the sending of dated letters through a whole test service: letters are saved over the
 * API, the clock is moved with `service.wait`, and mailboxes, letter rows, pushes and the balance
 * show what came of it. The clock starts at 9 in the morning of 1 December 2026 in Korea, which is
 * midnight UTC, and the dates expected below follow from that. One long wait is one jump, as if
 * the service had been off meanwhile, so tests that need the work of each morning wait day by day.
 * A writer's death is put straight into the database with `release`.
 */
import { type TestService, testService } from '@/server/testing'
import { balance, letters, type Member, mailbox, member, personOf, save, withdraw } from '@/server/testMembers'
import { LETTERS_A_TICK } from './waiting'

const [MINSU, JIYEONG] = ['01011112222', '01033334444']
const DAY = 24 * 3600

let service: TestService
let minsu: Member
let jiyeong: Member
let friend: { id: string }
beforeEach(async () => {
  service = await testService()
  // With no storage fees, the balance moves only by postage and by what a test books itself.
  service.service.settings.change({ features: { storageFees: false } })
  minsu = await member(service, MINSU, '민수')
  jiyeong = await member(service, JIYEONG, '지영')
  // The phone number is that of the second member, so what is sent to this person lands in her
  // mailbox. The birth date makes her 26 on 25 December 2026, which the tests about ages count on.
  friend = await personOf(minsu, { name: '지영', phone: JIYEONG, birthdate: '2000-12-25' })
})
afterEach(() => service.close())

/**
 * Counted from the service's clock at the moment of the call: after a wait the same number gives a
 * later date.
 */
const inDays = (days: number) => new Date(service.now().getTime() + days * DAY * 1000).toISOString()
const pushes = (user: Member) =>
  service.service.outbox.latest().flatMap(({ userId, data }) => (userId === user.user.id ? [data.push?.type] : []))
/** The writer is known to be dead, and the time to object is over. */
const release = (at = service.now().toISOString()) =>
  service.service.db.put('triggers', {
    userId: minsu.user.id,
    state: 'released',
    stateSince: at,
    data: { events: [{ id: 'x', from: 'verifying', to: 'confirmed', reason: 'guardian_approved', actor: 'x', at }] },
  })

test('a letter with a date goes out on it, even when little is left to pay with', async () => {
  await save(minsu, [friend], { deliveryMode: 'scheduled_share', scheduledAt: inDays(2) })
  // Of the 100 at the start 4 are left, less than the 7 that a letter costs. It goes out all the
  // same, takes the 4 and leaves 0.
  service.service.ledger.book(minsu.user.id, 'music_letter', -96, { label: '음악 편지 만들기' })
  await service.wait(2 * DAY - 1)
  expect(await mailbox(jiyeong)).toEqual([])
  await service.wait(1)
  await service.wait(1)
  expect(await mailbox(jiyeong)).toMatchObject([{ title: '안녕', shareReason: 'scheduled_share' }])
  expect(await letters(minsu)).toMatchObject([{ status: 'sent', deliveryRewardMl: -4 }])
  expect(await balance(minsu)).toBe(0)
  expect(pushes(minsu)).toContain('delivery_reward')
})

// The columns after the name are whether the reader opens the letter at night, whether its writer
// wants pushes about reading, and which of the two pushes the writer has got by morning.
test.each([
  ['is told in the morning', false, true, ['delivery_reward']],
  ['is not told once its writer has heard that it was read', true, true, ['letter_read']],
  ['is told when its writer wants to hear of no reading', true, false, ['delivery_reward']],
])('that a letter has arrived at night %s', async (_, isRead, hearsOfReading, told) => {
  await minsu.call('PATCH', '/me/notification-prefs', { key: 'read', enabled: hearsOfReading })
  // Thirteen hours after 9 in the morning is 10 at night. The eleven hours waited further down end
  // at 9 the next morning, when a push held back for the day has gone out.
  const atTen = new Date(service.now().getTime() + 13 * 3_600_000).toISOString()
  await save(minsu, [friend], { deliveryMode: 'scheduled_share', scheduledAt: atTen })
  await service.wait(13 * 3600)
  const [letter] = await mailbox(jiyeong)
  if (isRead) await jiyeong.call('GET', `/memorials/${letter.id}`)
  await service.wait(11 * 3600)
  expect(pushes(minsu).filter(type => type === 'letter_read' || type === 'delivery_reward')).toEqual(told)
})

/**
 * A function, so that the day is counted from the time of saving and not from when the tests are
 * collected.
 */
const tomorrow = () => ({ deliveryMode: 'scheduled_share', scheduledAt: inDays(1) })
const saveMany = async (count: number, person: { id: string }) => {
  for (let saved = 0; saved < count; saved++) await save(minsu, [person], tomorrow())
}
const sentCount = () => service.service.db.all("select id from letters where status = 'sent'").length

describe('with more letters due than a tick takes', () => {
  // Only the ticks of the test count.
  beforeEach(() => service.service.tick.stop())

  test('other work gets its turn between them, and the next tick sends the rest', async () => {
    await saveMany(LETTERS_A_TICK + 1, friend)
    // The first push schedules a count behind the letter being sent. The sender gives way after
    // each letter, so the count runs before the second one and finds 1. Without that pause it
    // would find a whole tick's worth. Later pushes change nothing, since a promise settles once.
    const sentMeanwhile = new Promise<number>(done =>
      service.service.outbox.listen(() => setImmediate(() => done(sentCount()))),
    )
    await service.wait(DAY)
    expect(await sentMeanwhile).toBe(1)
    expect(sentCount()).toBe(LETTERS_A_TICK)
    await service.wait(1)
    expect(await mailbox(jiyeong)).toHaveLength(LETTERS_A_TICK + 1)
  }, 60_000)

  test('those that reach nobody hold up no other, and go out once their person has a contact', async () => {
    const grandmother = await personOf(minsu, { name: '할머니' })
    await saveMany(LETTERS_A_TICK, grandmother)
    // Makes the friend's letter due a second after the others, so that it stands behind a full
    // tick of letters that reach nobody.
    await service.wait(1)
    await saveMany(1, friend)
    await service.wait(DAY)
    // The first tick is used up by the letters without a contact. They are set aside with no time
    // for another try, so this tick gets to the friend's letter.
    await service.wait(1)
    expect(sentCount()).toBe(1)

    // A new contact rewrites the letters to that person, which makes them due again. They fill
    // exactly one tick, so the single wait below sends them all.
    await minsu.call('PATCH', `/recipients/${grandmother.id}`, { phone: '01055556666' })
    await service.wait(1)
    expect(sentCount()).toBe(LETTERS_A_TICK + 1)
  }, 60_000)
})

test('a letter whose sending fails is not paid for, lets the next one pass, and is tried a minute later', async () => {
  const logged = jest.spyOn(console, 'error').mockImplementation(() => {})
  await saveMany(2, friend)
  // Only the first push throws, in the middle of sending the first letter. The transaction takes
  // back what was done for it, including its postage.
  jest.spyOn(service.service.outbox, 'push').mockImplementationOnce(() => {
    throw new Error('disk full')
  })
  await service.wait(DAY)
  // One letter at 7 has been paid for out of 100. The failed one is due again after 60 seconds and
  // brings the balance to 86.
  expect([sentCount(), await balance(minsu)]).toEqual([1, 93])
  await service.wait(60)
  expect([sentCount(), await balance(minsu)]).toEqual([2, 86])
  logged.mockRestore()
})

// Three letters show the three outcomes on the return of 3 December: the one for the 2nd becomes a
// draft that remembers its plan, the yearly one for that very morning moves on to next year
// without a question, and the one for the 10th stays as it is.
test('a letter whose day passes during a withdrawal becomes a draft, and its writer is asked for another day', async () => {
  const passed = tomorrow()
  await save(minsu, [friend], { ...passed, title: '천 일 축하해' })
  await save(minsu, [friend], { deliveryMode: 'scheduled_share', scheduledAt: inDays(9), title: '나중' })
  await save(minsu, [friend], {
    title: '매년',
    deliveryMode: 'after_death_yearly',
    deliveryMonth: 12,
    deliveryDay: 3,
    deliveryHour: 9,
  })
  await withdraw(minsu)
  await service.wait(2 * DAY)
  minsu = await service.signIn(MINSU)
  await service.wait(1)
  expect(await mailbox(jiyeong)).toEqual([])
  expect(await letters(minsu)).toContainEqual(
    expect.objectContaining({
      title: '천 일 축하해',
      deliveryMode: 'date',
      scheduledAt: null,
      plan: { deliveryMode: 'scheduled_share', scheduledAt: passed.scheduledAt },
    }),
  )
  const asked = service.service.outbox.latest().filter(({ data }) => data.push?.type === 'schedule_date_changed')
  // Just one text, so neither the yearly letter nor the later one has led to a question.
  expect(asked.map(({ data }) => data.text)).toEqual([expect.stringMatching(/천 일 축하해.*날짜를 다시 정해 주세요/)])
  await service.wait(8 * DAY)
  expect(await mailbox(jiyeong)).toMatchObject([{ title: '나중' }])
})

test('writers are reminded a week and a day ahead, of a date that they did not just choose', async () => {
  const { message } = (await save(minsu, [friend], { deliveryMode: 'scheduled_share', scheduledAt: inDays(10) })).body
  // Less than a week ahead when it is saved, so the reminder a week before is left out for it. The
  // exact match on `sentAtByMessage` would fail if one had been sent.
  await save(minsu, [friend], { deliveryMode: 'scheduled_share', scheduledAt: inDays(6.5) })
  // The first letter is for 11 December: its reminders fall on the 4th and the 10th, and nine days
  // end on the morning of the 10th.
  for (let day = 1; day <= 9; day++) await service.wait(DAY)
  const sent = (await minsu.call('GET', '/notifications/sent')).body
  expect(sent.sentAtByMessage).toEqual({ [message.id]: '2026-12-04T00:00:00.000Z' })
  expect(sent.dueTomorrowSentAtByMessage).toMatchObject({ [message.id]: '2026-12-10T00:00:00.000Z' })
  expect(pushes(minsu).filter(type => type === 'letter_due_soon')).toHaveLength(1)

  // A new date clears what was noted about reminders, so the letter can be announced again for
  // that date.
  await minsu.call('PATCH', `/messages/${message.id}`, { deliveryMode: 'scheduled_share', scheduledAt: inDays(20) })
  const afterMove = (await minsu.call('GET', '/notifications/sent')).body
  expect(afterMove).toEqual({ sentAtByMessage: {}, dueTomorrowSentAtByMessage: {} })
})

test('writers are reminded of yearly letters and of those for an age, too', async () => {
  await save(minsu, [friend], { deliveryMode: 'after_death_yearly', deliveryMonth: 12, deliveryDay: 25 })
  await save(minsu, [friend], { deliveryMode: 'age', deliveryAge: 26, deliveryAgeRecipientId: friend.id })
  // Both letters are for 25 December, the second because the friend turns 26 then. Day 23 is the
  // 24th, so the reminders of the 18th and of the 24th have come for each.
  for (let day = 1; day <= 23; day++) await service.wait(DAY)
  const reminders = pushes(minsu).filter(type => type?.startsWith('letter_due'))
  expect(reminders.toSorted()).toEqual([
    ...['letter_due_soon', 'letter_due_soon'],
    ...['letter_due_tomorrow', 'letter_due_tomorrow'],
  ])
})

// On 31 December 2026 the writer is alive, and the letter moves to the same day of 2027. By then
// the death is known, so it goes out instead of moving once more.
test('a letter for a day after the writer’s death waits another year while they live', async () => {
  await save(minsu, [friend], { deliveryMode: 'date', scheduledAt: inDays(30), deferIfAlive: true })
  await service.wait(30 * DAY)
  expect(await letters(minsu)).toMatchObject([
    { status: 'scheduled', scheduledAt: '2027-12-31T00:00:00.000Z', deferredAt: service.now().toISOString() },
  ])
  release()
  await service.wait(365 * DAY)
  expect(await mailbox(jiyeong)).toMatchObject([{ title: '안녕', shareReason: 'date' }])
})

test('letters that wait for the writer’s death come after their release, yearly ones every year', async () => {
  const yearly = { deliveryMonth: 12, deliveryDay: 24, deliveryHour: 9, deliveryMinute: 0 }
  await save(minsu, [friend], { title: '매년', deliveryMode: 'after_death_yearly', ...yearly, deferIfAlive: true })
  await save(minsu, [friend], {
    title: '반년 뒤',
    deliveryMode: 'after_death',
    deliveryAfterMonths: 6,
    deferIfAlive: true,
  })
  await service.wait(30 * DAY)
  expect(await mailbox(jiyeong)).toEqual([])

  release()
  const titles = async () => (await mailbox(jiyeong)).map(({ title }: { title: string }) => title)
  // Released on 31 December 2026, the six months end around the end of June 2027, and this wait
  // reaches July. The letter is dated from the death and not from the present, so it is already
  // due when the tick finds it.
  await service.wait(200 * DAY)
  expect(await titles()).toEqual(['반년 뒤'])
  // Reaches February 2028. The yearly letter of 24 December is some six weeks late by then, well
  // under half a year, and is still sent. The next wait does the same for December 2028.
  await service.wait(200 * DAY)
  await service.wait(365 * DAY)
  expect(await titles()).toEqual(['매년', '매년', '반년 뒤'])
  // The yearly letter stays scheduled however often it has come, while the other is done after one
  // sending.
  expect((await letters(minsu)).map(({ status }: { status: string }) => status).sort()).toEqual(['scheduled', 'sent'])
})

test('a yearly day between the confirmation of a death and the release comes with the release', async () => {
  const yearly = { deliveryMonth: 12, deliveryDay: 3, deliveryHour: 9 }
  await save(minsu, [friend], { deliveryMode: 'after_death_yearly', ...yearly, deferIfAlive: true })
  const confirmedAt = service.now().toISOString()
  await service.wait(3 * DAY)
  // The death was confirmed on 1 December and the release comes on the 4th. Dated from the
  // confirmation, the letter is due on the 3rd and goes out at once; dated from the release it
  // would take until December 2027.
  release(confirmedAt)
  await service.wait(60)
  expect(await mailbox(jiyeong)).toHaveLength(1)
  // Ends on 29 November 2027, a few days before the next 3 December, to show that the late copy
  // hasn't led to another in between.
  await service.wait(360 * DAY)
  expect(await mailbox(jiyeong)).toHaveLength(1)
  await service.wait(5 * DAY)
  expect(await mailbox(jiyeong)).toHaveLength(2)
})

describe('a yearly letter comes once a year, on its day', () => {
  const yearly = { deliveryMode: 'after_death_yearly', deliveryMonth: 12, deliveryDay: 25, deliveryHour: 9 }
  const addPhone = (person: { id: string }) => minsu.call('PATCH', `/recipients/${person.id}`, { phone: '01055556666' })
  // Rows with neither an account nor an address are left out, so a copy for somebody who can't be
  // reached doesn't count.
  const copies = () =>
    service.service.db.all('select id from received where coalesce(userId, address) is not null').length

  test('also when its writer is further west by then, and rewrites it', async () => {
    const { message } = (await save(minsu, [friend], yearly)).body
    await service.wait(24 * DAY)
    // The letter has just gone out at 9 in Korea, when it is 1 in the morning of the same day in
    // Paris. By the new zone 9 o'clock on 25 December is still to come, and the rewritten letter
    // must not take it for another year's day.
    await minsu.call('POST', '/me/timezone', { timezone: 'Europe/Paris' })
    await minsu.call('PATCH', `/messages/${message.id}`, { body: '내년에 또', status: 'scheduled', ...yearly })
    await service.wait(DAY)
    expect(copies()).toBe(1)
    await service.wait(365 * DAY)
    expect(copies()).toBe(2)
  })

  test.each([
    ['alone', () => []],
    ['beside somebody who gets it each year', () => [friend]],
  ])('to somebody who had no contact then, %s', async (_, others) => {
    const grandmother = await personOf(minsu, { name: '할머니' })
    await save(minsu, [grandmother, ...others()], yearly)
    // Stops at the hour of the letter and again when its day ends, in 2026 and in 2027. The stop a
    // day later matters: only there does a letter that reached nobody move on to the next year.
    for (const days of [24, 1, 364, 1]) await service.wait(days * DAY)
    const before = copies()
    await addPhone(grandmother)
    await service.wait(200 * DAY)
    expect(copies()).toBe(before)
    // 200 and 165 days after 26 December 2027 it is 25 December 2028, as that year has a 29
    // February. Each person then gets one copy.
    await service.wait(165 * DAY)
    expect(copies()).toBe(before + 1 + others().length)
  })

  test('and not shortly before the next, where the service was off for most of a year', async () => {
    await save(minsu, [friend], yearly)
    // Jumps to 30 November 2027, 340 days past the missed day. That is more than half a year, so
    // the letter waits for 25 December, 25 days on.
    await service.wait(364 * DAY)
    expect(copies()).toBe(0)
    await service.wait(25 * DAY)
    expect(copies()).toBe(1)
  })

  test('as long as that lasts, a contact that is added still brings it', async () => {
    const grandmother = await personOf(minsu, { name: '할머니' })
    await save(minsu, [grandmother], yearly)
    await service.wait(24 * DAY)
    // Added on 25 December itself, before the day of the letter is over. A minute later it has
    // arrived, while a contact added the day after would wait for next year.
    await addPhone(grandmother)
    await service.wait(60)
    expect(copies()).toBe(1)
  })
})

test('the readers of a yearly letter are counted anew each year', async () => {
  const yearly = { deliveryMonth: 12, deliveryDay: 24, deliveryHour: 9, deliveryMinute: 0 }
  await save(minsu, [friend], { deliveryMode: 'after_death_yearly', ...yearly, deferIfAlive: true })
  // Opens the copy at that place in the mailbox, where 0 is the newest, and returns the count that
  // the writer sees.
  const read = async (newest: number) => {
    await jiyeong.call('GET', `/memorials/${(await mailbox(jiyeong))[newest].id}`)
    return (await letters(minsu))[0].readCount
  }
  release()
  await service.wait(DAY)
  await service.wait(30 * DAY)
  expect(await read(0)).toBe(1)
  await service.wait(365 * DAY)
  await service.wait(365 * DAY)
  // By now three copies have come. Opening last year's leaves the count at 0, and only opening the
  // newest raises it to 1.
  expect([await read(1), await read(0)]).toEqual([0, 1])
})

/**
 * A function because `friend` is set anew before each test.
 */
const atAge = (deliveryAge: number) => ({
  deliveryMode: 'age',
  deliveryAge,
  deliveryAgeRecipientId: friend.id,
  deliveryHour: 9,
})
const video = (duration: number) => ({ id: 'media-0', type: 'video', url: '/uploads/x.mp4', sizeBytes: 0, duration })
const postcard = (place: string, ...attachments: object[]) => ({ postcard: { place }, attachments })

test('a letter for an age moves with the birth date', async () => {
  // She would turn 26 on 25 December. The new birth date brings that forward to the 10th, exactly
  // nine days after the start, and the letter is due at that hour.
  await save(minsu, [friend], atAge(26))
  await minsu.call('PATCH', `/recipients/${friend.id}`, { birthdate: '2000-12-10' })
  const [told] = service.service.outbox.latest()
  expect(told?.data.text).toBe('지영이에게 쓴 “안녕” 편지는 생일이 바뀌어서 2026년 12월 10일에 도착해요')
  await service.wait(9 * DAY)
  expect(await mailbox(jiyeong)).toHaveLength(1)
})

// Age 40 lies in 2040 at first. Born in 1980 she reached it in 2020, and without a birth date
// there is no day at all. A letter for the living becomes an undated draft in both cases, while
// one that waits for a death keeps its mode `age`.
test.each<[string, object, object, string]>([
  ['has passed', {}, { birthdate: '1980-12-25' }, '이미 지났어요. 날짜를 다시 정해 주세요'],
  ['can’t be told any more', {}, { birthdate: null }, '생일이 지워졌어요. 날짜를 다시 정해 주세요'],
  ['has passed for a letter after death', { deferIfAlive: true }, { birthdate: '1980-12-25' }, ''],
])('an age that %s', async (_, schedule, change, news) => {
  await save(minsu, [friend], { ...atAge(40), ...schedule })
  await minsu.call('PATCH', `/recipients/${friend.id}`, change)
  // Without a date it lies among the drafts, and costs no storage.
  expect(await letters(minsu)).toMatchObject([{ deliveryMode: news ? 'date' : 'age', scheduledAt: null }])
  const [told] = service.service.outbox.latest().filter(({ data }) => data.push?.type === 'schedule_date_changed')
  expect(told?.data.text ?? '').toContain(news)
})

// She turns 26 on 25 December 2026, during the wait. The letter may keep that age when its text is
// edited, but can't be moved to 25, which she had reached a year before it was written.
test('a letter for after death can still be changed when its reader has reached the age', async () => {
  const { message } = (await save(minsu, [friend], { ...atAge(26), deferIfAlive: true })).body
  await service.wait(30 * DAY)
  const edit = { ...atAge(26), deferIfAlive: true, status: 'scheduled', body: '스물여섯을 축하해' }
  expect((await minsu.call('PATCH', `/messages/${message.id}`, edit)).status).toBe(200)
  expect((await minsu.call('PATCH', `/messages/${message.id}`, { ...edit, deliveryAge: 25 })).body.error).toBe(
    'age_passed',
  )
})

test('a letter to oneself at an age moves with the own birth date', async () => {
  await minsu.call('PATCH', '/me', { birthdate: '1990-05-05' })
  await save(minsu, [{ id: 'self' }], { ...atAge(50), deliveryAgeRecipientId: 'self' })
  await minsu.call('PATCH', '/me', { birthdate: '1990-06-06' })
  // Midnight UTC is 9 in the morning in Korea, the hour that `atAge` asks for.
  expect(service.service.db.all('select dueAt from letters')).toEqual([{ dueAt: '2040-06-06T00:00:00.000Z' }])
})

test('29 February comes again after the years without it', async () => {
  await save(minsu, [friend], { deliveryMode: 'date', scheduledAt: '2028-02-29T03:00:00.000Z', deferIfAlive: true })
  const days: string[] = []
  for (const year of [2028, 2029, 2030, 2031]) {
    // By 2 March both 29 February and 1 March are over, so the letter has been put off once in
    // each round. Months count from 0 here.
    await service.wait((Date.UTC(year, 2, 2) - service.now().getTime()) / 1000)
    days.push((await letters(minsu))[0].scheduledAt.slice(0, 10))
  }
  // Each new day is worked out from the 29 February that was first chosen. Counted from the day
  // before it instead, the letter would stay on 1 March in 2032.
  expect(days).toEqual(['2029-03-01', '2030-03-01', '2031-03-01', '2032-02-29'])
})

// The fields are functions because the table is built before `friend` exists. She turned 20 in
// 2020, and the writer has no birth date here, so neither age gives a day to come.
test.each([
  ['an age already reached', () => atAge(20), 'age_passed'],
  [
    'the age of someone without a birth date',
    () => ({ ...atAge(30), deliveryAgeRecipientId: 'self' }),
    'age_unresolvable',
  ],
  ['every year, but on no day', () => ({ deliveryMode: 'after_death_yearly' }), 'promise_bad_fields'],
  ['a postcard without a picture', () => postcard('제주'), 'postcard_one_photo'],
  ['a postcard with two', () => postcard('', video(5), video(5)), 'postcard_one_photo'],
  ['a postcard with a long video', () => postcard('', video(11)), 'postcard_video_too_long'],
])('%s is refused, and nothing is saved', async (_, fields, error) => {
  expect(await save(minsu, [friend, { id: 'self' }], fields())).toMatchObject({ status: 400, body: { error } })
  expect(await letters(minsu)).toEqual([])
})

// What tells the two edits apart is `status`. Without it, missing delivery fields leave the
// schedule alone; with it they mean that no date is wanted, and the letter goes back to being
// undated.
test('an edit from the compose screen keeps the date, one from the delivery step may take it away', async () => {
  const { message } = (
    await save(minsu, [friend], {
      deliveryMode: 'scheduled_share',
      scheduledAt: inDays(5),
      card: { event: 'birthday' },
      giftPackId: null,
    })
  ).body
  const edit = async (fields: object) => (await minsu.call('PATCH', `/messages/${message.id}`, fields)).body
  expect(await edit({ title: '새 제목' })).toMatchObject({
    changeKind: 'content',
    message: { title: '새 제목', deliveryMode: 'scheduled_share', scheduledAt: inDays(5), card: { event: 'birthday' } },
  })
  expect(await edit({ title: '새 제목', status: 'scheduled' })).toMatchObject({
    changeKind: 'schedule',
    message: { deliveryMode: 'date', scheduledAt: null },
  })
  // Goes past the fifth day, on which the letter would have arrived had its date been kept.
  await service.wait(6 * DAY)
  expect(await mailbox(jiyeong)).toEqual([])
})
