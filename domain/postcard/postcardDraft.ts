import { roundTo } from '@/domain/math/roundTo'
import type { Attachment } from '@/domain/records/letters/media'
import type { ComposeDraft } from '@/domain/records/letters/message'
import type { PostcardSpec } from '@/domain/records/letters/postcard'
import type { Place } from './place'
import { POSTCARD_VIDEO_SEC, type VideoRange } from './videoRange'

const FRONT = { id: 'media-0', sizeBytes: 0 }

export const photoFront = (url: string): Attachment => ({ ...FRONT, type: 'photo', url, duration: null })

export const videoFront = (url: string, sec: number, range?: VideoRange): Attachment => ({
  ...FRONT,
  type: 'video',
  url,
  duration: range ? range.len : sec > 0 ? roundTo(sec, 1) : null,
  ...(range && { trimStart: range.start, trimLen: range.len }),
})

export const rangeOf = ({ trimStart: start, trimLen: len = POSTCARD_VIDEO_SEC }: Attachment): VideoRange | null =>
  start === undefined ? null : { start, len }

/** Of which a postcard has one: its front. */
export const picturesOf = ({ attachments = [] }: ComposeDraft) => attachments.filter(({ type }) => type !== 'audio')

/** The draft's fields for a postcard from that place; with none, for one that has yet to be given its place. */
export function placed({ postcard }: ComposeDraft, from: Place | null): ComposeDraft {
  const { place = '' } = from ?? {}
  return {
    postcard: { ...from, place, ...(postcard?.filter && { filter: postcard.filter }) },
    title: !place || place.endsWith('에서') ? place : `${place}에서`,
  }
}

export const filtered = ({ filter, ...postcard }: PostcardSpec, id: string): PostcardSpec =>
  id === 'none' ? postcard : { ...postcard, filter: id }

export const isPostcardComplete = (draft: ComposeDraft) =>
  !!draft.postcard?.place && picturesOf(draft).length === 1 && !!draft.body?.trim()

/** What is saved of a letter's postcard: one that isn't complete says so. */
export function savedPostcard(letter: ComposeDraft): PostcardSpec | undefined {
  if (!letter.postcard) return undefined
  const { draft, ...postcard } = letter.postcard
  return isPostcardComplete(letter) ? postcard : { ...postcard, draft: true }
}
