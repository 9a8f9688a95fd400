/*
 * Follows wills, vault and care records from the user's own calls through to what others receive
 * after the death. Each test starts with a user, a guardian known by phone, a friend known by mail
 * and a pet. Most then set up the records, let the user pass away and look at texts, mailboxes and
 * linked pages. The order matters, because the user's writes are refused once the release has
 * happened.
 */
import { removeAccount } from '@/server/account/accounts'
import { answerAsGuardian, DAY_S, linkTo, nameGuardians, passAway, staySilent, textsTo } from '@/server/legacy/testing'
import { type TestService, testService } from '@/server/testing'
import { type Member, mailbox, member, personOf, save, send } from '@/server/testMembers'
import { saveTrigger, triggerOf } from '@/server/users/trigger'
import { ENDPOINTS } from '@/services/endpoints'

const JISU = '01022222222'
const DOYUN = 'doyun@example.com'
const NOTE = { category: '보험', label: '<b>종신</b>', detail: '안방 서랍' }

let service: TestService
let user: Member
let jisu: { id: string }
let doyun: { id: string }
let pet: { id: string }
beforeEach(async () => {
  service = await testService()
  user = await member(service, '01012345678', '미나')
  // 지수 is at first just an entry in the user's list. Tests that need her mailbox sign her up with
  // the same number. As she is the guardian, her number is also the one that passAway is given.
  jisu = await personOf(user, { name: '지수', phone: JISU })
  doyun = await personOf(user, { name: '도윤', email: DOYUN })
  pet = await personOf(user, { name: '콩이', isPet: true })
  await nameGuardians(user, [jisu])
})
afterEach(() => service.close())

const write = (to: { id: string }, willText: string) => user.call('PUT', `/legacy/wills/${to.id}`, { willText })
const seal = (to: { id: string }, verb = 'seal') => user.call('POST', `/legacy/wills/${to.id}/${verb}`)
const setCare = (ward: { id: string }, patch: object) => user.call('PUT', `/care-instructions/${ward.id}`, patch)
const hide = ({ id }: { id: string }) => user.call('PATCH', ENDPOINTS.privateView.recipient(id), { private: true })

/** All that the user's own calls tell. */
async function seen(headers?: Record<string, string>) {
  // The headers can carry the token of an unlocked private view; without them the answers are
  // those of a locked one.
  const get = async (path: string) => (await user.call('GET', path, undefined, headers)).body
  const lists = await Promise.all(['/legacy/wills', '/care-instructions', '/guardians'].map(get))
  // The answers are merged into one object, so wills, careInstructions and guardians stand beside
  // willReaders and vaultReaders, and one matcher can check them together.
  return Object.assign((await get('/legacy')).legacy, ...lists)
}

test('a seal keeps its text and its time until it is broken', async () => {
  // Spaces and a line break count as blank: the text can be saved but not sealed.
  await write(jisu, ' \n')
  expect((await seal(jisu)).body.error).toBe('blank_will')
  await write(jisu, '고마웠어')
  const sealed = {
    recipientId: jisu.id,
    toName: '지수',
    willText: '고마웠어',
    willSealedAt: service.now().toISOString(),
  }
  await seal(jisu)
  // Time moves on so that a second seal that set a new time would fail the comparison with the
  // first.
  await service.wait(60)

  expect(await write(jisu, '다른 글')).toMatchObject({ status: 409, body: { error: 'sealed' } })
  // Writing the same text again is no change and passes, while a different one is answered with
  // 409 until the seal is broken.
  expect((await write(jisu, '고마웠어')).body.will).toMatchObject(sealed)
  expect((await seal(jisu)).body.will).toMatchObject(sealed)
  await seal(jisu, 'unseal')
  expect((await write(jisu, '다른 글')).body.will).toMatchObject({ willText: '다른 글', willSealedAt: null })
})

