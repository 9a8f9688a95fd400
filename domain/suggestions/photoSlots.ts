/*
 * Plans up to 16 photo suggestions from a pool of photos and one of videos. photoSlots fills the
 * list first, with up to three anniversary slots and then ordinary ones of one or two photos.
 * planSlots then puts the chosen videos in place of ordinary slots and decides which slots stay
 * letters. Chance comes in only through the random function that is passed along.
 */
import { draw } from '@/domain/math/draw'
import { HOUR_MS } from '@/domain/time/calendarDay'
import { yearsAgoToday } from './photoDays'
import { haversineKm, type Position } from './photoMatch'

const MAX_SLOTS = 16
const MAX_ANNIVERSARY_SLOTS = 3
const PHOTOS_PER_SLOT = 2
const MAX_VIDEOS = 6
const MAX_ANNIVERSARY_VIDEOS = 2
const CAMERA_SHOT_RETRIES = 6
const CLUSTER_MS = HOUR_MS
const CLUSTER_KM = 1

type Dated = { id: string; takenAt: number | null }

/** One planned suggestion. With a video its photos aren't used. */
export type PhotoSlot<Asset> = { photos: Asset[]; video?: Asset; yearsAgo?: number; postcard: boolean }

/** What may be suggested, and of it what was taken on this day in other years. */
export type Pool<Asset> = { assets: Asset[]; anniversaries: { yearsAgo: number; assets: Asset[] }[] }

/** What takes a look into the file, and is asked only where it matters. */
type Library<Asset> = {
  positionOf: (asset: Asset) => Promise<Position | null>
  looksCameraShot: (asset: Asset) => Promise<boolean>
}

/** Another photo of the same occasion. */
async function companionOf<Asset extends Dated>(photo: Asset, others: Asset[], { positionOf }: Library<Asset>) {
  const { takenAt } = photo
  // A missing time matches nothing. Positions are asked for only when another photo lies within
  // the hour, and one by one, so that the first fit ends the search.
  const near = others.filter(other => takenAt && other.takenAt && Math.abs(other.takenAt - takenAt) <= CLUSTER_MS)
  const here = near.length > 0 && (await positionOf(photo))
  if (!here) return undefined
  for (const other of near) {
    const there = await positionOf(other)
    if (there && haversineKm(here, there) <= CLUSTER_KM) return other
  }
}

async function photoSlots<Asset extends Dated>(pool: Pool<Asset>, library: Library<Asset>, random: () => number) {
  const slots: PhotoSlot<Asset>[] = draw(pool.anniversaries, MAX_ANNIVERSARY_SLOTS, random).map(
    ({ yearsAgo, assets }) => ({ photos: assets.slice(0, PHOTOS_PER_SLOT), yearsAgo, postcard: true }),
  )
  const used = new Set(slots.flatMap(({ photos }) => photos.map(({ id }) => id)))
  // What the anniversary slots show is left out, yet a third photo of such a day may still come up
  // here.
  let left = draw(pool.assets, Infinity, random).filter(({ id }) => !used.has(id))
  let retries = 0
  for (let photo = left.pop(); photo && slots.length < MAX_SLOTS; photo = left.pop()) {
    // Up to six photos in a row are dropped for not looking like camera shots; the seventh is
    // taken unasked, as is the last one left, so that the list can still fill up.
    if (retries++ < CAMERA_SHOT_RETRIES && left.length > 0 && !(await library.looksCameraShot(photo))) continue
    retries = 0
    const companion = await companionOf(photo, left, library)
    // The photo itself is already out of left; its companion has to go too, or it would come up
    // again in a later slot.
    left = left.filter(other => other !== companion)
    slots.push({ photos: companion ? [photo, companion] : [photo], postcard: true })
  }
  return slots
}

function chosenVideos<Asset extends Dated>({ assets, anniversaries }: Pool<Asset>, random: () => number) {
  const ofToday = draw(anniversaries, MAX_ANNIVERSARY_VIDEOS, random).flatMap(day => draw(day.assets, 1, random))
  const others = assets.filter(({ id }) => !ofToday.some(video => video.id === id))
  return [...ofToday, ...draw(others, MAX_VIDEOS - ofToday.length, random)]
}

/** Chooses what to suggest. Two of the slots at most become letters, the others postcards. */
export async function planSlots<Asset extends Dated>(
  pools: { photos: Pool<Asset>; videos: Pool<Asset> },
  library: Library<Asset>,
  now: number,
  random: () => number,
): Promise<PhotoSlot<Asset>[]> {
  const slots = await photoSlots(pools.photos, library, random)
  const ordinary = slots.filter(({ yearsAgo }) => !yearsAgo)
  const free = draw(ordinary, Infinity, random)
  const videos = chosenVideos(pools.videos, random)
  // The first slots of free go to the videos, so with six of them the second letter is free[6],
  // which keeps its photos.
  const letters = [slots.find(({ yearsAgo }) => yearsAgo), free[videos.length]]
  return slots.map(slot => {
    // indexOf compares the slot objects themselves. An anniversary slot isn't in free, gives -1
    // and so gets no video.
    const video = videos[free.indexOf(slot)]
    if (video) return { photos: [], video, yearsAgo: yearsAgoToday(video.takenAt, now), postcard: true }
    return letters.includes(slot) ? { ...slot, postcard: false } : { ...slot, photos: slot.photos.slice(0, 1) }
  })
}
