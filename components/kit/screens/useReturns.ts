import { useEffect, useRef, useState } from 'react'
import { useToday } from '@/device/system/clock'
import { useScreenFocused } from './active'

/**
 * Calls `onReturn`, which must keep its identity, whenever the screen is in front again, and there on another day. Counts
 * how often.
 */
export function useReturns(onReturn: () => void) {
  const [returns, setReturns] = useState(0)
  const hasBegun = useRef(false)
  const isFocused = useScreenFocused()
  const today = useToday()
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new day is a return to what was left on the day before
  useEffect(() => {
    if (!isFocused) return
    if (hasBegun.current) {
      onReturn()
      setReturns(count => count + 1)
    }
    hasBegun.current = true
  }, [isFocused, today, onReturn])
  return returns
}
