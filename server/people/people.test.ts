/*
 * Drives a fresh test service through its HTTP-like calls and checks what members see of their
 * people: entries, links to accounts, private people, invitations, birth dates, self personas and
 * reminders. Each test starts with one signed-up member, minsu, whose calls change the state, and
 * then reads that state back through further calls or through the outbox of notices. The service
 * and minsu are shared variables replaced before each test, so nothing carries over between tests.
 * Time moves through service.wait, so the order of sign-ups, letters and waits is often the very
 * thing under test.
 */
import { sha256 } from '@/server/core/tokens/sha256'
import { type TestService, testService } from '@/server/testing'
import {
  balance,
  changePhone,
  letters,
  type Member,
  member,
  personOf,
  save,
  send,
  withdraw,
} from '@/server/testMembers'

/**
 * The second number is often noted in minsu's people before anyone signs up with it, which lets a
 * test choose when the account behind an entry appears.
 */
const [MINSU, JIYEONG] = ['01011112222', '01033334444']

let service: TestService
let minsu: Member
beforeEach(async () => {
  service = await testService()
  minsu = await member(service, MINSU, '민수')
  // Minsu's sign-up lies an hour before anything a test does, and the waits inside the tests count
  // on from here.
  await service.wait(3600)
})
// Each test opens its own service, so each has to close it too, even after a failed assertion.
afterEach(() => service.close())

/**
 * The spread comes last, so a relation given in fields replaces the default one.
 */
const add = (fields: object) => minsu.call('POST', '/recipients', { relation: '친구', ...fields })
/**
 * The default user is looked up at each call, so it is the minsu of the running test and not one
 * from an earlier test.
 */
const people = async (user = minsu) => (await user.call('GET', '/recipients')).body.recipients
/**
 * Entries come newest first, so index 0 is the latest notice. An outbox entry without a push still
 * yields an element, undefined, which is why callers read push?.type.
 */
const pushes = (user: Member) =>
  service.service.outbox.latest().flatMap(({ userId, data }) => (userId === user.user.id ? [data.push] : []))
const newcomer = () => member(service, JIYEONG, '지영')

test('a person is kept field by field; pictures from elsewhere are left out', async () => {
  // The values are untidy on purpose: spaces around the name and after the e-mail address,
  // capitals in the address, and a phone number in international form. The leap day 2000-02-29 is
  // a real date and has to pass.
  const fields = {
    name: ' 지영 ',
    phone: '+82 10-3333-4444',
    email: 'Jiyeong@Example.com ',
    birthdate: '2000-02-29',
    avatarUrl: '/avatar/color?hex=ffaa00',
    gallery: ['/uploads/a.jpg', 'https://elsewhere.example/b.jpg'],
    notes: ['커피를 좋아해요'],
  }
  const { recipient } = (await add(fields)).body
  // Name and e-mail address are trimmed, and the address is lowercased. In the phone number +82
  // becomes 0 and the separators go, giving 01033334444. The picture from elsewhere is dropped
  // from the gallery without failing the request.
  const kept = {
    name: '지영',
    phone: JIYEONG,
    email: 'jiyeong@example.com',
    birthdate: '2000-02-29',
    avatarUrl: '/avatar/color?hex=ffaa00',
    gallery: ['/uploads/a.jpg'],
    notes: ['커피를 좋아해요'],
    anniversaries: [],
  }
  expect(recipient).toMatchObject(kept)
  // The new relation is taken while the foreign avatar is ignored. The earlier avatar stays, as
  // kept still holds it in the next assertion, rather than being cleared.
  const change = { relation: '동료', avatarUrl: 'https://elsewhere.example/c.jpg' }
  const changed = (await minsu.call('PATCH', `/recipients/${recipient.id}`, change)).body.recipient
  expect(changed).toMatchObject({ ...kept, relation: '동료' })
  expect(await people()).toEqual([changed])
})

test('an e-mail address that is none is refused with a word, and an empty one is none', async () => {
  // Only a non-empty value that isn't an address is an error. The empty string below is stored as
  // null, so a form can send a blank field.
  const refused = await add({ name: '지영', email: 'nope' })
  expect(refused).toMatchObject({ status: 400, body: { message: '이메일 주소를 다시 확인해 주세요.' } })
  expect((await add({ name: '지영', email: '' })).body.recipient.email).toBeNull()
})

