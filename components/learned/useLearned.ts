import { type QueryKey, type UseQueryOptions, useQuery } from '@tanstack/react-query'
import { useEffect, useState } from 'react'
import type { LearningState } from '@/domain/records/learned/letterMemory'
import { LEARNING_POLL_MAX_MS, learningRefetchInterval } from '@/services/learned/learningPoll'

/**
 * What the server has learned from letters, asked for again while it reads on. A view waits for it only so long: then
 * `learning` is "idle", and the view shows what there is.
 */
export function useLearned<Learned extends { learning: LearningState }, Key extends QueryKey>(
  query: UseQueryOptions<Learned, Error, Learned, Key>,
) {
  const [mountedAt] = useState(Date.now)
  const [isWaiting, setWaiting] = useState(true)
  useEffect(() => {
    const timer = setTimeout(setWaiting, mountedAt + LEARNING_POLL_MAX_MS - Date.now(), false)
    return () => clearTimeout(timer)
  }, [mountedAt])
  const {
    data: learned,
    isError,
    refetch,
  } = useQuery({ ...query, refetchInterval: learningRefetchInterval(mountedAt) })
  const learning: LearningState = !learned ? 'queued' : isWaiting ? learned.learning : 'idle'
  // What is on screen stays there when a later load fails.
  return { learned, learning, mountedAt, hasFailed: isError && !learned, retry: () => refetch() }
}
