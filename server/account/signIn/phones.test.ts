/*
 * Checks how a phone number is linked to an account, how two accounts become one when the number
 * already has its own, and how numbers and addresses are replaced. Most tests create an account
 * without a phone, by a Google sign-in, and then prove a number with a code. If the number is
 * known, its account remains and takes over what the other had. The rest concerns who may do this,
 * how often codes may be tried, which sessions end and who is told.
 */
import { type TestService, testService } from '@/server/testing'
import { addEmail, balance, changePhone, mailbox, member, personOf, send, stepUp } from '@/server/testMembers'

let service: TestService
beforeEach(async () => {
  service = await testService()
})
afterEach(() => service.close())

const PHONE = '01012345678'

type Caller = TestService['call']
/**
 * Gives a caller for a bare token. Headers passed in come last, so they are added to the
 * authorization or replace it.
 */
const as =
  (token: string): Caller =>
  (method, path, body, headers) =>
    service.call(method, path, body, { Authorization: `Bearer ${token}`, ...headers })

/** An account without a phone, whose user has just proven who they are. */
const abroad = async (email = 'mina@example.com') => {
  // An address that no account has yields a ticket and no session; the ticket then pays for an
  // account without a phone.
  const { signupTicket } = (await service.call('POST', '/auth/google/verify', { idToken: `local.${email}` })).body
  const { user, token, refreshToken } = (await service.call('POST', '/auth/signup/overseas', { signupTicket })).body
  // The proof goes along with whatever is sent through the returned call. Tests that need a
  // request without it use as(token) instead.
  const proof = { 'X-StepUp': await stepUp(as(token)) }
  const call: Caller = (method, path, body, headers) => as(token)(method, path, body, { ...proof, ...headers })
  return { user, token, call, refreshToken }
}

/**
 * Goes both steps, asking for the code and entering it, which the service under test gives away as
 * devCode. The rehearsal asks at /me/signup-test/code, the other two at a path that ends in
 * request.
 */
const prove = async (call: Caller, way: 'phone' | 'phone/change' | 'signup-test', phone: string, stepUp = '') => {
  const headers = stepUp ? { 'X-StepUp': stepUp } : undefined
  const asked = await call('POST', `/me/${way}/${way === 'signup-test' ? 'code' : 'request'}`, { phone }, headers)
  // A refusal of the first step is returned as it is, so a test sees the status of whichever step
  // failed.
  if (asked.status !== 200) return asked
  return call('POST', `/me/${way}/verify`, { phone, code: asked.body.devCode }, headers)
}

const PERSON = { name: '엄마', relation: '엄마' }

test('a free number joins an account without a phone', async () => {
  const { call, user } = await abroad()
  const linked = await prove(call, 'phone', PHONE)
  // The account stays the same, so the answer brings no new session token.
  expect(linked.body).toEqual({
    user: expect.objectContaining({ id: user.id, phone: PHONE }),
    merged: false,
    switched: false,
  })
  expect((await service.signIn(PHONE)).user.id).toBe(user.id)
})

test('an account that was hardly used joins the one of the number, with its letters, gifts and address', async () => {
  const known = await service.signIn(PHONE)
  const friend = await member(service, '01000000000', '지수')
  const { call } = await abroad()
  const mina = await personOf(friend, { name: '미나', email: 'mina@example.com' })
  // The letter and its gift are addressed to the e-mail, so they arrive in the account that is
  // about to be joined, not in that of the number.
  await send(friend, [mina], { giftPackId: 'velu_1000' })
  const [gift] = (await call('GET', '/me/velu-gifts')).body.gifts
  await call('POST', `/me/velu-gifts/${gift.id}/claim`)

  const { body } = await prove(call, 'phone', PHONE)
  expect(body).toMatchObject({
    merged: true,
    user: { id: known.user.id, phone: PHONE, email: 'mina@example.com', narrationPoints: 1130 },
  })
  // The session of the joined account has ended; the answer to the linking holds the token to go
  // on with.
  expect((await call('GET', '/me')).status).toBe(401)
  // A letter sent to the old address after the joining has to arrive in the remaining account,
  // which makes two with the earlier one.
  await send(friend, [mina])
  expect(await mailbox({ ...body, call: as(body.token) })).toHaveLength(2)
  const back = await service.call('POST', '/auth/google/verify', { idToken: 'local.mina@example.com' })
  expect(back.body.user.id).toBe(known.user.id)
})

