/*
 * Takes the trigger through its states with HTTP calls and a clock moved by hand: from active to
 * verifying after silence, and from confirmed to released or back to active. Each test has a new
 * service and user. Waiting until one second before a limit, and then one second more, pins down
 * the moment of a change. Guardians and a confirmed death are written straight to storage.
 */
import type { TriggerStatus } from '@/domain/records/trigger'
import { type TestService, testService } from '@/server/testing'
import type { Member } from '@/server/testMembers'
import { saveTrigger, triggerOf } from './trigger'

const HOUR_S = 3600
const DAY_S = 24 * HOUR_S

let service: TestService
let user: Member
beforeEach(async () => {
  service = await testService()
  user = await service.signIn('01012345678')
})
afterEach(() => service.close())

const status = async (): Promise<TriggerStatus> => (await user.call('GET', '/trigger/status')).body.status
/**
 * Entries without a push type drop out through the empty array. The latest comes first.
 */
const pushes = () => service.service.outbox.latest().flatMap(({ data }) => data.push?.type ?? [])
const addGuardian = () =>
  service.service.items.put(user.user.id, 'guardian', 'g1', { id: 'g1', name: '지수', phone: '010', approved: true })
/** As a guardian's answer leaves it. */
const confirmDeath = (evidence?: string) => {
  // The rest of the trigger is kept. The grace runs from stateSince, so it has to be the present
  // moment.
  const trigger = triggerOf(service.service, user.user.id)
  saveTrigger(service.service, {
    ...trigger,
    state: 'confirmed',
    stateSince: service.now().toISOString(),
    data: { ...trigger.data, deathEvidenceUrl: evidence },
  })
}

test('a sign of life earns 3 ml once a day in Korea', async () => {
  expect(await status()).toMatchObject({ state: 'active', lastAliveAt: null, aliveCheckDays: 60, graceHours: 72 })
  const answer = async () => (await user.call('POST', '/trigger/alive')).body
  expect(await answer()).toEqual({ lastAliveAt: service.now().toISOString(), grantedMl: 3, veluTotal: 103 })
  expect(await answer()).toMatchObject({ grantedMl: 0, veluTotal: 103 })

  // From 09:00 to 23:59 and then to the next day, by the clock in Korea.
  await service.wait(15 * HOUR_S - 60)
  expect(await answer()).toMatchObject({ grantedMl: 0 })
  await service.wait(60)
  // Only 15 hours have passed since the first grant, so the calendar day counts and not a span of
  // 24 hours. The total goes from 103 to 106.
  expect(await answer()).toMatchObject({ grantedMl: 3, veluTotal: 106 })
})

test('whoever has no guardians is asked once and never taken for dead', async () => {
  await user.call('POST', '/trigger/alive')
  await service.wait(60 * DAY_S - 1)
  expect(pushes()).toEqual([])
  await service.wait(1)
  expect(pushes()).toEqual(['alive_check'])
  await service.wait(400 * DAY_S)
  expect(pushes()).toEqual(['alive_check'])
  expect((await status()).state).toBe('active')
})

test('with guardians, silence is looked into after the days of grace, and a sign of life ends it', async () => {
  addGuardian()
  await user.call('PUT', '/trigger/period', { days: 3 })
  // Two waits, because the grace follows the question: after a single long jump the service would
  // only just have asked, as the next test shows.
  await service.wait(3 * DAY_S)
  await service.wait(72 * HOUR_S - 1)
  expect((await status()).state).toBe('active')
  await service.wait(1)
  expect(await status()).toMatchObject({
    state: 'verifying',
    events: [{ from: 'active', to: 'verifying', reason: 'no_response', actor: 'system' }],
  })
  expect(pushes()).toEqual(['trigger_verifying', 'alive_check'])

  await user.call('POST', '/trigger/alive')
  const { state, events } = await status()
  expect([state, events[0]?.reason]).toEqual(['active', 'user_alive'])
  // The sign of life also takes back the guardian's approval, which was true when the guardian was
  // added.
  expect(service.service.items.get(user.user.id, 'guardian', 'g1')).toMatchObject({ approved: false })
})

test('a service that was off for long asks before it concludes anything', async () => {
  addGuardian()
  await user.call('POST', '/trigger/alive')
  // Far beyond the 60 days and 72 hours of grace together, yet passed in one jump, so the question
  // has not gone out before.
  await service.wait(200 * DAY_S)
  expect((await status()).state).toBe('active')
  expect(pushes()).toEqual(['alive_check'])
})

test.each([
  ['the whole grace', undefined, 72],
  ['half of it with a document', '/uploads/paper.jpg', 36],
])('a confirmed death releases after %s, which nothing takes back', async (_, evidence, hours) => {
  confirmDeath(evidence)
  await service.wait(hours * HOUR_S - 1)
  expect((await status()).state).toBe('confirmed')
  await service.wait(1)
  expect((await status()).state).toBe('released')

  expect((await user.call('POST', '/trigger/cancel')).status).toBe(409)
  // A sign of life ends verifying, but it leaves a released trigger as it is.
  await user.call('POST', '/trigger/alive')
  expect((await status()).state).toBe('released')
})

test('a mistaken confirmation can be cancelled, and the count starts anew', async () => {
  confirmDeath('/uploads/paper.jpg')
  expect((await user.call('POST', '/trigger/cancel')).status).toBe(204)
  // Cancelling also clears the document, and aliveBaseAt moves to the moment of the cancel.
  expect(await status()).toMatchObject({
    state: 'active',
    aliveBaseAt: service.now().toISOString(),
    deathEvidenceUrl: null,
    events: [{ from: 'confirmed', reason: 'user_cancel', actor: 'user' }],
  })
})

test.each([
  ['its own call', 'PUT', '/trigger/period', { days: 30 }],
  ['the settings', 'PATCH', '/me', { aliveCheckDays: 30 }],
])('the period changed by %s counts from now on', async (_, method, path, body) => {
  expect((await user.call(method, path, body)).status).toBe(200)
  expect(await status()).toMatchObject({ aliveCheckDays: 30, aliveBaseAt: service.now().toISOString() })
})

// The test of silence sets 3 days, so 2 lies just below the range. A fraction and a number given
// as a string are refused too.
test.each([2, 91, 30.5, '30'])('a period of %s days is refused', async days => {
  expect((await user.call('PUT', '/trigger/period', { days })).status).toBe(400)
})
