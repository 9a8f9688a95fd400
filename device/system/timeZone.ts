import { getCalendars } from 'expo-localization'

const SOME = 8
const LATEST_MS = 2e12

/** The device's time zone by its IANA name, such as "Asia/Seoul". */
export const timeZoneName = (): string | null => getCalendars()[0].timeZone

/**
 * Has dates follow the phone into another time zone. Its engine remembers how far local time is off, and is told of no
 * change: it finds out only when it must ask the phone about a moment that it hasn't met. One of several is sure to be new.
 */
export function noticeTimeZone() {
  for (let asked = 0; asked < SOME; asked++) new Date(Math.random() * LATEST_MS).getHours()
}
