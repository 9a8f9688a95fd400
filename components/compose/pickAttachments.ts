import { pickForAlbum } from '@/components/media/pickForAlbum'
import { videoSeconds } from '@/device/media/video'
import type { Attachment } from '@/domain/records/letters/media'
import { showToast } from '@/stores/notices/toast'

async function lengthOf(video: string) {
  const seconds = await videoSeconds(video).catch(() => null)
  return seconds ? Math.round(seconds * 10) / 10 : null
}

/** Lets the user pick photos and videos for a letter, to lie in it behind those that are `there`. */
export async function pickAttachments(there: readonly Attachment[] = []): Promise<Attachment[]> {
  const picked = await pickForAlbum().catch(() => {
    showToast('사진을 불러오지 못했어요\n잠시 후 다시 시도해 주세요', 'error')
    return []
  })
  const firstFree = Math.max(0, ...there.map(({ id }) => Number(/^pick-(\d+)$/.exec(id)?.[1] ?? -1) + 1))
  return Promise.all(
    picked.map(async ({ uri, isVideo }, index) => ({
      id: `pick-${firstFree + index}`,
      type: isVideo ? 'video' : 'photo',
      url: uri,
      sizeBytes: 0,
      duration: isVideo ? await lengthOf(uri) : null,
    })),
  )
}