test('a deleted person is entrusted with nothing, also when brought back, and their will stays at hand', async () => {
  // The list holds a duplicate, a pet and an unknown id on purpose. Of the five entries 지수 alone
  // is left in the end, and once.
  const ids = [jisu.id, doyun.id, jisu.id, pet.id, 'nobody']
  await user.call('PATCH', '/legacy', { willReaders: ids, vaultReaders: ids })
  await setCare(pet, { caretakerRecipientIds: ids })
  await write(doyun, '잘 살아')
  await user.call('DELETE', `/recipients/${doyun.id}`)
  // Deleting a person leaves their will listed under their name, and it can still be removed by
  // their id.
  expect((await seen()).wills).toMatchObject([{ toName: '도윤', willText: '잘 살아' }])
  expect((await user.call('DELETE', `/legacy/wills/${doyun.id}`)).status).toBe(204)

  // Being restored gives 도윤 back as a person but not as reader or caretaker, since his id left
  // those lists when he was deleted.
  await user.call('POST', ENDPOINTS.recipients.restore(doyun.id))
  expect(await seen()).toMatchObject({
    wills: [],
    willReaders: [jisu.id],
    vaultReaders: [jisu.id],
    careInstructions: [{ caretakerRecipientIds: [jisu.id] }],
  })
})

test('the will of a hidden person stays a hidden one when they are deleted', async () => {
  await write(doyun, '비밀')
  await hide(doyun)
  // The token is needed for the deletion as well, because a hidden person can't be found while the
  // view is locked.
  const unlocked = { 'x-private-view': (await user.call('POST', ENDPOINTS.privateView.unlock)).body.token }
  expect((await user.call('DELETE', `/recipients/${doyun.id}`, undefined, unlocked)).status).toBeLessThan(300)
  const saved = await user.call('PUT', `/legacy/wills/${doyun.id}`, { willText: '비밀 하나 더' }, unlocked)
  // Both the answer to the write and the list must still mark the will as private, or it would
  // show up in the locked view after the deletion.
  expect([saved.body.will, ...(await seen(unlocked)).wills]).toMatchObject([{ isPrivate: true }, { isPrivate: true }])
  expect((await seen()).wills).toEqual([])
})

test('while private view is locked, a hidden person is neither shown nor lost', async () => {
  await write(jisu, '비밀')
  await setCare(jisu, {})
  await setCare(pet, { caretakerRecipientIds: [jisu.id] })
  await user.call('PATCH', '/legacy', { willReaders: [jisu.id] })
  await hide(jisu)

  // Guardians are taken out before the search for the id, since a hidden one stays visible as a
  // masked entry without name or number.
  const { guardians, ...rest } = await seen()
  expect(JSON.stringify(rest)).not.toContain(jisu.id)
  expect(guardians).toMatchObject([{ name: '나만 보기', phone: '' }])
  expect((await user.call('GET', '/me')).body.user.guardians).toEqual(guardians)
  // Calls that name a hidden person get the same 404 for the will and the care record.
  expect([(await write(jisu, '')).status, (await setCare(jisu, {})).status]).toEqual([404, 404])

  // These three writes come from a locked view, which doesn't know of 지수 as reader or caretaker
  // and sees her as guardian just behind a mask. None of them may drop her.
  await user.call('PATCH', '/legacy', { willReaders: [doyun.id] })
  await setCare(pet, { caretakerRecipientIds: [] })
  await nameGuardians(user, [], [guardians[0].id])
  const { token } = (await user.call('POST', ENDPOINTS.privateView.unlock)).body
  // The unlocked view shows what was kept: [도윤] was sent as readers and [도윤, 지수] is stored, and
  // the empty list of caretakers still holds 지수.
  expect(await seen({ 'x-private-view': token })).toMatchObject({
    wills: [{ willText: '비밀' }],
    willReaders: [doyun.id, jisu.id],
    careInstructions: [{ wardRecipientId: jisu.id }, { caretakerRecipientIds: [jisu.id] }],
    guardians: [{ recipientId: jisu.id, name: '지수', phone: JISU }],
  })
})

test('a care record keeps the lists that a write leaves out, and takes web addresses only', async () => {
  const links = [{ label: '병원', url: 'https://example.com/vet' }]
  await setCare(pet, { links })
  // The refused write must leave the record as it was, which the next line shows by finding the
  // first link again.
  expect((await setCare(pet, { links: [{ label: '', url: 'javascript:x.y' }] })).status).toBe(400)
  expect((await setCare(pet, { notes: ['산책'] })).body.careInstruction).toMatchObject({ notes: ['산책'], links })
  await user.call('DELETE', `/care-instructions/${pet.id}`)
  expect((await seen()).careInstructions).toEqual([])
})

