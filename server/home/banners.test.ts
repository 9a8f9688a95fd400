/*
 * Tests the home cards and the next actions against a test service whose clock is moved by hand. A
 * fresh user is made before each test, a state is brought about with people, letters, guardians or
 * dismissals, and a proposal is then looked up by its kind: undefined means that it is withheld.
 * `proposed` reads the next actions, while `dealt` opens home, which also records a card as shown
 * and so can change the order of the next deal.
 */
import { existsSync } from 'node:fs'
import type { MyAction } from '@/domain/records/home/myAction'
import { answerAsGuardian, linkTo, nameGuardians, staySilent } from '@/server/legacy/testing'
import { type TestService, testService } from '@/server/testing'
import { type Member, mailbox, member, personOf, save, send } from '@/server/testMembers'
import { changeUser } from '@/server/users/user'
import { ENDPOINTS } from '@/services/endpoints'

/**
 * In seconds, the unit that `service.wait` is given here.
 */
const DAY = 86_400

// Today is 1 December 2026.
let service: TestService
let me: Member
beforeEach(async () => {
  service = await testService()
  me = await member(service, '01011112222', '하늘')
})
afterEach(() => service.close())

const actions = async (): Promise<MyAction[]> => (await me.call('GET', '/me/next-actions')).body.actions
const proposed = async (kind: string) => (await actions()).find(action => action.kind === kind)
const dealt = async (query = ''): Promise<string[]> =>
  (await me.call('GET', `/me/home-banners${query}`)).body.banners.map(({ kind }: MyAction) => kind)

/**
 * The writer has to save the test user under the phone number from `beforeEach`, since that number
 * leads the letter to this mailbox. The first letter there is returned, so the helper suits a
 * mailbox that was empty before.
 */
async function letterFrom(phone: string, name: string) {
  const writer = await member(service, phone, name)
  await send(writer, [await personOf(writer, { name: '하늘', phone: '01011112222' })])
  return (await mailbox(me))[0].id
}

test('a letter is proposed for reading, then for a reply, and no more once it is answered', async () => {
  const minji = await personOf(me, { name: '민지', phone: '01033334444' })
  const id = await letterFrom('01033334444', '민지')
  expect((await proposed('me_unread'))?.action).toMatchObject({ params: { go: 'unread', ids: id } })
  expect(await proposed('me_reply_received')).toBeUndefined()

  // Fetching the letter is what marks it as read, and it moves the proposal from reading to
  // replying.
  await me.call('GET', `/memorials/${id}`)
  expect(await proposed('me_unread')).toBeUndefined()
  expect((await proposed('me_reply_received'))?.action).toMatchObject({ recipientId: minji.id, replyMemorialId: id })

  // The wait puts the reply at a later time than the letter that it answers.
  await service.wait(60)
  await send(me, [minji])
  expect(await proposed('me_reply_received')).toBeUndefined()
})

// The saved 민지 and the writer share a name but not a phone number. A match by name would propose a
// reply that goes to the wrong person.
test('a stranger’s letter is not answered to the person of the same name', async () => {
  await personOf(me, { name: '민지', phone: '01033334444' })
  await me.call('GET', `/memorials/${await letterFrom('01055556666', '민지')}`)
  expect(await proposed('me_reply_received')).toBeUndefined()
})

// The father is saved with his own number, so a normal letter from him would be proposed for a
// reply. His silence and the guardian's answer bring the obituary, and his sign of life brings the
// correction.
test('an obituary and its correction are no letters to answer', async () => {
  const father = await member(service, '01033334444', '철수')
  await personOf(me, { name: '아빠', phone: '01033334444' })
  await personOf(father, { name: '하늘', phone: '01011112222' })
  await nameGuardians(father, [await personOf(father, { name: '지영', phone: '01055556666' })])
  await staySilent(service)
  await answerAsGuardian(linkTo(service, '01055556666', 'g'), 'died')
  await father.call('POST', '/trigger/alive')
  const letters = await mailbox(me)
  for (const { id } of letters) await me.call('GET', `/memorials/${id}`)
  // Without this count the test would also pass if neither message had arrived.
  expect(letters).toHaveLength(2)
  expect(await proposed('me_reply_received')).toBeUndefined()
})

