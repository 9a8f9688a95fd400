/*
 * Checks that a block holds for a person and not for a number, whatever either side does with
 * their account. Before each test Nari and her ex sign up; most tests then block, change numbers
 * or accounts, write again, and look at what reached the mailbox, the texts or the outbox. The
 * helpers read the shared variables when they are called, so a test that signs Nari up again has
 * to assign her anew.
 */
import { DAY_S, nameGuardians, passAway, textsTo } from '@/server/legacy/testing'
import { type TestService, testService } from '@/server/testing'
import { changePhone, type Member, mailbox, member, personOf, save, send, stepUp, withdraw } from '@/server/testMembers'

const [NARI, EX, OTHER] = ['01011112222', '01033334444', '01055556666']
const EMAIL = 'ex@example.com'

let service: TestService
let nari: Member
let ex: Member
beforeEach(async () => {
  service = await testService()
  nari = await member(service, NARI, '나리')
  ex = await member(service, EX, '그')
})
afterEach(() => service.close())

/**
 * Makes a new entry for Nari each time, named after the title, and sends a gift along with the
 * letter.
 */
const writeAs = async (user: Member, title = '안녕') =>
  send(user, [await personOf(user, { name: `나리 ${title}`, phone: NARI })], { title, giftPackId: 'velu_100' })
/**
 * With an account at the number the block names that account, otherwise the number itself.
 */
const block = (phone = EX) => nari.call('POST', '/blocks', { phone, name: '그' })
/**
 * Withdrawing alone leaves the account in place for a while. Only after the wait is it gone, and
 * its blocks are rewritten.
 */
const leave = async (user: Member) => {
  await withdraw(user)
  await service.wait(31 * DAY_S)
}
/**
 * Counts only letters with the default title, so a test can let another one through under a
 * different title.
 */
const arrived = async () =>
  (await mailbox(nari)).map(({ title }: { title: string }) => title).filter((title: string) => title === '안녕')

/** An account abroad that links a number, with which the account that has it becomes part of it. */
async function joinFromAbroad(phone: string) {
  const { signupTicket } = (await service.call('POST', '/auth/google/verify', { idToken: `local.${EMAIL}` })).body
  const { body } = await service.call('POST', '/auth/signup/overseas', { signupTicket })
  const call: Member['call'] = (method, path, content, more) =>
    service.call(method, path, content, { Authorization: `Bearer ${body.token}`, ...more })
  await call('POST', '/recipients', { name: '친구' })
  // The number can be linked only with this proof, which goes along as an additional header.
  const proof = { 'X-StepUp': await stepUp(call) }
  const { devCode } = (await call('POST', '/me/phone/request', { phone }, proof)).body
  await call('POST', '/me/phone/verify', { phone, code: devCode })
  return member(service, phone, '그')
}

// Each case is a function, as it has to run after the block. A changed number leaves the blocked
// account as it is. A deleted account is replaced in the block by its present and former
// addresses, so signing up with either number brings the new account under it.
test.each<[string, () => Promise<Member>]>([
  ['as he was', async () => ex],
  [
    'under another number',
    async () => {
      await changePhone(ex, OTHER)
      return ex
    },
  ],
  ['as part of another account', () => joinFromAbroad(EX)],
  [
    'after leaving and signing up again',
    async () => {
      await leave(ex)
      return member(service, EX, '그')
    },
  ],
  [
    'after leaving under another number, and signing up again with the first',
    async () => {
      await changePhone(ex, OTHER)
      await leave(ex)
      return member(service, EX, '그')
    },
  ],
])('whoever is blocked stays so %s', async (_, comeBack) => {
  await block()
  const back = await comeBack()
  await writeAs(back)
  await service.wait(60)
  // To him it looks like any gift that nobody has taken yet.
  const [gift] = (await back.call('GET', '/me/velu-gifts/sent')).body.gifts
  expect(gift).toMatchObject({ status: 'pending', toName: '나리 안녕' })
  expect([await arrived(), (await nari.call('GET', '/me/velu-gifts')).body.gifts]).toEqual([[], []])
  expect(JSON.stringify(service.service.outbox.latest().filter(({ userId }) => userId === nari.user.id))).not.toContain(
    '안녕',
  )
})

// 200 characters is the most that the call takes for a name, so an entry of that length must still
// fit.
test('whoever is noted with the longest of names can be blocked', async () => {
  const { name, phone } = await personOf(nari, { name: '그'.repeat(200), phone: EX })
  expect((await nari.call('POST', '/blocks', { name, phone })).body.block).toMatchObject({ name })
})

test('from his letter he is blocked himself, and not who has its number now', async () => {
  await writeAs(ex)
  const [{ id }] = await mailbox(nari)
  await changePhone(ex, OTHER)
  const stranger = await member(service, EX, '낯선 이')
  // Only the letter is given, and it names the account that wrote it. A lookup by number would now
  // find the stranger.
  await nari.call('POST', '/blocks', { memorialId: id, name: '그' })
  await writeAs(ex, '또 나야')
  await writeAs(stranger, '처음 뵙겠습니다')
  const titles = (await mailbox(nari)).map(({ title }: { title: string }) => title)
  expect([titles.includes('또 나야'), titles.includes('처음 뵙겠습니다')]).toEqual([false, true])
})

