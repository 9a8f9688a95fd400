/*
 * Times a pure computation, with no service or browser: the records are built in memory and handed
 * to upcomingList together with one fixed `now`. All dates are offsets from that moment, so past
 * and future records keep their place whenever this runs.
 */
import { upcomingList } from '@/domain/notifications/feed'
import type { Memorial } from '@/domain/records/letters/memorial'
import type { Message } from '@/domain/records/letters/message'
import type { Recipient } from '@/domain/records/people/recipient'
import type { PointTransaction } from '@/domain/records/wallet/pointTransaction'
import { HOUR_MS } from '@/domain/time/calendarDay'
import { medianMs, report } from './measure'

const LETTERS = 5000
const PEOPLE = 500

/** Builds the notifications of someone who has written and got a letter every four hours, for years. */
export async function feed() {
  const now = new Date()
  const hoursFromNow = (hours: number) => new Date(now.getTime() + hours * HOUR_MS).toISOString()
  // The cast hides fields that `make` leaves out: they are undefined at run time, whatever the
  // type says.
  const many = <Whole>(count: number, make: (i: number) => Partial<Whole>) =>
    Array.from({ length: count }, (_, i) => ({ id: String(i), ...make(i) }) as Whole)

  // Steps of 17 hours spread the birthdays: person 499 lies 8483 hours back, about 353 days.
  const people = many<Recipient>(PEOPLE, i => ({
    name: `사람${i}`,
    phone: `010-1000-${1000 + i}`,
    birthdate: hoursFromNow(-17 * i).slice(0, 10),
    anniversaries: [{ id: 'met', label: '첫 만남', date: hoursFromNow(-31 * i).slice(0, 10) }],
  }))
  // Even letters are sent and lie in the past, odd ones are scheduled ahead: letter 6 went out 24
  // hours ago, letter 7 is due in 28. Each has two neighbours as recipients, but one where the
  // slice meets the end, as for letter 499.
  const letters = many<Message>(LETTERS, i => ({
    title: `편지 ${i}`,
    recipients: people.slice(i % PEOPLE, (i % PEOPLE) + 2),
    ...(i % 2 === 0
      ? { status: 'sent', deliveryMode: 'live_share', sentAt: hoursFromNow(-4 * i), likedAt: hoursFromNow(-4 * i) }
      : { status: 'scheduled', deliveryMode: 'date', deferIfAlive: true, scheduledAt: hoursFromNow(4 * i) }),
    scheduleRewardAt: hoursFromNow(-4 * i),
  }))
  const received = many<Memorial>(LETTERS, i => ({
    title: `답장 ${i}`,
    fromName: `사람${i % PEOPLE}`,
    senderId: String(i % PEOPLE),
    arrivedAt: hoursFromNow(-4 * i),
  }))
  const ledger = many<PointTransaction>(LETTERS, i => ({
    reason: 'ai_usage',
    amount: -30,
    createdAt: hoursFromNow(-4 * i),
  }))

  const build = () => upcomingList({ letters, people, received, ledger }, now)
  const ms = await medianMs(build, 31)
  report(`feed of ${LETTERS} letters each way`, `${ms.toFixed(1)} ms for ${build().length} notifications`)
}
