/*
 * Drives the trigger through its HTTP calls, the guardians' linked pages and a clock moved by
 * hand, then checks state, texts, pushes and letters. Each test begins on a fresh service at nine
 * in the morning in Korea on 1 December 2026, which is where the dates in the expected texts come
 * from. The usual path is to name two guardians, stay silent until the state is verifying, and let
 * one of them answer. The order of waits matters: the grace runs from the moment the question is
 * asked, so period and grace are waited for separately. Texts, pushes and events are compared
 * newest first.
 */
import { PassThrough } from 'node:stream'
import type { NoticeText } from '@/domain/records/legacy/legacy'
import type { TriggerStatus } from '@/domain/records/legacy/trigger'
import { type TestService, testService } from '@/server/testing'
import { letters, type Member, mailbox, member, personOf, save, send, withdraw } from '@/server/testMembers'
import { addEmail } from '@/server/users/addresses'
import { answerAsGuardian, DAY_S, documentPicture, HOUR_S, linkTo, nameGuardians, staySilent, textsTo } from './testing'

const PHONE = '01012345678'
const JISU = '01022222222'
const DOYUN = 'doyun@example.com'

let service: TestService
let user: Member
// Time, outbox and ledger carry over from step to step within a test, so a fresh service is needed
// for the exact counts and dates below.
beforeEach(async () => {
  service = await testService()
  user = await member(service, PHONE, '미나')
})
afterEach(() => service.close())

const status = async (): Promise<TriggerStatus> => (await user.call('GET', '/trigger/status')).body.status
/**
 * Outbox entries without a push fall away here, so a text or e-mail cannot disturb the expected
 * list.
 */
const pushes = () => service.service.outbox.latest().flatMap(({ data }) => data.push?.type ?? [])
const guardians = async () => (await user.call('GET', '/guardians')).body.guardians
/**
 * The link is looked up in what was sent to the address, so it exists only after a guardian has
 * been asked; with nothing sent the result is an empty string.
 */
const link = (address: string) => linkTo(service, address, 'g')

/** One is reached by phone, the other by e-mail alone. */
async function twoGuardians() {
  const people = [
    await personOf(user, { name: '지수', phone: JISU }),
    await personOf(user, { name: '도윤', email: DOYUN }),
  ]
  // The order given here is the order in which the guardians are later listed, with 지수 first and
  // 도윤 second.
  await nameGuardians(user, people)
  return people
}

/**
 * Leaves the state at confirmed. The silence has to come first, since the link that the guardian
 * answers by is sent only when verification starts. A picture makes the later grace shorter.
 */
async function confirmedDeath(picture?: Uint8Array) {
  await twoGuardians()
  await staySilent(service)
  await answerAsGuardian(link(JISU), 'died', { picture })
}

test('a sign of life earns 3 ml once a day in Korea', async () => {
  expect(await status()).toMatchObject({ state: 'active', lastAliveAt: null, aliveCheckDays: 60, graceHours: 72 })
  const answer = async () => (await user.call('POST', '/trigger/alive')).body
  // The balance before the first answer is 100, so 3 ml make 103. A second answer on the same day
  // is accepted but adds nothing.
  expect(await answer()).toEqual({ lastAliveAt: service.now().toISOString(), grantedMl: 3, veluTotal: 103 })
  expect(await answer()).toMatchObject({ grantedMl: 0, veluTotal: 103 })

  // From 09:00 to 23:59 and then to the next day, by the clock in Korea.
  await service.wait(15 * HOUR_S - 60)
  // Fifteen hours less a minute after 09:00 is 23:59, still the rewarded day. The next minute
  // brings midnight in Korea and with it a new reward, though not even a full day has gone by.
  expect(await answer()).toMatchObject({ grantedMl: 0 })
  await service.wait(60)
  expect(await answer()).toMatchObject({ grantedMl: 3, veluTotal: 106 })
})

