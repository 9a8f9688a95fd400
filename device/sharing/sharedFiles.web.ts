/*
 * Has the user pick files in the browser and describes each as one handed over by another app,
 * with a length only for videos.
 */
import { videoSeconds } from '@/device/media/video.web'
import { addressOf, chooseFiles } from '@/device/storage/files.web'
import type * as phone from './sharedFiles'
import type { SharedFile } from './shareIntake'

async function read(file: File): Promise<SharedFile> {
  const path = addressOf(file, file.name)
  // A video whose length can't be read gets null, since one rejection would lose the whole
  // selection. 12.5 seconds become 12500 ms.
  const seconds = file.type.startsWith('video/') ? await videoSeconds(path).catch(() => null) : null
  return { path, mimeType: file.type, sizeBytes: file.size, durationMs: seconds && seconds * 1000 }
}

export const chooseSharedFiles: typeof phone.chooseSharedFiles = async () =>
  Promise.all((await chooseFiles({ multiple: true })).map(read))
