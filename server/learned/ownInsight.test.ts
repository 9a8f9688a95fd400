/*
 * Tests what users are told about their own writing: habits, style type, latest narration, style
 * profile and proposed words. Each test gets a new service whose clock moves when the test says
 * so, and dates and counts are worked out from its fixed start. Most tests add a hidden letter to
 * show that it has no share in the result. Some change stored letters directly, to set fields such
 * as the time of writing.
 */
import { PRACTICE_NOTE } from '@/domain/writing/practiceNote'
import { changeLetter } from '@/server/letters/letters'
import { type TestService, testService } from '@/server/testing'
import { type Member, member, personOf, save, send } from '@/server/testMembers'
import { countAiHelp } from '@/server/wallet/aiUsage'

const HOUR_S = 3600
const DAY_S = 24 * HOUR_S
const CASUAL = '지영아 잘 지내? 너는 여전히 떡볶이를 좋아하겠지. 정말 보고 싶다.'
const POLITE = '안녕하세요! 그동안 잘 지내셨어요? 저는 정말 잘 지내고 있어요! 곧 봬요!'

// The clock starts on Tuesday, 1 December 2026, at nine in the morning in Korea.
let service: TestService
let minsu: Member
let jiyoung: { id: string }
beforeEach(async () => {
  service = await testService()
  minsu = await member(service, '01011112222', '민수')
  // The phone number lets a test sign in later as the one who receives the letters.
  jiyoung = await personOf(minsu, { name: '지영', phone: '01033334444' })
})
afterEach(() => service.close())

const get = async (path: string) => (await minsu.call('GET', `/me/${path}`)).body
/**
 * Gives back the id of the saved letter, which is a draft unless the fields set a mode.
 */
const write = async (fields: object = {}): Promise<string> =>
  (await save(minsu, [jiyoung], { deliveryMode: undefined, status: undefined, ...fields })).body.message.id
const hide = (id: string) => minsu.call('PATCH', `/messages/${id}/private`, { private: true })
const inDays = (days: number) => new Date(service.now().getTime() + days * DAY_S * 1000).toISOString()

