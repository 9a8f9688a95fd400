import { useSyncExternalStore } from 'react'
import { AppState } from 'react-native'
import { noticeTimeZone, timeZoneName } from './timeZone'

/** The way that an answer took. */
const INEXACT_MS = 5000
const MINUTE_MS = 60_000

/** Milliseconds by a clock that nobody can set, for short spans. It stands still while the phone sleeps. */
export const steadyMs = () => performance.now()

const startedAt = Date.now()

/** What the server's clock showed last, and both of the device's at that moment. */
let heard = { server: startedAt, device: startedAt, steady: steadyMs() }

const serverMs = () => heard.server + Math.max(Date.now() - heard.device, steadyMs() - heard.steady)

/**
 * The time as the server has it. The device's own clock may be wrong, or be set while the app runs: one that was
 * set back is told by the steady clock, one that was set ahead by the server's next answer.
 */
export const timeNow = () => new Date(serverMs())

/** The same for a moment that the device's clock has noted, in ms. */
export const serverMsOf = (deviceMs: number) => deviceMs - Date.now() + serverMs()

const startOfMinute = (moment: Date) => new Date(moment).setSeconds(0, 0)
const startOfDay = (moment: Date) => new Date(moment).setHours(0, 0, 0, 0)

// What is worked out from a date while drawing is kept as long as the date itself.
let present = timeNow()
let today = new Date(startOfDay(present))

function presentMinute() {
  const now = timeNow()
  if (startOfMinute(now) !== startOfMinute(present)) present = now
  return present
}

function presentDay() {
  const start = startOfDay(timeNow())
  if (start !== today.getTime()) today = new Date(start)
  return today
}

const watchers = new Set<() => void>()
let nextMinute: ReturnType<typeof setTimeout>
let stopWatching = () => {}

/** Has the time looked at again wherever it is drawn, and then with each new minute while the app is in front. */
function tell() {
  clearTimeout(nextMinute)
  if (watchers.size === 0 || AppState.currentState !== 'active') return
  nextMinute = setTimeout(tell, MINUTE_MS - (serverMs() % MINUTE_MS))
  noticeTimeZone()
  for (const look of watchers) look()
}

function watchTime(look: () => void) {
  watchers.add(look)
  if (watchers.size === 1) {
    const returns = AppState.addEventListener('change', tell)
    stopWatching = () => returns.remove()
    tell()
  }
  return () => {
    watchers.delete(look)
    if (watchers.size > 0) return
    stopWatching()
    clearTimeout(nextMinute)
  }
}
const watchNothing = () => () => {}

/**
 * Takes the date of an answer from the server, by its end, since it comes in whole seconds. This clock is never behind it:
 * a letter that has come with the answer would still be on its way.
 */
export function hearServerTime(date: unknown) {
  const server = Date.parse(String(date)) + 999
  const ahead = server - serverMs()
  if (ahead > 0 || ahead < -INEXACT_MS) heard = { server, device: Date.now(), steady: steadyMs() }
  // Further answers of the same second leave it as it is: all that is worked out from it would be worked out anew.
  if (present.getTime() < server || ahead < -INEXACT_MS) present = timeNow()
  if (Math.abs(ahead) > INEXACT_MS) tell()
}

/**
 * The present, to the minute, for what a screen says, and never earlier than the last answer from the server. The React
 * Compiler keeps whatever a component is told by a clock that is no hook: "내일" would stand there on the day itself.
 * Without `ticks` time goes on only when something else is drawn anew.
 */
export const useTimeNow = (ticks = true) => useSyncExternalStore(ticks ? watchTime : watchNothing, presentMinute)

/** The first moment of the local day. It changes at midnight, and at the return to an app that was left the day before. */
export const useToday = () => useSyncExternalStore(watchTime, presentDay)

export const useTimeZone = () => useSyncExternalStore(watchTime, timeZoneName)