test('whoever has no guardians is asked once and never taken for dead', async () => {
  // The answer gives the count its start, as no guardian has been named who would have done so.
  await user.call('POST', '/trigger/alive')
  // One second short of the period nothing may be pushed; the next wait lands exactly on the
  // limit, which counts as passed.
  await service.wait(60 * DAY_S - 1)
  expect(pushes()).toEqual([])
  await service.wait(1)
  expect(pushes()).toEqual(['alive_check'])
  // The question stays open, and an open question is not put again. The 400 days are far beyond
  // the grace, yet the state may not move without guardians.
  await service.wait(400 * DAY_S)
  expect(pushes()).toEqual(['alive_check'])
  expect((await status()).state).toBe('active')
  // Without guardians the question goes out as a push, with no text message to the phone.
  expect(textsTo(service, PHONE).join()).not.toContain('안부')
})

test('silence is looked into after the grace, and the user hears of each step by every way', async () => {
  addEmail(service.service, user.user.id, 'mina@example.com')
  await twoGuardians()
  // Two waits, because a single jump over both spans would put the question at its end and leave
  // the whole grace still to run.
  await service.wait(60 * DAY_S)
  await service.wait(72 * HOUR_S - 1)
  expect((await status()).state).toBe('active')
  await service.wait(1)
  expect(await status()).toMatchObject({
    state: 'verifying',
    events: [{ from: 'active', to: 'verifying', reason: 'no_response', actor: 'system' }],
  })

  // Guardians who say nothing confirm nothing, and neither does a messenger that fetches their links.
  for (const path of ['', '/died', '/alive', '/notice']) await fetch(link(JISU) + path)
  // A year of silence from the guardians shows that verification has no time limit of its own.
  await service.wait(365 * DAY_S)
  expect((await status()).state).toBe('verifying')

  // One approval is enough to confirm; the other guardian's entry stays unapproved.
  await answerAsGuardian(link(DOYUN), 'died')
  expect(await guardians()).toMatchObject([{ approved: false }, { approved: true }])
  // The second trigger_verifying push comes with the confirmation, the first with the start of
  // verification.
  expect(pushes()).toEqual(['trigger_verifying', 'trigger_verifying', 'alive_check'])
  // Newest first. The question goes out on 30 January 2027, so 72 hours end on 2 February at nine.
  // The approval comes 365 days after that, on 2 February 2028, and its own 72 hours end on 5
  // February.
  const warnings = ['2028년 2월 5일 오전 9시', '안부를 여쭙고 있어요', '2027년 2월 2일 오전 9시까지'].map(
    expect.stringContaining,
  )
  // The same three messages have to arrive under the user's id, by phone and by e-mail.
  for (const address of [user.user.id, PHONE, 'mina@example.com']) {
    expect(textsTo(service, address).slice(0, 3)).toEqual(warnings)
  }
})

test('a service that was off for long asks before it concludes anything', async () => {
  await twoGuardians()
  // This jump overshoots the 60 days by 140, far more than the grace. Were the grace counted from
  // the end of the period, the next second would already start verification.
  await service.wait(200 * DAY_S)
  await service.wait(1)
  expect((await status()).state).toBe('active')
  expect(pushes()).toEqual(['alive_check'])
})

test.each([
  ['as soon as the period is over', 0],
  ['after a night without the service', 10],
])('whoever is asked %s is told when their guardians will be', async (_, hoursLate) => {
  await twoGuardians()
  // Seconds from the service's present time to the announced start of verification. A missing
  // verifyAt gives NaN, which fails the comparisons below.
  const secondsLeft = async () => (Date.parse((await status()).verifyAt ?? '') - service.now().getTime()) / 1000
  // Before the question the announced moment is the whole period plus the grace.
  expect(await secondsLeft()).toBe(60 * DAY_S + 72 * HOUR_S)
  await service.wait(60 * DAY_S + hoursLate * HOUR_S)
  const left = await secondsLeft()
  // Ten hours late means 19:00, and the 72 hours still run in full from there. The announced
  // moment therefore shifts with the actual question instead of staying where it was first put.
  expect(left).toBe(72 * HOUR_S)
  await service.wait(left - 1)
  expect((await status()).state).toBe('active')
  await service.wait(1)
  expect((await status()).state).toBe('verifying')
})

