import { pickForAlbum } from '@/components/media/pickForAlbum'
import type { Attachment } from '@/domain/records/letters/media'
import { showToast } from '@/stores/notices/toast'

/** Lets the user pick photos and videos for a letter, to lie in it behind those that are `there`. */
export async function pickAttachments(there: readonly Attachment[] = []): Promise<Attachment[]> {
  const picked = await pickForAlbum().catch(() => {
    showToast('사진을 불러오지 못했어요\n잠시 후 다시 시도해 주세요', 'error')
    return []
  })
  const firstFree = Math.max(0, ...there.map(({ id }) => Number(/^pick-(\d+)$/.exec(id)?.[1] ?? -1) + 1))
  return picked.map(({ uri, isVideo, sec }, index) => ({
    id: `pick-${firstFree + index}`,
    type: isVideo ? 'video' : 'photo',
    url: uri,
    sizeBytes: 0,
    duration: sec ? Math.round(sec * 10) / 10 : null,
  }))
}
