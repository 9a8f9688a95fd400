import type { Suggestion, SuggestionDismissal } from '@/domain/records/home/suggestion'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'
import { hydrateAvatar } from '@/services/media/mediaPaths'

/** The server may write the drafts while the app waits. */
const LIST_TIMEOUT_MS = 45_000

type SuggestionList = {
  suggestions: Suggestion[]
  /** The photos that no letter shall be suggested about. */
  dismissedPhotoAssetIds: string[]
}

/** The letters that home proposes to write. */
export const suggestionService = {
  list: async ({ force = false } = {}): Promise<SuggestionList> => {
    const { data } = await api.get<SuggestionList>(ENDPOINTS.suggestions.list, {
      params: force ? { force: '1' } : undefined,
      timeout: LIST_TIMEOUT_MS,
    })
    return {
      // The person may have gone since, and a letter to no one can't be written.
      suggestions: data.suggestions
        .filter(({ recipient }) => recipient)
        .map(suggestion => ({ ...suggestion, recipient: hydrateAvatar(suggestion.recipient) })),
      dismissedPhotoAssetIds: Array.isArray(data.dismissedPhotoAssetIds) ? data.dismissedPhotoAssetIds : [],
    }
  },
  dismiss: async (dismissal: SuggestionDismissal) =>
    (await api.post<unknown>(ENDPOINTS.suggestions.dismiss, dismissal)).data,
}