// The second column is the number of hours from the start at 09:00 to the given time: 01:30 is
// 16.5 hours later, 04:10 is 19 hours and 10 minutes, 23:00 is 14 hours.
test.each([
  ['01:30', 16.5],
  ['04:10', 19 + 1 / 6],
  ['23:00', 14],
])(
  'whoever was last heard of at %s is asked by day, and so are their guardians, when the texts say',
  async (_, hours) => {
    await twoGuardians()
    await service.wait(hours * HOUR_S)
    await user.call('POST', '/trigger/alive')
    // Counts the texts about the user's wellbeing, first those to the user and then those to one
    // guardian.
    const heard = () =>
      [PHONE, JISU].map(phone => textsTo(service, phone).filter(text => text.includes('안부를')).length)
    await service.wait(60 * DAY_S)
    // Sixty days after a night-time answer it is the same hour of night, so the period is over but
    // nobody is woken.
    expect(heard()).toEqual([0, 0])
    // Nine o'clock, from which the three days count.
    await service.wait((24 - hours) * HOUR_S)
    // With 16.5 hours, 24 - 16.5 = 7.5 hours lead from 01:30 to 09:00. The user is asked now and
    // the guardian still hears nothing.
    expect(heard()).toEqual([1, 0])
    expect(textsTo(service, PHONE)[0]).toContain('2027년 2월 3일 오전 9시까지')
    // Midnight in UTC is nine in the morning in Korea, so the API and the text name the same
    // moment.
    expect((await status()).verifyAt).toBe('2027-02-03T00:00:00.000Z')
    await service.wait(72 * HOUR_S - 1)
    expect(heard()).toEqual([1, 0])
    await service.wait(1)
    // The end of the grace brings the user a second text and the guardian the first, to the second
    // at the announced time.
    expect(heard()).toEqual([2, 1])
  },
)

test.each<[string, () => Promise<unknown>, string[]]>([
  ['goes out in the morning', async () => {}, ['세상을 떠나셨다는 소식']],
  ['goes to nobody when the other guardian objects', () => answerAsGuardian(link(DOYUN), 'alive'), []],
  ['goes to nobody when the user answers', () => user.call('POST', '/trigger/alive'), []],
])('news of a death that a guardian confirms at night %s', async (_, act, news) => {
  // Neither a guardian nor the user, so whatever reaches this number is news of the death or
  // nothing.
  await personOf(user, { name: '하늘', phone: '01044444444' })
  await twoGuardians()
  await staySilent(service)
  // The silence ends at 09:00, so fourteen more hours make it 23:00.
  await service.wait(14 * HOUR_S)
  const page = link(JISU)
  expect(await (await fetch(`${page}/died`)).text()).toContain('아침 9시에 부고를 전합니다')
  // Taken before the approval, so that the comparison an hour later covers the approval, the
  // request for notices and whatever act does.
  const sentBefore = service.service.outbox.latest(1000).length
  expect((await answerAsGuardian(page, 'died')).text).toContain('부고를 아침에 전합니다')
  await answerAsGuardian(page, 'notice')
  await act()
  await service.wait(HOUR_S)
  // At midnight the outbox has not grown, not even with word to the user or the other guardian.
  expect(service.service.outbox.latest(1000)).toHaveLength(sentBefore)

  // Nine hours after midnight the held messages fall due, and only what is still true by then may
  // go out.
  await service.wait(9 * HOUR_S)
  expect(textsTo(service, '01044444444')).toEqual(news.map(text => expect.stringContaining(text)))
  // Whoever was worried hears that there is no need.
  expect(textsTo(service, JISU)[0]).toContain(news.length > 0 ? '부고를 전했습니다' : '안부가 확인됐어요')
})

test('each time that a guardian answers for a silent user the next question takes twice as long, up to a year', async () => {
  await twoGuardians()
  const daysUntilAsked = async () => {
    const { verifyAt, waitDays } = await status()
    // The announced moment lies a waiting period and three days of grace ahead, so taking off 3
    // leaves the waiting period. It must equal the waitDays that the status reports.
    const days = (Date.parse(verifyAt ?? '') - service.now().getTime()) / (DAY_S * 1000) - 3
    expect(days).toBe(waitDays)
    return days
  }
  const waits = [await daysUntilAsked()]
  for (let round = 0; round < 4; round++) {
    // Each round lets the current period and then the grace run out, since a guardian can answer
    // only once verification has begun.
    await service.wait((waits.at(-1) ?? 0) * DAY_S)
    await service.wait(72 * HOUR_S)
    await answerAsGuardian(link(JISU), 'alive')
    waits.push(await daysUntilAsked())
  }
  // Doubling gives 60, 120, 240 and then 480, which is cut to 365 and stays there.
  expect(waits).toEqual([60, 120, 240, 365, 365])
  // The user's own answer brings the wait back to the chosen period, however often guardians have
  // answered before.
  await user.call('POST', '/trigger/alive')
  expect(await daysUntilAsked()).toBe(60)
})

