import { queryOptions, useQuery } from '@tanstack/react-query'
import { type AppFeatures, FEATURE_NAMES, type FeatureName } from '@/domain/records/account/features'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'

type FeaturesAnswer = Partial<Record<FeatureName, unknown>>

function readFeatures(answer: FeaturesAnswer, loaded: boolean): AppFeatures {
  const switches = FEATURE_NAMES.map(name => [name, !!answer[name]])
  return { ...(Object.fromEntries(switches) as Record<FeatureName, boolean>), loaded }
}

const ALL_OFF = readFeatures({}, false)

export const appFeaturesQueryOptions = queryOptions({
  queryKey: ['appFeatures'],
  queryFn: async () => readFeatures((await api.get<FeaturesAnswer>(ENDPOINTS.app.features)).data, true),
  staleTime: 60_000,
  gcTime: Number.POSITIVE_INFINITY,
})

/** What the server has switched on. Everything is off until its first answer. */
export const useAppFeatures = (): AppFeatures => useQuery(appFeaturesQueryOptions).data ?? ALL_OFF

/** Whether the service can't be reached at all, judged by the first thing the app asks it. */
export function useServerDown() {
  const { data, isError, isLoading, failureCount, refetch } = useQuery(appFeaturesQueryOptions)
  return {
    down: !data && (isError || (isLoading && failureCount > 0)),
    retry: () => {
      refetch()
    },
  }
}
