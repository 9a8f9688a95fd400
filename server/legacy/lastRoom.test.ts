/*
 * Tests the age limit of the last room through the HTTP calls of a fresh service and member for
 * each test. The first test crosses the nineteenth birthday by moving the clock, the second lowers
 * the age after letters have been written.
 */
import { type TestService, testService } from '@/server/testing'
import { type Member, member, personOf, save } from '@/server/testMembers'

let service: TestService
let user: Member

beforeEach(async () => {
  service = await testService()
  user = await member(service, '01011112222', '민준')
})
afterEach(() => service.close())

const bornOn = (birthdate: string) => user.call('PATCH', '/me', { birthdate })
const open = (open: boolean) => user.call('PUT', '/me/last-room', { open })
const room = async () => (await user.call('GET', '/me/last-room')).body

const AFTER_DEATH = { deliveryMode: 'after_death', deliveryAfterYears: 1, deferIfAlive: true }
/**
 * Whether this counts as a letter for after death hangs on deferIfAlive, which the tests set
 * themselves.
 */
const YEARLY = { deliveryMode: 'after_death_yearly', deliveryMonth: 5, deliveryDay: 8 }

test('the room opens from the nineteenth birthday on', async () => {
  // A new member has no birthdate yet, and that is refused before any age is looked at.
  expect((await open(true)).body.error).toBe('birthdate_required')
  await bornOn('2007-12-02')
  expect(await open(true)).toMatchObject({ status: 403, body: { error: 'under_age', minAge: 19 } })
  expect(await room()).toEqual({ enabled: true, open: false, blocked: true, hasAfterLetters: false, minAge: 19 })

  // So the clock began at nine in the morning, Korean time, on the day before the birthday.
  await service.wait(15 * 3600) // midnight in Korea
  expect((await open(true)).body).toMatchObject({ open: true, blocked: false })
  await open(false)
  expect((await room()).open).toBe(false)
})

test('someone under age leaves no new letter for after their death, but keeps promises and what is there', async () => {
  const to = [await personOf(user, { name: '지수', phone: '01033334444' })]
  // Without deferring it is a promise that comes either way, so the room doesn't count it.
  const promise = (await save(user, to, { ...YEARLY, deferIfAlive: false })).body.message
  expect((await room()).hasAfterLetters).toBe(false)
  const kept = (await save(user, to, AFTER_DEATH)).body.message
  expect((await room()).hasAfterLetters).toBe(true)

  // Set after both letters are saved, as the second could not be written any more at sixteen.
  await bornOn('2010-06-01')
  const answers = [
    await save(user, to, AFTER_DEATH),
    await user.call('PATCH', `/messages/${promise.id}`, { ...YEARLY, deferIfAlive: true }),
    await save(user, to, { ...YEARLY, deferIfAlive: false }),
    await user.call('PATCH', `/messages/${kept.id}`, { body: '고쳐 쓴 글' }),
  ]
  // In order: a new letter for after death, a promise turned into one, a new promise, and new
  // words in an old letter.
  expect(answers.map(({ body }) => body.error)).toEqual(['under_age', 'under_age', undefined, undefined])
})
