import { addToPhotoLibrary, mayAddToPhotoLibrary } from '@/device/media/photoLibrary'
import { fileNameOf } from '@/device/storage/files'
import { modalAlert } from '@/stores/notices/sheetAlert'

const tell = (message: string) => modalAlert('알림', message)

/** A file of that name must lie in the folder it is meant for, whatever the address holds. */
const safeNameOf = (url: string) =>
  fileNameOf(url)
    .split('/')
    .at(-1)
    ?.replace(/^[^\p{L}\p{N}_]+|[^\p{L}\p{N}_.-]/gu, '')

function savedNameOf(url: string, kind?: 'video') {
  const name = safeNameOf(url)
  if (!name) return `talvo_${Date.now()}.${kind ? 'mp4' : 'jpg'}`
  return kind && !/\.(mp4|mov)$/i.test(name) ? `${name}.mp4` : name
}

/**
 * Puts a picture or video of a letter among the phone's own, and tells the user how it went.
 * `kind` is for a video whose address may not say so.
 */
export async function savePhoto(url: string, kind?: 'video') {
  try {
    if (!(await mayAddToPhotoLibrary())) return tell('설정에서 사진 저장 권한을 허용해 주세요.')
    await addToPhotoLibrary(url, savedNameOf(url, kind))
    tell('사진첩에 저장했어요.')
  } catch {
    tell('저장에 실패했어요. 잠시 후 다시 시도해 주세요.')
  }
}