describe('habits', () => {
  test('letters are counted by state, timing, length and person, without the hidden ones', async () => {
    const mother = await personOf(minsu, { name: '엄마', relation: '엄마' })
    await send(minsu, [jiyoung], { body: '네 글자야' })
    await write({ body: '두 자', deliveryMode: 'scheduled_share', scheduledAt: inDays(3) })
    // The next first of March is 90 days after the first of December, which makes this the
    // farthest arrival below.
    await write({
      body: '약속',
      deliveryMode: 'after_death_yearly',
      deliveryMonth: 3,
      deliveryDay: 1,
      deferIfAlive: false,
    })
    // This one lies 900 days ahead and counts as scheduled and soon, yet it must not show up among
    // the coming arrivals.
    await write({ body: '어느 날', deliveryMode: 'date', scheduledAt: inDays(900) })
    await write({ body: PRACTICE_NOTE })
    const sealed = await write()
    // The sealed text is long on purpose: if its characters were counted, the total would be far
    // above 14.
    changeLetter(service.service.db, sealed, () => ({ body: `seal1:${'x'.repeat(500)}` }))
    await hide(await write())

    // The four readable texts, spaces included. The average divides by five of the six letters:
    // the sealed one has no length, while the untouched draft adds 0.
    const totalChars = 5 + 3 + 2 + 4
    expect(await get('letter-habits')).toMatchObject({
      total: 6,
      counts: { received: 1, sent: 1, scheduled: 3, draft: 2 },
      timing: { now: 1, soon: 2, afterlife: 1, undated: 2 },
      handEdited: 5,
      totalChars,
      avgChars: Math.round(totalChars / 5),
      top: [{ recipientId: jiyoung.id, name: '지영', count: 6 }],
      relations: [{ relation: '친구', count: 6 }],
      upcoming: { next: { days: 3, name: '지영이' }, farthest: { days: 90, name: '지영이' } },
      unwritten: { count: 1, items: [{ recipientId: mother.id, name: '엄마' }] },
    })
    // The limit shortens the list, not the count.
    expect((await get('letter-habits?unwritten=0')).unwritten).toEqual({ count: 1, items: [] })
    expect((await minsu.call('GET', '/me/letter-habits?unwritten=many')).status).toBe(400)
    // The receiver has a letter from someone else but has written none, so the total is 0.
    const receiver = await service.signIn('01033334444')
    expect((await receiver.call('GET', '/me/letter-habits')).body).toMatchObject({ total: 0, upcoming: null })
  })

  test('a letter to the present self arrives at 나, though that self bears the name of the user', async () => {
    await save(minsu, [{ id: 'self' }], { deliveryMode: 'scheduled_share', scheduledAt: inDays(300) })
    expect((await get('letter-habits')).upcoming).toMatchObject({ next: { days: 300, name: '나' } })
  })

  // The start is 19:00 on Monday, 30 November in New York. Fifteen hours later it is 10:00 on
  // Tuesday, so weekday 1 and the evening win by two to one.
  test("rhythm and months follow the writer's clock, and three letters tell a favourite time", async () => {
    await minsu.call('POST', '/me/timezone', { timezone: 'America/New_York' })
    await write()
    await write()
    expect((await get('letter-habits')).rhythm).toMatchObject({ weekday: null, band: null })
    await service.wait(15 * HOUR_S)
    await write()
    const { rhythm, monthly } = await get('letter-habits')
    expect(rhythm).toMatchObject({ weekday: 1, band: 'evening', weekdays: [0, 2, 1, 0, 0, 0, 0] })
    expect([rhythm.hours.length, rhythm.hours[19], rhythm.hours[10]]).toEqual([24, 2, 1])
    // The first two letters fall in November on the writer's clock, though it was already December
    // in Korea.
    expect(monthly.slice(4)).toEqual([
      { month: '2026-11', n: 2 },
      { month: '2026-12', n: 1 },
    ])
  })

  // The clocks go back on 1 November 2026. The same 12:00Z is 8:00 the day before and 7:00 on that
  // day and after, so hour 7 has two letters and hour 8 has one.
  test('in the week in which the clocks change, each letter has the hour that they showed', async () => {
    await minsu.call('POST', '/me/timezone', { timezone: 'America/New_York' })
    for (const createdAt of ['2026-10-31T12:00Z', '2026-11-01T12:00Z', '2026-11-20T12:00Z'])
      changeLetter(service.service.db, await write(), () => ({ createdAt }))
    expect((await get('letter-habits')).rhythm.hours.slice(7, 9)).toEqual([2, 1])
  })

  test('help with writing is counted by the day in Korea', async () => {
    countAiHelp(service.service, minsu.user.id, 'title')
    // From nine in the morning, fifteen hours lead exactly to midnight in Korea, so the first help
    // belongs to yesterday and the next three to today.
    await service.wait(15 * HOUR_S)
    for (const kind of ['refine', 'title', 'fromImage'] as const) countAiHelp(service.service, minsu.user.id, kind)
    const { today, days } = (await get('letter-habits')).ai
    expect(today.slice(0, 2)).toEqual([
      { bucket: 'ai', used: 2 },
      { bucket: 'ai_heavy', used: 1 },
    ])
    // Places 28 and 29 are the last of the thirty days, and light and heavy help are added
    // together.
    expect(days.slice(28)).toEqual([
      { day: '2026-12-01', n: 1 },
      { day: '2026-12-02', n: 3 },
    ])
  })
})

