import { shrinkPhoto } from '@/device/media/photo'
import { photoLibraryAllowed } from '@/device/media/photoLibrary'
import { compressVideo, videoSeconds } from '@/device/media/video'
import { fileNameOf, fileSize, uploadFile } from '@/device/storage/files'
import { tokenStore } from '@/device/storage/tokenStore'
import { stagingHeaders } from '@/services/api'
import { API_BASE_URL } from '@/services/baseUrl'
import { ENDPOINTS } from '@/services/endpoints'
import { isRefusal } from '@/services/refusal'
import { isRestarting, RESTARTING_MESSAGE } from '@/services/restart'
import { withRetry } from '@/services/retry'
import { currentSession, renewAccessToken } from '@/services/session'
import { sheetAlert } from '@/stores/notices/sheetAlert'
import { isRemoteUrl, isVideoUri, toRelative } from './mediaPaths'

const MAX_VIDEO_BITRATE = 5_000_000
const MIN_VIDEO_BITRATE = 1_000_000
const AUDIO_BITRATE = 128_000
const VIDEO_BUDGET_BITS = 544_000_000
const LONGEST_VIDEO_SIDE = 1280
const MAX_VIDEO_BYTES = 79_000_000
/** Postcard videos up to this size are sent as they were recorded. */
export const POSTCARD_RAW_VIDEO_BYTES = 55_000_000

const LONGEST_PHOTO_SIDE = 2048
const PHOTO_QUALITY = 0.82
const PHOTO_KINDS = ['jpg', 'jpeg', 'heic', 'heif']

const RETRY_WAITS_MS = [1500, 3000]

type UploadResult = {
  /** The path under which the server keeps the file, or the reference itself when it needed no upload. */
  url: string
  thumbUrl: string | null
  width: number | null
  height: number | null
}

/** A file that the user can do something about; screens word the reason. */
export class UploadError extends Error {
  constructor(readonly reason: 'too_large' | 'video_too_long' | 'empty_file') {
    super(`upload_${reason}`)
  }
}

class FailedAnswer extends Error {
  constructor(readonly status: number) {
    super(`upload_failed_${status}`)
  }
}

const mayPass = (failure: unknown) =>
  !(failure instanceof UploadError) && !(failure instanceof FailedAnswer && failure.status < 500)

const extOf = (uri: string) => /\.([a-z0-9]{1,5})$/i.exec(fileNameOf(uri))?.[1]?.toLowerCase() ?? 'bin'

/** The highest bitrate at which the whole video stays within the budget. */
async function videoBitrate(uri: string): Promise<number> {
  let seconds: number
  try {
    seconds = await videoSeconds(uri)
  } catch (error) {
    console.warn('[upload] 동영상 길이를 못 읽음 — 기본 비트레이트로 압축:', error)
    return MAX_VIDEO_BITRATE
  }
  // Some readers answer in milliseconds.
  if (seconds > 36_000) seconds /= 1000
  // Recordings made in a browser have no stated end, which reads as an infinite length.
  if (!(seconds > 0 && Number.isFinite(seconds))) return MAX_VIDEO_BITRATE
  const bitrate = Math.floor(VIDEO_BUDGET_BITS / seconds) - AUDIO_BITRATE
  if (bitrate < MIN_VIDEO_BITRATE) throw new UploadError('video_too_long')
  return Math.min(bitrate, MAX_VIDEO_BITRATE)
}

async function compressVideoIfNeeded(uri: string, keepUnderBytes = 0): Promise<string> {
  if (!isVideoUri(uri)) return uri
  const size = await fileSize(uri)
  if (size !== null && size <= keepUnderBytes) return uri
  const bitrate = await videoBitrate(uri)
  const video = await compressVideo(uri, bitrate, LONGEST_VIDEO_SIDE).catch(error => {
    console.warn('[upload] 동영상 압축 실패 — 원본으로 업로드:', error)
    return uri
  })
  if (((await fileSize(video)) ?? 0) > MAX_VIDEO_BYTES) throw new UploadError('too_large')
  return video
}

