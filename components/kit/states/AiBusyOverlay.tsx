import { useEffect, useState } from 'react'
import { AiGeneratingOverlay } from './AiGeneratingOverlay'
import { DRAFT_EXPECTED_MS, useAnalyzingProgress } from './useAnalyzingProgress'

type Props = {
  active: boolean
  /** What it tells, one line after another. */
  messages?: string[]
  expectedMs?: number
  delayMs?: number
  /** Off, the screen doesn't shine through. */
  dim?: boolean
  inline?: boolean
}

/** Covers the screen while something goes on. What is done in a moment shows nothing. */
export function AiBusyOverlay({ active, messages, expectedMs = DRAFT_EXPECTED_MS, delayMs = 150, ...place }: Props) {
  const progress = useAnalyzingProgress(active, messages, expectedMs, true)
  const [isLate, setLate] = useState(false)
  useEffect(() => {
    if (!active) return
    const timer = setTimeout(() => setLate(true), delayMs)
    return () => {
      clearTimeout(timer)
      setLate(false)
    }
  }, [active, delayMs])
  return <AiGeneratingOverlay visible={active && (isLate || delayMs <= 0)} dim {...progress} {...place} />
}