// Half of 72 hours is 36. From 09:00 that ends at 21:00 the next day, and the release is held for
// another 12 hours until nine in the morning, which makes 48.
test.each([
  ['the whole grace', false, 72],
  // A day and a half would end at nine in the evening.
  ['half of it with a document, and the night', true, 48],
])('a confirmed death releases after %s, which nothing takes back', async (_, hasPicture, hours) => {
  await confirmedDeath(hasPicture ? await documentPicture() : undefined)
  // A document that comes after the confirmation changes nothing: in the first case the grace
  // stays at 72 hours and no name is shown, in the second the first guardian's name remains.
  await answerAsGuardian(link(DOYUN), 'died', { picture: await documentPicture() })
  expect((await status()).deathEvidenceGuardianName).toBe(hasPicture ? '지수' : null)
  // One second before the end the death is still only confirmed, and so could still be undone.
  await service.wait(hours * HOUR_S - 1)
  expect((await status()).state).toBe('confirmed')
  await service.wait(1)
  // Whoever asks from now on may be a stranger with the number.
  expect(await status()).toMatchObject({ state: 'released', deathEvidenceUrl: null, deathEvidenceGuardianName: null })

  // A denial after the release is answered with a page saying that it cannot be taken back, and
  // the state stays.
  expect((await answerAsGuardian(link(DOYUN), 'alive')).text).toContain('되돌릴 수 없습니다')
  expect((await status()).state).toBe('released')
})

test.each<[string, string, () => Promise<unknown>]>([
  ['an answer', 'user_alive', () => user.call('POST', '/trigger/alive')],
  ['a cancellation', 'user_cancel', () => user.call('POST', '/trigger/cancel')],
  ["the other guardian's denial", 'guardian_denied', () => answerAsGuardian(link(DOYUN), 'alive')],
])('%s undoes a confirmed death, with corrections and dead links', async (_, reason, act) => {
  await confirmedDeath(await documentPicture())
  const picture = `${service.address}/api${(await status()).deathEvidenceUrl}`
  // The picture can be fetched while the death stands confirmed, which gives the 404 further down
  // its meaning.
  expect((await fetch(picture)).status).toBe(200)
  await service.wait(2 * HOUR_S)
  await act()
  // Long enough for the old grace to have run out, so a release left pending would show here.
  await service.wait(72 * HOUR_S)
  expect((await fetch(picture)).status).toBe(404)

  const { events, ...rest } = await status()
  expect(rest).toMatchObject({ state: 'active', deathEvidenceUrl: null, deathEvidenceGuardianName: null })
  // One guardian's word against another's makes no later question wait longer.
  expect(rest.waitDays).toBe(60)
  // The event and the new count carry the same time: undoing the death and starting the count are
  // one step.
  expect(events[0]).toMatchObject({ from: 'confirmed', to: 'active', reason, at: rest.aliveBaseAt })
  expect(await guardians()).not.toContainEqual(expect.objectContaining({ approved: true }))
  for (const address of [JISU, DOYUN]) {
    // Exactly one correction for each guardian, including the one who never confirmed anything.
    expect(textsTo(service, address).filter(text => text.includes('잘못된 소식'))).toHaveLength(1)
    // The round is over, so its links lead nowhere and a late approval cannot begin a new
    // confirmation.
    expect((await answerAsGuardian(link(address), 'died')).status).toBe(404)
  }
})

