/*
 * These tests drive the next-action routes of one person's record as Minsu, over HTTP-like calls
 * on a new service for each test. Letters, invitations and profile fields are set up through the
 * same kind of calls, the clock is moved by hand, and then the ordered kinds of the proposals are
 * compared. Order matters in the expectations, and so does absence: a kind that is not listed must
 * not appear.
 */
import { answerAsGuardian, linkTo, nameGuardians, staySilent } from '@/server/legacy/testing'
import { type TestService, testService } from '@/server/testing'
import { type Member, mailbox, member, personOf, save, send } from '@/server/testMembers'

/**
 * Jiyeong's number is also given to 하나 and to the father further down; each test opens its own
 * service, so these people never meet.
 */
const [MINSU, JIYEONG] = ['01011112222', '01033334444']
const DAY_S = 86_400

let service: TestService
let minsu: Member
beforeEach(async () => {
  service = await testService()
  minsu = await member(service, MINSU, '민수')
  // The clock moves by seconds, so Minsu's account is an hour old when a test begins.
  await service.wait(3600)
})
afterEach(() => service.close())

const actions = async (id: string) => (await minsu.call('GET', `/recipients/${id}/next-actions`)).body.actions
const kinds = async (id: string) => (await actions(id)).map(({ kind }: { kind: string }) => kind)
/**
 * With a note and a picture on the record, 'notes' and 'album' stay out of the list, which leaves
 * only the kinds a test is about.
 */
const FULL = { notes: ['커피'], gallery: ['/uploads/a.jpg'] }

test('what waits between two people comes before what is missing of the record', async () => {
  const { code } = (await minsu.call('GET', '/me/invite-link')).body
  const jiyeong = await member(service, JIYEONG, '지영')
  await jiyeong.call('POST', `/invites/${code}/accept`)
  // The birthdate is chosen against the clock of the test service: 3 December is two days ahead,
  // inside the 14 days in which a birthday is proposed.
  const { id } = await personOf(minsu, { name: '지영', phone: JIYEONG, birthdate: '1990-12-03' })
  expect(await kinds(id)).toEqual(['welcome', 'birthday', 'first_letter', 'notes', 'album'])
  expect((await actions(id))[1].title).toBe('2일 뒤 지영이의 생일이에요')

  await minsu.call('POST', '/me/invite-welcome', { recipientId: id })
  // Accepting the invitation has already put Minsu among Jiyeong's people, so she can write
  // without adding him.
  const [friend] = (await jiyeong.call('GET', '/recipients')).body.recipients
  await send(jiyeong, [friend], { title: '고마워' })
  const [letter] = await mailbox(minsu)
  const draft = (await save(minsu, [{ id }], { title: '답장', deliveryMode: undefined, status: undefined })).body
    .message
  // The array must match in length as well, so this also checks that 'welcome', 'birthday' and
  // 'first_letter' are gone. The draft alone ends 'first_letter', because drafts count among the
  // written letters.
  expect(await actions(id)).toMatchObject([
    { kind: 'unread_letter', sub: '‘고마워’', action: { type: 'receivedLetter', id: letter.id } },
    { kind: 'draft', sub: '‘답장’', action: { type: 'openMessage', id: draft.id } },
    { kind: 'notes' },
    { kind: 'album' },
  ])
})

test('whoever joined is to be greeted until a letter has gone to them', async () => {
  const { code } = (await minsu.call('GET', '/me/invite-link')).body
  const jiyeong = await member(service, JIYEONG, '지영')
  await jiyeong.call('POST', `/invites/${code}/accept`)
  const { id } = await personOf(minsu, { name: '지영', phone: JIYEONG, birthdate: '1990-06-06', ...FULL })
  // A letter greets only if it is dated strictly later than the moment the account was created, so
  // time has to pass before one is written.
  await service.wait(60)
  await save(minsu, [{ id }], { deliveryMode: undefined, status: undefined })
  // A draft has reached nobody and leaves the greeting in place; the letter sent next removes it.
  expect(await kinds(id)).toEqual(['welcome', 'draft'])
  await send(minsu, [{ id }])
  expect(await kinds(id)).toEqual(['draft'])
})

