import { DAY_MS, MINUTE_MS } from '@/domain/time/calendarDay'
import type { Db, Items } from '@/server/core/database/db'
import type { Clock } from './clock'
import { secondsLeft } from './pause'

/** A clock that is wrong for a moment is mostly set right within this time. */
const DOUBT_SECONDS = 600

/** Moves a stored moment on by a leap. */
type Move = (moment: string) => string
type Listener = (move: Move, isShort: boolean) => void

export type Leaps = ReturnType<typeof makeLeaps>

/**
 * Tells time in which somebody could answer from time in which nobody could. The service looks at its clock each second:
 * where that has leapt, the service was off, the machine slept, or the clock was set, be it back or ahead.
 */
export function makeLeaps(db: Db, items: Items, clock: Clock, print: (line: string) => void) {
  const listeners: Listener[] = []
  let lastLook = items.get<number>('', 'clock', 'lastLook')
  let savedLook = lastLook ?? 0
  let doubtedSince = 0

  const save = (now: number) => {
    items.put('', 'clock', 'lastLook', now)
    savedLook = now
  }
  const leap = (ms: number, now: number) => {
    const move: Move = moment => new Date(Date.parse(moment) + ms).toISOString()
    for (const listener of listeners) listener(move, Math.abs(ms) < DAY_MS)
    save(now)
    if (ms < DAY_MS) return
    doubtedSince = now
    print('[CLOCK] moved on by days: letters that are due wait ten minutes, in case it is set right')
  }

  return {
    /**
     * For a wait that is counted from a stored moment, such as that for a sign of life: moved by each leap, the moment
     * leaves as much time as before. Where days are counted, a short leap may be passed over, as a night off leaves the day.
     */
    on: (listener: Listener) => {
      listeners.push(listener)
    },

    look: () => {
      const now = clock.now().getTime()
      const ms = now - (lastLook ?? now)
      if (Math.abs(ms) > MINUTE_MS) db.tx(() => leap(ms, now))
      else if (now - savedLook > MINUTE_MS) save(now)
      lastLook = now
    },
    /** Before the service is stopped: from now on it is off. */
    end: () => save(clock.now().getTime()),

    /** For a clock that is moved by hand: the service was awake meanwhile. */
    wasAwake: () => {
      lastLook = clock.now().getTime()
    },

    /** False for a while after a leap by days. What goes by the date and can't be undone waits for that. */
    isDateSure: () => secondsLeft(clock, DOUBT_SECONDS, doubtedSince) === 0,
  }
}