test.each<[string, () => Promise<unknown>, object]>([
  ['goes with the release', () => service.wait(71 * HOUR_S), { status: 'sent' }],
  ['waits another year once the user answers', () => user.call('POST', '/trigger/alive'), { status: 'scheduled' }],
])('a letter whose day comes while the death stands confirmed %s', async (_, goOn, letter) => {
  const [jisu = { id: '' }] = await twoGuardians()
  // Verification starts after 60 days and 72 hours, which is 63 days. The extra hour puts the
  // letter's day just inside the time when the death is confirmed but not yet final.
  const day = new Date(service.now().getTime() + (63 * DAY_S + HOUR_S) * 1000)
  await save(user, [jisu], { deliveryMode: 'date', scheduledAt: day.toISOString(), deferIfAlive: true })
  await staySilent(service)
  await answerAsGuardian(link(JISU), 'died')
  await service.wait(HOUR_S)
  // The day has come, yet the letter neither goes out nor gets another date until it is settled
  // whether the user lives.
  expect(await letters(user)).toMatchObject([{ status: 'scheduled', scheduledAt: day.toISOString() }])
  // 71 hours on top of the hour already waited make the full grace of 72.
  await goOn()
  await service.wait(1)
  expect(await letters(user)).toMatchObject([letter])
})

test('wrong codes that somebody types keep nobody who is taken for dead from saying that they live', async () => {
  await confirmedDeath()
  // Ten rounds of five wrong codes make fifty failures within five minutes, well inside the grace.
  for (let round = 0; round < 10; round++) {
    const { devCode } = (await service.call('POST', '/auth/phone/request', { phone: PHONE })).body
    // Picks a code that is sure to be wrong: 000000, or 000001 should 000000 happen to be the real
    // one.
    const code = devCode === '000000' ? '000001' : '000000'
    for (let tries = 0; tries < 5; tries++) await service.call('POST', '/auth/phone/verify', { phone: PHONE, code })
    await service.wait(30)
  }
  // Signing in with the right code has to work right after the failures, since an answer is what
  // stops the release.
  const { call } = await service.signIn(PHONE)
  expect((await call('POST', '/trigger/alive')).status).toBe(200)
})

test('a guardian keeps a way to be reached', async () => {
  const [jisu, doyun] = await twoGuardians()
  const clear = (person?: { id: string }) =>
    user.call('PATCH', `/recipients/${person?.id}`, { phone: null, email: null })
  // Both contacts are cleared at once, which would leave this guardian without an address to ask
  // at.
  expect((await clear(doyun)).body.error).toBe('no_contact')
  // The new list leaves out 지수, who is then an ordinary person whose contacts may be emptied.
  await nameGuardians(user, [doyun ?? { id: '' }])
  expect((await clear(jisu)).status).toBe(200)
})

test.each([
  ['without the second yes', { sure: '' }],
  ['with a file that is no picture', { picture: new TextEncoder().encode('<svg onload="x()"/>') }],
  ['with too large a file', { picture: new Uint8Array(20_000_001) }],
])('an approval %s is asked for again', async (_, form) => {
  await twoGuardians()
  await staySilent(service)
  const page = await answerAsGuardian(link(JISU), 'died', form)
  // The page comes back with status 400 and a marked alert, so that the guardian sees what is
  // amiss and can answer again.
  expect(page).toEqual({ status: 400, text: expect.stringContaining('role="alert"') })
  expect((await status()).state).toBe('verifying')
  // A refused form leaves no stored file behind, even where the picture was the part at fault.
  expect(service.service.db.all('select * from media')).toEqual([])
})

test('an approval that is still on its way when the user answers does not count in the next round', async () => {
  await twoGuardians()
  await staySilent(service)
  // A body that is written piece by piece keeps the request open for as long as the test needs.
  const form = new PassThrough()
  const { fastify } = service.service.http
  const headers = { 'content-type': 'multipart/form-data; boundary=x' }
  // Not awaited, as the reply can come only after the body ends. The link belongs to the first
  // round, because it is read before the user answers.
  const approval = fastify
    .inject({ method: 'POST', url: `${new URL(link(JISU)).pathname}/died`, headers, payload: form })
    .then(page => page.statusCode)
  // The confirming field is sent without its closing boundary, so the form is not complete yet.
  form.write('--x\r\nContent-Disposition: form-data; name="sure"\r\n\r\nyes')
  // A full round trip gives the server the chance to take up the open request before the user
  // answers.
  await status()
  await user.call('POST', '/trigger/alive')
  // A second round of verification begins, in which the old approval would find a fitting state if
  // state were the only thing compared.
  await staySilent(service)
  form.end('\r\n--x--\r\n')
  // The sender is redirected as after any accepted form, but the new round stays unconfirmed.
  expect(await approval).toBe(303)
  expect((await status()).state).toBe('verifying')
})