test('names are unique among those who are there', async () => {
  const { recipient } = (await add({ name: '지영' })).body
  // The trailing space doesn't make this a new name, since names are compared after trimming.
  expect(await add({ name: '지영 ' })).toMatchObject({ status: 409, body: { error: 'duplicate_name' } })
  await minsu.call('DELETE', `/recipients/${recipient.id}`)
  expect(await people()).toEqual([])
  const other = (await add({ name: '지영' })).body.recipient
  // A deleted person gives up the name, so someone else could take it. Restoring therefore has to
  // check again, and it succeeds only once the other one is renamed.
  expect((await minsu.call('POST', `/recipients/${recipient.id}/restore`)).body.error).toBe('duplicate_name')
  await minsu.call('PATCH', `/recipients/${other.id}`, { name: '지영이' })
  await minsu.call('POST', `/recipients/${recipient.id}/restore`)
  expect(await people()).toHaveLength(2)
})

test('whoever is deleted and added again has the letters to them, and nothing noted by mistake', async () => {
  const jiyeong = await member(service, JIYEONG, '지영')
  // The anniversary, the pet flag and the birth date stand for details noted by mistake. All three
  // are sent differently when the person is added again.
  const anniversaries = [{ id: '1', label: '결혼기념일', date: '2020-01-01' }]
  const person = await personOf(minsu, {
    name: '지영',
    phone: JIYEONG,
    birthdate: '2010-05-05',
    isPet: true,
    anniversaries,
  })
  // Born on 2010-05-05, the person turns 20 in 2030, so the letter is still waiting when the entry
  // is deleted and added again.
  await save(minsu, [person], { deliveryMode: 'age', deliveryAge: 20, deliveryAgeRecipientId: person.id })
  await minsu.call('DELETE', `/recipients/${person.id}`)
  // A stranger has her number by now.
  await changePhone(jiyeong, '01055556666')
  await member(service, JIYEONG, '하나')
  // Name and phone match the deleted entry, so that entry comes back under its old id. Its number
  // now belongs to another account, which makes this the case where looking up the phone afresh
  // would link the wrong person.
  await add({ name: '지영', phone: JIYEONG, relation: '연인', birthdate: null, isPet: false, anniversaries: [] })
  // The userId is still that of the first holder, although she has changed her number. The flag
  // and the anniversaries come from the new input, not from the deleted entry.
  expect(await people()).toMatchObject([{ id: person.id, userId: jiyeong.user.id, isPet: false, anniversaries: [] }])
  expect(await letters(minsu)).toMatchObject([
    { deliveryMode: 'age', recipients: [{ relation: '연인', deleted: false }] },
  ])
})

const DAY_OF_DEATH = [{ id: '1', label: '기일', date: '2020-01-01' }]
// The last column is the expected deleted flag of the letter's recipient. Without the day of death
// in the new entry, the letter keeps pointing at a deleted person; with it, the letter belongs to
// him again.
test.each([
  ['isn’t sent where the new entry knows nothing of his death', [], true],
  ['is his again where it does', DAY_OF_DEATH, false],
])('a letter kept for a father who is deleted and added again %s', async (_, anniversaries, deleted) => {
  const father = { name: '아빠', phone: JIYEONG }
  const { id } = await personOf(minsu, { ...father, anniversaries: DAY_OF_DEATH })
  await save(minsu, [{ id }], { deliveryMode: 'scheduled_share', scheduledAt: '2026-12-10T00:00:00.000Z' })
  await minsu.call('DELETE', `/recipients/${id}`)
  await add({ ...father, anniversaries })
  // Ten days take the clock past the scheduled 10 December, so a letter still marked as scheduled
  // was really held back and isn't merely early.
  await service.wait(10 * 86_400)
  expect(await letters(minsu)).toMatchObject([{ status: 'scheduled', recipients: [{ deleted }] }])
})

test('someone with an account is shown as such, unless they don’t want to be found', async () => {
  await add({ name: '지영', phone: JIYEONG })
  // The entry is made before the account exists. The link shows up once she joins, with no change
  // to the entry, and goes again when she turns discovery off.
  expect(await people()).toMatchObject([{ linked: false, userId: null }])
  const jiyeong = await newcomer()
  expect(await people()).toMatchObject([{ linked: true, userId: jiyeong.user.id, status: 'connected' }])
  await jiyeong.call('PUT', '/me/phone-discoverable', { enabled: false })
  expect(await people()).toMatchObject([{ linked: false, userId: null }])
})

