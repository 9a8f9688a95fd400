import type { AxiosResponse, InternalAxiosRequestConfig } from 'axios'

declare module 'axios' {
  interface AxiosRequestConfig {
    /**
     * For a write that adds, pays or removes: asked for again after its answer got lost, it is not done twice.
     * A text tells apart writes whose requests are alike.
     */
    once?: boolean | string
  }
}

/** Whoever asks for the same after this long means it anew: by then they have seen what became of the first. */
const RETRY_WITHIN_MS = 3_600_000

type Write = Pick<InternalAxiosRequestConfig, 'method' | 'url'>

/** The keys of the writes that have failed as far as the app knows. The server may have carried them out all the same. */
const unanswered = new Map<string, Write & { key: string; triedAt: number }>()

/**
 * Whether a later write may have undone an earlier one, which is then new when it comes again: another reaction to the
 * same letter, the removal of what was added, the restoring of what was removed.
 */
const mayUndo = (later: Write, earlier: Write) =>
  later.url === earlier.url ||
  (!!later.url?.startsWith(`${earlier.url}/`) && (later.method === 'delete' || earlier.method === 'delete'))

function giveKey(config: InternalAxiosRequestConfig) {
  const { _session, method, url, data, once } = config
  const now = Date.now()
  for (const [write, { triedAt }] of unanswered) if (now - triedAt > RETRY_WITHIN_MS) unanswered.delete(write)
  const write = JSON.stringify([_session, method, url, data, once])
  const key = unanswered.get(write)?.key ?? `${now}-${Math.random()}`
  unanswered.set(write, { key, method, url, triedAt: now })
  config.headers.set('Idempotency-Key', key)
}

/** An answer can be cut in half on its way, or a page of somebody else come in its place. */
function isReadable({ data }: AxiosResponse) {
  try {
    if (data) JSON.parse(data)
    return true
  } catch {
    return false
  }
}

/** Sends a write. One marked `once` goes under a key, which the same write keeps until the app can read that it is done. */
export async function sendWrite(config: InternalAxiosRequestConfig, send: () => Promise<AxiosResponse>) {
  if (config.once) giveKey(config)
  const settled = [...unanswered].filter(([, earlier]) => mayUndo(config, earlier))
  const answer = await send()
  // Few writes settle any, and the answer to a handwritten letter takes long to read.
  if (settled.length > 0 && isReadable(answer)) for (const [write] of settled) unanswered.delete(write)
  return answer
}