test('the notices of a death are those of the preview, go out once, and are all corrected', async () => {
  const friend = await member(service, '01044444444', '하늘')
  // Two entries share one number and have to yield one text between them, while the e-mail address
  // gets its own. The pet, the deleted person and the blocked one are there to be left out.
  await personOf(user, { name: '하늘', phone: '01044444444', email: 'sky@example.com' })
  await personOf(user, { name: '하늘이', phone: '01044444444' })
  await personOf(user, { name: '콩이', isPet: true, phone: '01055555555' })
  await user.call('DELETE', `/recipients/${(await personOf(user, { name: '옛 친구', phone: '01066666666' })).id}`)
  const former = await personOf(user, { name: '전남편', phone: '01088888888' })
  await user.call('POST', '/blocks', former)
  // Written with hyphens but looked up below without them, so the number has to be brought to one
  // form before sending.
  await user.call('POST', '/notify-contacts', { name: '은사님', phone: '010-7777-7777' })
  // Taken while the user is alive, so that the texts sent later can be compared with it word for
  // word.
  const preview = (await user.call('GET', '/notices/preview')).body
  const heard = () =>
    ['01044444444', 'sky@example.com', '01077777777', '01055555555', '01066666666', former.phone].map(address =>
      textsTo(service, address).filter(text => text.includes('미나')),
    )

  await twoGuardians()
  // Makes this guardian a member, so that the news also has to arrive in a mailbox inside the app.
  await service.signIn(JISU)
  await staySilent(service)
  await answerAsGuardian(link(JISU), 'notice')
  // A request for notices before a death is confirmed reaches nobody.
  expect(heard().flat()).toEqual([])

  await answerAsGuardian(link(JISU), 'died')
  // Nobody tells his teacher unless they do.
  const page = async () => (await fetch(link(JISU))).text()
  // The recipients have been told by now but not the teacher from the list, so text, e-mail and
  // page must each say that one person is still waiting.
  const toGuardians = [textsTo(service, JISU)[0], textsTo(service, DOYUN)[0], await page()]
  for (const text of toGuardians) expect(text).toContain('따로 적어 두신 한 분께는 아직 전하지 않았습니다')
  const [inApp] = await mailbox(await service.signIn(JISU))
  for (const text of [...toGuardians, inApp.body]) expect(text).not.toMatch(/하(실|셔야 할) 일은 없습니다/)
  // Both guardians ask for the notices, and the teacher may still get just one.
  for (const guardian of [JISU, DOYUN]) await answerAsGuardian(link(guardian), 'notice')
  expect(await page()).not.toContain('아직 전하지 않았습니다')
  const { recipientDeathSms, recipientDeathEmail, funeralNotice } = preview
  // A text message carries the sender's tag in front of the previewed words; the e-mail is
  // compared without it.
  const bySms = ({ text }: NoticeText) => [`[벨루] ${text}`]
  expect(heard()).toEqual([bySms(recipientDeathSms), [recipientDeathEmail.text], bySms(funeralNotice), [], [], []])
  // Many know two of that name.
  for (const { text } of [recipientDeathSms, recipientDeathEmail, funeralNotice])
    expect(text).toContain(`고인(전화번호 끝자리 ${PHONE.slice(-4)})이`)

  await service.wait(1)
  await user.call('POST', '/trigger/alive')
  // The correction is the newest message for the three who had the news. The other three have no
  // message at all, hence undefined, which the empty places of Array(3) match.
  expect(heard().map(texts => texts[0]?.includes('잘못된 소식'))).toEqual([true, true, true, ...Array(3)])
  expect(await mailbox(friend)).toMatchObject([
    { context: '부고 안내', fromName: '미나', title: '미나님은 살아 계십니다' },
    { context: '부고 안내', fromName: '미나', senderPhone: PHONE, body: recipientDeathEmail.text },
  ])
})