test('contacts who use the service are found by the hashes of their numbers, unless they don’t want to be', async () => {
  const jiyeong = await newcomer()
  // Only the first number has an account here, so the answer must return that one hash and leave
  // the other out.
  const hashes = [JIYEONG, '01099998888'].map(sha256)
  const members = async () => (await minsu.call('POST', '/contacts/members', { hashes })).body.members
  expect(await members()).toEqual([sha256(JIYEONG)])
  await jiyeong.call('PUT', '/me/phone-discoverable', { enabled: false })
  expect(await members()).toEqual([])
})

test('a private person is hidden with the letters to and from them', async () => {
  const { recipient } = (await add({ name: '지영', phone: JIYEONG })).body
  const jiyeong = await newcomer()
  // This letter is sent before she is made private, so hiding has to reach back to what already
  // exists.
  const written = (await send(minsu, [recipient])).body.message.id
  await minsu.call('PATCH', `/recipients/${recipient.id}/private`, { private: true })
  await send(jiyeong, [await personOf(jiyeong, { name: '민수', phone: MINSU })])
  // Her letter does arrive and is announced, but the push is marked as masked, as the sender is
  // hidden by then.
  expect(pushes(minsu)[0]).toMatchObject({ type: 'memorial_arrived', masked: true })

  // Returns the number of letters written, the number received and the error for opening the
  // written one directly. Checking the direct path matters because a letter missing from a list
  // could still be opened by its id.
  const seen = async (headers?: Record<string, string>) => {
    const ask = async (path: string) => (await minsu.call('GET', path, undefined, headers)).body
    const [{ messages }, { memorials }] = [await ask('/messages'), await ask('/memorials')]
    return [messages.length, memorials.length, (await ask(`/messages/${written}`)).error]
  }
  // The error is not_found, the same as for a letter that doesn't exist, so the answer doesn't
  // give away that something is hidden.
  expect(await seen()).toEqual([0, 0, 'not_found'])
  const { token } = (await minsu.call('POST', '/me/private-view/unlock', {})).body
  // Unlocking applies to requests that carry the token. With it each list has its one letter, and
  // the direct read has no error.
  expect(await seen({ 'x-private-view': token })).toEqual([1, 1, undefined])
})

test('while private view is locked, writes succeed and tell nothing of a hidden person', async () => {
  const jiyeong = await newcomer()
  const { code } = (await jiyeong.call('GET', '/me/invite-link')).body
  const { id } = await personOf(minsu, { name: '지영', phone: JIYEONG, notes: ['비밀'] })
  // The version is taken off because the recipients inside a letter don't carry one, and toEqual
  // below would fail on the extra field.
  const { version: _, ...friend } = await personOf(minsu, { name: '철수' })
  const letter = `/messages/${(await save(minsu, [friend])).body.message.id}`
  await minsu.call('PATCH', `/recipients/${id}/private`, { private: true })

  // These two fields are all a locked answer may hold. The comparisons use toEqual, so a leaked
  // name, phone or note would fail the test.
  const hidden = { id, isPrivate: true }
  // Both paths lead to the same hidden entry: the invitation comes from the account that the entry
  // is already linked to.
  for (const path of [`/recipients/${id}/restore`, `/invites/${code}/accept`]) {
    expect((await minsu.call('POST', path)).body.recipient).toEqual(hidden)
  }
  // Three ways of writing that return a letter: saving, forwarding and changing recipients. Each
  // mixes the hidden person with a visible one, who must come back in full.
  const answers = [
    await save(minsu, [{ id }, friend]),
    await minsu.call('POST', `${letter}/forward`, { recipientIds: [id, friend.id] }),
    await minsu.call('PATCH', letter, { recipients: [{ id }, friend] }),
  ]
  for (const { body } of answers) expect(body.message.recipients).toEqual([hidden, friend])

  const { token } = (await minsu.call('POST', '/me/private-view/unlock', {})).body
  const unlocked = await minsu.call('GET', letter, undefined, { 'x-private-view': token })
  // The locked writes passed only an id for the hidden person. Name and notes are still there
  // after unlocking, so those writes didn't overwrite the entry with its masked form.
  expect(unlocked.body.message.recipients[0]).toMatchObject({ name: '지영', notes: ['비밀'] })
})

