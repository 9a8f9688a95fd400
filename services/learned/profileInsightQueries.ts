/*
 * Query options for the user's own insights, under fixed keys without a user id. An answer stays
 * fresh for a minute, so a view opened again within it reads the cache.
 */
import { queryOptions } from '@tanstack/react-query'
import { profileInsightService } from './profileInsight'

export const letterHabitsQuery = queryOptions({
  queryKey: ['me-letter-habits'],
  queryFn: profileInsightService.letterHabits,
  staleTime: 60_000,
})

export const styleProfileQuery = queryOptions({
  queryKey: ['me-style-profile'],
  queryFn: profileInsightService.styleProfile,
  staleTime: 60_000,
})

export const styleTypeQuery = queryOptions({
  queryKey: ['me-style-type'],
  queryFn: profileInsightService.styleType,
  staleTime: 60_000,
})
