import type { Service } from '@/server/service'

/** Does something once on each service day, from nine in the morning on. */
export function everyMorning({ db, items, clock, tick }: Service, name: string, work: (day: string) => void) {
  const workToday = () => {
    const day = clock.serviceDay()
    // The service day begins at 15:00 UTC, so until midnight there it is still early in Korea.
    const isEarly = clock.iso().slice(0, 10) !== day
    if (isEarly || items.get('', 'morning', name) === day) return
    db.tx(() => {
      items.put('', 'morning', name, day)
      work(day)
    })
  }
  tick.every(workToday)
}
