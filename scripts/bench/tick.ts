/*
 * Measures what 10,000 stored letters cost a service whose clock the bench moves itself.
 * withLetters builds the service in a folder of its own, stops its automatic tick, stores the
 * letters and hands the service to a measuring function. That is either idleTick, which times
 * single ticks, or allAtOnce, which times calls while the letters go out.
 */
import { DAY_MS } from '@/domain/time/calendarDay'
import { LETTERS_A_TICK } from '@/server/letters/sending/waiting'
import { type TestService, testService } from '@/server/testing'
import { member, personOf } from '@/server/testMembers'
import { saveTrigger, triggerOf } from '@/server/users/trigger'
import { elapsedMs, medianMs, report } from './measure'
import { inNewFolder, saveMany } from './records'

const LETTERS = 10_000
const IDLE_RUNS = 201
const DAY_SECONDS = DAY_MS / 1000

const PHONE = { phone: '01033334444' }
const afterDeath = () => ({ deliveryMode: 'after_death', deliveryAfterMonths: 6, deferIfAlive: true })
/**
 * Counts from the service's clock, which the bench moves, and not from the real one.
 */
const inDays = (days: number) => (now: Date) => ({
  deliveryMode: 'scheduled_share',
  scheduledAt: new Date(now.getTime() + days * DAY_MS).toISOString(),
})

/** Measures a service that holds one writer's letters to one person. It ticks only when it is told to. */
const withLetters = (
  contact: object,
  schedule: (now: Date) => object,
  measure: (service: TestService) => Promise<void>,
) =>
  inNewFolder(async folder => {
    const service = await testService({ folder })
    await service.service.tick.stop()
    const writer = await member(service, '01011112222', '김하늘')
    saveTrigger(service.service, triggerOf(service.service, writer.user.id))
    const person = await personOf(writer, { name: '지영', ...contact })
    await saveMany(service, writer, LETTERS, [person], schedule(service.now()))
    // Closes the service even if measuring fails, and before inNewFolder deletes the folder.
    await measure(service).finally(service.close)
  })

const idleTick = (situation: string) => async (service: TestService) => {
  await service.wait(DAY_SECONDS)
  // Ticks until each letter could have had its turn, rounded up: at 300 a tick this would be 34
  // ticks. What is timed afterwards is the steady state.
  for (let tried = 0; tried < LETTERS; tried += LETTERS_A_TICK) await service.wait(1)
  const ms = await medianMs(() => service.wait(1), IDLE_RUNS)
  report(`idle tick, ${LETTERS} letters`, `${ms.toFixed(2)} ms while they ${situation}`)
}

/** How long a caller waits at worst while all letters go out. */
async function allAtOnce(service: TestService) {
  let longestMs = 0
  let isSending = true
  const keepCalling = async () => {
    while (isSending) longestMs = Math.max(longestMs, await elapsedMs(() => service.call('GET', '/app/features')))
  }
  // Not awaited here: the calls have to overlap with the sending below.
  const calling = keepCalling()
  // The first day makes all letters due. The loop ends when none is left as scheduled, so the
  // letters need a person who can be reached.
  while (service.service.db.one("select id from letters where status = 'scheduled'")) await service.wait(DAY_SECONDS)
  // The flag has to fall before the await, or the calling would never end. The last call still
  // counts.
  isSending = false
  await calling
  report(`${LETTERS} letters due at once`, `${longestMs.toFixed(0)} ms for the slowest call meanwhile`)
}

/** What letters that wait cost the service every second, and what callers feel when all of them are due. */
export async function tick() {
  await withLetters(PHONE, afterDeath, idleTick('wait for a death'))
  // idleTick moves the clock by a day and some ticks, so at 7.5 days nothing falls due while it
  // measures.
  await withLetters(PHONE, inDays(7.5), idleTick('go out within a week'))
  await withLetters({}, inDays(1), idleTick('are due and nobody can be reached'))
  await withLetters(PHONE, inDays(1), allAtOnce)
}
