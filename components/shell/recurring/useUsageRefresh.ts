import { useEffect } from 'react'
import { setUsageChangedListener } from '@/services/api'
import { queryClient } from '@/services/lifecycle/queryClient'

/** The second look is for what the service only counts once its own work is done. */
const REFRESH_AFTER_MS = [400, 3000]

const refresh = () => {
  for (const key of ['ai-usage', 'velu-stats']) {
    queryClient.refetchQueries({ queryKey: [key], type: 'all' }).catch(() => {})
  }
}

/** Keeps the figures of ml and AI help true after writes that cost some. */
export function useUsageRefresh() {
  useEffect(() => {
    let timers: ReturnType<typeof setTimeout>[] = []
    const cancel = () => timers.forEach(clearTimeout)
    setUsageChangedListener(() => {
      cancel()
      timers = REFRESH_AFTER_MS.map(ms => setTimeout(refresh, ms))
    })
    return () => {
      setUsageChangedListener(null)
      cancel()
    }
  }, [])
}
