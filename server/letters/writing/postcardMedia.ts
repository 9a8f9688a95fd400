import { execFile } from 'node:child_process'
import { readFile, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { promisify } from 'node:util'
import { POSTCARD_VIDEO_SEC, WHOLE_VIDEO_MAX_SEC } from '@/domain/postcard/videoRange'
import type { Attachment } from '@/domain/records/letters/media'
import { Refusal } from '@/server/core/requests/refusal'
import { newId } from '@/server/core/tokens/ids'
import { mediaFile, mediaOf, storeMedia } from '@/server/media/store'
import type { Service } from '@/server/service'

const run = promisify(execFile)

/** A postcard shows one photo or one short video. A longer one comes with the range to keep, and is cut to it. */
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
  if (!media || !isVideo || trimStart === undefined) return attachments

  const cut = await cutVideo(mediaFile(service, media.path), trimStart, trimLen ?? POSTCARD_VIDEO_SEC)
  const { path: url } = await storeMedia(service, userId, 'mp4', cut)
  return attachments.map(item => (item === front ? { ...whole, url } : item))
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
    return await readFile(cut)
  } catch (error) {
    const isMissing = (error as NodeJS.ErrnoException).code === 'ENOENT'
    throw new Refusal(400, isMissing ? 'postcard_video_trim_unavailable' : 'postcard_video_trim_failed')
  } finally {
    await rm(cut, { force: true })
  }
}
