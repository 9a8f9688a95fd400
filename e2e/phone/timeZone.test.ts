/** @jest-environment ./e2e/phone/environment.js */
import './facilities'

import { appBecomes } from '@/device/testing'
import { planOf } from '@/domain/delivery/plan'
import { formatArrivedFull } from '@/domain/time/dateTexts'
import { mailbox, member, personOf, send } from '@/server/testMembers'
import { storeTokens } from '@/services/session'
import { openApp, read, service } from './app'

/**
 * 365.25 days.
 */
const YEAR_MS = 31_557_600_000
const startedAt = Date.now()

/** Outside of the test's world, which can't change it. */
declare const setTimeZone: (zone: string) => void
/**
 * Jest lets a lifted factory use outer variables whose names begin with "mock". It is read at each
 * getCalendars call, so a new value counts from then on.
 */
let mockZone = 'Asia/Seoul'
jest.mock('expo-localization', () => ({ getCalendars: () => [{ timeZone: mockZone }] }))

// The phone's engine goes on with the offset that it knows until it is asked about a moment that it hasn't met.
const { getHours } = Date.prototype
// Changing mockZone alone leaves the old offset in place until getHours is asked about a moment
// more than a year from the start.
Date.prototype.getHours = function () {
  if (Math.abs(this.getTime() - startedAt) > YEAR_MS) setTimeZone(mockZone)
  return getHours.call(this)
}

test('whoever comes back from abroad finds the time of their letters as it is at home', async () => {
  setTimeZone(mockZone)
  const jisu = await member(service, '01011110001', '지수')
  const minjun = await member(service, '01011110002', '민준')
  await minjun.call('PATCH', '/me', { birthdate: '1990-03-01' })
  await send(jisu, [await personOf(jisu, { name: '민준', phone: '01011110002' })])
  const [{ arrivedAt }] = await mailbox(minjun)
  const timeAtHome = formatArrivedFull(arrivedAt)

  mockZone = 'America/Los_Angeles'
  setTimeZone(mockZone)
  const timeAbroad = formatArrivedFull(arrivedAt)
  await storeTokens(minjun.token, minjun.refreshToken)
  openApp('/calendar')
  await read(timeAbroad)

  await appBecomes('background')
  // The test doesn't call setTimeZone this time, so the engine still has the offset of Los Angeles
  // when the app becomes active.
  mockZone = 'Asia/Seoul'
  await appBecomes('active')
  await read(timeAtHome)
})

// The times are in UTC. From Berlin, 08:00 is 17:00 in Seoul and 09:00 in Berlin. From Los
// Angeles, 00:00 is 09:00 in Seoul, though still 16:00 of the day before for the sender.
test.each([
  ['Europe/Berlin', '08:00'],
  ['America/Los_Angeles', '00:00'],
  ['Australia/Sydney', '00:00'],
])('from %s a letter for a birthday in Seoul arrives on that day, and not in its night', (zone, time) => {
  setTimeZone(zone)
  const plan = planOf({}, { mode: 'scheduled_share', date: '2027-02-13' })
  expect(plan).toMatchObject({ scheduledAt: `2027-02-13T${time}:00.000Z` })
})