describe('invitations', () => {
  const codeOf = async (user: Member) => (await user.call('GET', '/me/invite-link')).body.code

  test('accepting connects both, and a first letter earns both their ml, once', async () => {
    const code = await codeOf(minsu)
    expect(code).toMatch(/^[A-Za-z0-9]{10}$/)
    const jiyeong = await newcomer()
    expect((await jiyeong.call('GET', `/invites/${code}`)).body).toMatchObject({
      status: 'ready',
      inviter: { name: '민수' },
    })
    const accepted = (await jiyeong.call('POST', `/invites/${code}/accept`)).body
    expect(accepted).toMatchObject({ status: 'added', recipient: { name: '민수', phone: MINSU, linked: true } })
    // Accepting again is no error but reports that it was done, and looking at the invitation now
    // says the same.
    expect((await jiyeong.call('POST', `/invites/${code}/accept`)).body.status).toBe('already')
    expect((await jiyeong.call('GET', `/invites/${code}`)).body.status).toBe('already')

    // Her gender is set after joining and still appears in the join below, so the join shows her
    // current profile.
    await jiyeong.call('PATCH', '/me', { gender: 'female' })
    const [join] = (await minsu.call('GET', '/me/invite-joins')).body.joins
    expect(pushes(minsu)).toEqual([{ type: 'invite_joined', joinId: join.id }])
    // Whose account it is stays on the service.
    const detail = (await minsu.call('GET', `/me/invite-joins/${join.id}`)).body
    // The list leaves out the phone number, which only the detail adds. Exact comparison also
    // proves that neither contains a user id.
    expect(join).toEqual({ id: join.id, name: '지영', gender: 'female', createdAt: join.createdAt })
    expect(detail).toEqual({ ...join, phone: JIYEONG })
    // No phone is given: the join id alone links the new entry to her account. It also uses up the
    // join, so the list of open joins is empty afterwards.
    await add({ name: '지영', inviteJoinId: join.id })
    expect(await people()).toMatchObject([{ linked: true, userId: jiyeong.user.id }])
    expect((await minsu.call('GET', '/me/invite-joins')).body.joins).toEqual([])

    // Two letters are sent to show that only the first is rewarded. One addressed to herself is
    // enough.
    for (const title of ['첫 편지', '다음 편지']) await send(jiyeong, [{ id: 'self' }], { title })
    const rewards = async (user: Member) =>
      (await user.call('GET', '/me/point-transactions')).body.transactions.filter(({ reason }: { reason: string }) =>
        reason.startsWith('invite_'),
      )
    expect(await rewards(jiyeong)).toMatchObject([{ reason: 'invite_joined', amount: 50, recipientName: '민수' }])
    // Everything after the first reward lands in more, which must be empty: 100 for the inviter
    // once, against 50 for the one who joined.
    const [reward, ...more] = await rewards(minsu)
    expect([reward, more]).toMatchObject([{ amount: 100, recipientName: '지영', inviteWelcome: 'ready' }, []])

    const greet = async () => (await minsu.call('POST', '/me/invite-welcome', { txId: reward.id })).body
    // The calls run one after the other, so the second meets a welcome already sent and reports
    // that instead of sending another.
    expect([await greet(), await greet()]).toEqual([{}, { already: true }])
    expect(await rewards(minsu)).toMatchObject([{ inviteWelcome: 'sent' }])
    // The id is that of minsu's entry among her people, not among his own, because the push is
    // opened on her side.
    expect(pushes(jiyeong)).toContainEqual({ type: 'invite_welcome', recipientId: accepted.recipient.id })
  })

  // The one accepting is born in 1995. An inviter from 1993 is two years apart and becomes a
  // friend; one from 1962 is 33 years apart and gets the neutral relation, as does one without a
  // birth date. In the last row the ages would fit, but the inviter's own note of her as a sister
  // rules out a friend.
  test.each([
    ['of one’s age', '1993-05-05', undefined, '친구'],
    ['who may be one’s mother', '1962-05-05', undefined, '기타'],
    ['of unknown age', null, undefined, '기타'],
    ['whose sister one is', '1993-05-05', '여동생', '기타'],
  ])('an inviter %s', async (_, birthdate, noted, relation) => {
    const jiyeong = await newcomer()
    await jiyeong.call('PATCH', '/me', { birthdate: '1995-05-05' })
    await minsu.call('PATCH', '/me', { birthdate })
    // The note has to exist before the invitation is accepted, since the relation is chosen at
    // that moment.
    if (noted) await add({ name: '지영', phone: JIYEONG, relation: noted })
    const { recipient } = (await jiyeong.call('POST', `/invites/${await codeOf(minsu)}/accept`)).body
    expect(recipient.relation).toBe(relation)
  })

  test('whoever joins is told of as the inviter calls them', async () => {
    const jiyeong = await newcomer()
    await add({ name: '김지영', phone: JIYEONG, relation: '여동생' })
    await jiyeong.call('POST', `/invites/${await codeOf(minsu)}/accept`)
    await send(jiyeong, [{ id: 'self' }])
    const told = service.service.outbox.latest().filter(({ userId }) => userId === minsu.user.id)
    // Newest first, so the letter stands before the acceptance. The text uses the given name
    // without the family name 김, in the familiar form that suits a younger sister, instead of the
    // name in her account.
    expect(told.map(({ data }) => data.text)).toEqual([
      '지영이가 첫 편지를 써서 벨루 100ml가 늘어났어요',
      '지영이가 초대를 받아들였어요',
    ])
  })

  test('a reward leads to whoever joined, also once they are one of the inviter’s people', async () => {
    const jiyeong = await newcomer()
    await jiyeong.call('POST', `/invites/${await codeOf(minsu)}/accept`)
    await send(jiyeong, [{ id: 'self' }])
    const reward = async () =>
      (await minsu.call('GET', '/me/point-transactions')).body.transactions.find(
        ({ reason }: { reason: string }) => reason === 'invite_reward',
      )
    const { inviteJoinId } = await reward()
    expect(inviteJoinId).toEqual(expect.any(String))
    const { recipient } = (await add({ name: '지영', inviteJoinId })).body
    // Before she is added, the reward points to the join; afterwards it points to the new entry,
    // and the join id is gone. A reader of rewards has to handle either field.
    const { inviteRecipientId, ...others } = await reward()
    expect([inviteRecipientId, others.inviteJoinId]).toEqual([recipient.id, undefined])
  })

  test('who leaves and comes back brings no second reward', async () => {
    const jiyeong = (await add({ name: '지영', phone: JIYEONG })).body.recipient
    // No invitation code is used here: a letter sent to her number before she signs up also counts
    // as bringing her.
    const startsByLetter = async () => {
      await send(minsu, [jiyeong])
      const friend = await newcomer()
      await send(friend, [{ id: 'self' }])
      return friend
    }
    await withdraw(await startsByLetter())
    // After 31 days the same number signs up as a new account and writes a first letter again. One
    // reward in total shows that the first round paid and the second didn't.
    await service.wait(31 * 86_400)
    await startsByLetter()
    const { transactions } = (await minsu.call('GET', '/me/point-transactions')).body
    expect(transactions.filter(({ reason }: { reason: string }) => reason === 'invite_reward')).toHaveLength(1)
  })

  // The last two columns hold what the inviter learns. Someone who only opened the invitation
  // stays unnamed, with a general word in the text, even though the inviter has her number noted;
  // accepting reveals the name and allows a welcome.
  test.each([
    ['adds nobody', false, [undefined, undefined], '지인님이'],
    ['then adds the inviter', true, ['지영', 'ready'], '지영이가'],
  ])('whoever opens an invitation and %s earns both their ml', async (_, isAccepted, named, who) => {
    const jiyeong = await newcomer()
    await add({ name: '지영', phone: JIYEONG, relation: '여동생' })
    const code = await codeOf(minsu)
    await send(jiyeong, [{ id: 'self' }]) // with which every sign-up ends
    // Opening is enough to count as invited, and it may come after the first letter, which was
    // already sent above.
    await jiyeong.call('GET', `/invites/${code}`)
    if (isAccepted) await jiyeong.call('POST', `/invites/${code}/accept`)
    await service.wait(86_400)
    // The inviter has 100 from the reward on top of 100. She has 143, which is 50 more than the 93
    // left to a member who has written one such letter without being invited.
    expect([await balance(minsu), await balance(jiyeong)]).toEqual([200, 143])
    const [reward] = (await minsu.call('GET', '/me/point-transactions')).body.transactions
    expect([reward.recipientName, reward.inviteWelcome]).toEqual(named)
    const told = service.service.outbox.latest().find(({ userId }) => userId === minsu.user.id)
    expect(told?.data.text).toBe(`${who} 첫 편지를 써서 벨루 100ml가 늘어났어요`)
  })

  test('who was here before can’t be brought by anybody', async () => {
    const jiyeong = await newcomer()
    // Minsu signed up before the one whose code he accepts. He ends with 93 and not 143, so the
    // acceptance brought no bonus.
    await minsu.call('POST', `/invites/${await codeOf(jiyeong)}/accept`)
    await send(minsu, [{ id: 'self' }])
    expect(await balance(minsu)).toBe(93)
  })

  test('an invitation to one phone is for its holder alone', async () => {
    const { recipient } = (await add({ name: '지영', phone: JIYEONG })).body
    const { preview } = (await minsu.call('GET', `/recipients/${recipient.id}/invite`)).body
    // The code is read from the text message itself, so the test also fails if the message has no
    // link. Unlike the code in a member's own invite link, this one is bound to the phone of the
    // entry.
    const code = preview.sms.text.match(/\/i\/(\w+)/)[1]
    const hana = await service.signIn('01055556666')
    // Another phone is told that the invitation isn't meant for it and gets 403 on accepting.
    // Neither attempt uses the code up, as its holder can still accept it afterwards.
    expect((await hana.call('GET', `/invites/${code}`)).body.status).toBe('not_for_you')
    expect((await hana.call('POST', `/invites/${code}/accept`)).status).toBe(403)
    expect((await (await newcomer()).call('POST', `/invites/${code}/accept`)).body.status).toBe('added')
    // This has the form of a real code, ten letters, but belongs to nobody: looking gives the
    // status gone, accepting gives 404.
    expect((await hana.call('GET', '/invites/abcdefghij')).body.status).toBe('gone')
    expect((await hana.call('POST', '/invites/abcdefghij/accept')).status).toBe(404)
  })

  test('invitations by e-mail keep a distance', async () => {
    const invite = async (fields: object) => {
      const { recipient } = (await add(fields)).body
      return minsu.call('POST', `/recipients/${recipient.id}/invite`, { channel: 'email' })
    }
    expect((await invite({ name: '하나' })).body.error).toBe('no_contact')
    expect((await invite({ name: '지영', email: 'jiyeong@example.com' })).status).toBe(204)
    const [jiyeong] = (await people()).filter(({ name }: { name: string }) => name === '지영')
    // No time has passed since the first e-mail, so a second one to the same person is refused.
    expect((await minsu.call('POST', `/recipients/${jiyeong.id}/invite`, { channel: 'email' })).body.error).toBe(
      'cooldown',
    )
    const info = (await minsu.call('GET', `/recipients/${jiyeong.id}/invite`)).body
    // The time matches exactly because the clock hasn't been moved since the e-mail was sent.
    expect(info).toMatchObject({ status: 'not_installed', lastInvite: { email: service.now().toISOString() } })
  })
})

