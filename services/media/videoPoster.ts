import { videoFrame } from '@/device/media/video'
import { errorText } from '@/services/app/diag'

const AT_ONCE = 2

const posters = new Map<string, string>()
const making = new Map<string, Promise<string | null>>()
const waiting: (() => void)[] = []
let busy = 0

const keyOf = (uri: string, atMs: number, quality: number) => `${atMs} ${quality} ${uri}`

/** A video decoder is costly: few work at a time, and the others wait for their turn. */
async function inTurn<T>(work: () => Promise<T>): Promise<T> {
  if (busy === AT_ONCE) await new Promise<void>(resolve => waiting.push(resolve))
  else busy++
  try {
    return await work()
  } finally {
    const next = waiting.shift()
    if (next) next()
    else busy--
  }
}

/** The still frame of a video that has been made already. */
export const cachedPoster = (uri: string, atMs = 0, quality = 0.7): string | null =>
  posters.get(keyOf(uri, atMs, quality)) ?? null

/** The address of a still frame; null when none can be made. Who asks for one on its way gets the same. */
export async function getPoster(uri: string, atMs = 0, quality = 0.7): Promise<string | null> {
  const key = keyOf(uri, atMs, quality)
  const make = async () => {
    try {
      // The clip may be shorter.
      const poster = await inTurn(() => videoFrame(uri, atMs, quality).catch(() => videoFrame(uri, 0, quality)))
      posters.set(key, poster)
      return poster
    } catch (error) {
      console.warn('[videoPoster] 썸네일 생성 실패:', errorText(error))
      return null
    } finally {
      making.delete(key)
    }
  }
  const known = posters.get(key) ?? making.get(key)
  if (known) return known
  const made = make()
  making.set(key, made)
  return made
}
