import { execFile } from 'node:child_process'
import { createReadStream } from 'node:fs'
import { rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { promisify } from 'node:util'
import type { Attachment } from '@/domain/records/media'
import { newId } from '@/server/ids'
import { mediaFile, mediaOf, storeMedia } from '@/server/media/store'
import { Refusal } from '@/server/refusal'
import type { Service } from '@/server/service'

const MAX_SEC = 10.6
/** Of a range that names only its start. */
const DEFAULT_SEC = 10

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
  if ((trimLen ?? video.duration ?? 0) > MAX_SEC) throw new Refusal(400, 'postcard_video_too_long')
  if (trimStart === undefined || !mediaOf(service, userId, video.url)) return attachments
  const url = await cutVideo(service, userId, video.url, trimStart, trimLen ?? DEFAULT_SEC)
  return attachments.map(item => (item === video ? { ...whole, url } : item))
}

async function cutVideo(service: Service, userId: string, path: string, start: number, length: number) {
  const cut = join(tmpdir(), `${newId()}.mp4`)
  const range = ['-ss', String(start), '-i', mediaFile(service, path), '-t', String(length)]
  const form = ['-c:v', 'libx264', '-pix_fmt', 'yuv420p', '-c:a', 'aac', '-movflags', '+faststart']
  try {
    await run('ffmpeg', ['-v', 'error', ...range, ...form, cut], { timeout: 150_000 })
    return (await storeMedia(service, userId, 'mp4', createReadStream(cut))).path
  } catch (error) {
    const isMissing = (error as NodeJS.ErrnoException).code === 'ENOENT'
    throw new Refusal(400, isMissing ? 'postcard_video_trim_unavailable' : 'postcard_video_trim_failed')
  } finally {
    await rm(cut, { force: true })
  }
}
