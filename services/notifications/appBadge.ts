import { useEffect } from 'react'
import { arrivedMemorials, isUnreadMemorial } from '@/domain/letters/arrival'
import { useMemorials } from '@/services/letters/memorialQueries'
import { useNotificationSeenStore } from './notificationSeen'
import { syncBadgeCount } from './push'

/** Keeps the number on the app's icon: the letters that have arrived and were neither read nor seen in a notification. */
export function useAppBadge() {
  const { data: memorials = [], isPending } = useMemorials()
  const { seenIds, hydrated, synced } = useNotificationSeenStore()
  const unread = arrivedMemorials(memorials).filter(isUnreadMemorial)
  const count = unread.filter(({ id }) => !seenIds.has(`memorial:${id}`)).length
  const isReady = hydrated && synced && !isPending
  useEffect(() => {
    if (isReady) syncBadgeCount(count)
  }, [isReady, count])
}