test('a card that somebody has left behind speaks of no party to come', async () => {
  const reader = await member(service, JISU, '지수')
  await save(user, [jisu], { deliveryMode: 'after_death', deliveryAfterMonths: 1, card: { event: 'birthday' } })
  await passAway(service, JISU)
  // The letter is due one month after the death, so the clock has to pass that before the mailbox
  // holds the card.
  await service.wait(31 * DAY_S)
  // Letters without a card are dropped here, so the comparison also proves that exactly one card
  // arrived.
  const cards = (await mailbox(reader)).flatMap(({ card }: { card?: object }) => card ?? [])
  expect(cards).toMatchObject([{ event: 'birthday', lines: 'fromTheDead' }])
})

// The inner beforeEach runs after the outer one and does all its writing before passAway. 지수 reads
// the wills and cares for the pet, while 도윤 reads the vault.
describe('after the release', () => {
  let caretaker: Member
  beforeEach(async () => {
    caretaker = await member(service, JISU, '지수')
    await write(jisu, '<i>고마웠어</i>')
    await seal(jisu)
    await write(doyun, '잘 살아')
    // A blank will, which must not turn up among those that the reader is shown.
    await write(pet, ' ')
    await user.call('POST', '/legacy/vault', NOTE)
    await user.call('PATCH', '/legacy', { willReaders: [jisu.id], vaultReaders: [doyun.id] })
    await setCare(pet, {
      caretakerRecipientIds: [jisu.id],
      notes: ['산책'],
      links: [{ label: '병원', url: 'https://a.kr' }],
    })
    await save(user, [doyun], { deliveryMode: 'after_death', deliveryAfterMonths: 1 })
    // 도윤 is hidden just before the death. That hides him in the user's own app, but he still gets
    // the vault, and his will is still shown to 지수.
    await hide(doyun)
    await passAway(service, JISU)
  })

  test('each reader opens their own kind without signing in, also once the account is gone', async () => {
    removeAccount(service.service, user.user.id, true)
    // A plain fetch without a session: the token in the link is all that opens the page, so it
    // works after the account has been removed.
    const open = async (address: string, path = '') => (await fetch(linkTo(service, address, 'lg') + path)).text()
    // An exact comparison, so it also proves that the pet's blank will and the vault are left out
    // for this reader.
    expect(JSON.parse(await open(JISU, '/data'))).toEqual({
      ownerName: '미나',
      kind: 'wills',
      wills: [
        { id: jisu.id, toName: '지수님', willText: '<i>고마웠어</i>', willSealedAt: '2026-12-01T00:00:00.000Z' },
        { id: doyun.id, toName: '도윤님', willText: '잘 살아', willSealedAt: null },
      ],
    })
    expect(JSON.parse(await open(DOYUN, '/data'))).toEqual({
      ownerName: '미나',
      kind: 'vault',
      vaultItems: [{ id: expect.any(String), ...NOTE }],
    })
    // The data gives the text as it was written, while the page has to escape it, or markup in a
    // will would take effect in the reader's browser.
    expect(await open(JISU)).toContain('&lt;i&gt;고마웠어')
    expect(await open(DOYUN)).toContain('&lt;b&gt;종신')
    // The guardian's token is valid for another kind of link, and must open nothing here.
    const guardianToken = linkTo(service, JISU, 'g').split('/').at(-1)
    expect((await service.call('GET', `/lg/${guardianToken}/data`)).status).toBe(404)
  })

  test('who reads the wills finds them once in their mailbox, too, and can open them years later', async () => {
    const found = (await mailbox(caretaker)).filter(({ title }: { title: string }) => title.includes('유언장'))
    expect(found).toMatchObject([{ context: '떠난 후 안내' }])
    // Five years pass before the letter is opened, so neither the letter nor the link in it may
    // have run out by then.
    for (let year = 0; year < 5; year++) await service.wait(365 * DAY_S)
    const { body } = (await caretaker.call('GET', `/memorials/${found[0].id}`)).body.memorial
    const url = body.match(/http\S+\/lg\/\S+/)?.[0]
    expect(await (await fetch(url)).text()).toContain('고마웠어')
  })

  test('the caretaker has the notes, as a message and in the mailbox', async () => {
    // The pattern fixes the order of name, note and link and allows line breaks between them. It
    // serves for the text message and the letter alike.
    const body = expect.stringMatching(/콩이[\s\S]*산책[\s\S]*병원 https:\/\/a\.kr/)
    expect(textsTo(service, JISU)).toContainEqual(body)
    const letter = (await mailbox(caretaker)).find(({ title }: { title: string }) => title.includes('돌봄'))
    expect(letter).toMatchObject({ context: '떠난 후 안내', body })
    expect((await caretaker.call('GET', `/memorials/${letter.id}`)).status).toBe(200)
  })

  test('a letter for a month after the death arrives then', async () => {
    await service.wait(20 * DAY_S)
    // After 20 days there is no link to a letter yet; after 30 there is one, in the first text of
    // the list.
    expect(textsTo(service, DOYUN).join()).not.toContain('/l/')
    await service.wait(10 * DAY_S)
    expect(textsTo(service, DOYUN)[0]).toContain('/l/')
  })

  test('whoever signs in with the number reads nothing of it, and changes nothing', async () => {
    expect(await seen()).toMatchObject({ wills: [], vaultItems: [], careInstructions: [] })
    // One body with the fields of many calls, so that the refusal is what answers and not a
    // complaint about the input.
    const body = { ...NOTE, willText: '', days: 30, open: true, recipientIds: [], name: '가', phone: JISU }
    // The calls are taken from the service's own register instead of a list kept here, so a new
    // write under these paths is tested without further work.
    const writes = service.service.http.registered.filter(
      ({ method, url }) =>
        method !== 'GET' && /^\/api\/(legacy|care-|notify-|guardians|trigger|me\/last-room)/.test(url),
    )
    // Without this, a pattern that matched nothing would leave the loop empty and the test would
    // pass.
    expect(writes.length).toBeGreaterThan(15)
    for (const { method, url } of writes) {
      const answer = await user.call(method, url.slice('/api'.length).replace(':id', jisu.id), body)
      // Method and path stand in the comparison so that a failure names the call that let the
      // write through.
      expect([method, url, answer.body.error]).toEqual([method, url, 'already_released'])
    }
  })
})

