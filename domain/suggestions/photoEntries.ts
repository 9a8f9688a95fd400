import type { SuggestedMedia, Suggestion } from '@/domain/records/home/suggestion'
import type { Recipient } from '@/domain/records/people/recipient'
import { labelOfYears } from './photoDays'

const POSTCARD_SUGGEST_MAX = 100
/** A text that ends sooner says too little. */
const MIN_SENTENCE_END = 40
const UNKNOWN_PLACES = ['어딘가에서', '어느 곳에서', '그 어딘가에서', '어딘가의 한 장면']

/** A finished suggestion from the photo library, as it is kept. It names its person by id alone. */
export type PhotoSuggestionEntry = SuggestedMedia &
  Pick<Suggestion, 'headline' | 'title' | 'draft'> & { recipientId: string; yearsAgo?: number }

export const filesOf = ({ photos, video }: PhotoSuggestionEntry) => (video ? [...photos, video] : photos)

/** Nothing for someone who is not among the people now, nor when all its pictures have been turned down. */
export function photoSuggestionOf(
  { recipientId, yearsAgo, ...entry }: PhotoSuggestionEntry,
  people: Recipient[],
  dismissedIds: string[],
): Suggestion | undefined {
  const recipient = people.find(({ id }) => id === recipientId)
  const isKept = entry.assetIds.map(id => !dismissedIds.includes(id))
  if (!recipient || !isKept.includes(true)) return undefined
  return {
    ...entry,
    // Not its place in the list, which moves when another one goes.
    id: `photo-live-${recipientId}-${entry.assetIds[0]}`,
    source: 'photo',
    sourceLabel: labelOfYears(yearsAgo),
    recipient,
    photo: true,
    photos: entry.photos.filter((_, index) => isKept[index]),
    assetIds: entry.assetIds.filter((_, index) => isKept[index]),
  }
}

/** One line that fits a postcard, cut after a sentence where that can be done. */
export function squashPostcardBody(text: string, limit = POSTCARD_SUGGEST_MAX) {
  const letters = [...text.replace(/\s{2,}|[\r\n]/g, ' ').trim()]
  const cut = letters.slice(0, limit).join('')
  const lastMark = cut.search(/[.!?…~][^.!?…~]*$/)
  return (letters.length > limit && lastMark >= MIN_SENTENCE_END ? cut.slice(0, lastMark + 1) : cut).trim()
}

/** Always the same words for the same picture. */
export function unknownPlaceLabel(assetId: string) {
  const hash = assetId.split('').reduce((sum, unit) => (sum * 31 + unit.charCodeAt(0)) >>> 0, 0)
  return UNKNOWN_PLACES[hash % UNKNOWN_PLACES.length] ?? ''
}