async function downscaleImageIfNeeded(uri: string): Promise<string> {
  if (isVideoUri(uri) || !PHOTO_KINDS.includes(extOf(uri))) return uri
  try {
    const { uri: photo } = await shrinkPhoto(uri, LONGEST_PHOTO_SIDE, PHOTO_QUALITY)
    if (photo === uri) return uri
    const [before, after] = await Promise.all([fileSize(uri), fileSize(photo)])
    return before && after && after >= before ? uri : photo
  } catch (error) {
    console.warn('[upload] 사진 축소 실패 — 원본으로 업로드:', error)
    return uri
  }
}

async function send(file: string, session: number): Promise<UploadResult> {
  // The phone uploads files by itself, past the block that a restart puts on all other requests.
  if (isRestarting()) throw new Error(RESTARTING_MESSAGE)
  const token = await tokenStore.get('access_token')
  // A file is not to belong to somebody who has signed in meanwhile.
  if (session !== currentSession()) throw new FailedAnswer(401)
  const { status, body } = await uploadFile(file, `${API_BASE_URL}${ENDPOINTS.uploads}?ext=${extOf(file)}`, {
    'Content-Type': 'application/octet-stream',
    ...stagingHeaders,
    ...(token && { Authorization: `Bearer ${token}` }),
  })
  // Whoever says so, the server or a gateway before it: the file doesn't get through.
  if (status === 413) throw new UploadError('too_large')
  const answer: Partial<UploadResult> = JSON.parse(body)
  if (isRefusal(answer)) throw answer.error === 'empty_file' ? new UploadError('empty_file') : new FailedAnswer(status)
  const { url, thumbUrl = null, width = null, height = null } = answer
  if (status >= 400 || !url) throw new Error('upload_unreadable_answer')
  return { url, thumbUrl, width, height }
}

/** Uploads go past the client that renews the token of all other calls when its hour is over. */
const sendRenewed = (file: string, session: number) =>
  send(file, session).catch(async failure => {
    const isOver = failure instanceof FailedAnswer && failure.status === 401
    if (!isOver || !(await renewAccessToken())) throw failure
    return send(file, session)
  })

/** What this session has uploaded: a save that is tried again sends no file twice, and names each as before. */
const uploaded = new Map<string, UploadResult>()

/**
 * Sends a local file to the server, photos and videos made smaller first.
 * What the server or another site holds already stays where it is.
 */
export async function uploadLocalFileFull(
  uri: string,
  { keepVideoUnderBytes }: { keepVideoUnderBytes?: number } = {},
): Promise<UploadResult> {
  if (uri.startsWith('/uploads/') || uri.startsWith('/avatar/color') || isRemoteUrl(uri)) {
    return { url: uri, thumbUrl: null, width: null, height: null }
  }
  const session = currentSession()
  const key = `${session} ${uri}`
  const known = uploaded.get(key)
  if (known) return known

  const file = await downscaleImageIfNeeded(await compressVideoIfNeeded(uri, keepVideoUnderBytes))
  const result = await withRetry(() => sendRenewed(file, session), RETRY_WAITS_MS, mayPass)
  uploaded.set(key, result)
  return result
}

export const uploadLocalFile = async (uri: string): Promise<string> => (await uploadLocalFileFull(uri)).url

/** The path of a chosen avatar. Undefined, and so no part of a request, when it can't be uploaded: the old one stays. */
export const uploadAvatar = async (uri: string | null | undefined, tag: string) =>
  uri &&
  uploadLocalFile(uri).then(toRelative, (error: unknown) => {
    console.warn(`[${tag}] 아바타 업로드 실패 — 기존 값 유지:`, error)
    return undefined
  })

/** Uploads one file after the other. One that fails is left out and counted. */
export async function uploadMany(uris: readonly string[]): Promise<{ urls: string[]; failed: number }> {
  const urls: string[] = []
  let failed = 0
  for (const uri of uris.filter(Boolean)) {
    try {
      urls.push(await uploadLocalFile(uri))
    } catch (error) {
      failed++
      console.warn('[upload] 실패 — 이 항목은 저장하지 않는다:', error)
    }
  }
  return { urls, failed }
}

/** Whether photos can be picked; asks for the permission, and says where to find it when it was refused. */
export async function ensureMediaLibraryPermission(): Promise<boolean> {
  const allowed = await photoLibraryAllowed()
  if (!allowed) sheetAlert('사진 접근 권한', '설정에서 사진 접근을 허용해 주세요.')
  return allowed
}
