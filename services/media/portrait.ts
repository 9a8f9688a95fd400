/*
 * Talks to the portrait endpoints through `api` and gives screens picture addresses made absolute.
 * A local photo goes through `uploadLocalFile` first, so the request that follows names the
 * uploaded path and not the file on the phone. Pictures in lists pass through `withUrl`, and most
 * answers with the current portraits through `withPortraits`. Adding and deleting answer null when
 * the portraits in use stayed the same, and the hooks in portraitQueries.ts choose by that what to
 * refresh.
 */
import type { Portrait, PortraitCandidate, PortraitStyle, PortraitSuggestion } from '@/domain/records/account/portrait'
import type { PortraitFields } from '@/domain/records/account/user'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'
import { toAbsolute } from './mediaPaths'
import { uploadLocalFile } from './upload'

/** Drawing five portraits takes the server minutes. */
const SUGGEST_TIMEOUT_MS = 240_000

type PortraitUpload = { localUri: string; style?: PortraitStyle; setCurrent?: boolean; favorite?: boolean }
export type SuggestionToKeep = { id: string; favorite?: boolean }

const withUrl = <T extends { url: string }>(picture: T) => ({ ...picture, url: toAbsolute(picture.url) })

/**
 * A field missing from the answer comes out as null, not undefined: `{}` gives both portraits as
 * null.
 */
const withPortraits = <T extends PortraitFields>(answer: T) => ({
  ...answer,
  portraitUrl: toAbsolute(answer.portraitUrl) ?? null,
  portraitCasualUrl: toAbsolute(answer.portraitCasualUrl) ?? null,
})
/** Reads the answer of a change; an empty one means no portraits. */
const portraitsOf = async (answer: Promise<{ data: PortraitFields | null }>) => withPortraits((await answer).data ?? {})

/** The portraits that narration videos show. */
export const portraitService = {
  get: async (): Promise<Portrait> => {
    const { data } = await api.get<Portrait>(ENDPOINTS.portrait.get)
    // `history` may be missing and then reads as an empty list; the other two lists must be in the
    // answer, or `map` throws.
    return {
      ...withPortraits(data),
      candidates: data.candidates.map(withUrl),
      pendingSuggestions: data.pendingSuggestions.map(withUrl),
      history: (data.history ?? []).map(withUrl),
    }
  },
  /** Gives the user's portraits when the new one changed them, else null. */
  addManualHistory: async ({ localUri, style = 'formal', setCurrent, favorite }: PortraitUpload) => {
    const url = await uploadLocalFile(localUri)
    const body = { url, style, setCurrent, favorite }
    const { data } = await api.post<PortraitFields>(ENDPOINTS.portrait.addHistory, body, { once: true })
    // Only a missing `portraitUrl` means that nothing changed. One that is null is still passed on
    // as a change.
    return data.portraitUrl === undefined ? null : withPortraits(data)
  },
  setFavorite: (id: string, favorite: boolean) =>
    portraitsOf(api.post(ENDPOINTS.portrait.favorite(encodeURIComponent(id)), { favorite })),
  setDefault: (id: string) => portraitsOf(api.post(ENDPOINTS.portrait.setDefault(encodeURIComponent(id)))),
  reorderFavorites: (ids: string[]) => portraitsOf(api.post(ENDPOINTS.portrait.favoriteOrder, { ids })),
  /** Gives what became current instead when the deleted portrait was in use, else null. */
  deleteHistory: async (id: string) => {
    const path = ENDPOINTS.portrait.deleteHistory(encodeURIComponent(id))
    const { data } = await api.delete<PortraitFields & { clearedCurrent?: boolean }>(path, { once: true })
    return data.clearedCurrent ? data : null
  },

  addCandidate: async (localUri: string) => {
    const url = await uploadLocalFile(localUri)
    const { data } = await api.post<{ candidate: PortraitCandidate }>(ENDPOINTS.portrait.addCandidate, { url })
    return withUrl(data.candidate)
  },
  /** Has portraits drawn from the photo that is the candidate: photo-like ones, or in a character style. */
  suggest: async ({ candidateUrl, characterStyle }: { candidateUrl: string; characterStyle?: string }) => {
    // The photo's address is not part of the body; it serves only as the value of `once`. Without
    // a character style no body is sent at all.
    const { data } = await api.post<{ suggestions: PortraitSuggestion[]; points: number }>(
      ENDPOINTS.portrait.suggest,
      characterStyle ? { characterStyle } : undefined,
      { timeout: SUGGEST_TIMEOUT_MS, once: candidateUrl },
    )
    // `useSuggestPortrait` stores `points` as the user's new balance, so it must stay the amount
    // left, not the price.
    return { suggestions: data.suggestions.map(withUrl), points: data.points }
  },
  archiveSuggestion: (suggestion: string | SuggestionToKeep) => {
    // A bare id leaves `favorite` undefined. That and false both send no body, so only true
    // reaches the server.
    const { id, favorite } = typeof suggestion === 'string' ? { id: suggestion } : suggestion
    const path = ENDPOINTS.portrait.archiveSuggestion(encodeURIComponent(id))
    return portraitsOf(api.post(path, favorite ? { favorite } : undefined))
  },
  dismissSuggestions: async () => {
    await api.post(ENDPOINTS.portrait.dismissSuggestions)
  },
}
