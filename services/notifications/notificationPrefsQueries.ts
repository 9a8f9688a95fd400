import { queryOptions, useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { invalidate } from '@/services/invalidate'
import { MASTER_KEY, type NotificationPrefs, notificationPrefsService } from './notificationPrefs'

type Change = { key: string; enabled: boolean }

const prefsQuery = queryOptions({ queryKey: ['notification-prefs'], queryFn: notificationPrefsService.get })

const withChange = (prefs: NotificationPrefs, { key, enabled }: Change): NotificationPrefs => ({
  master: key === MASTER_KEY ? enabled : prefs.master,
  sections: prefs.sections.map(section => ({
    ...section,
    items: section.items.map(item => (item.key === key ? { ...item, enabled } : item)),
  })),
})

/**
 * The preferences with the changes that are still on their way. Those go out one at a time, and the cache holds only
 * what the server has answered: so a failure takes back nothing but its own change.
 */
export function useNotificationPrefs() {
  const cache = useQueryClient()
  const { data, isError, refetch } = useQuery(prefsQuery)
  const [unsaved, setUnsaved] = useState<Change[]>([])
  const { mutateAsync: change } = useMutation({
    scope: { id: 'notification-prefs' },
    mutationFn: ({ key, enabled }: Change) => notificationPrefsService.set(key, enabled),
    onMutate: made => setUnsaved(changes => [...changes, made]),
    onSuccess: async prefs => {
      await cache.cancelQueries(prefsQuery)
      cache.setQueryData(prefsQuery.queryKey, prefs)
    },
    // It may have been carried out all the same.
    onError: () => invalidate(cache, prefsQuery.queryKey),
    onSettled: (_prefs, _error, made) => setUnsaved(changes => changes.filter(other => other !== made)),
  })
  return { prefs: data && unsaved.reduce(withChange, data), isError: isError && !data, refetch, change }
}
