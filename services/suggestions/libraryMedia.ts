/*
 * Turns photos and videos of the device's library into copies that are kept for a letter and into
 * base64 images for the AI. Photos are shrunk where possible; videos are shown through single
 * frames, taken from the library's file first and from a copy when that fails. Failures to make a
 * smaller image, a square or a frame lead to a fallback, while a photo or video that can't be read
 * or copied makes `encodePhoto` and `copyVideo` reject.
 */
import { type LibraryAsset, libraryFileOf } from '@/device/media/libraryAssets'
import { cropPhoto, photoInBase64, shrinkPhoto } from '@/device/media/photo'
import { videoFrame } from '@/device/media/video'
import { fileInBase64 } from '@/device/storage/files'
import { keepCopy } from '@/device/storage/mediaCopies'
import { roundTo } from '@/domain/math/roundTo'
import { oneLine } from '@/domain/oneLine'
import { WHOLE_VIDEO_MAX_SEC } from '@/domain/postcard/videoRange'
import type { ImageDraftRequest, InlineFile } from '@/domain/records/letters/aiWriting'

const FOR_AI = { width: 1024, quality: 0.75 }
const SQUARE = { side: 1280, quality: 0.85 }
const FRAMES = { count: 8, least: 4, quality: 0.35 }
const THUMBNAIL_SECONDS = [1, 0]
const MAX_ERROR_LENGTH = 90

export type Seen = Pick<ImageDraftRequest, 'images' | 'videoTimes' | 'videoDurationSec'>

/**
 * Characters that could break a file name become underscores: a photo with the id `7F/L0/001`
 * gives `photo-7F_L0_001.jpg`.
 */
const copyName = (kind: string, { id }: LibraryAsset, ending: string) =>
  `${kind}-${id.replace(/[^\w-]/g, '_')}.${ending}`
const endingOf = ({ name }: LibraryAsset) => name.split('.').at(-1)?.toLowerCase() ?? ''
const jpeg = (base64: string): InlineFile => ({ base64, mimeType: 'image/jpeg' })

async function imageOf(photo: LibraryAsset, file: string): Promise<InlineFile> {
  const small = await photoInBase64(file, FOR_AI.width, FOR_AI.quality).catch(() => undefined)
  if (small) return jpeg(small)
  // Reached when shrinking failed: the file goes out as it is, so its type has to come from its
  // ending. `jpg` and unknown endings count as `jpeg`.
  const type = ['png', 'heic', 'heif', 'webp'].find(ending => ending === endingOf(photo)) ?? 'jpeg'
  return { base64: await fileInBase64(file), mimeType: `image/${type}` }
}

/** A copy for the letter, and an image for the AI. */
export async function encodePhoto(asset: LibraryAsset) {
  const file = await libraryFileOf(asset)
  const copy = await keepCopy(file, copyName('photo', asset, endingOf(asset) === 'png' ? 'png' : 'jpg'))
  return { asset, copy, image: await imageOf(asset, file) }
}

/** The middle of the copy, for a postcard; the copy itself when that can't be cut. */
export async function squareOf(asset: LibraryAsset, copy: string) {
  try {
    const { width, height } = await shrinkPhoto(copy, Infinity, 1)
    const size = Math.min(width, height)
    // A picture of 4000 by 3000 gives a size of 3000, cut from 500 across and 0 down.
    const square = { originX: Math.floor((width - size) / 2), originY: Math.floor((height - size) / 2), size }
    const { uri } = await cropPhoto(copy, square, SQUARE.side, SQUARE.quality)
    return await keepCopy(uri, copyName('square', asset, 'jpg'))
  } catch {
    return copy
  }
}

export const copyVideo = async (video: LibraryAsset) =>
  keepCopy(await libraryFileOf(video), copyName('video', video, endingOf(video) === 'mov' ? 'mov' : 'mp4'))

/**
 * What the AI is shown of a video: frames with their times when a stretch has to be chosen, else one picture.
 * Without any image, `errors` tells why.
 */
export async function videoImages(video: LibraryAsset): Promise<{ seen?: Seen; errors: string[] }> {
  const errors: string[] = []
  // `void` matters: `push` returns the new length, and a failed frame would otherwise pass for an
  // image in the checks below.
  const note = (step: string) => (error: unknown) =>
    void errors.push(`${step}:${oneLine(String(error)).slice(0, MAX_ERROR_LENGTH)}`)
  // Some phones take no frames from the library's own file. A copy takes long, and is made only then.
  let copy: Promise<string> | undefined
  // The order counts, as the library's file is tried first. `copy` holds the promise, so all
  // frames share one copy; if making it failed, each later try notes that same failure.
  const sources = Object.entries({ direct: () => libraryFileOf(video), copy: () => (copy ??= copyVideo(video)) })
  const frameAt = ([label, file]: (typeof sources)[number], sec: number, quality: number) =>
    file()
      .then(async uri => jpeg(await fileInBase64(await videoFrame(uri, sec * 1000, quality))))
      .catch(note(`${label}@${sec * 1000}`))

  // An unknown length counts as 0, so such a video gets a single picture.
  const length = video.durationSec ?? 0
  for (const source of length > WHOLE_VIDEO_MAX_SEC ? sources : []) {
    const frames: Required<Seen> = { images: [], videoTimes: [], videoDurationSec: length }
    for (let index = 0; index < FRAMES.count; index++) {
      // Spreads the frames from half a second after the start to half a second before the end: 71
      // seconds give 0.5, 10.5, 20.5 and so on up to 70.5.
      const sec = roundTo(0.5 + ((length - 1) * index) / (FRAMES.count - 1), 1)
      const image = await frameAt(source, sec, FRAMES.quality)
      // Skipping image and time together keeps both lists in step.
      if (!image) continue
      frames.images.push(image)
      frames.videoTimes.push(sec)
    }
    // With fewer than four frames the next source starts over with empty lists, so frames of both
    // are never mixed.
    if (frames.images.length >= FRAMES.least) return { seen: frames, errors }
  }
  // Also the last resort for a long video that gave too few frames. Second 0 is tried only when
  // second 1 gave nothing.
  for (const source of sources) {
    for (const sec of THUMBNAIL_SECONDS) {
      const image = await frameAt(source, sec, FOR_AI.quality)
      if (image) return { seen: { images: [image] }, errors }
    }
  }
  return { errors }
}