test('what a linked person shows can be taken over or declined', async () => {
  const { recipient } = (await add({ name: '지영', phone: JIYEONG })).body
  const jiyeong = await newcomer()
  await jiyeong.call('PATCH', '/me', { birthdate: '1990-05-05' })
  const offer = async () => (await minsu.call('GET', `/recipients/${recipient.id}/invite`)).body.birthdateSync
  const apply = () => minsu.call('POST', `/recipients/${recipient.id}/birthdate-sync/apply`, {})
  // Her birth date is set but not shared, so there is no offer, and applying directly is refused
  // as well.
  expect([await offer(), (await apply()).status]).toEqual([undefined, 404])

  await jiyeong.call('PUT', '/me/share-birthdate', { enabled: true })
  // Minsu has no date for her yet, hence fill. The offer shows only the year; the full date comes
  // with applying it.
  expect(await offer()).toEqual({ status: 'fill', birthdateMasked: '1990.**.**' })
  expect((await apply()).body).toEqual({ birthdate: '1990-05-05' })
  // Once both dates agree there is nothing left to offer.
  expect([(await people())[0].birthdate, await offer()]).toEqual(['1990-05-05', undefined])

  await jiyeong.call('PATCH', '/me', { birthdate: '1990-06-06' })
  // Now his entry holds a different date, so the offer is a change. Dismissing it removes the
  // offer without applying her new date.
  expect((await offer()).status).toBe('change')
  await minsu.call('POST', `/recipients/${recipient.id}/birthdate-sync/dismiss`, {})
  expect(await offer()).toBeUndefined()
})

