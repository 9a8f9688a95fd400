/*
 * Checks what a confirmed death and a release lock, and what stays open to the user or to whoever
 * gets their number. Before each test a user saves a letter for one year after their death. The
 * first test sets the confirmed state directly and tries every call in the table of changes. The
 * group after it plays a death through to the release and waits until one letter has come while
 * the other still waits; its tests then act as the living user or as the number's next holder, and
 * look into the reader's mailbox.
 */
import { type TestService, testService } from '@/server/testing'
import { changePhone, type Member, mailbox, member, personOf, save, stepUp, withdraw } from '@/server/testMembers'
import { saveTrigger, triggerOf } from '@/server/users/trigger'
import { DAY_S, nameGuardians, passAway, textsTo } from './testing'

const PHONE = '01012345678'
const JISU = '01022222222'
const AFTER_A_YEAR = { title: '남긴 편지', deliveryMode: 'after_death', deliveryAfterYears: 1 }

let service: TestService
let user: Member
let jisu: { id: string }
let letter: { id: string }
beforeEach(async () => {
  service = await testService()
  user = await member(service, PHONE, '미나')
  jisu = await personOf(user, { name: '지수', phone: JISU })
  letter = (await save(user, [jisu], AFTER_A_YEAR)).body.message
})
afterEach(() => service.close())

/** Every call that could change what a user leaves behind, whom it reaches, or who decides on it and when. */
const CHANGES: Record<string, object | undefined> = {
  'PUT /guardians/by-recipients': { recipientIds: [] },
  'PUT /trigger/period': { days: 30 },
  'PATCH /me': { name: '다른 이름' },
  'POST /guardians/share-notice-list': {},
  'POST /messages': { ...AFTER_A_YEAR, body: '새로', recipients: [], status: 'scheduled' },
  'PATCH /messages/:id': { body: '다르게' },
  'DELETE /messages/:id': undefined,
  'POST /messages/:id/share-now': {},
  'POST /messages/:id/narration': {},
  'POST /messages/:id/music': { genre: 'ballad' },
  'PATCH /recipients/:id': { phone: PHONE },
  'DELETE /recipients/:id': undefined,
  'POST /recipients/:id/restore': {},
  'POST /recipients/:id/email-sync/apply': {},
  'POST /recipients/:id/birthdate-sync/apply': {},
  'PUT /legacy/wills/:id': { willText: '모두 나에게' },
  'POST /legacy/wills/:id/seal': {},
  'POST /legacy/wills/:id/unseal': {},
  'DELETE /legacy/wills/:id': undefined,
  'PATCH /legacy': { willReaders: [] },
  'POST /legacy/vault': { category: '계좌', label: '통장' },
  'DELETE /legacy/vault/:id': undefined,
  'PUT /care-instructions/:id': { notes: [] },
  'DELETE /care-instructions/:id': undefined,
  'POST /notify-contacts': { name: '은사님', phone: PHONE },
  'PATCH /notify-contacts/:id': { name: '은사님' },
  'DELETE /notify-contacts/:id': undefined,
}

/** Those that say that the user lives, and so undo the death. */
const SIGNS_OF_LIFE = /^POST \/trigger\//

/** All others write what nobody is left: the account, its bottle and games, help with words, how the app looks. */
const OTHERS = [
  /^\w+ \/(auth|me|ai|agent|portrait|diary|memos|contacts|invites|blocks|reports|uploads|link-preview|memorials)\b/,
  /^\w+ \/(system-letters|contact-messages|admin-hw-drafts|home-notice|suggestions|analytics|diagnostics|g|l)\b/,
  /^\w+ \/(daily-event|spelling-quiz|chosung|wordchain|wordrain|crossword)\b/,
  /^POST \/recipients$/,
  /^POST \/messages\/:id\/(first-letter-notice|forward|share-link)$/,
  /\/:id\/(private|pin|invite|avatar-sync\/apply|\w+-sync\/dismiss|next-actions\/\w+|letter-memory\/.+|memos\/.+|style-type\/seen)$/,
]

