import { type Query, useQueryClient } from '@tanstack/react-query'
import { useFocusEffect } from 'expo-router'
import { useCallback, useState } from 'react'
import { refreshUser } from '@/services/account/accountQueries'
import { veluStatsQuery } from '@/services/wallet/veluStats'
import { aiUsageQuery } from '@/services/writing/aiUsage'

const FRESH_MS = 60_000
const PULLED: unknown[] = ['recipients', 'legacy', 'legacyWills']

const isPulled = ({ queryKey: [root], state }: Query) => PULLED.includes(root) || state.status === 'error'

/** Keeps the tab's figures true at each visit, and gives what a pull does. `pulls` counts those. */
export function useMeRefresh() {
  const cache = useQueryClient()
  const [pulls, setPulls] = useState(0)
  useFocusEffect(
    useCallback(() => {
      refreshUser().catch(() => {}) // what is known stays on screen
      // The wallet is one tap away.
      cache.prefetchQuery(veluStatsQuery('day'))
      cache.prefetchQuery({ ...aiUsageQuery, staleTime: FRESH_MS })
    }, [cache]),
  )
  const refresh = () => {
    setPulls(count => count + 1)
    return Promise.all([refreshUser().catch(() => {}), cache.refetchQueries({ type: 'active', predicate: isPulled })])
  }
  return { pulls, refresh }
}
