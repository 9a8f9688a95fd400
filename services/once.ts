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

/** The keys of the writes that have failed as far as the app knows. The server may have carried them out all the same. */
const unanswered = new Map<string, { key: string; url?: string }>()

/** Sends a write under a key, which the same write keeps until it has succeeded. */
export async function sendOnce(config: InternalAxiosRequestConfig, send: () => Promise<AxiosResponse>) {
  const write = JSON.stringify([config._session, config.method, config.url, config.data, config.once])
  const key = unanswered.get(write)?.key ?? `${Date.now()}-${Math.random()}`
  unanswered.set(write, { key, url: config.url })
  config.headers.set('Idempotency-Key', key)
  const answer = await send()
  unanswered.delete(write)
  // What was added without an answer may be the very thing that is removed now. Added again, it is new.
  if (config.method === 'delete')
    for (const [other, { url }] of unanswered) if (config.url?.startsWith(`${url}/`)) unanswered.delete(other)
  return answer
}
