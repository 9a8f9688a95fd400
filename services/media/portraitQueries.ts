/*
 * Wraps `portraitService` in query and mutation hooks and keeps the rest of the app in step after
 * each write. Every mutation here ends in the function from `usePortraitRefresh`, whose argument
 * decides how far the refresh reaches: nothing or null touches the portrait query alone, portraits
 * also touch the letters and the user. A hook must therefore pass on an answer only if it holds
 * the current portraits.
 */
import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import type { PortraitFields } from '@/domain/records/account/user'
import { LETTER_KEYS } from '@/services/invalidate'
import { mergeIntoUser } from '@/stores/account/auth'
import { portraitService, type SuggestionToKeep } from './portrait'

export const usePortrait = () => useQuery({ queryKey: ['portrait'], queryFn: portraitService.get })

/** What follows a write. One that answers the current portraits changes the user too, and the posters of all letters. */
function usePortraitRefresh() {
  const cache = useQueryClient()
  return async (current?: PortraitFields | null) => {
    const stale = current ? [['portrait'], ...LETTER_KEYS] : [['portrait']]
    // A key also matches the longer keys that begin with it. The promise waits for queries on
    // screen to load again, so a mutation that returns it stays pending until then, and the user
    // is changed last.
    await Promise.all(stale.map(queryKey => cache.invalidateQueries({ queryKey })))
    if (current) mergeIntoUser(current)
  }
}

export function useAddManualPortraitHistory() {
  const refresh = usePortraitRefresh()
  return useMutation({ mutationFn: portraitService.addManualHistory, onSuccess: refresh })
}

/**
 * `setFavorite` answers an object even when the server's answer is empty, so a success here always
 * refreshes letters and user too.
 */
export function useSetPortraitFavorite() {
  const refresh = usePortraitRefresh()
  return useMutation({
    mutationFn: ({ id, favorite }: { id: string; favorite: boolean }) => portraitService.setFavorite(id, favorite),
    onSuccess: refresh,
  })
}

export function useSetPortraitDefault() {
  const refresh = usePortraitRefresh()
  return useMutation({ mutationFn: portraitService.setDefault, onSuccess: refresh })
}

export function useReorderPortraitFavorites() {
  const refresh = usePortraitRefresh()
  return useMutation({
    mutationFn: portraitService.reorderFavorites,
    onSuccess: refresh,
    // Called without an argument on purpose: passed directly, `refresh` would get the error and
    // take it for portraits.
    onError: () => refresh(), // brings the old order back
  })
}

/**
 * `deleteHistory` gives null unless the portrait in use was deleted, and then the letters stay as
 * they are.
 */
export function useDeletePortraitHistory() {
  const refresh = usePortraitRefresh()
  return useMutation({ mutationFn: portraitService.deleteHistory, onSuccess: refresh })
}

export function useAddPortraitCandidate() {
  const refresh = usePortraitRefresh()
  return useMutation({
    mutationFn: portraitService.addCandidate,
    onSuccess: () => {
      refresh() // not waited for: the drawing that comes next takes long enough
    },
  })
}

export function useSuggestPortrait() {
  const refresh = usePortraitRefresh()
  return useMutation({
    mutationFn: portraitService.suggest,
    // The refresh is not awaited, so the new balance shows at once.
    onSuccess: ({ points }) => {
      refresh()
      mergeIntoUser({ narrationPoints: points })
    },
  })
}

/** One after the other: a dismissal must not overtake the suggestion that is just being kept. */
const SUGGESTIONS = { id: 'portraitSuggestions' }

export function useArchivePortraitSuggestion() {
  const refresh = usePortraitRefresh()
  return useMutation({
    scope: SUGGESTIONS,
    mutationFn: portraitService.archiveSuggestion,
    // For a suggestion kept without favouring it the service may answer both portraits as null.
    // Passed on, they would wipe the user's portraits, hence the null.
    onSuccess: (portraits, suggestion: string | SuggestionToKeep) =>
      refresh(typeof suggestion !== 'string' && suggestion.favorite ? portraits : null),
  })
}

export function useDismissPortraitSuggestions() {
  const refresh = usePortraitRefresh()
  return useMutation({ scope: SUGGESTIONS, mutationFn: portraitService.dismissSuggestions, onSuccess: () => refresh() })
}
