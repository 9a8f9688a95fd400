/*
 * Turns a suggestion into the draft that the user goes on with, and into the records of its photo
 * match and its dismissal. suggestedDraft makes a postcard when there is a pc and suggestedFront
 * finds a picture for it; otherwise it falls through to a letter with the photos attached.
 * photoMatchOf keeps the recipient first suggested, so that the final choice can be compared with
 * it.
 */
import { photoFront, placed, videoFront } from '@/domain/postcard/postcardDraft'
import { fitRange } from '@/domain/postcard/trim'
import { POSTCARD_VIDEO_SEC, WHOLE_VIDEO_MAX_SEC } from '@/domain/postcard/videoRange'
import type { Suggestion, SuggestionDismissal } from '@/domain/records/home/suggestion'
import type { PhotoMatchCorrection } from '@/domain/records/letters/draft'
import type { ComposeDraft } from '@/domain/records/letters/message'

/** Why a suggestion is turned down. */
export type DismissKind = 'photo' | 'phrase' | 'mismatch' | 'later'

/** The photo or video of a suggested postcard. */
export function suggestedFront({ pc, photos = [], video, videoDurationSec: sec = 0 }: Suggestion) {
  if (!pc) return undefined
  if (!pc.video || !video) return photos[0] ? photoFront(photos[0]) : undefined
  const isLong = sec > WHOLE_VIDEO_MAX_SEC
  // A window that runs past the end is moved back: 10 seconds from 18 in a video of 25 start at
  // 15. A video that isn't long gets no range.
  const range = isLong ? fitRange({ start: pc.trimStart ?? 0, len: POSTCARD_VIDEO_SEC }, sec) : undefined
  return videoFront(video, Math.min(sec, POSTCARD_VIDEO_SEC), range)
}

/** The letter that a suggestion begins. Who gets a postcard, or a picture of nobody known, is left to the user. */
export function suggestedDraft(suggestion: Suggestion): ComposeDraft {
  const { title, draft: body, recipient, pc, photos = [], matchConfirmed, deliveryMode } = suggestion
  const front = suggestedFront(suggestion)
  if (pc && front) {
    const { place, lat, lng } = pc
    // Coordinates are kept only along with a place name, and lat is checked for both.
    const from = place ? { place, ...(lat !== undefined && { lat, lng }) } : null
    return { ...placed({}, from), body, attachments: [front], recipients: [] }
  }
  const { deliveryAge = null, deliveryAgeRecipientId = null } = suggestion
  // Only an explicit false leaves the recipient out. Suggestions without the flag, like those from
  // the calendar, keep theirs.
  return {
    title,
    body,
    recipients: matchConfirmed === false ? [] : [recipient],
    attachments: photos.map((url, index) => ({ ...photoFront(url), id: `sug-photo-${index}` })),
    ...(deliveryMode && { deliveryMode, deliveryAge, deliveryAgeRecipientId }),
  }
}

export const photoMatchOf = ({
  assetIds,
  recipient,
  matchSource,
  shot,
}: Suggestion): PhotoMatchCorrection | undefined =>
  assetIds?.length ? { assetIds, originalRecipientId: recipient.id, matchSource, shot } : undefined

/** What the server is told. Only a mismatch is about this one person. */
export function dismissalOf(suggestion: Suggestion, kind: Exclude<DismissKind, 'later'>): SuggestionDismissal {
  const { source, recipient, assetIds = [], templateVariant, dismissSubKey = null } = suggestion
  if (kind === 'photo') return { source: 'photo', subKeys: assetIds }
  if (kind === 'phrase') return { source, subKeys: [`v:${templateVariant}`] }
  // For a calendar suggestion the key is the event's id; without a dismissSubKey the list holds a
  // single null.
  return { recipientId: recipient.id, source, subKeys: [dismissSubKey] }
}
