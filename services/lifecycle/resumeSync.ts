import type { QueryClient } from '@tanstack/react-query'
import type { AppStateStatus } from 'react-native'
import { timeNow } from '@/device/system/clock'
import { presentedPushes } from '@/device/system/notifications'
import { timeZoneName } from '@/device/system/timeZone'
import { readPush, seenTargetsOf } from '@/domain/app/pushRoutes'
import { memorialArrived } from '@/domain/letters/arrival'
import { api } from '@/services/api'
import { errorKind, reportDiag } from '@/services/app/diag'
import { ENDPOINTS } from '@/services/endpoints'
import { invalidate } from '@/services/invalidate'
import { memorialsQuery } from '@/services/letters/memorialQueries'
import { wait } from '@/services/wait'
import { useResumeSyncStore } from '@/stores/app/resumeSync'

const RESUME_MIN_BACKGROUND_MS = 3000
const RESUME_SYNC_TIMEOUT_MS = 8000
const RESUME_REFETCH_KEYS = [
  ['memorials'],
  ['systemLetters'],
  ['noticeShares'],
  ['pointTransactions'],
  ['notifications', 'sent'],
]
/** What another device may have changed meanwhile: a page that has stayed open, or opens next, shows it as it is by now. */
const CHANGED_ELSEWHERE = [
  ['messages'],
  ['message'],
  ['memorial'],
  ['stats'],
  ['recipients'],
  ['self-personas'],
  ['self-initiate'],
  ['notification-prefs'],
  ['agentSettings'],
  ['blocks'],
  ['me-emails'],
  ['signatures'],
  ['handwriting'],
  ['guardians'],
  ['trigger'],
  ['legacy'],
  ['legacyWills'],
  ['careInstructions'],
  ['notifyContacts'],
  ['diary'],
]
const ARRIVALS = ['memorial_arrived', 'system_letter_arrived', 'notice_share']
const MEMORIAL_ID = /^memorial:/
const MAX_CHECKED = 5

/** What the notifications in the tray announce, by the ids of the bell's list. */
async function presentedBellIds(): Promise<string[]> {
  const pushes = (await presentedPushes()).map(({ data }) => readPush(data))
  return pushes.flatMap(push => (push && ARRIVALS.includes(push.type) ? seenTargetsOf(push).ids : []))
}

const refetchShown = (cache: QueryClient, queryKey: string[]) => cache.refetchQueries({ queryKey, type: 'active' })

async function syncBell(cache: QueryClient) {
  const bellIds = await presentedBellIds().catch(() => [])
  const { begin, end } = useResumeSyncStore.getState()
  begin(bellIds)
  const refetched = Promise.all(RESUME_REFETCH_KEYS.map(queryKey => refetchShown(cache, queryKey)))
  await Promise.race([refetched, wait(RESUME_SYNC_TIMEOUT_MS)])
  end()
  verifyPresentedLetters(bellIds, cache)
}

let leftAt: number | null = null

/** Fetches what may have changed while the app was away, and tells the bell. Takes every change of the app's state. */
export function onAppStateForBell(state: AppStateStatus, cache: QueryClient, signedIn: boolean) {
  if (state === 'background') leftAt = Date.now()
  if (state !== 'active') return
  const wasAway = leftAt !== null && Date.now() - leftAt >= RESUME_MIN_BACKGROUND_MS
  leftAt = null
  if (!signedIn || !wasAway) return
  invalidate(cache, ...CHANGED_ELSEWHERE)
  syncBell(cache)
}

/** Reports when a letter that a push has announced is not there to be read. */
export async function verifyPresentedLetters(bellIds: string[], cache: QueryClient): Promise<void> {
  const ids = bellIds.filter(id => MEMORIAL_ID.test(id)).map(id => id.replace(MEMORIAL_ID, ''))
  if (ids.length === 0) return
  try {
    const memorials = await cache.fetchQuery({ ...memorialsQuery, staleTime: 0 })
    for (const id of ids.slice(0, MAX_CHECKED)) {
      const memorial = memorials.find(letter => letter.id === id)
      if (!memorial) reportDiag('push_letter_not_in_list', { id, listSize: memorials.length }, id)
      else if (!memorialArrived(memorial, timeNow())) {
        const { arrivedAt } = memorial
        reportDiag('push_letter_not_arrived_yet', { id, arrivedAt, clientNow: new Date().toISOString() }, id)
      }
    }
  } catch (error) {
    reportDiag('push_letter_fetch_failed', { ids: ids.slice(0, 3), why: errorKind(error) }, ids[0])
  }
}

/**
 * Tells the server where the user's days begin and end: where the device is that they have in hand. Another one may have
 * told it something else since, so it is told at each return.
 */
export async function syncTimezone(): Promise<void> {
  const timezone = timeZoneName()
  if (timezone) await api.post(ENDPOINTS.me.timezone, { timezone }).catch(() => {}) // the next return tries again
}
