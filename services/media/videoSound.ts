import { useQuery } from '@tanstack/react-query'
import { fileSize, readFileRange } from '@/device/storage/files'
import { hasSoundTrack } from '@/formats/mp4Sound'
import { api } from '@/services/api'
import { errorKind, reportDiag } from '@/services/app/diag'
import { ENDPOINTS } from '@/services/endpoints'
import { toRelative } from './mediaPaths'

const LOCAL_FILE = /^(file|content|ph|assets-library|blob):/
const UPLOAD_PATH = /^\/uploads\/(s\/\d+-[\w-]{22}\/)?[a-z\d][\w.-]*$/i
const ASK_AGAIN_AFTER_MS = [3000, 8000, 20_000]

const report = (detail: Record<string, unknown>, onceKey: string) => reportDiag('postcard_audio_probe', detail, onceKey)

async function probeFile(uri: string) {
  const size = (await fileSize(uri)) ?? 0
  return hasSoundTrack(size, (offset, length) => readFileRange(uri, offset, length))
}

async function askService(uri: string) {
  const path = toRelative(uri)
  if (!UPLOAD_PATH.test(path)) {
    report({ stage: 'bad_url', uri: uri.slice(-60) }, `bad:${uri}`)
    return null
  }
  try {
    const { audio } = (await api.get<{ audio?: unknown }>(ENDPOINTS.hasAudio, { params: { url: path } })).data
    report({ stage: 'ok', uri: path.slice(-24), audio }, `ok:${path}`)
    return typeof audio === 'boolean' ? audio : null
  } catch (error) {
    report({ stage: 'error', uri: path.slice(-24), kind: errorKind(error) }, `err:${path}`)
    return null
  }
}

/** Whether a local or uploaded video has a sound track; null when that can't be told. */
export const videoHasAudio = (uri: string): Promise<boolean | null> =>
  (LOCAL_FILE.test(uri) ? probeFile(uri) : askService(uri)).catch(() => null)

/** False until the video is known to have sound. An answer holds for good; without one it asks three more times. */
export function useVideoHasAudio(uri: string | null | undefined, enabled = true) {
  const { data } = useQuery({
    queryKey: ['video-has-audio', uri],
    queryFn: async () => (await videoHasAudio(uri ?? '')) ?? Promise.reject(new Error('sound_unknown')),
    enabled: enabled && !!uri,
    staleTime: Number.POSITIVE_INFINITY,
    retry: ASK_AGAIN_AFTER_MS.length,
    retryDelay: failures => ASK_AGAIN_AFTER_MS[failures] ?? 0,
    // A local file can be read without a network.
    networkMode: 'always',
  })
  return enabled && !!data
}
