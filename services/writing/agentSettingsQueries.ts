/*
 * Reads the agent's settings and changes whether it may read letters. Both sides share one cache
 * entry.
 */
import { queryOptions, useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { agentService } from './agent'

const settingsQuery = queryOptions({ queryKey: ['agentSettings'], queryFn: agentService.getSettings })

export const useAgentSettings = () => useQuery(settingsQuery)

export function useSetReadLetters() {
  const cache = useQueryClient()
  return useMutation({
    // The last choice must be the last to reach the server.
    scope: { id: 'agentSettings' },
    mutationFn: agentService.setReadLetters,
    // The answer has the shape that the query holds, so nothing needs fetching again.
    onSuccess: settings => cache.setQueryData(settingsQuery.queryKey, settings),
  })
}
