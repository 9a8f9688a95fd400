import { useEffect, useEffectEvent, useRef } from 'react'
import type { JobStatus } from '@/domain/records/letters/media'

/** Tells how a job ended that was seen under way. One that had ended before is no news. */
export function useJobEnd(status: JobStatus | null, onEnd: (outcome: 'done' | 'failed') => void) {
  const before = useRef(status)
  const end = useEffectEvent(onEnd)
  useEffect(() => {
    if (before.current === 'pending' && status && status !== 'pending') end(status)
    before.current = status
  }, [status])
}
