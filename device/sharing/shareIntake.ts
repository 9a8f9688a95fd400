import { applicationId } from 'expo-application'
import { File, Paths } from 'expo-file-system'
import { clearSharedPayloads, getSharedPayloads } from 'expo-sharing'
import { useSyncExternalStore } from 'react'
import { AppState } from 'react-native'
import { videoSeconds } from '@/device/media/video'
import { whileHeld } from '@/device/system/whileHeld'

export type SharedFile = {
  path: string
  mimeType: string
  sizeBytes: number | null
  /** Of a video. */
  durationMs: number | null
}

/** What another app has handed over and nobody has taken yet. */
export type WaitingShare = { files: SharedFile[]; webUrl: string | null; text: string | null; title: string | null }

const listeners = new Set<() => void>()

const subscribe = (listener: () => void) => {
  listeners.add(listener)
  // A share brings the app to the front.
  const subscription = AppState.addEventListener('change', listener)
  return () => {
    listeners.delete(listener)
    subscription.remove()
  }
}

export const useIsShareWaiting = (): boolean => useSyncExternalStore(subscribe, () => getSharedPayloads().length > 0)

/** Any other address may be meant to make the app give away a file of its own. */
function isLentByAnotherApp(address: string) {
  const authority = /^content:\/\/([^/?#]+)/.exec(address)?.[1]
  if (!authority || !applicationId) return false
  // Android decodes the name, and takes what stands before an @ for the number of a user.
  const decoded = authority.replace(/%([\da-f]{2})/gi, (_, hex) => String.fromCharCode(Number.parseInt(hex, 16)))
  return !`@${decoded}`.includes(`@${applicationId}`)
}

export function forgetShare(): void {
  clearSharedPayloads()
  for (const listener of listeners) listener()
}

/** Gives what waits and forgets it. Its files are there for good only once they are kept. */
export function takeShare(): WaitingShare {
  const payloads = getSharedPayloads()
  forgetShare()
  return {
    files: payloads
      .filter(({ value }) => isLentByAnotherApp(value))
      .map(({ value, mimeType = '' }) => ({ path: value, mimeType, sizeBytes: null, durationMs: null })),
    webUrl: payloads.find(({ shareType }) => shareType === 'url')?.value ?? null,
    text: payloads.find(({ shareType }) => shareType === 'text')?.value ?? null,
    title: null,
  }
}

const EXTENSIONS: Record<string, string> = { jpeg: 'jpg', quicktime: 'mov', '3gpp': '3gp' }

let lastKept = 0

/** Copies a file into the app: the other one lends it only for a while, and under an address that doesn't tell its kind. */
export async function keepSharedFile(file: SharedFile): Promise<SharedFile> {
  const [kind, subtype = ''] = file.mimeType.split('/')
  const extension = EXTENSIONS[subtype] ?? (/^\w+$/.test(subtype) ? subtype : kind === 'video' ? 'mp4' : 'jpg')
  // Never under the name that the other app gives it, which could lead anywhere.
  lastKept++
  const copy = new File(Paths.cache, `share-${Date.now()}-${lastKept}.${extension}`)
  await whileHeld(new File(file.path), lent => lent.copy(copy))
  const seconds = kind === 'video' ? await videoSeconds(copy.uri).catch(() => null) : null
  return { ...file, path: copy.uri, sizeBytes: copy.size || null, durationMs: seconds === null ? null : seconds * 1000 }
}
