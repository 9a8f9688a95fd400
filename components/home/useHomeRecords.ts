/*
 * Joins two queries into what home needs to know: whether there are letters, whether they failed
 * to load, and the statistics if the user is an owner. Errors are reported on the side.
 */
import { useFocusEffect } from 'expo-router'
import { useCallback, useEffect, useEffectEvent } from 'react'
import { failureOf, reportClientError } from '@/services/app/diag'
import { useStatsSummary } from '@/services/home/bannerQueries'
import { useMessages } from '@/services/letters/messageQueries'
import { useAuthStore } from '@/stores/account/auth'

/** The letters that home waits for, and an owner's statistics. Both are fetched anew at each visit. */
export function useHomeRecords() {
  const isOwner = useAuthStore(({ user }) => !!user?.isOwner)
  const { data: letters, error, refetch: refetchLetters } = useMessages()
  const { data: stats, refetch: refetchStats } = useStatsSummary(isOwner)

  // For others than owners the second entry is plain `false`, which `Promise.all` accepts.
  const refetch = useCallback(
    () => Promise.all([refetchLetters(), isOwner && refetchStats()]),
    [refetchLetters, refetchStats, isOwner],
  )
  useFocusEffect(
    useCallback(() => {
      refetch()
    }, [refetch]),
  )

  // Reads the latest `letters` without making them a dependency, so the effect runs again only for
  // a changed error.
  const report = useEffectEvent((error: Error) =>
    reportClientError('home-messages', {
      message: error.message.slice(0, 120),
      ...failureOf(error),
      hadData: !!letters,
    }),
  )
  useEffect(() => {
    if (error) report(error)
  }, [error])

  // A failed fetch doesn't count as lost while earlier letters are still there.
  return { hasLetters: !!letters, isLost: !letters && !!error, stats: isOwner ? stats : undefined, refetch }
}