test('the present self is the user’s own record; the other selves have an age that the birth date decides', async () => {
  const create = (age: number) => minsu.call('POST', '/me/self-personas', { age })
  expect((await create(60)).body.error).toBe('birthdate_required')
  await minsu.call('PATCH', '/me', { birthdate: '1990-05-05' })
  // Five other selves fill the limit, so the sixth, aged 90, is refused. The present self doesn't
  // count towards it.
  for (const age of [10, 20, 60, 70, 80]) expect((await create(age)).status).toBe(200)
  expect((await create(90)).body.error).toBe('limit_reached')

  const changes = { gallery: ['/uploads/a.jpg'], notes: ['아침형'] }
  const now = (await minsu.call('PATCH', '/me/self-personas/now', changes)).body.persona
  expect(now).toMatchObject({ kind: 'now', label: '민수', age: 36, ...changes })
  const { personas, max } = (await minsu.call('GET', '/me/self-personas')).body
  expect(personas[0]).toEqual(now)
  // The others follow the present self by age. At 36, the selves of 10 and 20 are past, and those
  // of 60, 70 and 80 are future.
  expect(personas.slice(1).map(({ kind }: { kind: string }) => kind)).toEqual([
    'past',
    'past',
    'future',
    'future',
    'future',
  ])
  expect(max).toBe(5)
  // A future self whose age has come belongs to the past.
  for (const birthdate of ['1960-05-05', '1990-05-05']) {
    await minsu.call('PATCH', '/me', { birthdate })
    // Index 3 is the self aged 60, after the present one, 10 and 20. Born in 1960 the user is 66
    // and past it; born in 1990 the user is 36 and it lies ahead. ISO dates sort as text, so
    // comparing with '1970' works.
    const aged = (await minsu.call('GET', '/me/self-personas')).body.personas[3]
    expect([aged.label, aged.kind]).toEqual(['60세의 나', birthdate < '1970' ? 'past' : 'future'])
  }
  const path = `/me/self-personas/${personas[1].id}`
  await minsu.call('DELETE', path)
  expect((await minsu.call('PATCH', path, { notes: [] })).body.message).toBe('이미 지운 나예요')
  // Five remain: the present self and four of the five others. The present self can't be deleted,
  // which the 404 below confirms.
  expect((await minsu.call('GET', '/me/self-personas')).body.personas).toHaveLength(5)
  expect((await minsu.call('DELETE', '/me/self-personas/now')).status).toBe(404)
})