// From 1 December to the birthday on the 4th are three days. The son is eight and the elder
// daughter 26, so of the two children he is the one to get a letter for the age of 20.
test('a near birthday and a young child are proposed with their delivery, until the letter is written', async () => {
  const mum = await personOf(me, { name: '엄마', birthdate: '1960-12-04', phone: '01033334444' })
  const son = await personOf(me, { name: '시우', relation: '아들', birthdate: '2018-07-07', email: 'siu@example.com' })
  await personOf(me, { name: '큰딸', relation: '딸', birthdate: '2000-07-07' })
  expect(await proposed('me_occasion')).toMatchObject({
    title: '3일 뒤 엄마의 생신이에요',
    action: { recipientId: mum.id, preset: { mode: 'scheduled_share', date: '2026-12-04' } },
  })
  expect((await proposed('me_child_age_letter'))?.action).toMatchObject({ recipientId: son.id, preset: { age: 20 } })

  // Both letters can be delivered, as she has a phone number and he a mail address. That is why
  // they end their proposals and are counted as two on their way.
  await save(me, [mum], { deliveryMode: 'scheduled_share', scheduledAt: '2026-12-04T00:00:00.000Z' })
  await save(me, [son], { deliveryMode: 'age', deliveryAge: 20, deliveryAgeRecipientId: son.id })
  expect([await proposed('me_occasion'), await proposed('me_child_age_letter')]).toEqual([undefined, undefined])
  expect((await proposed('home_arriving'))?.title).toBe('편지 2통이 가는 중이에요')
})

// The same letter to the same two people is sent twice. On 1 December it leaves the birthday open;
// on the 4th, after three days of waiting, it settles it.
test('a greeting to both parents is taken for a birthday letter on that day alone', async () => {
  const mum = await personOf(me, { name: '엄마', birthdate: '1960-12-04', phone: '01033334444' })
  const parents = [mum, await personOf(me, { name: '아빠' })]
  await send(me, parents)
  expect((await proposed('me_occasion'))?.title).toBe('3일 뒤 엄마의 생신이에요')
  await service.wait(3 * DAY)
  expect((await proposed('me_occasion'))?.title).toBe('오늘 엄마의 생신이에요')
  await send(me, parents)
  expect(await proposed('me_occasion')).toBeUndefined()
})

// A draft keeps the proposal alive but changes where it leads: to the drafts, with a line that
// says the letter is not yet scheduled. Giving that same letter a date then ends the proposal.
test('a letter for a near birthday that lies among the drafts is not taken for one on its way', async () => {
  const mum = await personOf(me, { name: '엄마', birthdate: '1960-12-04', phone: '01033334444' })
  const { message } = (await save(me, [mum], { deliveryMode: null })).body
  expect(await proposed('me_occasion')).toMatchObject({
    title: '3일 뒤 엄마의 생신이에요',
    sub: '써 둔 편지가 아직 예약 전이에요',
    action: { params: { mailbox: 'draft' } },
  })
  const scheduledAt = '2026-12-04T00:00:00.000Z'
  await me.call('PATCH', `/messages/${message.id}`, { deliveryMode: 'scheduled_share', scheduledAt })
  expect(await proposed('me_occasion')).toBeUndefined()
})

// The user is addressed as the recipient `self`, and the letter is set for the very day of the
// birthday, six days from the start.
test('the own birthday is proposed until a letter waits for it', async () => {
  await me.call('PATCH', '/me', { birthdate: '1990-12-07' })
  expect(await proposed('me_self_birthday')).toMatchObject({ title: '6일 뒤 내 생일이에요' })
  await save(me, [{ id: 'self' }], { deliveryMode: 'scheduled_share', scheduledAt: '2026-12-07T00:00:00.000Z' })
  expect(await proposed('me_self_birthday')).toBeUndefined()
})

// Each letter lacks something else: the grandson has neither phone nor mail address, and the
// letter for after death has no guardian to report it. So neither counts as on its way, and each
// gap gets a card of its own.
test('a letter that could never arrive is no letter on its way: what it lacks is asked for', async () => {
  const grandson = await personOf(me, { name: '서준', relation: '손자', birthdate: '2020-03-03' })
  await save(me, [grandson], { deliveryMode: 'age', deliveryAge: 20, deliveryAgeRecipientId: grandson.id })
  await save(me, [{ id: 'self' }], { deliveryMode: 'after_death', deliveryAfterMonths: 1, deferIfAlive: true })
  expect(await proposed('home_arriving')).toBeUndefined()
  expect(await proposed('me_contact')).toMatchObject({
    title: '서준이의 연락처가 필요해요',
    action: { path: '/people/add', params: { id: grandson.id, go: 'phone' } },
  })
  expect(await proposed('me_guardian')).toMatchObject({ title: '믿는 사람을 정해 주세요' })
  // He is six: before long his number is no matter for each day.
  const placeOfContact = async () => (await actions()).findIndex(({ kind }) => kind === 'me_contact')
  // The place in the list is compared and not the mere presence, because the card remains but
  // moves back.
  const atFirst = await placeOfContact()
  await service.wait(15 * DAY)
  // After 15 days the card must have dropped by more than two places, so a shift by a single
  // neighbour is not enough.
  expect(await placeOfContact()).toBeGreaterThan(atFirst + 2)

  await me.call('PATCH', `/recipients/${grandson.id}`, { phone: '01033334444' })
  await nameGuardians(me, [await personOf(me, { name: '지영', phone: '01055556666' })])
  // A person with a 기일 has died, so a letter to her must not ask for a phone number, though she
  // has none.
  const day = { id: 'a', label: '기일', date: '2015-06-01' }
  const gone = await personOf(me, { name: '외할머니', relation: '할머니', anniversaries: [day] })
  await save(me, [gone], { deliveryMode: 'scheduled_share', scheduledAt: '2027-06-01T00:00:00.000Z' })
  expect([await proposed('me_contact'), await proposed('me_guardian')]).toEqual([undefined, undefined])
  // Three letters have been saved by now, yet the title counts one.
  expect((await proposed('home_arriving'))?.title).toBe('편지 1통이 가는 중이에요')
})

