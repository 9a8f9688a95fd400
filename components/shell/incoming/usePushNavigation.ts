import { type QueryClient, useQueryClient } from '@tanstack/react-query'
import { type Href, router } from 'expo-router'
import { useEffect, useEffectEvent } from 'react'
import { tokenStore } from '@/device/storage/tokenStore'
import { forgetTappedPush, lastTappedPush, onPushArrived, onPushTapped, type Push } from '@/device/system/notifications'
import {
  PUSH_ARRIVAL_INVALIDATIONS,
  PUSH_INVALIDATIONS,
  type PushPayload,
  readPush,
  routeFor,
  seenTargetsOf,
} from '@/domain/app/pushRoutes'
import { usePrivateView } from '@/services/account/privateViewQueries'
import { verifyPresentedLetters } from '@/services/lifecycle/resumeSync'
import { useNotificationSeenStore } from '@/services/notifications/notificationSeen'
import { wait } from '@/services/wait'
import { markPushReceived } from '@/stores/app/pushBanner'
import { usePushLoadingStore } from '@/stores/app/pushLoading'
import { makeWay } from '@/stores/notices/makeWay'

const SAME_TAP_MS = 4000
const FOLLOWED_KEY = 'followed_pushes'
const MOST_FOLLOWED = 20
const SCRIM_AFTER_MS = 150
const SCRIM_AT_MOST_MS = 12_000
/** The new screen slides in beneath it. */
const SCRIM_STAYS_MS = 350
const REFETCH_AT_MOST_MS = 6000
const VERIFY_AFTER_MS = 4000

let lastFollowed = { id: '', at: 0 }

/** The tap that opened the app is told twice: as the last tap, and as a new one. */
function isDuplicate({ id }: Push) {
  const now = Date.now()
  if (id && id === lastFollowed.id && now - lastFollowed.at < SAME_TAP_MS) return true
  lastFollowed = { id, at: now }
  return false
}

/** Whether the user has just come by a notification, whose screen may not be open yet. */
export const hasJustTapped = () => Date.now() - lastFollowed.at < SAME_TAP_MS

/** The phone tells the tap that opened the app once more after each restart into an update. */
async function isNew({ id }: Push) {
  const followed = (await tokenStore.get(FOLLOWED_KEY).catch(() => null))?.split(' ') ?? []
  if (followed.includes(id)) return false
  tokenStore.set(FOLLOWED_KEY, [id, ...followed].slice(0, MOST_FOLLOWED).join(' ')).catch(() => {})
  return true
}

const invalidateFor = (payload: PushPayload | null, cache: QueryClient) => {
  const roots = (payload && PUSH_INVALIDATIONS[payload.type]) ?? []
  return Promise.all(roots.map(root => cache.invalidateQueries({ queryKey: [root] })))
}

function markSeenFor(payload: PushPayload) {
  const { markSeen, queueSeen } = useNotificationSeenStore.getState()
  const { ids, prefixes } = seenTargetsOf(payload)
  markSeen(ids)
  queueSeen(prefixes)
}

async function goFor(payload: PushPayload | null, cache: QueryClient) {
  const refetched = invalidateFor(payload, cache)
  const route = routeFor(payload)
  if (!payload || !route || !(await makeWay())) return
  markSeenFor(payload)

  const { setVisible } = usePushLoadingStore.getState()
  const show = setTimeout(setVisible, SCRIM_AFTER_MS, true)
  const hideAtTheLatest = setTimeout(setVisible, SCRIM_AT_MOST_MS, false)
  try {
    await Promise.race([refetched, wait(REFETCH_AT_MOST_MS)])
    router.push(route as Href)
  } finally {
    clearTimeout(show)
    await wait(SCRIM_STAYS_MS)
    clearTimeout(hideAtTheLatest)
    setVisible(false)
  }
}

function takeArrival({ data }: Push, cache: QueryClient) {
  const payload = readPush(data)
  markPushReceived()
  invalidateFor(payload, cache)
  for (const root of PUSH_ARRIVAL_INVALIDATIONS) cache.invalidateQueries({ queryKey: [root] })
  if (payload?.type !== 'memorial_arrived') return
  setTimeout(verifyPresentedLetters, VERIFY_AFTER_MS, seenTargetsOf(payload).ids, cache)
}

/** While it is enabled, follows tapped notifications and fetches what those that arrive have changed. */
export function usePushNavigation(enabled: boolean) {
  const cache = useQueryClient()
  const { unlock } = usePrivateView()

  const follow = useEffectEvent(async (push: Push) => {
    forgetTappedPush()
    if (isDuplicate(push)) return
    const { type, masked, pv } = push.data
    if (!masked) return goFor(readPush(push.data), cache)
    // What it tells concerns private people or letters, and is for someone who may see them.
    if (pv instanceof Object && (await unlock())) await goFor(readPush({ type, ...pv }), cache)
  })
  const followLast = useEffectEvent(async () => {
    const tapped = lastTappedPush()
    if (tapped && (await isNew(tapped))) await follow(tapped)
  })

  useEffect(() => {
    if (!enabled) return
    followLast()
    const stops = [onPushTapped(push => follow(push)), onPushArrived(push => takeArrival(push, cache))]
    return () => {
      for (const stop of stops) stop()
    }
  }, [enabled, cache])
}