test('while a death stands confirmed, nothing that was left can be changed before the user says that they live', async () => {
  // Takes the routes from the running service, so a new writing call fails this test until it is
  // put into one of the lists above. The check for gone ones keeps entries in CHANGES from
  // outliving their routes.
  const writes = service.service.http.registered.flatMap(({ method, url }) =>
    method !== 'GET' && url.startsWith('/api/') ? `${method} ${url.slice('/api'.length)}` : [],
  )
  const unknown = writes.filter(
    call => !(call in CHANGES) && ![SIGNS_OF_LIFE, ...OTHERS].some(others => others.test(call)),
  )
  expect({ unknown, gone: Object.keys(CHANGES).filter(call => !writes.includes(call)) }).toEqual({
    unknown: [],
    gone: [],
  })

  const former = await personOf(user, { name: '태민', phone: '01077778888' })
  // Deleted while that is still allowed: the same call is among those refused once the state below
  // is set.
  await user.call('DELETE', `/recipients/${former.id}`)
  saveTrigger(service.service, { ...triggerOf(service.service, user.user.id), state: 'confirmed' })
  const change = (call: string) => {
    const [method = '', path = ''] = call.split(' ')
    // Whatever isn't a message gets the person's id, also where the path names a will, a vault
    // entry or a contact. These calls must be refused for the death even though the id belongs to
    // another kind of record.
    return user.call(method, path.replace(':id', path.startsWith('/messages') ? letter.id : jisu.id), CHANGES[call])
  }
  for (const call of Object.keys(CHANGES)) {
    const { body } = await change(call)
    // The call stands beside its answer so that a failure names it.
    expect([call, body]).toEqual([call, expect.objectContaining({ error: 'death_confirmed' })])
  }
  expect((await user.call('PATCH', '/me', { graceHours: 1 })).body.error).toBe('death_confirmed')
  // Nothing would reach her any more.
  const dayOfDeath = { anniversaries: [{ id: 'a', label: '기일', date: '2026-01-01' }] }
  expect((await user.call('PATCH', `/recipients/${jisu.id}`, dayOfDeath)).body.error).toBe('death_confirmed')
  // With him would come the letters to him.
  expect((await personOf(user, { name: '태민', phone: '01077778888' })).id).not.toBe(former.id)
  const toldToAgent = { act: 'add_anniversary', recipientId: jisu.id, text: '기일 1월 1일', label: '' }
  expect((await user.call('POST', '/agent/act', toldToAgent)).body.error).toBe('death_confirmed')
  // A note and an unchanged name alter neither whom letters reach nor who decides, so this passes
  // while the death is still confirmed.
  expect((await user.call('PATCH', `/recipients/${jisu.id}`, { name: '지수', notes: ['등산'] })).status).toBe(200)

  await user.call('POST', '/trigger/alive')
  // Two of the calls refused above now pass with the same bodies, which shows that the confirmed
  // death alone held them back.
  expect([(await change('PUT /legacy/wills/:id')).status, (await change('PATCH /recipients/:id')).status]).toEqual([
    200, 200,
  ])
})

