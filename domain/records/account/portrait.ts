import type { NarrationPortraitMode } from './user'

export const PORTRAIT_FAVORITES_MAX = 12

export type PortraitStyle = 'formal' | 'casual'
export type PortraitCandidate = { id: string; url: string }
export type PortraitSuggestion = { id: string; url: string; style: PortraitStyle }
export type PortraitHistoryItem = PortraitSuggestion & { favorite: boolean }

/** The portraits that narration videos are made with. */
export type Portrait = {
  portraitUrl: string | null
  portraitCasualUrl: string | null
  narrationPortraitMode?: NarrationPortraitMode
  candidates: PortraitCandidate[]
  pendingSuggestions: PortraitSuggestion[]
  history: PortraitHistoryItem[]
  /** Ids of the favourites, in the user's order. */
  favorites: string[]
}
