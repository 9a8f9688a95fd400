/** Until a sheet has slid away, and its owner has heard of it. */
const LEAVING_MS = 400

const closers = new Set<() => void>()

/** Has an open window closed when a push or a link leads elsewhere; gives what takes that back. */
export function onMakeWay(close: () => void) {
  closers.add(close)
  return () => void closers.delete(close)
}

/** Closes the windows beneath which a new screen would open unseen. */
export async function makeWay() {
  if (closers.size === 0) return
  for (const close of [...closers]) close()
  await new Promise(gone => setTimeout(gone, LEAVING_MS))
}
