/** The whole seconds of an answer's date, and the way that it took. */
const INEXACT_MS = 5000

/** Milliseconds by a clock that nobody can set, for short spans. It stands still while the phone sleeps. */
export const steadyMs = () => performance.now()

/** What the server's clock showed last, and both of the device's at that moment. */
let heard = { server: Date.now(), device: Date.now(), steady: steadyMs() }

const serverMs = () => heard.server + Math.max(Date.now() - heard.device, steadyMs() - heard.steady)

/**
 * The time as the server has it. The device's own clock may be wrong, or be set while the app runs: one that was
 * set back is told by the steady clock, one that was set ahead by the server's next answer.
 */
export const timeNow = () => new Date(serverMs())

/** The same for a moment that the device's clock has noted, in ms. */
export const serverMsOf = (deviceMs: number) => deviceMs - Date.now() + serverMs()

/** Takes the date of an answer from the server. */
export function hearServerTime(date: unknown) {
  const server = Date.parse(String(date))
  if (Math.abs(server - serverMs()) > INEXACT_MS) heard = { server, device: Date.now(), steady: steadyMs() }
}