test('who has confirmed the death hears whom nothing can reach, but of nobody hidden', async () => {
  const friend = await personOf(user, { name: '옛 친구' })
  const hidden = await personOf(user, { name: '비밀' })
  await save(user, [friend, jisu], { deliveryMode: 'after_death', deliveryAfterMonths: 1 })
  await save(user, [hidden], { deliveryMode: 'after_death', deliveryAfterMonths: 1 })
  await hide(hidden)
  // There are two ways to be secret: one person is hidden, while here the person is visible and
  // the message is private. Neither name may reach the guardian.
  const secret = await save(user, [await personOf(user, { name: '첫사랑' })], {
    deliveryMode: 'after_death',
    deliveryAfterMonths: 1,
  })
  await user.call('PATCH', `/messages/${secret.body.message.id}/private`, { private: true })
  await passAway(service, JISU)
  const { length } = textsTo(service, JISU).filter(text => text.includes('옛 친구께는 전할 길이 없습니다'))
  const page = async () => (await fetch(linkTo(service, JISU, 'g'))).text()
  expect([length, await page()]).toEqual([1, expect.stringContaining('옛 친구께는')])
  // Once the letter has gone out, her copy waits for an address, and there is still none.
  await service.wait(40 * DAY_S)
  expect(await page()).toContain('옛 친구께는')
  // The lookahead lets the ordinary word 비밀번호 pass, so that 비밀 counts just as the name of the
  // hidden person.
  expect([textsTo(service, JISU).join(), await page()].join()).not.toMatch(/비밀(?!번호)|첫사랑/)
})

test('a will is not texted to the number of a reader who has died', async () => {
  const reader = await member(service, '01033333333', '하늘')
  const { id } = await personOf(user, { name: '하늘', phone: '01033333333' })
  await write(doyun, '잘 살아')
  await user.call('PATCH', '/legacy', { willReaders: [id] })
  // The reader's own account is set to released directly, which spares the test a second death
  // with guardians of its own.
  saveTrigger(service.service, { ...triggerOf(service.service, reader.user.id), state: 'released' })
  await passAway(service, JISU)
  expect(textsTo(service, '01033333333').join()).not.toMatch(/미나|lg/)
  // The guardian is told that there is no way to this reader, although a number is on record.
  expect(textsTo(service, JISU).join()).toContain('하늘님께는 전할 길이 없습니다')
})

