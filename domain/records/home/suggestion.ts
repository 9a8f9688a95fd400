import type { DeliveryMode } from '@/domain/records/letters/delivery'
import type { DeliveryPreset, PhotoMatchCorrection } from '@/domain/records/letters/draft'
import type { Recipient } from '@/domain/records/people/recipient'

/** What a suggestion has that the device made of its photo library. */
export type SuggestedMedia = Pick<PhotoMatchCorrection, 'matchSource' | 'shot'> & {
  /** Local copies, as is `video`. */
  photos: string[]
  video?: string
  videoDurationSec?: number
  /** In the library, of the photos or of the video. */
  assetIds: string[]
  /** Of a postcard. `label` is its place, or some words for an unknown one. */
  pc?: { place: string | null; label: string; lat?: number; lng?: number; video?: boolean; trimStart?: number }
  /** False when the recipient only holds the place for whoever is in the picture. */
  matchConfirmed: boolean
}

/** A letter that home proposes to write. */
export type Suggestion = Partial<SuggestedMedia> & {
  id: string
  source: string
  sourceLabel: string
  recipient: Recipient
  headline: string
  title: string
  draft: string
  question?: string
  photo: boolean
  dismissSubKey?: string
  templateVariant?: string
  /** When it is to arrive. */
  preset?: DeliveryPreset
  deliveryMode?: DeliveryMode
  deliveryAge?: number
  deliveryAgeRecipientId?: string
  calendarEvent?: { id: string; title: string; days: number; notes: string | null }
  /** It has just taken the place of its skeleton. */
  fresh?: boolean
}

export type SuggestionDismissal = { recipientId?: string; source: string; subKeys: (string | null)[] }
