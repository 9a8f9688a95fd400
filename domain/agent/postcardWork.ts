import { placed } from '@/domain/postcard/postcardDraft'
import type { Suggestion } from '@/domain/records/home/suggestion'
import type { ComposeDraft } from '@/domain/records/letters/message'
import type { Recipient } from '@/domain/records/people/recipient'
import { suggestedDraft, suggestedFront } from '@/domain/suggestions/suggestedLetter'
import { PRACTICE_NOTE } from '@/domain/writing/practiceNote'

const PLACE_LENGTH = 20

/** A postcard that is being made in the talk with the agent. */
export type PostcardWork = {
  /** Stays the same through all changes. */
  key: string
  sug: Suggestion
  place: string
  body: string
  recipientId: string | null
}

export const isPostcardSuggestion = (sug: Suggestion) => sug.photo && !!suggestedFront(sug)

/** It can go out as it is, so without the request to rework it. */
export const firstWords = ({ draft }: Suggestion) => draft.replace(PRACTICE_NOTE, '').trim()

export const typedPlace = (text: string) => [...text.trim()].slice(0, PLACE_LENGTH).join('')

/** Only the place where the picture was taken has coordinates. */
export function postcardDraftOf({ sug, place, body }: PostcardWork, person?: Recipient): ComposeDraft {
  const suggested = suggestedDraft(sug)
  const from = place === suggested.postcard?.place ? suggested.postcard : { place }
  return { ...suggested, ...placed({}, from), body, recipients: person ? [person] : [] }
}