test('the own type comes with the fifth open letter, changes after ten more and two weeks, and is told once', async () => {
  // Counts the messages about the style type alone, among everything sent out.
  const pushes = () => service.service.outbox.latest().filter(({ data }) => data.push?.type === 'style_type')
  const writeMany = async (count: number, body: string) => {
    for (let letter = 0; letter < count; letter++) await write({ body })
    // The minute leaves time for the delayed look, which comes about ten seconds after the first
    // save and serves the whole batch.
    await service.wait(60)
  }
  await hide(await write({ body: CASUAL }))
  await writeMany(4, CASUAL)
  // Five letters are written, but the hidden one does not count, so one is still needed.
  expect(await get('style-type')).toMatchObject({ line: null, progress: { have: 4, need: 5 } })
  await writeMany(1, CASUAL)
  // Checked before the type is asked for again, so the message comes from the delayed look and not
  // from a request.
  expect(pushes()).toHaveLength(1)
  expect(await get('style-type')).toMatchObject({ name: '담백한 단짝', fresh: { kind: 'first' }, recheckEvery: 10 })
  await minsu.call('POST', '/me/style-type/seen', {})

  await writeMany(10, POLITE)
  // Ten more letters are enough in number, but the two weeks have not passed yet.
  expect(await get('style-type')).toMatchObject({ name: '담백한 단짝', fresh: null, sinceLetters: 10 })
  await service.wait(14 * DAY_S)
  await writeMany(1, POLITE)
  expect(await get('style-type')).toMatchObject({ name: '햇살 인사꾼', fresh: { kind: 'change' } })
  // One message for each of the two types: the many looks in between, by job and by request, send
  // none.
  expect(pushes()).toHaveLength(2)
})

test('the latest narration is the finished one that was started last, never of a hidden letter', async () => {
  expect(await get('latest-narration')).toEqual({ videoUrl: null })
  const narrated = async (name: string, narrationStatus: 'done' | 'pending', day: number) => {
    const id = await write()
    const made = { narrationStatus, narrationVideoUrl: `/uploads/${name}.mp4`, narrationStartedAt: inDays(day) }
    changeLetter(service.service.db, id, () => made)
    return id
  }
  // The one started later is written first, so taking the newest letter would give the wrong
  // answer. The unfinished and the hidden one both started after it and must be passed over.
  await narrated('later', 'done', -3)
  await narrated('earlier', 'done', -4)
  await narrated('unfinished', 'pending', -2)
  await hide(await narrated('hidden', 'done', -1))
  expect(await get('latest-narration')).toEqual({ videoUrl: '/uploads/later.mp4' })
})

test('two letters by hand make a style, in which hidden ones and untouched drafts have no share', async () => {
  await write({ body: CASUAL })
  await write({ body: `${POLITE} ${PRACTICE_NOTE}` })
  await hide(await write({ body: POLITE }))
  // The hidden letter is missing from both counts, while the untouched draft counts as a letter
  // but not as one to learn from.
  expect(await get('style-profile')).toMatchObject({ sections: null, letters: 2, eligible: 1, minLetters: 2 })

  for (let i = 0; i < 20; i++) await write({ body: POLITE })
  const { sections, eligible } = await get('style-profile')
  expect(eligible).toBe(21)
  // Of 21 usable letters the latest 20 are read. The casual one is the oldest and drops out, so
  // the polite ending has 20 of 20.
  expect(sections[0].body).toContain('편지 20통 가운데 20통')
})

test('words are proposed with their counts only while the switch is on', async () => {
  // Three uses in one letter count as three: uses are counted, not letters.
  await write({ body: `${CASUAL} 그냥 그냥 그냥` })
  await hide(await write({ body: `${CASUAL} 사실은` }))
  expect(await get('frequent-word-candidates')).toEqual({ enabled: false, candidates: [] })
  service.service.settings.change({ wordCandidates: true })
  // 정말 stands in the hidden letter too, yet its count is 1, and 사실은, found only there, is not
  // proposed.
  expect((await get('frequent-word-candidates')).candidates).toEqual([
    { word: '그냥', count: 3 },
    { word: '정말', count: 1 },
  ])
})