test('a letter that came to both of two accounts is there once when they are one, and stays read', async () => {
  const known = await member(service, PHONE, '미나')
  const friend = await member(service, '01000000000', '지수')
  const { call } = await abroad()
  // One person, noted twice by the friend: by phone, which reaches the first account, and by
  // e-mail, which reaches the second.
  const entries = [{ phone: PHONE }, { email: 'mina@example.com' }]
  await send(
    friend,
    await Promise.all(entries.map((entry, index) => personOf(friend, { name: `미나 ${index}`, ...entry }))),
  )
  // The id is taken from the account that will be joined, where the letter is also opened. After
  // the joining, this id and its time of reading are expected in the mailbox of the other.
  const [{ id }] = (await call('GET', '/memorials')).body.memorials
  await call('GET', `/memorials/${id}`)
  expect(await mailbox(known)).toHaveLength(1)
  await prove(call, 'phone', PHONE)
  expect(await mailbox(known)).toMatchObject([{ id, readAt: expect.any(String) }])
})

test('whoever was invited by one of two accounts that are one now still earns both their reward', async () => {
  const inviter = await service.signIn(PHONE)
  const { code } = (await inviter.call('GET', '/me/invite-link')).body
  const { call } = await abroad()
  await call('POST', '/recipients', PERSON)
  await service.wait(60)
  const newcomer = await member(service, '01000000000', '지수')
  // The invitation is accepted before the joining and the letter is sent after it, so the reward
  // has to find the account that remains.
  await newcomer.call('POST', `/invites/${code}/accept`)
  const { body } = await prove(call, 'phone', PHONE)
  await send(newcomer, [{ id: 'self' }])
  const rewards = async (user: { call: Caller }) =>
    (await user.call('GET', '/me/point-transactions')).body.transactions.map(({ reason }: { reason: string }) => reason)
  expect(await rewards({ call: as(body.token) })).toContain('invite_reward')
  expect(await rewards(newcomer)).toContain('invite_joined')
})

test('whoever invites themselves earns one welcome', async () => {
  const inviter = await service.signIn(PHONE)
  await addEmail(inviter.call, 'mina@example.com')
  const { code } = (await inviter.call('GET', '/me/invite-link')).body
  await service.wait(60)
  // Signs up under another address, accepts the inviter's own code and sends a letter to oneself,
  // as a real newcomer might.
  const inviteOneself = async (email: string) => {
    const self = await abroad(email)
    await self.call('POST', `/invites/${code}/accept`)
    await send(self, [{ id: 'self' }])
    return self
  }
  // An address with a plus part belongs to the same mailbox as the inviter's, so nothing is earned
  // and the welcome of 100 is all there is.
  await inviteOneself('mina+1@example.com')
  expect(await balance(inviter)).toBe(100)
  const { call } = await inviteOneself('another@example.com')
  // An unrelated address can't be told from a friend's at first, so the reward of 100 is paid.
  expect(await balance(inviter)).toBe(200)
  // Once the number shows that both are one person, the reward and the second welcome are gone and
  // 100 ml are left.
  expect((await prove(call, 'phone', PHONE)).body.user.narrationPoints).toBe(100)
})

