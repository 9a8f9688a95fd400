import { createContext, type ReactNode, use, useEffect, useState } from 'react'

export const BehindSplashContext = createContext(false)

/** Whether the splash still has to stay. Home is drawn behind it, in time that would otherwise be waited for. */
export const useIsBehindSplash = () => use(BehindSplashContext)

const waiting: (() => void)[] = []

function drawNext() {
  waiting.shift()?.()
  if (waiting.length > 0) requestAnimationFrame(drawNext)
}

/**
 * Holds back what moves by itself, sounds, asks, opens or counts as seen until the splash gives way. It then comes with
 * a frame of its own, so that the app answers while it opens.
 */
export function AfterSplash({ children }: { children: ReactNode }) {
  const isBehindSplash = useIsBehindSplash()
  const [isDrawn, setDrawn] = useState(!isBehindSplash)
  useEffect(() => {
    if (isBehindSplash || isDrawn) return
    if (waiting.push(() => setDrawn(true)) === 1) requestAnimationFrame(drawNext)
  }, [isBehindSplash, isDrawn])
  return isDrawn && children
}