// Before there is a will, neither card appears. The text alone calls for both, and 지수 then fills
// both roles, which takes two separate steps: naming a guardian and listing a reader.
test('a will that nobody would get asks for a reader and for a guardian', async () => {
  const jisu = await personOf(me, { name: '지수', phone: '01033334444' })
  const asked = async () => [await proposed('me_reader'), await proposed('me_guardian')].map(card => card?.title)
  expect(await asked()).toEqual([undefined, undefined])
  await me.call('PUT', `/legacy/wills/${jisu.id}`, { willText: '고마웠어' })
  expect(await asked()).toEqual(['유언장 열람인을 정해 주세요', '믿는 사람을 정해 주세요'])
  await nameGuardians(me, [jisu])
  await me.call('PATCH', '/legacy', { willReaders: [jisu.id] })
  expect(await asked()).toEqual([undefined, undefined])
})

// Her birthday on the 3rd would be nearer than the 기일 on the 4th, yet the 기일 is proposed: the
// birthday of somebody who has died is passed over. The missing preset keeps the card from
// suggesting a delivery.
test('a day of mourning promises no delivery, and wishes nobody a good time', async () => {
  const gone = { name: '외할머니', relation: '할머니', birthdate: '1930-12-03' }
  await personOf(me, { ...gone, anniversaries: [{ id: 'a', label: '기일', date: '2015-12-04' }] })
  const day = await proposed('me_occasion')
  expect(day).toMatchObject({ title: '3일 뒤 외할머니의 기일이에요', sub: '그리운 마음을 편지에 담아 보세요' })
  expect(day?.action).not.toHaveProperty('preset')
})

// A draft already counts as the first letter, so the card for it goes and the one for undated
// letters comes. The gap is measured from that draft and shows up after 30 days.
test('the first letter gives way to the draft that it is, and to the long gap after it', async () => {
  const friend = await personOf(me, { name: '지수' })
  expect(await proposed('me_first_letter')).toBeDefined()
  await save(me, [friend], { deliveryMode: null })
  expect([await proposed('me_first_letter'), await proposed('me_person_gap')]).toEqual([undefined, undefined])
  expect((await proposed('me_undated'))?.action).toMatchObject({ params: { mailbox: 'draft' } })
  await service.wait(30 * DAY)
  expect((await proposed('me_person_gap'))?.title).toBe('지수에게 쓴 지 30일이 됐어요')
})

// The person gives three reasons for a card: a birthday tomorrow, a draft and an unread letter.
// All of them exist before the person is made private, so hiding has to work on what is already
// there.
test('nothing private is named or counted, even while the private view is open', async () => {
  const secret = await personOf(me, { name: '비밀', phone: '01033334444', birthdate: '1990-12-02' })
  await save(me, [secret], { deliveryMode: null })
  await letterFrom('01033334444', '비밀')
  await me.call('PATCH', `/recipients/${secret.id}/private`, { private: true })
  const { token } = (await me.call('POST', '/me/private-view/unlock', {})).body
  const open = async (path: string) =>
    JSON.stringify((await me.call('GET', path, undefined, { 'x-private-view': token })).body)
  // Shows that the token does open the private view; otherwise the checks below would prove
  // nothing about it.
  expect(await open('/recipients')).toContain('비밀')
  for (const path of ['/me/home-banners', '/me/next-actions'])
    expect(await open(path)).not.toMatch(/비밀|me_unread|me_undated/)
})

// The draw differs from call to call, so the test names just those kinds that chance cannot remove
// and lets the rest vary.
test('a deal by chance keeps what is pressing, the write card and what only the device can judge', async () => {
  await letterFrom('01033334444', '민지')
  const { banners } = (await me.call('GET', '/me/home-banners?random=1')).body
  expect(banners).toContainEqual({ kind: 'fixed', fixed: { type: 'write' } })
  expect(banners).toHaveLength(10)
  expect(await dealt('?random=1')).toEqual(
    expect.arrayContaining(['me_unread', 'me_first_letter', 'me_calendar_link', 'me_photo_link', 'me_velu_color']),
  )
})

