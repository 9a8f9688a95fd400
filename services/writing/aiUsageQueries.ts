/*
 * Reads the AI usage afresh on each mount, and every five seconds while polling.
 */
import { useQuery } from '@tanstack/react-query'
import { aiUsageQuery } from './aiUsage'

export const useAiUsage = (poll = false) =>
  useQuery({ ...aiUsageQuery, staleTime: 0, refetchOnMount: 'always', refetchInterval: poll && 5000 })
