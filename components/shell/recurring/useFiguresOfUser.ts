import { useEffect } from 'react'
import { appFeaturesQueryOptions } from '@/services/app/features'
import { queryClient } from '@/services/lifecycle/queryClient'
import { selfPersonaQuery } from '@/services/people/selfPersonaQueries'
import { veluStatsQuery } from '@/services/wallet/veluStats'
import { aiUsageQuery } from '@/services/writing/aiUsage'
import { useAuthStore } from '@/stores/account/auth'

const FRESH_MS = 60_000

/** Fetches ahead what the tabs show of whoever has just signed in. */
export function useFiguresOfUser(userId: string | undefined) {
  useEffect(() => {
    if (!userId) return
    queryClient.prefetchQuery(appFeaturesQueryOptions)
    queryClient.prefetchQuery(veluStatsQuery('day'))
    queryClient.prefetchQuery({ ...selfPersonaQuery, staleTime: FRESH_MS })
    queryClient.prefetchQuery({ ...aiUsageQuery, staleTime: FRESH_MS })
  }, [userId])

  // The present self is made of these, and the ages of the others follow.
  const facts = useAuthStore(({ user }) => user && [user.name, user.birthdate, user.avatarUrl].join())
  useEffect(() => {
    if (facts) queryClient.invalidateQueries({ queryKey: selfPersonaQuery.queryKey }, { cancelRefetch: false })
  }, [facts])

  // Whether the last room may be opened goes by the user's age.
  const birthdate = useAuthStore(({ user }) => user?.birthdate)
  useEffect(() => {
    if (birthdate !== undefined) queryClient.invalidateQueries({ queryKey: ['last-room'] }, { cancelRefetch: false })
  }, [birthdate])
}