test('a letter that was read is offered again, to be answered, until somebody has written back', async () => {
  const jiyeong = await member(service, JIYEONG, '지영')
  await send(jiyeong, [await personOf(jiyeong, { name: '민수', phone: MINSU })])
  const [letter] = await mailbox(minsu)
  await minsu.call('GET', `/memorials/${letter.id}`)
  // As from the button under a stranger's letter.
  const { id } = await personOf(minsu, { name: '지영', phone: JIYEONG, birthdate: '1990-06-06', ...FULL })
  // Both are proposed: with nothing written yet, the letter is unanswered and the first letter is
  // still to come.
  expect(await actions(id)).toMatchObject([
    { kind: 'reply', action: { type: 'receivedLetter', id: letter.id } },
    { kind: 'first_letter' },
  ])
  await service.wait(60)
  await send(minsu, [{ id }])
  expect(await kinds(id)).toEqual([])
})

test('after a month without a letter a postcard is proposed', async () => {
  const { id } = await personOf(minsu, { name: '하나', phone: JIYEONG, birthdate: '1990-06-06', ...FULL })
  await send(minsu, [{ id }])
  expect(await kinds(id)).toEqual([])
  // 31 days are past the limit of 30, and the June birthday is still too far away to add a
  // proposal of its own.
  await service.wait(31 * DAY_S)
  expect(await actions(id)).toMatchObject([{ kind: 'postcard', action: { type: 'compose', postcard: true } }])
  service.service.settings.change({ features: { postcard: false } })
  expect(await kinds(id)).toEqual([])
})

test('a dismissed proposal stays away for a week or for good, one that nobody taps makes room', async () => {
  const { id } = await personOf(minsu, { name: '하나', birthdate: '1990-06-06' })
  const report = (what: string, body: object) => minsu.call('POST', `/recipients/${id}/next-actions/${what}`, body)
  expect(await kinds(id)).toEqual(['first_letter', 'notes', 'album'])
  await report('dismiss', { kind: 'notes', mode: 'later' })
  await report('dismiss', { kind: 'album', mode: 'stop' })
  expect(await kinds(id)).toEqual(['first_letter'])
  // Seven showings on seven days do two things at once: the week of the 'later' dismissal runs
  // out, so 'notes' returns, and 'first_letter' has gone untapped long enough to fall behind it.
  // 'album' was stopped and stays away.
  for (let day = 0; day < 7; day++) {
    await report('event', { kind: 'first_letter', event: 'shown' })
    await service.wait(DAY_S)
  }
  expect(await kinds(id)).toEqual(['notes', 'first_letter'])
  await report('event', { kind: 'first_letter', event: 'clicked' })
  expect(await kinds(id)).toEqual(['first_letter', 'notes'])
})

test('nothing is told of a hidden person', async () => {
  const { id } = await personOf(minsu, { name: '하나' })
  await minsu.call('PATCH', `/recipients/${id}/private`, { private: true })
  expect((await minsu.call('GET', `/recipients/${id}/next-actions`)).status).toBe(404)
})

test('the news of a death is no letter from the dead', async () => {
  const father = await member(service, JIYEONG, '김상철')
  await personOf(father, { name: '민수', phone: MINSU })
  await nameGuardians(father, [await personOf(father, { name: '영호', phone: '01055556666' })])
  // No birthdate and no letter to him: for a living person this would bring up 'birthdate' and
  // 'first_letter'.
  const { id } = await personOf(minsu, { name: '아빠', phone: JIYEONG, ...FULL })
  await staySilent(service)
  await answerAsGuardian(linkTo(service, '01055556666', 'g'), 'died')
  expect(await mailbox(minsu)).toContainEqual(expect.objectContaining({ context: '부고 안내', readAt: null }))
  // An unread letter may still be proposed for the dead, so the empty list shows that the notice,
  // unread in the mailbox, is not taken for a letter from him.
  expect(await kinds(id)).toEqual([])
})
