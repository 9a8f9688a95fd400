import type { PickedMedia } from '@/device/media/imagePicker'
import { canShowPhoto } from '@/device/media/photo'
import { videoSeconds } from '@/device/media/video'
import { showToast } from '@/stores/notices/toast'

export const showUnreadable = () =>
  showToast('사진이나 영상을 불러오지 못했어요\n다른 것으로 다시 시도해 주세요', 'error')

/** The same with a video's length; null for what can't be shown. */
async function read<T extends PickedMedia>(picked: T): Promise<T | null> {
  const { uri, isVideo, sec } = picked
  if (!isVideo) return (await canShowPhoto(uri)) ? picked : null
  return sec
    ? picked
    : videoSeconds(uri).then(
        seconds => ({ ...picked, sec: seconds }),
        () => null,
      )
}

/** What was picked, without what can't be shown here: it would be sent as an empty square. Says when something is missing. */
export async function onlyReadable<T extends PickedMedia>(picked: T[]): Promise<T[]> {
  const readable = (await Promise.all(picked.map(read))).filter(one => one !== null)
  if (readable.length < picked.length) showUnreadable()
  return readable
}
