import type { QueryClient, QueryKey } from '@tanstack/react-query'

/** Has every cached query under these keys fetched again: at once when a screen shows it, else when one does. */
export function invalidate(cache: QueryClient, ...queryKeys: QueryKey[]) {
  for (const queryKey of queryKeys) cache.invalidateQueries({ queryKey })
}

/** What a write to people changes: only the service tells which of them has sent a received letter. */
export const PEOPLE_KEYS = [['recipients'], ['memorials'], ['memorial']]

/** The queries that show letters, whose narration videos are made with the writer's voice and portraits. */
export const LETTER_KEYS = [['messages'], ['message'], ['memorials'], ['memorial']]
