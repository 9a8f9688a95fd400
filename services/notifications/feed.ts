/*
 * Gathers the records that notifications are made from and turns them into one list with its
 * unread part and loading state. Each source is loaded by a hook of its own, and `upcomingList`
 * gets whatever has come so far, undefined for the rest. What is unread follows from the ids in
 * the seen store, so marking one there redraws the list without fetching anything.
 */
import { useQuery } from '@tanstack/react-query'
import { useTimeNow } from '@/device/system/clock'
import { onboardingChecklist, upcomingList } from '@/domain/notifications/feed'
import type { SentReminders } from '@/domain/notifications/letterNews'
import { useRecentTransactions } from '@/services/account/accountQueries'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'
import { useGuardians, useNoticeShares } from '@/services/legacy/guardianQueries'
import { useTriggerStatus } from '@/services/legacy/triggerQueries'
import { useMemorials } from '@/services/letters/memorialQueries'
import { useMessages } from '@/services/letters/messageQueries'
import { useSystemLetters } from '@/services/letters/systemLetterQueries'
import { useInviteJoins } from '@/services/people/recipientInviteQueries'
import { useRecipients } from '@/services/people/recipientQueries'
import { useAliveReal, useAuthStore } from '@/stores/account/auth'
import { useNotificationSeenStore } from './notificationSeen'

async function sentReminders(): Promise<SentReminders> {
  const { data } = await api.get<Partial<SentReminders>>(ENDPOINTS.notifications.sent)
  // Either map may be left out of the answer; an empty one then stands in. A null would pass
  // through, as defaults replace only undefined.
  const { sentAtByMessage = {}, dueTomorrowSentAtByMessage = {} } = data
  return { sentAtByMessage, dueTomorrowSentAtByMessage }
}

const useNotificationsSent = () => useQuery({ queryKey: ['notifications', 'sent'], queryFn: sentReminders })

/** The user's notifications as of this drawing, for the bell, the app's icon and the list alike. */
export function useFeed() {
  const now = useTimeNow()
  const letters = useMessages()
  const people = useRecipients()
  const trigger = useTriggerStatus()
  const received = useMemorials()
  const reminders = useNotificationsSent()
  const ledger = useRecentTransactions()
  const systemLetters = useSystemLetters()
  const joins = useInviteJoins()
  const noticeShares = useNoticeShares()
  const hasGuardians = useAliveReal()
  const reader = useAuthStore(({ user }) => user)
  const guardians = useGuardians()
  const seenIds = useNotificationSeenStore(store => store.seenIds)
  // Both flags are needed: before the saved copy is read and the server asked, items seen earlier
  // would count as unread. Selecting one boolean redraws only when it flips.
  const isSeenKnown = useNotificationSeenStore(({ hydrated, synced }) => hydrated && synced)

  const news = upcomingList(
    {
      letters: letters.data,
      people: people.data,
      trigger: trigger.data,
      received: received.data,
      reminders: reminders.data,
      ledger: ledger.data,
      systemLetters: systemLetters.data,
      joins: joins.data,
      noticeShares: noticeShares.data,
      hasGuardians,
      guardians: guardians.data,
      reader,
    },
    now,
  )
  // The checklist is there even while no source has loaded, so an empty `news` doesn't mean an
  // empty list.
  const items = [...news, ...onboardingChecklist]
  // These hold back `isCounted` until each has data or has failed. The four added below don't, so
  // their news may still raise the number later, but they do count for gaps and for refetching.
  const awaited = [letters, people, trigger, received, reminders, ledger]
  const sources = [...awaited, systemLetters, joins, noticeShares, guardians]
  // Data from an earlier load outweighs a later failure: the status stays `success`, and a source
  // is a gap only if it failed with nothing to show. A query's `refetch` resolves even when it
  // fails, hence the look at `isError` instead of a catch.
  return {
    items,
    unread: items.filter(({ id }) => !seenIds.has(id)),
    seenIds,
    /** The letters' first load decides whether there is a list to show. */
    status: letters.data ? 'success' : letters.status,
    /** From now on the number of unread items no longer jumps with each answer. */
    isCounted: isSeenKnown && !awaited.some(({ isPending }) => isPending),
    /** Some records could not be fetched, so their news is missing. */
    hasGaps: sources.some(({ data, isError }) => isError && !data),
    /** Gives whether everything came. */
    refetch: async () => (await Promise.all(sources.map(({ refetch }) => refetch()))).every(({ isError }) => !isError),
  }
}
