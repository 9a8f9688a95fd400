/*
 * Turns one planned slot into a suggestion, or into the reason why it failed. Photos and videos
 * take the same path: prepare the images, have the AI write to a person, turn down unfit answers,
 * then build the entry, with a place if it is a postcard. For photos, what was learnt from earlier
 * letters decides whom to write to; otherwise the slot's placeholder is addressed. `goOn` is asked
 * before each AI request and before a place is looked up, so a stopped run sends no more of these.
 */
import { type LibraryAsset, type Position, positionOf } from '@/device/media/libraryAssets'
import { timeNow } from '@/device/system/clock'
import { clamp } from '@/domain/math/clamp'
import { roundTo } from '@/domain/math/roundTo'
import { POSTCARD_VIDEO_SEC } from '@/domain/postcard/videoRange'
import type { Recipient } from '@/domain/records/people/recipient'
import { type PhotoSuggestionEntry, squashPostcardBody, unknownPlaceLabel } from '@/domain/suggestions/photoEntries'
import { findNeighborRecipient } from '@/domain/suggestions/photoMatch'
import type { PhotoSlot } from '@/domain/suggestions/photoSlots'
import { computeAge } from '@/domain/time/age'
import { kstDateOf } from '@/domain/time/koreaDay'
import { placeService } from '@/services/places/place'
import { isUnanswered } from '@/services/refusal'
import { withRetry } from '@/services/retry'
import { wait } from '@/services/wait'
import { aiService } from '@/services/writing/ai'
import { copyVideo, encodePhoto, type Seen, squareOf, videoImages } from './libraryMedia'
import { confirmedShots, corrections } from './photoMatches'
import type { ReferenceCandidates } from './referenceFaces'

const RETRY_PAUSE_MS = 1500
const PLACE_LIMIT_MS = 6000

/** Why a slot came to nothing. */
type SlotFailure = {
  failure: 'encodeFailed' | 'aiFallback' | 'primaryInvalid' | 'videoThumbFailed' | 'videoRejected' | 'exception'
  errors?: string[]
}
export type SlotOutcome = PhotoSuggestionEntry | SlotFailure

export type SlotWork = PhotoSlot<LibraryAsset> & {
  /** Whom it is suggested for when nobody is known to be in it. */
  placeholder: Recipient
  people: Recipient[]
  referenceCandidates: ReferenceCandidates
  /** Throws once the run has been stopped. Nothing is sent without asking it. */
  goOn: () => void
  /** A postcard has its text, and is being finished. */
  onStage: () => void
}

type Subject = { asset: LibraryAsset; position: Position | null }

function shotInfoOf({ asset: { takenAt }, position }: Subject) {
  // Time and position are each left out when unknown; with neither there is nothing to tell the
  // AI.
  if (takenAt === null && !position) return undefined
  return {
    ...(takenAt !== null && { takenAt: kstDateOf(new Date(takenAt)) }),
    ...(position && { lat: roundTo(position.lat, 2), lng: roundTo(position.lon, 2) }),
  }
}

/** The AI's draft to the person, and whom of the candidates it has recognised. */
async function written(work: SlotWork, subject: Subject, seen: Seen, person = work.placeholder) {
  const { referenceCandidates, yearsAgo, postcard } = work
  const { name, relation, tone, birthdate } = person
  const ask = () => {
    // Asked inside `ask`, so that a retry after the pause checks anew whether the run still goes
    // on.
    work.goOn()
    return aiService.fromImage({
      ...seen,
      recipientName: name,
      relation,
      tone: tone ?? undefined,
      age: computeAge(birthdate, timeNow()),
      referenceCandidates,
      autoSuggested: true,
      yearsAgo,
      shotInfo: shotInfoOf(subject),
      postcard: postcard || undefined,
    })
  }
  const answer = await withRetry(ask, [RETRY_PAUSE_MS], isUnanswered)
  // An id that was not among the candidates is dropped, and the answer then counts as recognising
  // nobody.
  return { ...answer, recognised: referenceCandidates.find(({ id }) => id === answer.matchedRecipientId)?.id }
}

async function postcardOf(work: SlotWork, { asset, position }: Subject, draft: string) {
  work.goOn()
  work.onStage()
  // When the time is up, the race yields undefined, which becomes null like a failed lookup. The
  // postcard then gets the label for an unknown place, and no coordinates.
  const lookup = position && Promise.race([placeService.reverse(position.lat, position.lon), wait(PLACE_LIMIT_MS)])
  const place = (await lookup?.catch(() => null)) ?? null
  const found = place && position && { lat: position.lat, lng: position.lon }
  return {
    title: '',
    draft: squashPostcardBody(draft),
    pc: { place, label: place ?? unknownPlaceLabel(asset.id), ...found },
  }
}

