import { useEffect } from 'react'
import { useAppActive } from '@/components/kit/screens/active'
import type { NotificationKind } from '@/domain/notifications/item'
import { syncBadgeCount } from '@/services/app/push'
import { useFeed } from '@/services/notifications/feed'
import { useNotificationSeenStore } from '@/services/notifications/notificationSeen'

/** Only the bell tells of these. */
const UNCOUNTED: NotificationKind[] = ['due_soon', 'due_tomorrow', 'system_letter_arrived', 'notice_share']

/** Draws nothing: keeps the number on the app's icon, and marks what a followed push has told once it is listed. */
export function AppBadge() {
  useAppActive() // a new day may have begun while the app was away
  const { items, unread, isCounted } = useFeed()

  const count = unread.filter(({ kind }) => !UNCOUNTED.includes(kind)).length
  useEffect(() => {
    if (isCounted) syncBadgeCount(count)
  }, [isCounted, count])

  const pending = useNotificationSeenStore(store => store.pending)
  useEffect(() => {
    if (pending.length > 0) useNotificationSeenStore.getState().resolvePending(items.map(({ id }) => id))
  }, [pending, items])
  return null
}
