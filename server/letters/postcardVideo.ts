import { execFile } from 'node:child_process'
import { createReadStream } from 'node:fs'
import { rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { promisify } from 'node:util'
import { POSTCARD_VIDEO_SEC, WHOLE_VIDEO_MAX_SEC } from '@/domain/postcard/videoRange'
import type { Attachment } from '@/domain/records/media'
import { newId } from '@/server/ids'
import { mediaFile, mediaOf, storeMedia } from '@/server/media/store'
import { Refusal } from '@/server/refusal'
import type { Service } from '@/server/service'

const run = promisify(execFile)

/** A postcard shows one photo or one short video. A longer one comes with the range to keep, and is cut to it. */
export async function postcardMedia(
  service: Service,
  userId: string,
  attachments: Attachment[],
): Promise<Attachment[]> {
  const seen = attachments.filter(({ type }) => type !== 'audio')
  if (seen.length > 1) throw new Refusal(400, 'postcard_one_photo')
  const video = seen.find(({ type }) => type === 'video')
  if (!video) return attachments

  const { trimStart, trimLen, ...whole } = video
  if ((trimLen ?? video.duration ?? 0) > WHOLE_VIDEO_MAX_SEC) throw new Refusal(400, 'postcard_video_too_long')
  if (trimStart === undefined || !mediaOf(service, userId, video.url)) return attachments
  const url = await cutVideo(service, userId, video.url, trimStart, trimLen ?? POSTCARD_VIDEO_SEC)
  return attachments.map(item => (item === video ? { ...whole, url } : item))
}

async function cutVideo(service: Service, userId: string, path: string, start: number, length: number) {
  const cut = join(tmpdir(), `${newId()}.mp4`)
  const range = ['-ss', String(start), '-i', mediaFile(service, path), '-t', String(length)]
  const form = ['-c:v', 'libx264', '-pix_fmt', 'yuv420p', '-c:a', 'aac', '-movflags', '+faststart']
  // The format takes only even sides; and the camera's notes, which hold its position, stay behind.
  const tidy = ['-vf', 'crop=trunc(iw/2)*2:trunc(ih/2)*2', '-map_metadata', '-1']
  try {
    const { stdout } = await run('ffmpeg', ['-v', 'error', '-progress', 'pipe:1', ...range, ...form, ...tidy, cut], {
      timeout: 150_000,
      env: process.env,
    })
    // From a start past the clip's end it writes a file without a picture, and calls that a success.
    if (!/^frame=[1-9]/m.test(stdout)) throw new Error('no frames')
    return (await storeMedia(service, userId, 'mp4', createReadStream(cut))).path
  } catch (error) {
    const isMissing = (error as NodeJS.ErrnoException).code === 'ENOENT'
    throw new Refusal(400, isMissing ? 'postcard_video_trim_unavailable' : 'postcard_video_trim_failed')
  } finally {
    await rm(cut, { force: true })
  }
}
