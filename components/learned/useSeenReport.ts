import { useEffect, useEffectEvent } from 'react'

const SEEN_AFTER_MS = 3000

/** Reports news once they have been on screen for a while. `news` tells one from another; without it there are none. */
export function useSeenReport(news: string | null | undefined, report: () => void) {
  const tell = useEffectEvent(report)
  useEffect(() => {
    if (!news) return
    const timer = setTimeout(tell, SEEN_AFTER_MS)
    return () => clearTimeout(timer)
  }, [news])
}