test('a will for whoever has refused its writer without an account waits until they want it', async () => {
  const PHONE = '01033333333'
  const reader = await personOf(user, { name: '하늘', phone: PHONE })
  // A letter has to go out first, since its link is where somebody without an account can refuse
  // the sender.
  await send(user, [reader])
  await fetch(`${linkTo(service, PHONE, 'l')}/stop`, { method: 'POST', body: new FormData() })
  await write(reader, '잘 살아')
  await user.call('PATCH', '/legacy', { willReaders: [reader.id] })
  // 지수 is named beside the one who refused, so somebody can still be asked about the dog, and her
  // texts must not mention 하늘.
  await setCare(pet, { caretakerRecipientIds: [reader.id, jisu.id] })
  await passAway(service, JISU)
  // Nobody counts on them for the dog.
  expect([textsTo(service, PHONE).length, textsTo(service, JISU).join()]).toEqual([
    1,
    expect.not.stringContaining('하늘'),
  ])

  const haneul = await service.signIn(PHONE)
  expect(await mailbox(haneul)).toEqual([])
  // The refusal made without an account appears as a block after signing in. Once it is lifted,
  // the will that was held back comes to the mailbox.
  const [{ id }] = (await haneul.call('GET', '/blocks')).body.blocks
  await haneul.call('DELETE', `/blocks/${id}`)
  const titles = (await mailbox(haneul)).map(({ title }: { title: string }) => title)
  expect(titles).toContain('미나님께서 남기신 유언장')
})

test('nobody is asked to look after the dead, but after whoever is only taken for dead', async () => {
  const noted = (label: string) => ({ anniversaries: [{ id: 'a', label, date: '2020-05-01' }] })
  // The label of the day decides: the pet's and the grandmother's count as their own deaths, while
  // 장례식, a funeral, doesn't make the mother one of the dead.
  const wards = [
    await personOf(user, { name: '보리', isPet: true, ...noted('무지개다리 건넌 날') }),
    await personOf(user, { name: '할머니', relation: '할머니', ...noted('기일') }),
    await personOf(user, { name: '엄마', relation: '어머니', ...noted('장례식') }),
  ]
  for (const ward of wards) await setCare(ward, { caretakerRecipientIds: [jisu.id], notes: ['약은 아침저녁으로'] })
  await passAway(service, JISU)
  const asked = textsTo(service, JISU).filter(text => text.includes('약은 아침저녁으로'))
  expect(asked).toEqual([expect.stringContaining('엄마')])
})

test('whoever was asked at once about the dog is asked about a mother, too, once she turns out to live', async () => {
  const mother = await member(service, '01055555555', '순자')
  // The mother is an entry in the user's list and has an account with a guardian of her own, so
  // her death can be confirmed and taken back apart from the user's.
  const [mum, doctor] = [
    await personOf(user, { name: '엄마', relation: '어머니', phone: mother.user.phone }),
    await personOf(mother, { name: '의사', phone: '01066666666' }),
  ]
  await nameGuardians(mother, [doctor])
  for (const ward of [pet, mum]) await setCare(ward, { caretakerRecipientIds: [jisu.id] })
  await staySilent(service)
  for (const guardian of ['01066666666', JISU]) await answerAsGuardian(linkTo(service, guardian, 'g'), 'died')
  // Picks out of each text whom it asks about, so the result shows both how many requests went out
  // and for whom.
  const askedAbout = () => textsTo(service, JISU).flatMap(text => /(콩이|엄마)를 돌봐/.exec(text)?.[1] ?? [])
  expect(askedAbout()).toEqual(['콩이'])
  // Her sign of life comes after both deaths were confirmed; the request about her then follows
  // within three days of waiting.
  await mother.call('POST', '/trigger/alive')
  await service.wait(3 * DAY_S)
  // The newest text comes first. The dog is still there just once, so the late request about the
  // mother didn't repeat the earlier one.
  expect(askedAbout()).toEqual(['엄마', '콩이'])
})

test('with nothing to show, no link goes out', async () => {
  await write(jisu, '')
  await user.call('PATCH', '/legacy', { willReaders: [jisu.id], vaultReaders: [jisu.id] })
  await passAway(service, JISU)
  // Proves that the release took place, so that the absence of a link below is due to the empty
  // will and vault.
  expect((await user.call('GET', '/me')).body.user.triggerStatus).toBe('released')
  expect(linkTo(service, JISU, 'lg')).toBe('')
})