test('a number that is blocked before it has an account means its first one, whatever number that takes later', async () => {
  // Nobody has this number yet, so the block holds the address. At the first signup the account
  // takes its place and the address is dropped, which is why the next holder of the number gets
  // through.
  await block(OTHER)
  const late = await member(service, OTHER, '그')
  await changePhone(late, '01077777777')
  await writeAs(late)
  expect(await arrived()).toEqual([])
  await writeAs(await member(service, OTHER, '낯선 이'))
  expect(await arrived()).toEqual(['안녕'])
})

test('nobody hears that a number which they have invited, and blocked since, has an account now', async () => {
  const { id } = await personOf(nari, { name: '친구', phone: OTHER })
  await nari.call('POST', `/recipients/${id}/invite`, { channel: 'sms_app' })
  // The block has to turn from the number to the new account before other listeners send news of
  // the signup.
  await block(OTHER)
  await service.wait(60)
  await member(service, OTHER, '친구')
  expect(service.service.outbox.latest().filter(({ userId }) => userId === nari.user.id)).toEqual([])
})

test('somebody who is leaving hears by text of all letters but those of whom they have blocked', async () => {
  await block()
  // No wait here: she is leaving but still has her account. The block is looked at before the
  // withdrawal, so his letter is closed while the friend's goes out by text.
  await withdraw(nari)
  await writeAs(ex)
  expect(textsTo(service, NARI).filter(text => text.includes('/l/'))).toEqual([])
  await writeAs(await member(service, OTHER, '친구'))
  expect(textsTo(service, NARI).filter(text => text.includes('/l/'))).toHaveLength(1)
})

test.each<[string, () => Promise<unknown>]>([
  ['deletes their account', () => leave(nari)],
  ['is too young for one', () => nari.call('POST', '/me/underage', { birthdate: '2018-01-01' })],
])('whoever %s hears nothing by text of whom they have blocked, nor once they are back', async (_, goAway) => {
  // The block must come first: when the account is removed, a copy goes to her number, where it
  // can still stop texts.
  await block()
  await goAway()
  await writeAs(ex)
  // The other title keeps this letter out of what is counted at the end, where only his would
  // show.
  await writeAs(await member(service, OTHER, '친구'), '오랜만이야')
  expect(textsTo(service, NARI).filter(text => text.includes('/l/'))).toEqual([expect.stringContaining('친구가')])
  // The new account takes over the block that lay at her number, and the list must show it once.
  nari = await member(service, NARI, '나리')
  expect(await arrived()).toEqual([])
  expect((await nari.call('GET', '/blocks')).body.blocks).toHaveLength(1)
})

test('whoever comes to the number of a deleted account learns nothing of those who are blocked there', async () => {
  await block()
  await leave(nari)
  // His account stays the same, so the block still holds, while his new number and name would be
  // news to whoever reads the list.
  await changePhone(ex, OTHER)
  await ex.call('PATCH', '/me', { name: '새 이름' })
  nari = await member(service, NARI, '나리')
  const { blocks } = (await nari.call('GET', '/blocks')).body
  expect(blocks).toEqual([{ id: expect.anything(), name: '지인', phone: '' }])
  await writeAs(ex)
  expect(await arrived()).toEqual([])
})

test('somebody who had been blocked, and is left a letter all the same, reads who has died', async () => {
  await nameGuardians(nari, [await personOf(nari, { name: '친구', phone: OTHER })])
  await save(nari, [await personOf(nari, { name: '그', phone: EX })], {
    deliveryMode: 'after_death',
    deliveryAfterMonths: 1,
  })
  await block()
  // The number is that of the guardian, not of the one who died.
  await passAway(service, OTHER)
  await service.wait(31 * DAY_S)
  expect((await mailbox(ex))[0]).toMatchObject({ isLeftBehind: true, fromName: '나리', senderPhone: null })
})

test('neither hears what the other does with an old letter', async () => {
  // Both letters have to arrive before the block, as it would stop the one from him.
  await writeAs(ex)
  await send(nari, [await personOf(nari, { name: '그', phone: EX })])
  await block()
  for (const reader of [nari, ex]) {
    const [{ id }] = await mailbox(reader)
    await reader.call('GET', `/memorials/${id}`)
    await reader.call('POST', `/memorials/${id}/like`, { reaction: 'heart' })
  }
  const pushes = service.service.outbox.latest().map(({ data }) => data.push?.type)
  expect(pushes.filter(type => type === 'letter_read' || type === 'letter_liked')).toEqual([])
})

test('a letter that was reported outlives its writer, whatever they chose', async () => {
  await writeAs(ex, '협박')
  await writeAs(ex)
  // The newest letter comes first, so the second is the threat, which was sent earlier.
  const [, { id }] = await mailbox(nari)
  // Without a block, it can only be the report that keeps the letter when he asks for delivered
  // ones to be deleted.
  await nari.call('POST', '/reports', { memorialId: id, reason: 'harassment', alsoBlock: false })
  await withdraw(ex, { deleteDelivered: true })
  await service.wait(31 * DAY_S)
  expect((await mailbox(nari)).at(-1)).toMatchObject({ id, title: '협박' })
})

test('one letter to two entries of somebody without an account is told of once, also when only a correction shows it', async () => {
  const entries = [
    await personOf(ex, { name: '친구', phone: OTHER }),
    await personOf(ex, { name: '친구 회사', email: EMAIL }),
  ]
  await send(ex, entries)
  // Until now the second entry had only an email address. The correction gives both the same
  // number, and must not cause a second text.
  await ex.call('PATCH', `/recipients/${entries[1].id}`, { phone: OTHER })
  expect(textsTo(service, OTHER)).toHaveLength(1)
  expect(await mailbox(await member(service, OTHER, '친구'))).toHaveLength(1)
})
