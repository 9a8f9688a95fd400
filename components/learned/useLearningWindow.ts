import { useEffect, useState } from 'react'
import { LEARNING_POLL_MAX_MS } from '../../services/learningPoll'

/**
 * When a view of what was learned first showed, and whether it still waits for the server to read on. Afterwards it shows
 * what there is.
 */
export function useLearningWindow() {
  const [mountedAt] = useState(Date.now)
  const [isOpen, setOpen] = useState(true)
  useEffect(() => {
    const timer = setTimeout(setOpen, mountedAt + LEARNING_POLL_MAX_MS - Date.now(), false)
    return () => clearTimeout(timer)
  }, [mountedAt])
  return { mountedAt, isOpen }
}
