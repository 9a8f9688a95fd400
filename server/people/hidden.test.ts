/*
 * Checks that nothing gives away a person whom Minsu has hidden while his private view is locked.
 * Each test starts from a new service with Minji among his people, then hides, deletes, adds or
 * writes in some order. Where a letter might show, places() searches Minsu's answers and pushes
 * for its title or id and returns a sorted list of hits. Shown people go through the same search,
 * which proves that it can find something when hidden ones give an empty list.
 */
import { DAY_S } from '@/server/legacy/testing'
import { everyAnswer, type TestService, testService } from '@/server/testing'
import { changePhone, type Member, mailbox, member, personOf, save, send, withdraw } from '@/server/testMembers'

const [MINSU, MINJI, COLLEAGUE] = ['01011112222', '01033334444', '01055556666']

let service: TestService
let minsu: Member
let minji: Member
let person: { id: string }
beforeEach(async () => {
  service = await testService()
  minsu = await member(service, MINSU, '민수')
  minji = await member(service, MINJI, '민지')
  person = await personOf(minsu, { name: '민지', phone: MINJI })
})
afterEach(() => service.close())

const hide = () => minsu.call('PATCH', `/recipients/${person.id}/private`, { private: true })
/**
 * The person is hidden by the time this runs, so the deletion carries the token of an unlocked
 * private view.
 */
const remove = async () => {
  const { token } = (await minsu.call('POST', '/me/private-view/unlock', {})).body
  await minsu.call('DELETE', `/recipients/${person.id}`, undefined, { 'x-private-view': token })
}
/**
 * The variable person keeps the id of the first one, which hide and remove go on using.
 */
const addAgain = () => personOf(minsu, { name: '민지', phone: MINJI })
const writeAs = async (from: Member) =>
  send(from, [await personOf(from, { name: '민수', phone: MINSU })], { title: '우리 백일', giftPackId: 'velu_100' })
const leave = async () => {
  await withdraw(minji)
  await service.wait(31 * DAY_S)
}

/** Where something of a letter or gift shows while private view is locked: in which answers, and on the lock screen. */
async function places() {
  const { db, outbox } = service.service
  // Ids count as well as the title, since an answer that only names the letter by its id gives it
  // away too.
  const traces = [
    '우리 백일',
    ...db
      .all<{ id: string }>(
        "select id from letters where data like '%백일%' union select id from received where data like '%백일%'",
      )
      .map(({ id }) => id),
  ]
  const isNamedIn = (text: string) => traces.some(trace => text.includes(trace))
  const answers = await everyAnswer(service, minsu.user.id)
  // Eight characters, a hyphen and 27 more make the 36 of a UUID. With :id in their place, the
  // paths of several letters become one entry in the set.
  const found = new Set(
    answers.filter(([, body]) => isNamedIn(body)).map(([path]) => path.replace(/[0-9a-f]{8}-[\w-]{27}/, ':id')),
  )
  const pushes = outbox.latest().filter(({ userId }) => userId === minsu.user.id)
  if (pushes.some(({ data }) => isNamedIn(data.title + data.text))) found.add('lock screen')
  return [...found].sort()
}

/** Everything that asks whether the sender is hidden; their own page, if they have one, is the last. */
const ALL = [
  'agent/briefing',
  'lock screen',
  'me/home-banners',
  'me/next-actions',
  'me/velu-gifts',
  'me/velu-gifts/pending',
  'memorials',
  'memorials/:id',
  'recipients/:id/next-actions',
]
/**
 * Returns a function instead of running the acts, because the tables below are built before
 * beforeEach has made a service. The acts run strictly one after another, as their order is what
 * many cases differ in.
 */
const inTurn =
  (...acts: (() => Promise<unknown>)[]) =>
  async () => {
    for (const act of acts) await act()
  }
const minjiWrites = () => writeAs(minji)
const wait = () => service.wait(60)

// What counts is how the sender stood when the letter came. Added anew before she writes, Minji is
// shown and the letter is everywhere; if she writes after her hidden entry was deleted, the letter
// stays hidden even when she is added a minute later. The colleague shares only her name and has
// no page among Minsu's people, so slice drops the last entry.
test.each<[string, string[], () => Promise<unknown>]>([
  ['somebody shown', ALL, minjiWrites],
  ['somebody hidden', [], inTurn(hide, minjiWrites)],
  ['somebody hidden who has another number', [], inTurn(hide, () => changePhone(minji, '01077777777'), minjiWrites)],
  ['somebody hidden who has left since', [], inTurn(hide, minjiWrites, leave)],
  ['somebody hidden and then deleted', [], inTurn(hide, remove, minjiWrites)],
  ['somebody hidden, deleted, and added anew', ALL, inTurn(hide, remove, addAgain, minjiWrites)],
  // Whoever has the phone for a minute may know the number.
  ['somebody hidden who is added anew', [], inTurn(hide, minjiWrites, addAgain)],
  ['somebody hidden and deleted who is added anew later', [], inTurn(hide, remove, minjiWrites, wait, addAgain)],
  ['the same who has left since', [], inTurn(hide, remove, minjiWrites, wait, addAgain, leave)],
  [
    'a colleague with the name of somebody hidden',
    ALL.slice(0, -1),
    inTurn(hide, async () => writeAs(await member(service, COLLEAGUE, '민지'))),
  ],
])('a letter with a gift from %s', async (_, shown, act) => {
  await act()
  await service.wait(60)
  expect(await places()).toEqual(shown)
})

