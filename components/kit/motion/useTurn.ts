import { useEffect, useState } from 'react'

const waiting = new Set<() => void>()
let isFromEnd = false

function callNext() {
  isFromEnd = !isFromEnd
  const next = [...waiting].at(isFromEnd ? -1 : 0)
  if (next && waiting.delete(next)) next()
  if (waiting.size > 0) requestAnimationFrame(callNext)
}

/**
 * Turns yes for one ready view each frame, so that the app answers while many are drawn. They come from both ends to the
 * middle: a long row shows its far end, and then glides back to its beginning.
 */
export function useTurn(isReady: boolean) {
  const [hasCome, setCome] = useState(false)
  useEffect(() => {
    if (!isReady) return
    const call = () => setCome(true)
    if (waiting.size === 0) requestAnimationFrame(callNext)
    waiting.add(call)
    return () => {
      waiting.delete(call)
    }
  }, [isReady])
  return hasCome
}