test('a guardian has nothing to do for a list of people who have heard of the death already', async () => {
  await personOf(user, { name: '하늘', phone: '01044444444' })
  // One number belongs to a recipient and the other to a guardian, so both have the news by
  // another way.
  for (const phone of ['01044444444', JISU]) await user.call('POST', '/notify-contacts', { name: '친구', phone })
  await twoGuardians()
  await staySilent(service)
  await answerAsGuardian(link(JISU), 'died')
  const page = await (await fetch(link(JISU))).text()
  // The page still counts both, although nobody is left to tell.
  expect(page).toContain('부고 알릴 사람 2명')
  for (const text of [textsTo(service, JISU)[0], textsTo(service, DOYUN)[0], page]) {
    expect(text).toMatch(/하(실|셔야 할) 일은 없습니다/)
    expect(text).not.toContain('아직 전하지 않았습니다')
  }
})

test('whoever is on the list hears of a death by day, and once; at night it can still be taken back', async () => {
  const [TEACHER, FRIEND] = ['01077777777', '01044444444']
  await personOf(user, { name: '하늘', phone: FRIEND })
  for (const phone of [TEACHER, FRIEND]) await user.call('POST', '/notify-contacts', { name: '친구', phone })
  await twoGuardians()
  const heard = () => [TEACHER, FRIEND].map(phone => textsTo(service, phone).length)
  // The approval comes at 09:00, so recipients hear at once. The list is asked for fourteen hours
  // later, at 23:00, and has to wait for the morning.
  const sendAtNight = async () => {
    await staySilent(service)
    await answerAsGuardian(link(JISU), 'died')
    await service.wait(14 * HOUR_S)
    return (await answerAsGuardian(link(JISU), 'notice')).text
  }
  expect(await sendAtNight()).toContain('2027년 2월 3일 오전 9시에 발송합니다')
  // The friend's one text is the news sent to recipients; the teacher, who is only on the list,
  // has nothing yet.
  expect(heard()).toEqual([0, 1])
  await user.call('POST', '/trigger/alive')
  await service.wait(10 * HOUR_S)
  // The friend gets a correction. The teacher never got the news, and so gets neither the notice
  // nor a correction.
  expect(heard()).toEqual([0, 2])

  await sendAtNight()
  await service.wait(10 * HOUR_S)
  // In the second round the teacher hears for the first time. The friend goes from two texts to
  // three, not four, although the number is both a recipient's and on the list.
  expect(heard()).toEqual([1, 3])
  expect(await (await fetch(link(JISU))).text()).toContain('오전 9시에 발송했습니다')
})

test('a guardian is asked at their present number, and at the last one once their person is deleted', async () => {
  const [jisu] = await twoGuardians()
  await user.call('PATCH', `/recipients/${jisu.id}`, { phone: '01033333333' })
  // The number was changed before the person was deleted, so the last one known is 01033333333 and
  // the first gets no link.
  await user.call('DELETE', `/recipients/${jisu.id}`)
  await staySilent(service)
  expect([link(JISU), link('01033333333')]).toEqual(['', expect.stringContaining('/g/')])
})

test('whoever has refused a user by a letter’s link is asked about them by the name in it, and can tell others', async () => {
  const [jisu] = await twoGuardians()
  await user.call('POST', '/notify-contacts', { name: '은사님', phone: '01077777777' })
  await user.call('POST', '/guardians/share-notice-list')
  await send(user, [jisu])
  // The refusal has to be a POST, as merely opening a link must change nothing.
  await fetch(`${linkTo(service, JISU, 'l')}/stop`, { method: 'POST', body: new FormData() })
  // The name is changed to a hurtful sentence after the refusal, which must not reach this
  // guardian through the question.
  await user.call('PATCH', '/me', { name: '너 때문에 나 죽어' })
  await staySilent(service)
  const page = await (await fetch(linkTo(service, JISU, 'g'))).text()
  for (const text of [textsTo(service, JISU)[0], page]) {
    expect(text).toContain('미나님의 안부를')
    expect(text).not.toContain('너 때문에')
  }
  // The list can be reached in two ways, on the page after the approval and by the link that came
  // when the list was shared.
  const lists = [
    (await answerAsGuardian(link(JISU), 'died')).text,
    await (await fetch(linkTo(service, JISU, 'n'))).text(),
  ]
  for (const list of lists) expect(list).toContain('은사님')
})

