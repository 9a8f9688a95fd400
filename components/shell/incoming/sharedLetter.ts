import { beginningFromLink, beginningFromMedia } from '@/components/compose/aiBeginnings'
import { startLetter } from '@/components/kit/screens/startLetter'
import { keepSharedFile, type SharedFile, type WaitingShare } from '@/device/sharing/shareIntake'
import { readSharedLink } from '@/domain/media/sharedLink'
import type { Attachment } from '@/domain/records/letters/media'
import type { Tone } from '@/domain/records/people/recipient'
import { trackEvent } from '@/services/app/analytics'
import { wait } from '@/services/wait'
import { showToast } from '@/stores/notices/toast'

/** What the user is told to wait for. */
export type SharedKind = 'link' | 'photo' | 'video'

/** Until then the compose screen may not count as open, and the next share would empty its draft. */
const OPENING_MS = 500

const isPhoto = ({ mimeType }: SharedFile) => mimeType.startsWith('image/')
const isVideo = ({ mimeType }: SharedFile) => mimeType.startsWith('video/')

async function attachmentOf(shared: SharedFile, index: number): Promise<Attachment> {
  // One that can't be copied may still be read where it is.
  const file = await keepSharedFile(shared).catch(() => shared)
  return {
    id: `share-${index}`,
    type: isPhoto(file) ? 'photo' : 'video',
    url: file.path,
    sizeBytes: file.sizeBytes ?? 0,
    duration: file.durationMs === null || isPhoto(file) ? null : Math.round(file.durationMs / 1000),
  }
}

function labelOf(files: SharedFile[]) {
  const hasPhotos = files.some(isPhoto)
  if (files.some(isVideo)) return hasPhotos ? 'photo+video' : 'video'
  return hasPhotos ? 'photo' : 'link'
}

/** Makes a letter of what another app shares. `onKind` hears what is being worked on, and null once it is done. */
export async function composeFromShare(share: WaitingShare, tone: Tone, onKind: (kind: SharedKind | null) => void) {
  const files = share.files.filter(file => isPhoto(file) || isVideo(file))
  const { link, hint } = readSharedLink(share)
  if (!files.length && !link) return showToast('사진이나 링크를 공유하면 편지를 시작할 수 있어요', 'info')

  const label = labelOf(files)
  trackEvent('share_intent', label)
  onKind(label === 'photo+video' ? 'photo' : label)
  try {
    if (link && !files.length) startLetter(await beginningFromLink(link, hint, { tone }))
    else startLetter(await beginningFromMedia(await Promise.all(files.map(attachmentOf))))
  } finally {
    onKind(null)
  }
  await wait(OPENING_MS)
}