test('what is put off comes back after a week and what is stopped never, on home as well', async () => {
  await me.call('POST', '/me/next-actions/dismiss', { kind: 'me_first_letter', mode: 'later' })
  await me.call('POST', '/me/next-actions/dismiss', { kind: 'me_photo_link', mode: 'stop' })
  // One second short of a week the card is still hidden, and with the next second it is back. The
  // stopped card stays away at that same moment.
  await service.wait(7 * DAY - 1)
  expect(await proposed('me_first_letter')).toBeUndefined()
  await service.wait(1)
  expect(await proposed('me_first_letter')).toMatchObject({ tied: true, action: { label: '쓰기' } })
  expect(await proposed('me_photo_link')).toBeUndefined()
  expect(await dealt()).not.toContain('me_photo_link')
})

test('what was passed over on three days makes room, while a letter that waits stays in front', async () => {
  await me.call('PATCH', '/me/self-initiate', { off: true })
  const leads: Record<string, number> = {}
  // Opens home once a day and counts which card comes first. The opening itself matters, as it
  // records the card as shown and so moves the turns on.
  const open = async () => {
    const [first = ''] = await dealt()
    leads[first] = (leads[first] ?? 0) + 1
    await service.wait(DAY)
  }
  // Six cards at three days each take 18 days, and one more round takes six, which makes 24 days
  // and four for each card.
  for (let day = 1; day <= 24; day++) await open()
  // Three days for each of the six, and then a day by turns.
  expect(Object.values(leads)).toEqual([4, 4, 4, 4, 4, 4])
  await letterFrom('01033334444', '민지')
  // A waiting letter leads on all five days, as it takes no part in the turns.
  for (let day = 1; day <= 5; day++) await open()
  expect(leads.me_unread).toBe(5)
})

// 지수 has been written to, so the pet is the one person left without a letter and would be named if
// pets counted.
test('a pet to whom nobody has written is not what home proposes', async () => {
  await send(me, [await personOf(me, { name: '지수', phone: '01033334444' })])
  await personOf(me, { name: '콩이', relation: '강아지', isPet: true })
  expect(await proposed('me_unwritten')).toBeUndefined()
})

test('the vault is a next action once somebody is to read it, and never a card of home', async () => {
  expect(await proposed('me_vault')).toBeUndefined()
  const { id } = await personOf(me, { name: '민지', phone: '01033334444' })
  // Puts the reader straight into the store, under the key that the next actions look up.
  service.service.items.put(me.user.id, 'vaultReaders', id, id)
  expect((await proposed('me_vault'))?.action).toMatchObject({ path: '/legacy/vault' })
  expect(await dealt()).not.toContain('me_vault')
})

test('pushes are proposed until a phone takes them', async () => {
  expect((await proposed('me_push_off'))?.action.type).toBe('enablePush')
  await me.call('POST', ENDPOINTS.me.pushToken, { token: 'phone', platform: 'android' })
  expect(await proposed('me_push_off')).toBeUndefined()
})

test('every screen that is led to exists', async () => {
  // An empty balance brings up the card for it, so that its path is checked along with the others.
  service.service.db.run('update users set ml = 0')
  const { banners } = (await me.call('GET', '/banners')).body
  const paths = [
    ...(await actions()).flatMap(({ action }) => ('path' in action ? action.path : [])),
    ...banners.map(({ route }: { route: string }) => route),
  ]
  expect((await proposed('me_velu_low'))?.action).toMatchObject({ path: '/settings/points', params: { tab: 'charge' } })
  // A path may be a file of its own or the index of a folder. Actions without a path, such as the
  // one that turns on pushes, were left out above.
  expect(paths.filter(path => !existsSync(`routes${path}.tsx`) && !existsSync(`routes${path}/index.tsx`))).toEqual([])
})

test('only an owner gets the statistics, whose day begins at midnight in Korea', async () => {
  const friend = await personOf(me, { name: '지수', phone: '01033334444' })
  await send(me, [friend])
  await save(me, [friend], { deliveryMode: 'scheduled_share', scheduledAt: '2027-01-01T00:00:00.000Z' })
  // Carries the clock past midnight in Korea. Of the four letters, the first two then belong to
  // yesterday, so two are created today and one of these is sent.
  await service.wait(15 * 3600)
  await send(me, [friend])
  await save(me, [friend], { deliveryMode: null })
  expect((await me.call('GET', '/stats/summary')).status).toBe(403)
  changeUser(service.service, me.user.id, { isOwner: true })
  expect((await me.call('GET', '/stats/summary')).body).toEqual({
    totalLetters: 4,
    createdToday: 2,
    sentToday: 1,
    pendingLetters: 1,
    savedLetters: 1,
  })
})