test('whoever has hidden and blocked a user is told no name of theirs, though a letter once did', async () => {
  const [jisu] = await twoGuardians()
  await send(user, [jisu])
  const her = await member(service, JISU, '지수')
  const { id } = await personOf(her, { name: '미나', phone: PHONE })
  await her.call('PATCH', `/recipients/${id}/private`, { private: true })
  await her.call('POST', '/blocks', { name: '미나', phone: PHONE })
  await staySilent(service)
  // With the person hidden and the user blocked, the last four digits of the phone number stand in
  // for the name.
  expect(textsTo(service, JISU)[0]).toContain(`끝번호 ${PHONE.slice(-4)} 회원님의 안부를`)
})

// In the first row, someone born on 1 June 2008 is 18 on the day the tests begin.
test.each<[string, (user: Member) => Promise<unknown>, object, string]>([
  ['a minor', minor => minor.call('PATCH', '/me', { birthdate: '2008-06-01' }), { phone: JISU }, 'under_age'],
  [
    'a user without a phone',
    async () => service.service.db.run('update users set phone = null'),
    { phone: JISU },
    'phone_required',
  ],
  ['someone nobody can reach', async () => {}, {}, 'no_contact'],
])('a new guardian is refused for %s, and those who are there can stay or go', async (_, change, contact, error) => {
  const people = await twoGuardians()
  await change(user)
  // The refused list leaves the former one untouched, so both guardians are still there.
  expect((await nameGuardians(user, [await personOf(user, { name: '하늘', ...contact })])).body.error).toBe(error)
  expect(await guardians()).toHaveLength(2)
  // Dropping one guardian adds nobody new, so it passes even for a user who could no longer name
  // anyone.
  expect((await nameGuardians(user, people.slice(1))).body.guardians).toMatchObject([{ name: '도윤', phone: '' }])
})

test.each<[string, () => Promise<unknown>]>([
  ['the first guardian', twoGuardians],
  [
    'a withdrawal that is taken back',
    async () => {
      await twoGuardians()
      await service.wait(60 * DAY_S)
      await withdraw(user, { notifyGuardians: true })
      expect(textsTo(service, DOYUN)).toEqual([expect.stringContaining('벨루를 그만 쓰기로 하셔서')])
      await service.wait(10 * DAY_S)
      // Signing in again takes the withdrawal back, and the new session replaces the old one for
      // the calls that follow.
      user = await service.signIn(PHONE)
    },
  ],
])('after %s an old question no longer counts', async (_, act) => {
  await user.call('POST', '/trigger/alive')
  await service.wait(60 * DAY_S)
  // By now the question has been open for ten days, far more than the grace of three.
  await service.wait(10 * DAY_S)
  await act()
  // Runs what is due without moving the clock, so an old question that still counted would start
  // verification here.
  await service.wait(0)
  expect(await status()).toMatchObject({ state: 'active', aliveBaseAt: service.now().toISOString() })
})

test('the local page makes each step due in turn, but answers for no guardian', async () => {
  await twoGuardians()
  const hurry = async () => {
    const body = JSON.stringify({ id: user.user.id })
    await fetch(`${service.address}/_local/run`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body,
    })
    return (await status()).state
  }
  const { waiting } = await (await fetch(`${service.address}/_local`)).json()
  expect(waiting).toMatchObject([{ id: user.user.id, kind: 'trigger' }])
  // The first run puts the question, which leaves the state active. The second ends the grace. The
  // third finds nothing due, since verification waits for a person.
  expect([await hurry(), await hurry(), await hurry()]).toEqual(['active', 'verifying', 'verifying'])
  await answerAsGuardian(link(JISU), 'died')
  expect(await hurry()).toBe('released')
})

test.each([
  ['its own call', 'PUT', '/trigger/period', { days: 30 }],
  ['the settings', 'PATCH', '/me', { aliveCheckDays: 30 }],
])('the period changed by %s counts from now on', async (_, method, path, body) => {
  expect((await user.call(method, path, body)).status).toBe(200)
  // The new base is the present moment, so a shorter period cannot make the question due at once
  // for time already gone by.
  expect(await status()).toMatchObject({ aliveCheckDays: 30, aliveBaseAt: service.now().toISOString() })
})

// Two values lie outside the range, one is not a whole number, and the last is text, which is not
// converted.
test.each([2, 91, 30.5, '30'])('a period of %s days is refused', async days => {
  expect((await user.call('PUT', '/trigger/period', { days })).status).toBe(400)
})
