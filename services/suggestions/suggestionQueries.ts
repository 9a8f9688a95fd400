import { queryOptions, useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { useFocusEffect } from 'expo-router'
import { useCallback, useState } from 'react'
import { hasCalendarPermission, readCalendarEvents } from '@/device/sharing/calendar'
import { mayBeProposed } from '@/domain/people/proposing'
import type { Suggestion } from '@/domain/records/home/suggestion'
import type { Recipient } from '@/domain/records/people/recipient'
import { calendarSuggestions, PAST_DAYS, UPCOMING_DAYS } from '@/domain/suggestions/calendarMatches'
import { labelOfYears, quarterKeyOf } from '@/domain/suggestions/photoDays'
import { photoSuggestionOf } from '@/domain/suggestions/photoEntries'
import { DAY_MS } from '@/domain/time/calendarDay'
import { invalidate } from '@/services/invalidate'
import { recipientsQuery, useRecipients } from '@/services/people/recipientQueries'
import { suggestionService } from '@/services/writing/suggestion'
import { useCalendarLinkStore, usePhotoLinkStore } from '@/stores/home/deviceLinks'
import { hasMoreToShow, isExpanding, useShownRun } from '@/stores/home/photoRun'

/** One for all drawings: the React compiler remembers nothing that is made of a list as new as `[]`. */
const NONE: never[] = []

const suggestionsQuery = queryOptions({
  queryKey: ['suggestions'],
  queryFn: () => suggestionService.list(),
  staleTime: 60_000,
})

const photosQuery = (quarter: string) =>
  queryOptions({
    queryKey: ['photo-suggestions', quarter],
    queryFn: async ({ client, signal }) => {
      // Asked for here: when all is fetched anew for another user, what a screen still holds is the last one's.
      const [{ getOrCreatePhotoSuggestions }, people, { dismissedPhotoAssetIds: dismissedIds }] = await Promise.all([
        import('./photoSuggestions'),
        client.ensureQueryData(recipientsQuery),
        client.ensureQueryData(suggestionsQuery),
      ])
      const shown = people.filter(mayBeProposed)
      if (signal.aborted || usePhotoLinkStore.getState().userOff) throw new Error('photo_run_stopped')
      return shown.length > 0 ? getOrCreatePhotoSuggestions({ quarter, people: shown, dismissedIds }) : []
    },
    staleTime: Infinity,
    retry: false,
  })

const eventsQuery = queryOptions({
  queryKey: ['calendar-suggestions'],
  queryFn: async () => {
    const now = Date.now()
    const [from, to] = [now - PAST_DAYS * DAY_MS, now + (UPCOMING_DAYS + 1) * DAY_MS]
    const isAllowed = await hasCalendarPermission()
    return isAllowed ? readCalendarEvents(from, to, { withAttendees: true }).catch(() => []) : []
  },
})

/** The events are read anew at each visit, and never leave the device. */
function useCalendarSuggestions(people: Recipient[]) {
  const { enabled, dismissed } = useCalendarLinkStore()
  const { data: events = NONE, dataUpdatedAt, refetch } = useQuery({ ...eventsQuery, enabled })
  useFocusEffect(useCallback(() => void (enabled && refetch({ cancelRefetch: false })), [enabled, refetch]))
  const wanted = enabled ? events.filter(({ id }) => !dismissed.includes(id)) : []
  return calendarSuggestions(wanted, people, new Date(dataUpdatedAt))
}

/** Those that may be seen by now, the newest first, and how far the others are. `askedAt` is when they were last wanted. */
function usePhotoSuggestions(isWanted: boolean, people: Recipient[], dismissedIds: string[], askedAt: number) {
  const { userOff, hydrated } = usePhotoLinkStore()
  const [visitedAt, setVisitedAt] = useState(Date.now)
  useFocusEffect(useCallback(() => setVisitedAt(Date.now()), []))
  const quarter = quarterKeyOf(Math.max(visitedAt, askedAt))

  const enabled = isWanted && hydrated && !userOff && people.length > 0
  const { data = NONE, isFetching } = useQuery({ ...photosQuery(quarter), enabled })
  const run = useShownRun()
  const live = enabled && run.quarter === quarter
  const entries = live ? run.entries.slice(0, run.shown) : enabled ? data : []
  const newestFirst = entries
    .flatMap((entry, index) => {
      const suggestion = photoSuggestionOf(entry, people, dismissedIds)
      return suggestion ? { ...suggestion, fresh: live && index === entries.length - 1 } : []
    })
    .reverse()

  const isComing = live && hasMoreToShow(run)
  const waiting = run.entries[run.shown]
  const next = waiting ? { yearsAgo: waiting.yearsAgo, postcard: !!waiting.pc } : run.slots[run.settled]
  const photoProgress = {
    /** They are from this run, not read from the last one. */
    live,
    /** Whether any are still being made. */
    active: (live && run.isMaking) || (enabled && isFetching),
    /** Whether a card is still to come, be it that it waits for the reader. */
    isComing,
    total: live ? run.slots.length : null,
    shown: entries.length,
    /** What stands for the next card just now, if anything does. */
    skeleton: isComing &&
      run.phase === 'skeleton' && {
        label: labelOfYears(next?.yearsAgo),
        mediaCount: waiting?.photos.length || 1,
        square: !!next?.postcard,
        expand: isExpanding(run),
      },
  }
  return { photos: newestFirst, photoProgress }
}

const isFromPhotos = ({ source }: Suggestion) => source === 'photo'

/** The letters worth writing now: from the photo library, then from the calendar, then from the server. */
export function useSuggestions() {
  const { data: served, isLoading, dataUpdatedAt } = useQuery(suggestionsQuery)
  const { data: people = NONE } = useRecipients()
  const suggestions = served?.suggestions ?? NONE
  const dismissedIds = served?.dismissedPhotoAssetIds ?? NONE
  // The server's own entry is no card: it says that photos are wanted today.
  const isWanted = suggestions.some(isFromPhotos)
  const proposed = people.filter(mayBeProposed)
  const { photos, photoProgress } = usePhotoSuggestions(isWanted, proposed, dismissedIds, dataUpdatedAt)
  const events = useCalendarSuggestions(people)
  const others = suggestions.flatMap(one =>
    isFromPhotos(one) ? [] : { ...one, recipient: people.find(({ id }) => id === one.recipient.id) ?? one.recipient },
  )
  return { data: served ? [...photos, ...events, ...others] : NONE, isLoading, photoProgress }
}

/** Has the server think anew, and the photos be looked at again. */
export function useRefreshSuggestions() {
  const cache = useQueryClient()
  return async () => {
    const list = await suggestionService.list({ force: true }).catch(() => undefined)
    if (list) cache.setQueryData(suggestionsQuery.queryKey, list)
    invalidate(cache, ['photo-suggestions'])
  }
}

export function useDismissSuggestion() {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: suggestionService.dismiss,
    onSuccess: () => invalidate(cache, suggestionsQuery.queryKey),
  })
}
