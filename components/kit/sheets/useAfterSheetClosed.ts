import { useEffect, useRef } from 'react'
import { motionRemaining } from '@/stores/notices/calm'

const SETTLE_MS = 450
const AT_THE_LATEST_MS = 1600

/**
 * Lets what was chosen in a sheet wait until the sheet has gone: a change of screens in the same moment would tear it
 * away. Of several choices the last one counts.
 */
export function useAfterSheetClosed() {
  const isClosing = useRef(false)
  const chosen = useRef<() => void>(undefined)
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(timer.current), [])

  const actAfter = (ms: number) => {
    clearTimeout(timer.current)
    timer.current = setTimeout(() => {
      isClosing.current = false
      chosen.current?.()
      chosen.current = undefined
    }, ms)
  }
  const settle = () => actAfter(Math.max(0, motionRemaining()) + SETTLE_MS)
  return {
    /** A sheet that will tell of its end through `onClosed` is open. */
    begin: () => {
      isClosing.current = true
    },
    run: (action: () => void) => {
      chosen.current = action
      if (isClosing.current) actAfter(AT_THE_LATEST_MS)
      else settle()
    },
    onClosed: () => {
      isClosing.current = false
      if (chosen.current) settle()
    },
  }
}