test('two used accounts become one, which is that of the number, with all that either had', async () => {
  const known = await service.signIn(PHONE)
  // Both accounts share a frequent word, a person called 엄마 and a seen mark 'b', to show what
  // becomes of things that both have.
  await known.call('PATCH', '/me', { name: '미나', frequentWords: ['화이팅', '아이고'] })
  await known.call('POST', '/recipients', PERSON)
  await known.call('POST', '/me/notification-seen', { ids: ['a', 'b'] })
  await addEmail(known.call, 'first@example.com')
  const { call } = await abroad()
  await call('PATCH', '/me', { name: 'Mina', birthdate: '1990-05-05', frequentWords: ['고마워', '화이팅'] })
  await call('POST', '/recipients', { ...PERSON, name: '아빠' })
  await call('POST', '/recipients', PERSON)
  await call('POST', '/me/notification-seen', { ids: ['b', 'c'] })
  // Taken before the joining, as the first account has ended after it and its balance couldn't be
  // asked any more.
  const before = (await call('GET', '/me')).body.user.narrationPoints
  const others = (await known.call('GET', '/me')).body.user.narrationPoints

  const { body } = await prove(call, 'phone', PHONE)
  expect(body).toMatchObject({ merged: true, switched: false })
  // Where both have a value, as with name and e-mail, that of the number's account stays; a gap
  // such as the birth date is filled from the other. The words are put together without repeating
  // 화이팅, those of the remaining account first.
  expect(body.user).toMatchObject({
    id: known.user.id,
    phone: PHONE,
    email: 'first@example.com',
    name: '미나',
    birthdate: '1990-05-05',
    frequentWords: ['화이팅', '아이고', '고마워'],
    // One welcome for one person.
    narrationPoints: before + others - 100,
  })
  const merged = as(body.token)
  const people = (await merged('GET', '/recipients')).body.recipients
  // Two people of the same name aren't taken for one: the second is kept under a number.
  expect(people.map((person: typeof PERSON) => person.name).sort()).toEqual(['아빠', '엄마', '엄마 2'])
  expect((await merged('GET', '/me/notification-seen')).body.ids.sort()).toEqual(['a', 'b', 'c'])
  // The session of the number's account goes on, while that of the joined one has ended.
  expect((await known.call('GET', '/me')).body.user.id).toBe(known.user.id)
  expect((await call('GET', '/me')).status).toBe(401)
})

test('what users have written and collected about themselves in two accounts is all there, however much', async () => {
  const known = await service.signIn(PHONE)
  const { call } = await abroad()
  // With 20 notes and 16 words in each account, the two together have more than one record can
  // hold: 32 words, for instance, where 30 are allowed.
  const about = (account: string, count: number) => Array.from({ length: count }, (_, index) => `${account} ${index}`)
  const fill = async (own: Caller, name: string, photo: string) => {
    await own('PATCH', '/me', { selfNotes: about(name, 20), frequentWords: about(name, 16) })
    await own('PATCH', '/me/self-personas/now', { gallery: [photo] })
    await own('POST', '/agent/chat', { messages: [{ role: 'user', text: `${name}에서 한 말` }] })
  }
  await fill(known.call, '여기', '/uploads/here.jpg')
  await fill(call, '거기', '/uploads/there.jpg')
  const merged = as((await prove(call, 'phone', PHONE)).body.token)
  // Memos written after the joining, to show that they and those made from the overflow are all
  // listed.
  for (const text of about('나중', 15)) {
    await service.wait(1)
    await merged('POST', '/memos', { recipientId: 'self', text, question: '' })
  }

  const { user } = (await merged('GET', '/me')).body
  const [{ gallery }] = (await merged('GET', '/me/self-personas')).body.personas
  const { memos } = (await merged('GET', '/recipients/self/memos')).body
  const lines = memos.map(({ text }: { text: string }) => text)
  // The remaining account's 20 notes fill the field. Its 16 words and the first 14 of the other
  // make 30.
  expect([user.selfNotes, user.frequentWords.length]).toEqual([about('여기', 20), 30])
  // What found no room became memos: the other account's 20 notes and its last two words, 14 and
  // 15. With the 15 written later that makes 37, and 거기 14 and 거기 15 are there twice, once as a
  // note and once as a word.
  expect(lines.sort()).toEqual([...about('나중', 15), ...about('거기', 20), '거기 14', '거기 15'].sort())
  expect(gallery).toEqual(['/uploads/here.jpg', '/uploads/there.jpg'])
  const talk = (await merged('GET', '/agent/history')).body.messages
  // The agent's replies are left out; what matters is that the user's own lines from both accounts
  // follow one another.
  const said = talk.filter(({ role }: { role: string }) => role === 'user').map(({ text }: { text: string }) => text)
  expect(said).toEqual(['여기에서 한 말', '거기에서 한 말'])
})

