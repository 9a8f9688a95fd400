import { useFocusEffect } from 'expo-router'
import { useCallback, useRef, useState } from 'react'

/** Calls `onReturn`, which must keep its identity, whenever the screen is in front again, and counts how often. */
export function useReturns(onReturn: () => void) {
  const [returns, setReturns] = useState(0)
  const hasLeft = useRef(false)
  useFocusEffect(
    useCallback(() => {
      if (hasLeft.current) {
        onReturn()
        setReturns(count => count + 1)
      }
      return () => {
        hasLeft.current = true
      }
    }, [onReturn]),
  )
  return returns
}
