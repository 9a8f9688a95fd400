import { execFile } from 'node:child_process'
import { readFile, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { extname, join } from 'node:path'
import { promisify } from 'node:util'
import sharp from 'sharp'
import { POSTCARD_VIDEO_SEC, WHOLE_VIDEO_MAX_SEC } from '@/domain/postcard/videoRange'
import type { Attachment } from '@/domain/records/letters/media'
import { wipeNotes } from '@/formats/mp4Notes'
import { Refusal } from '@/server/core/requests/refusal'
import { newId } from '@/server/core/tokens/ids'
import { mediaFile, mediaOf, type StoredMedia, storeMedia } from '@/server/media/store'
import type { Service } from '@/server/service'

const run = promisify(execFile)
const PHOTO_QUALITY = 90

/**
 * A postcard shows one photo or one short video. A longer one comes with the range to keep, and is cut to it.
 * The camera's notes stay behind: they hold the very spot, of which the receiver is told only the name.
 */
export async function postcardMedia(
  service: Service,
  userId: string,
  attachments: Attachment[],
): Promise<Attachment[]> {
  const [front, another] = attachments.filter(({ type }) => type !== 'audio')
  if (another) throw new Refusal(400, 'postcard_one_photo')
  if (!front) return attachments

  const { trimStart, trimLen, ...whole } = front
  const isVideo = front.type === 'video'
  if (isVideo && (trimLen ?? front.duration ?? 0) > WHOLE_VIDEO_MAX_SEC)
    throw new Refusal(400, 'postcard_video_too_long')
  const media = mediaOf(service, userId, front.url)
  if (!media) return attachments

  const file = mediaFile(service, media.path)
  const isCut = isVideo && trimStart !== undefined
  const copy = isCut ? await cutVideo(file, trimStart, trimLen ?? POSTCARD_VIDEO_SEC) : await withoutNotes(file, media)
  if (!copy) return attachments
  const { path: url } = await storeMedia(service, userId, isCut ? 'mp4' : extname(file).slice(1), copy)
  return attachments.map(item => (item === front ? { ...whole, url } : item))
}

/** Null for a file that has no notes. Needs no `ffmpeg`, so a short video is taken on any machine. */
async function withoutNotes(file: string, { type, width }: StoredMedia): Promise<Uint8Array | null> {
  if (type === 'video') {
    const video = await readFile(file)
    return wipeNotes(video) ? video : null
  }
  if (width === null) return null
  const photo = sharp(file, { failOn: 'error' })
  const { exif, xmp } = await photo.metadata()
  return exif || xmp ? photo.autoOrient().jpeg({ quality: PHOTO_QUALITY, force: false }).toBuffer() : null
}

async function cutVideo(file: string, start: number, length: number) {
  const cut = join(tmpdir(), `${newId()}.mp4`)
  const range = ['-ss', String(start), '-i', file, '-t', String(length)]
  const form = ['-c:v', 'libx264', '-pix_fmt', 'yuv420p', '-c:a', 'aac', '-movflags', '+faststart']
  // The format takes only even sides.
  const even = ['-vf', 'crop=trunc(iw/2)*2:trunc(ih/2)*2']
  try {
    const { stdout } = await run('ffmpeg', ['-v', 'error', '-progress', 'pipe:1', ...range, ...form, ...even, cut], {
      timeout: 150_000,
      env: process.env,
    })
    // From a start past the clip's end it writes a file without a picture, and calls that a success.
    if (!/^frame=[1-9]/m.test(stdout)) throw new Error('no frames')
    const video = await readFile(cut)
    wipeNotes(video)
    return video
  } catch (error) {
    const isMissing = (error as NodeJS.ErrnoException).code === 'ENOENT'
    throw new Refusal(400, isMissing ? 'postcard_video_trim_unavailable' : 'postcard_video_trim_failed')
  } finally {
    await rm(cut, { force: true })
  }
}