test('an account that the one of the number has blocked never joins it', async () => {
  const known = await member(service, PHONE, '나리')
  // The account abroad comes last in the spread, so its user, token and call replace those of the
  // number's account.
  const blocked = { ...known, ...(await abroad()) }
  await send(blocked, [await personOf(blocked, { name: '나리', phone: PHONE })])
  const [letter] = await mailbox(known)
  await known.call('POST', '/blocks', { name: '그', memorialId: letter.id })
  // The code was right, yet the block decides: the number is treated like one that belongs to
  // somebody else.
  expect(await prove(blocked.call, 'phone', PHONE)).toMatchObject({ status: 409, body: { error: 'phone_taken' } })
})

// The birth dates are the same in both rows, so the name decides. 11 April is the lunar form of 5
// May 1990, which is why the two dates can belong to one person.
test.each([
  ['a mother who reads out the code for her daughter keeps an account of her own', '김순자', 409],
  ['whoever has noted a lunar birthday in one of two accounts joins them all the same', '미나', 200],
])('%s', async (_, name, status) => {
  const known = await member(service, PHONE, name)
  await known.call('PATCH', '/me', { birthdate: '1990-04-11' })
  const { call } = await abroad()
  await call('PATCH', '/me', { name: '미나', birthdate: '1990-05-05' })
  expect((await prove(call, 'phone', PHONE)).status).toBe(status)
})

test('nobody gets into an account by guessing at code after code, be it from ten others', async () => {
  await service.signIn(PHONE)
  // Ten accounts with five wrong codes each make 50 guesses at the same number.
  for (let account = 0; account < 10; account++) {
    const { call } = await abroad(`${account}@example.com`)
    const { devCode } = (await call('POST', '/me/phone/request', { phone: PHONE })).body
    // Wrong in any case: if the real code happens to be 000000, the other one is sent.
    const code = devCode === '000000' ? '000001' : '000000'
    for (let tries = 0; tries < 5; tries++) await call('POST', '/me/phone/verify', { phone: PHONE, code })
  }
  const { call } = await abroad()
  // This account has never guessed before, so the limit must count by the number and not by who
  // asks.
  expect(await prove(call, 'phone', PHONE)).toMatchObject({ status: 429, body: { message: expect.any(String) } })
  // A day later the number works again, and its account is still the old one.
  await service.wait(86_400)
  expect((await service.signIn(PHONE)).isNew).toBe(false)
})

test('a code says what it does, and both sides of joined accounts hear of it', async () => {
  await service.signIn(PHONE)
  const { call } = await abroad()
  await prove(call, 'phone', PHONE)
  const told = service.service.outbox.latest().map(({ address, data }) => [address, data.text])
  // The message with the code warns what passing it on would do. Afterwards the number learns
  // which address was joined, and the address learns just the last four digits of the number.
  // Other messages may lie in the outbox too.
  expect(told).toEqual(
    expect.arrayContaining([
      [PHONE, expect.stringContaining('이 코드를 알려 주면 내 벨루 계정이 다른 사람의 계정과 하나가 돼요.')],
      [PHONE, expect.stringContaining('다른 벨루 계정이 내 계정에 합쳐졌어요: mina@example.com')],
      ['mina@example.com', expect.stringContaining('끝자리가 5678인 번호의 계정에 합쳐졌어요.')],
    ]),
  )
})

