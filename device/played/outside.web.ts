import type * as phone from './outside'

type Events = phone.OutsideEvents
type Sent = { [Kind in keyof Events]: { kind: Kind; event: Events[Kind] } }[keyof Events]

const channel = new BroadcastChannel('velu-outside')

// What opened the app comes as the name of its tab, and is forgotten when the page is loaded again.
const launchedBy: Sent | null = window.name.startsWith('{') ? JSON.parse(window.name) : null
if (launchedBy) window.name = ''

export const sendFromOutside: typeof phone.sendFromOutside = (kind, event, atLaunch = false) => {
  if (!atLaunch) return channel.postMessage({ kind, event })
  window.open(typeof event === 'string' ? event : '/', JSON.stringify({ kind, event }))
}

/** What of this kind has opened the app, if that is how it was opened. */
export const launchEvent = <Kind extends keyof Events>(kind: Kind): Events[Kind] | null =>
  launchedBy?.kind === kind ? (launchedBy.event as Events[Kind]) : null

export function onOutside<Kind extends keyof Events>(kind: Kind, listener: (event: Events[Kind]) => void): () => void {
  const receive = ({ data }: MessageEvent<Sent>) => {
    if (data.kind === kind) listener(data.event as Events[Kind])
  }
  channel.addEventListener('message', receive)
  return () => channel.removeEventListener('message', receive)
}