describe('after a release', () => {
  let family: Member
  // Runs after the outer setup, so the letter of one year is there already. After 31 days the
  // letter of one month has come, and the one of a year still waits.
  beforeEach(async () => {
    await save(user, [jisu], { title: '먼저 온 편지', deliveryMode: 'after_death', deliveryAfterMonths: 1 })
    await nameGuardians(user, [jisu])
    await passAway(service, JISU)
    await service.wait(31 * DAY_S)
  })

  const titles = async () => {
    family = await service.signIn(JISU)
    // Only titles with the word 편지 count, so that other things in the mailbox don't disturb the
    // comparisons.
    return (await mailbox(family)).flatMap(({ title }: { title: string }) => (title.includes('편지') ? title : []))
  }

  test('what waits stays as it was, and can only be stopped', async () => {
    const refusals = [
      await user.call('PATCH', `/messages/${letter.id}`, { body: '다르게' }),
      await user.call('POST', `/messages/${letter.id}/share-now`),
      await user.call('PATCH', `/recipients/${jisu.id}`, { phone: '01099999999' }),
      await user.call('DELETE', `/recipients/${jisu.id}`),
      // Its day would be counted from the death that was none, and have passed.
      await save(user, [jisu], { deliveryMode: 'after_death', deliveryAfterMonths: 1 }),
    ]
    for (const { body } of refusals) {
      expect(body).toMatchObject({
        error: 'already_released',
        message: expect.stringContaining('남긴 글이 이미 전해져서'),
      })
    }
    expect((await user.call('DELETE', `/messages/${letter.id}`)).status).toBe(204)
    // Together with the 31 days before, this goes well past the year after which the stopped
    // letter would have come.
    await service.wait(400 * DAY_S)
    expect(await titles()).toEqual(['먼저 온 편지'])
  })

  test('whoever lives after all goes on writing, to new people too', async () => {
    const friend = await personOf(user, { name: '하늘', phone: '01044444444' })
    // Nothing that was left is meant for a person added after the release, so the change of number
    // that is refused for the first reader is allowed here.
    expect((await user.call('PATCH', `/recipients/${friend.id}`, { phone: '01055555555' })).status).toBe(200)
    const day = { deliveryMode: 'scheduled_share', scheduledAt: '2030-01-01T00:00:00.000Z' }
    const { message } = (await save(user, [friend], day)).body
    expect((await user.call('PATCH', `/messages/${message.id}`, { body: '다르게' })).status).toBe(200)
  })

  /** Signs in with the number, and answers whether it is a new one. */
  const claim = async (isNewHolder: boolean) => {
    const { devCode } = (await service.call('POST', '/auth/phone/request', { phone: PHONE })).body
    const { token, numberTicket } = (await service.call('POST', '/auth/phone/verify', { phone: PHONE, code: devCode }))
      .body
    // The right code alone signs nobody in here: it gives a ticket, and the claim, with the answer
    // to whether the holder is new, leads to the old account or to a new one.
    expect(token).toBeUndefined()
    return (await service.call('POST', '/auth/phone/claim', { numberTicket, isNewHolder })).body
  }

  test('whoever lives after all gets back into their account', async () => {
    expect(await claim(false)).toMatchObject({ isNew: false, user: { id: user.user.id, triggerStatus: 'released' } })
  })

  test.each<[string, () => Promise<Member>]>([
    [
      'signs in with it',
      async () => {
        expect(await claim(true)).toMatchObject({ isNew: true, user: { name: '' } })
        return service.signIn(PHONE)
      },
    ],
    [
      'closes the account that they find',
      async () => {
        // Asks for delivered letters to be deleted as well, and yet the shared checks below expect
        // both letters in the family's mailbox.
        expect((await withdraw(user, { deleteDelivered: true, notifyGuardians: true })).status).toBe(204)
        expect((await user.call('GET', '/me')).status).toBe(401)
        return service.signIn(PHONE)
      },
    ],
    [
      'changes to it with an account of their own',
      async () => {
        const stranger = await member(service, '01099999999', '낯선 이')
        expect((await changePhone(stranger, PHONE)).status).toBe(200)
        return stranger
      },
    ],
    [
      'links it to an account of their own',
      async () => {
        const stranger = await member(service, '01099999999', '낯선 이')
        const proof = { 'X-StepUp': await stepUp(stranger.call) }
        const { devCode } = (await stranger.call('POST', '/me/phone/request', { phone: PHONE }, proof)).body
        const linked = await stranger.call('POST', '/me/phone/verify', { phone: PHONE, code: devCode }, proof)
        // The number ends up on the stranger's account, and merged: false shows that the released
        // account isn't joined to it.
        expect(linked.body).toMatchObject({ merged: false, switched: false, user: { phone: PHONE } })
        return stranger
      },
    ],
  ])("the number's next holder, who %s, gets nothing of it and takes nothing from the family", async (_, take) => {
    const holder = await take()
    expect(holder.user.id).not.toBe(user.user.id)
    expect((await holder.call('GET', '/me')).body.user).toMatchObject({ phone: PHONE, triggerStatus: 'active' })
    expect((await holder.call('GET', '/messages')).body.messages).toEqual([])
    // Counted only now, since taking over the number may itself have sent texts to it. The 400
    // days that follow, in which the letter of a year comes, must add none.
    const heard = textsTo(service, PHONE).length
    await service.wait(400 * DAY_S)
    expect(await titles()).toEqual(['남긴 편지', '먼저 온 편지'])
    expect(textsTo(service, PHONE)).toHaveLength(heard)
  })
})