test('a birthday is announced the day before, in the morning, unless a letter is ready for it', async () => {
  const { recipient } = (await add({ name: '지영', birthdate: '1990-12-03' })).body
  // Both have the same birthday, so the letters alone decide who is announced.
  const { recipient: friend } = (await add({ name: '하나', birthdate: '1990-12-03', phone: '01055556666' })).body
  const scheduledAt = '2026-12-03T00:00:00.000Z'
  await save(minsu, [friend], { deliveryMode: 'scheduled_share', scheduledAt })
  // While the writer lives, this one only moves on by a year.
  await save(minsu, [recipient], { deliveryMode: 'date', scheduledAt, deferIfAlive: true })
  await service.wait(13 * 3600)
  // At this point it is still too early, which shows that the reminder waits for the morning and
  // isn't sent as soon as the day before begins.
  expect(pushes(minsu)).toEqual([])
  await service.wait(10 * 3600)
  await service.wait(60)
  // Only the one without a letter sure to go out on that day is announced. The filter keeps other
  // kinds of push from disturbing the comparison.
  expect(pushes(minsu).filter(push => push?.type === 'anniversary_soon')).toEqual([
    { type: 'anniversary_soon', recipientId: recipient.id, label: '생일', days: 1 },
  ])
})

test('what is a year ahead is not announced for this year', async () => {
  // Day and month are the same, so only the year tells them apart. A date in a past year comes
  // round annually, but one in a future year has no occurrence before it.
  const days = { 결혼식: '2026-12-03', 전역: '2027-12-03' }
  await add({ name: '지영', anniversaries: Object.entries(days).map(([label, date]) => ({ id: label, label, date })) })
  await service.wait(23 * 3600)
  const told = pushes(minsu).flatMap(push => (push?.type === 'anniversary_soon' ? push.label : []))
  expect(told).toEqual(['결혼식'])
})
