import type { QueryClient, QueryKey } from '@tanstack/react-query'

/** Has every cached query under these keys fetched again: at once when a screen shows it, else when one does. */
export function invalidate(cache: QueryClient, ...queryKeys: QueryKey[]) {
  for (const queryKey of queryKeys) cache.invalidateQueries({ queryKey })
}
