/** Puts back what `blockNewRequests` replaced; null while requests go out. */
let restore: (() => void) | null = null

/** Makes every new request of the app fail at once with this message. Those under way go on. */
export function blockNewRequests(message: string) {
  if (restore) return
  const { fetch } = globalThis
  const { send } = XMLHttpRequest.prototype
  restore = () => {
    globalThis.fetch = fetch
    XMLHttpRequest.prototype.send = send
  }
  globalThis.fetch = () => Promise.reject(new Error(message))
  XMLHttpRequest.prototype.send = () => {
    throw new Error(message)
  }
}

export function unblockRequests() {
  restore?.()
  restore = null
}