test('letters of somebody who has left show with them again', async () => {
  await inTurn(hide, minjiWrites, leave)()
  service.service.db.run('update people set isPrivate = 0')
  expect(await places()).toContain('memorials')
})

test.each([
  [
    'somebody shown',
    ['lock screen', 'me/point-transactions', 'messages', 'messages/:id', 'notifications/sent'],
    remind,
  ],
  ['somebody hidden', [], inTurn(hide, remind)],
])('a letter that waits for %s', async (_, shown, act) => {
  await act()
  expect(await places()).toEqual(shown)
})

test('somebody hidden is named by no list, no lock screen and no name that is taken, while private view is locked', async () => {
  const { code } = (await minsu.call('GET', '/me/invite-link')).body
  await minsu.call('POST', '/notify-contacts', { name: '민지', phone: MINJI })
  const guardian = await personOf(minji, { name: '민수', phone: MINSU })
  await minji.call('PUT', '/guardians/by-recipients', { recipientIds: [guardian.id] })
  await minji.call('POST', '/notify-contacts', { name: '엄마', phone: COLLEAGUE })
  // Comes after the contacts and guardians are set up and before Minji's two acts, so both pushes
  // are about somebody already hidden.
  await hide()

  await minji.call('POST', '/guardians/share-notice-list')
  await minji.call('POST', `/invites/${code}/accept`)
  const pushes = service.service.outbox.latest().filter(({ userId }) => userId === minsu.user.id)
  expect(pushes.map(({ data }) => data.text)).toEqual(['새 소식이 있어요', '새 소식이 있어요'])

  const { token } = (await minsu.call('POST', '/me/private-view/unlock', {})).body
  const expectHidden = async (path: string, list: string) => {
    const open = await minsu.call('GET', path, undefined, { 'x-private-view': token })
    // The path stands in both arrays so that a failure tells which list it was.
    expect([path, (await minsu.call('GET', path)).body[list].length, open.body[list].length]).toEqual([path, 0, 1])
  }
  await expectHidden('/notify-contacts', 'notifyContacts')
  await expectHidden('/notice-shares', 'noticeShares')
  await minsu.call('POST', '/blocks', { name: '민지', phone: MINJI })
  await expectHidden('/blocks', 'blocks')
  // A refusal here would tell that somebody hidden has the name.
  expect((await minsu.call('POST', '/recipients', { name: '민지' })).status).toBe(200)
  const sameNumber = await minsu.call('POST', '/notify-contacts', { name: '아무개', phone: MINJI })
  expect(sameNumber.body.notifyContact.name).toBe('아무개')

  const letter = { recipientIds: [person.id] }
  const isHidden = async (headers = {}) => (await minsu.call('POST', '/me/private-view/hides', letter, headers)).body
  expect([await isHidden(), await isHidden({ 'x-private-view': token })]).toEqual([{ hidden: true }, { hidden: false }])
})

/**
 * Has to be a function declaration: the table above uses it before this line is reached, where a
 * const would throw. The letter is due at nine in the morning of 3 December in Korea, so a day's
 * wait from the 1st leaves it waiting.
 */
async function remind() {
  await save(minsu, [person], {
    title: '우리 백일',
    deliveryMode: 'scheduled_share',
    scheduledAt: '2026-12-03T00:00:00Z',
  })
  await service.wait(DAY_S)
}

test('a letter to two people, one of them hidden since, is named by no push once it is deleted', async () => {
  const colleague = await member(service, COLLEAGUE, '동료')
  const other = await personOf(minsu, { name: '동료', phone: COLLEAGUE })
  const { body } = await send(minsu, [person, other], { title: '우리 백일' })
  await hide()
  const { token } = (await minsu.call('POST', '/me/private-view/unlock', {})).body
  await minsu.call('DELETE', `/messages/${body.message.id}`, undefined, { 'x-private-view': token })
  // The colleague still has the letter after Minsu's deletion and opens it only now, when the
  // other recipient is hidden.
  const [{ id }] = await mailbox(colleague)
  await colleague.call('GET', `/memorials/${id}`)
  const pushes = service.service.outbox.latest().filter(({ userId }) => userId === minsu.user.id)
  expect(pushes.map(({ data }) => data.title).join()).not.toContain('백일')
})