async function photoEntry(work: SlotWork): Promise<SlotOutcome> {
  // A photo that can't be encoded drops out and the others keep their order, so the first one left
  // becomes the main photo.
  const photos = (await Promise.all(work.photos.map(photo => encodePhoto(photo).catch(() => [])))).flat()
  const [first] = photos
  if (!first) return { failure: 'encodeFailed' }

  const { asset } = first
  const subject = { asset, position: await positionOf(asset) }
  // Only a photo with a known time can have a neighbour, or be learnt from later.
  const shot = asset.takenAt === null ? undefined : { t: asset.takenAt, ...subject.position }
  const personOf = (wanted?: string) => work.people.find(({ id }) => id === wanted)
  const known = corrections.read()
  // The first photo with a correction decides for the whole slot.
  const correction = photos.map(photo => known[photo.asset.id]).find(Boolean)
  const neighbor = shot && personOf(findNeighborRecipient(confirmedShots.read(), shot))?.id

  const images = photos.map(({ image }) => image)
  // If neither leads to one of the people, undefined is passed and the parameter's default, the
  // placeholder, takes over.
  const answer = await written(work, subject, { images }, personOf(correction ?? neighbor))
  if (answer.aiGenerated === false) return { failure: 'aiFallback' }
  if (answer.primaryPhotoValid === false) return { failure: 'primaryInvalid' }

  // The main photo stays whatever the answer says. With three photos and indices [2], the first
  // and the third are used; without indices, only the first.
  const used = photos.filter((_, index) => index === 0 || answer.usedPhotoIndices?.includes(index))
  // What the user has done comes before what the AI believes to see, and a correction of the very
  // photo before a shot taken near it.
  const matched = correction ?? neighbor ?? answer.recognised
  const entry = {
    recipientId: matched ?? work.placeholder.id,
    matchConfirmed: matched !== undefined,
    matchSource: correction ? 'correction' : neighbor ? 'neighbor' : matched ? 'ai' : 'none',
    shot,
    yearsAgo: work.yearsAgo,
    headline: '사진첩 속 사진으로..',
    assetIds: used.map(photo => photo.asset.id),
  } as const
  if (!work.postcard) {
    return { ...entry, title: answer.title, draft: answer.draft, photos: used.map(({ copy }) => copy) }
  }
  const postcard = await postcardOf(work, subject, answer.draft)
  // A postcard shows one square picture, while `assetIds` still names all the photos used.
  return { ...entry, ...postcard, photos: [await squareOf(asset, first.copy)] }
}

/** Always a postcard. */
async function videoEntry(work: SlotWork, asset: LibraryAsset): Promise<SlotOutcome> {
  const { seen, errors } = await videoImages(asset)
  if (!seen) return { failure: 'videoThumbFailed', errors }
  const subject = { asset, position: await positionOf(asset) }
  // No person is passed, so a video is written to the placeholder; corrections and neighbours are
  // not looked up for it.
  const { aiGenerated, primaryPhotoValid, draft, recognised, bestStartSec } = await written(work, subject, seen)
  if (aiGenerated === false) return { failure: 'aiFallback' }
  if (primaryPhotoValid === false) return { failure: 'videoRejected' }
  // Copied only after the answer, so that a video turned down leaves no file behind.
  const video = await copyVideo(asset).catch(() => null)
  if (!video) return { failure: 'encodeFailed' }

  const { pc, ...texts } = await postcardOf(work, subject, draft)
  const hasStretch = seen.videoDurationSec && typeof bestStartSec === 'number'
  // The latest start that still leaves a full postcard stretch is the upper bound. If that is 15
  // in a 25-second video, a proposed 18 becomes 15.
  const trimStart = hasStretch ? clamp(bestStartSec, 0, (asset.durationSec ?? 0) - POSTCARD_VIDEO_SEC) : undefined
  return {
    recipientId: recognised ?? work.placeholder.id,
    matchConfirmed: recognised !== undefined,
    yearsAgo: work.yearsAgo,
    headline: '사진첩 속 동영상으로..',
    ...texts,
    pc: { ...pc, video: true, trimStart },
    photos: [],
    assetIds: [asset.id],
    video,
    videoDurationSec: asset.durationSec ?? undefined,
  }
}

/** Has the AI write about a slot's photos or video, and makes a suggestion of that. Fails only when the run was stopped. */
export const buildEntry = (work: SlotWork): Promise<SlotOutcome> =>
  (work.video ? videoEntry(work, work.video) : photoEntry(work)).catch(error => {
    // Throws again if the run was stopped, which ends it. Any other error costs only this slot,
    // and the worker goes on to the next.
    work.goOn()
    console.warn('[suggestionPhotos] buildEntry 실패:', error?.message)
    return { failure: 'exception' }
  })
