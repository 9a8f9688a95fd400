import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import fc from 'fast-check'
import { type TestService, testService } from '@/server/testing'

// What the tests share that play random lives against the real service. After every event a life works out for itself
// what should be so, and compares.

/** The service of one life: its data outlives a restart, and its time is the life's own. */
export class PlayedService {
  private folder = mkdtempSync(join(tmpdir(), 'velu-life-'))
  private running: TestService | undefined
  private numbersGiven = 0
  protected now = Date.parse('2026-12-01T00:00:00Z')

  protected get service() {
    if (!this.running) throw new Error('The service is off')
    return this.running
  }

  protected newNumber() {
    return `0103${String(this.numbersGiven++).padStart(7, '0')}`
  }

  protected async switchOn() {
    this.running = await testService({ folder: this.folder, now: () => new Date(this.now) })
  }

  /** Off for so long, and on again. */
  protected async switchOff(offMs: number) {
    await this.service.close()
    this.running = undefined
    this.now += offMs
    await this.switchOn()
  }

  /** Lets time pass in which the service is on, but does nothing yet. */
  protected pass(ms: number) {
    this.now += ms
    this.service.service.leaps.wasAwake()
  }

  /** A call by someone who has proven all that can be asked for, and who sees what is hidden unless told otherwise. */
  protected async callAs(userId: string, method: string, path: string, body?: object, isUnlocked = true) {
    const { auth, http } = this.service.service
    const headers = {
      authorization: `Bearer ${auth.signIn(userId).token}`,
      'x-stepup': auth.stepUpToken(userId),
      ...(isUnlocked && { 'x-private-view': auth.privateViewToken(userId) }),
    }
    const answer = await http.fastify.inject({ method: method as 'GET', url: `/api${path}`, headers, payload: body })
    return { status: answer.statusCode, body: answer.body ? answer.json() : {} }
  }

  async end() {
    await this.running?.close()
    rmSync(this.folder, { recursive: true })
  }
}

type Event<Life> = { name: string; play: (life: Life) => Promise<unknown> }

/** For events that call a method of a life with random arguments, and read as that call when a failure is reported. */
export const eventsOf =
  <Life extends object>() =>
  <Name extends keyof Life>(
    weight: number,
    name: Name,
    ...values: fc.Arbitrary<Life[Name] extends (...given: infer Given) => unknown ? Given[number] : never>[]
  ): fc.WeightedArbitrary<Event<Life>> => {
    const arbitrary = fc.tuple(...values).map(given => ({
      name: `${String(name)}(${JSON.stringify(given).slice(1, -1)})`,
      play: (life: Life) => Reflect.apply(life[name] as () => Promise<unknown>, life, given),
      [fc.toStringMethod]() {
        return this.name
      },
    }))
    return { weight, arbitrary }
  }

/** For so many minutes of new lives, in place of the few that belong to every test run. */
const minutes = Number(process.env.PLAY_MINUTES ?? 0)

/** How long a test of lives may take. */
export const LIVES_LIMIT_MS = Math.max(600_000, minutes * 120_000)

/**
 * Plays lives of up to `maxLength` events each. Their seed is fixed so that a failure is the change's fault; one that a
 * longer run finds names its own, to be played again.
 */
export async function playLives<Life>(
  anyEvent: fc.Arbitrary<Event<Life>>,
  { numRuns, maxLength }: { numRuns: number; maxLength: number },
  play: (events: Event<Life>[]) => Promise<void>,
) {
  let latest: Promise<void> | undefined
  const lives = fc.asyncProperty(fc.array(anyEvent, { maxLength, size: 'max' }), events => {
    latest = play(events)
    return latest
  })
  const length = minutes
    ? { numRuns: 1_000_000, interruptAfterTimeLimit: minutes * 60_000, markInterruptAsFailure: false }
    : { seed: 1, numRuns }
  try {
    await fc.assert(lives, { ...length, includeErrorInReport: true })
  } finally {
    // The minutes are over in the midst of a life.
    await Promise.allSettled([latest])
  }
  await latest
}
