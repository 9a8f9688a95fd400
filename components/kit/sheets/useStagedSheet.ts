import { useState } from 'react'

/** Lets one sheet change its content out of sight: it leaves, and comes back at the next stage. */
export function useStagedSheet<Stage extends string>(visible: boolean, first: Stage) {
  const [stage, setStage] = useState(first)
  const [pending, setPending] = useState<Stage | null>(null)
  const begin = (next: Stage) => {
    setStage(next)
    setPending(null)
  }

  const [wasVisible, setWasVisible] = useState(visible)
  if (visible !== wasVisible) {
    setWasVisible(visible)
    if (visible) begin(first)
  }
  return {
    stage,
    goTo: (next: Stage) => setPending(next),
    /** For the sheet, as is `onClosed`. */
    visible: visible && pending === null,
    /** Whether the sheet is leaving only to come back. */
    isChanging: visible && pending !== null,
    onClosed: () => begin(pending ?? first),
  }
}
