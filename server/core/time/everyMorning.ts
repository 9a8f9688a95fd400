import type { Service } from '@/server/service'
import { isKnownPeriod, newPeriod } from './periods'

/** Does something once on each service day, from nine in the morning on. */
export function everyMorning(service: Service, name: string, work: (day: string) => void) {
  const { db, clock, tick } = service
  const workToday = () => {
    const day = clock.serviceDay()
    // The service day begins at 15:00 UTC, so until midnight there it is still early in Korea.
    const isEarly = clock.iso().slice(0, 10) !== day
    // Looked at each second: only a new day begins to write.
    if (isEarly || isKnownPeriod(service, name, day)) return
    db.tx(() => {
      if (newPeriod(service, name, day)) work(day)
    })
  }
  tick.byDate(workToday)
}
