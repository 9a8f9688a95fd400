import { useEffect, useEffectEvent, useState } from 'react'
import { useScreenActive } from '@/components/kit/screens/active'

/** Opens the sheet of a step shortly after the step was first shown, unless the user has gone on by then. */
export function useOpensItself(open: () => void, delayMs = 500, isWanted = true) {
  const isActive = useScreenActive()
  const [isDone, setDone] = useState(false)
  const openNow = useEffectEvent(() => {
    setDone(true)
    open()
  })
  useEffect(() => {
    if (!isWanted || !isActive || isDone) return
    const timer = setTimeout(() => openNow(), delayMs)
    return () => clearTimeout(timer)
  }, [isWanted, isActive, isDone, delayMs])
}