test('a changed number and a removed address end all other sessions, and all who could sign in hear of each change', async () => {
  const mina = await service.signIn(PHONE)
  await addEmail(mina.call, 'mina@example.com')
  // A second session of the same account, as on another phone.
  const other = await service.signIn(PHONE)
  const seen = service.service.outbox.latest().length
  // Gives who was written to since the count above, newest first. Messages with a code are left
  // out, as they ask for a change and don't report one.
  const told = () => {
    const { outbox } = service.service
    const news = outbox.latest().slice(0, outbox.latest().length - seen)
    return news.filter(({ data }) => !data.text.includes('인증번호')).map(({ address }) => address)
  }

  await addEmail(other.call, 'other@example.com')
  // The ways in that were there before are told, not the address that was just added. Adding one
  // doesn't end any session.
  expect(told().sort()).toEqual([PHONE, 'mina@example.com'])
  expect((await mina.call('GET', '/me')).status).toBe(200)

  // It is the primary one by now, and can go all the same.
  const removed = await mina.call('POST', '/me/emails/remove', { email: 'other@example.com' })
  // The address that is left moves up to be the primary one.
  expect(removed.body).toMatchObject({ user: { email: 'mina@example.com' }, others: [] })
  // The removed address is told as well, so its owner hears of it even though it no longer signs
  // in.
  expect(told().slice(0, 3).sort()).toEqual([PHONE, 'mina@example.com', 'other@example.com'])
  // The session that removed the address goes on; the others end.
  expect((await other.call('GET', '/me')).status).toBe(401)

  // The other session has just ended, so the change of number needs a new one to end.
  const again = await service.signIn(PHONE)
  await changePhone(mina, '01099999999')
  // The news goes to the old number, not to the new one.
  expect(told().slice(0, 2).sort()).toEqual([PHONE, 'mina@example.com'])
  expect((await again.call('GET', '/me')).status).toBe(401)
  expect((await mina.call('GET', '/me')).body.user.phone).toBe('01099999999')
})

test('a session whose number was linked unheard goes on in its account, and the second press finds that done', async () => {
  const known = await service.signIn(PHONE)
  const { call, user, refreshToken } = await abroad()
  // The answer with the new token is dropped, as if it had been lost on its way to the phone.
  await prove(call, 'phone', PHONE)

  // The refresh token of the joined account still works and leads into the remaining one.
  const { token } = (await service.call('POST', '/auth/refresh', { refreshToken })).body
  // The code is made up. As the number is already that of the account, the call answers with the
  // user instead of checking it; formerIds names the account that was joined.
  const again = await as(token)('POST', '/me/phone/verify', { phone: PHONE, code: '000000' })
  expect(again.body.user).toMatchObject({ id: known.user.id, phone: PHONE, formerIds: [user.id] })
})

test('a number is replaced only with fresh proof, and never by that of somebody else', async () => {
  const mina = await service.signIn(PHONE)
  await personOf(await service.signIn('01000000000'), PERSON)
  // An account that has a number can't link another one by this way without proof.
  expect((await prove(mina.call, 'phone', '01099999999')).body).toEqual({ error: 'stepup_required' })

  const token = await stepUp(mina.call)
  expect(await prove(mina.call, 'phone/change', '01000000000', token)).toMatchObject({
    status: 409,
    body: { error: 'phone_taken', message: expect.any(String) },
  })
  // The same proof still serves after the refused attempt.
  expect((await prove(mina.call, 'phone/change', '01099999999', token)).body.user.phone).toBe('01099999999')
  expect((await service.signIn('01099999999')).user.id).toBe(mina.user.id)
  // The old number is free again, so signing in with it opens a new account.
  expect((await service.signIn(PHONE)).isNew).toBe(true)
})

test('an account without a phone gets another way in only with fresh proof, which goes to its mailbox', async () => {
  const { token, call } = await abroad()
  for (const [path, address] of [
    ['/me/phone/request', { phone: PHONE }],
    ['/me/email/request', { email: 'other@example.com' }],
  ] as const) {
    // The bare token shows the refusal, and the next line sends the same request with the proof.
    expect((await as(token)('POST', path, address)).body).toEqual({ error: 'stepup_required' })
    expect((await call('POST', path, address)).status).toBe(200)
  }
  // The outbox lists the newest first, so the last entry is the oldest message: the code for the
  // proof, which could go nowhere but to the mailbox.
  expect(service.service.outbox.latest().at(-1)?.address).toBe('mina@example.com')
})

test('only owner and test accounts rehearse a sign-up, which changes nothing', async () => {
  const { call, user } = await service.signIn(PHONE)
  expect((await prove(call, 'signup-test', '01099999999')).status).toBe(403)
  // A route of the local service, which turns the user into a test account.
  await fetch(`${service.address}/_local/switches`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ account: { phone: PHONE, isTestAccount: true } }),
  })
  expect((await prove(call, 'signup-test', '01099999999')).status).toBe(204)
  // Apart from the switch just set and the version, the user is what it was: the rehearsed number
  // hasn't been taken over.
  expect((await call('GET', '/me')).body.user).toEqual({ ...user, isTestAccount: true, version: expect.anything() })
})
