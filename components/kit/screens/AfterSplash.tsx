import { createContext, type ReactNode, use, useState } from 'react'
import { useTurn } from '@/components/kit/motion/useTurn'

export const BehindSplashContext = createContext(false)

/** Whether the splash still has to stay. Home is drawn behind it, in time that would otherwise be waited for. */
export const useIsBehindSplash = () => use(BehindSplashContext)

/**
 * Holds back what moves by itself, sounds, asks, opens or counts as seen until the splash gives way. It then comes with
 * a frame of its own, so that the app answers while it opens.
 */
export function AfterSplash({ children }: { children: ReactNode }) {
  const isBehindSplash = useIsBehindSplash()
  const [isHeldBack] = useState(isBehindSplash)
  const hasCome = useTurn(isHeldBack && !isBehindSplash)
  return (!isHeldBack || hasCome) && children
}
