import { router } from 'expo-router'
import { photoInBase64 } from '@/device/media/photo'
import { keepSharedFile, type SharedFile, type WaitingShare } from '@/device/sharing/shareIntake'
import { HINT_LENGTH, readSharedLink } from '@/domain/media/sharedLink'
import type { AiDraft, InlineFile } from '@/domain/records/aiWriting'
import type { LinkPreview } from '@/domain/records/linkPreview'
import type { ComposeDraft } from '@/domain/records/message'
import type { Tone } from '@/domain/records/recipient'
import { trackEvent } from '@/services/app/analytics'
import { linkPreviewFromDevice } from '@/services/letters/linkPreview'
import { getPoster } from '@/services/media/videoPoster'
import { wait } from '@/services/wait'
import { aiService, isChatShare } from '@/services/writing/ai'
import { useAuthStore } from '@/stores/account/auth'
import { useMessageStore } from '@/stores/letters/message'
import { modalAlert } from '@/stores/notices/sheetAlert'
import { showToast } from '@/stores/notices/toast'

/** What the user is told to wait for. */
export type SharedKind = 'link' | 'photo' | 'video'

const IMAGES_MAX = 4
const VIDEOS_MAX = 2
const IMAGE_WIDTH = 1280
const IMAGE_QUALITY = 0.7
const FRAME_AT_MS = 800
const FRAME_QUALITY = 0.6
/** Until then the compose screen may not count as open, and the next share would empty its draft. */
const OPENING_MS = 500

type Start = { isByAi?: boolean; attachHint?: boolean; aiPhotos?: string[] }

/** Opens a new letter in place of the compose draft. */
function compose(draft: ComposeDraft, { isByAi = false, attachHint = false, aiPhotos = [] }: Start = {}) {
  // Whoever shared it may have signed out meanwhile, and the next user must not find it.
  if (!useAuthStore.getState().token) return
  const store = useMessageStore.getState()
  store.clearDraft()
  store.setDraft(draft)
  store.setDraftShowAttachHint(attachHint)
  store.setDraftAiPhotoUris(aiPhotos)
  if (isByAi) store.setDraftAiNotesAppliedFor(null)
  router.push('/message/compose')
}

async function composeFromLink(link: string, hint: string, tone: Tone) {
  const draftFrom = (known: string) =>
    aiService.fromUrl({ url: link, tone, hint: known.slice(0, HINT_LENGTH) || undefined })
  const open = ({ title, draft }: AiDraft, card: LinkPreview | null, isByAi: boolean) =>
    compose(
      { title, body: draft ? `${draft}\n\n${link}` : link, linkPreview: card && { ...card, sourceUrl: link } },
      { isByAi, attachHint: true },
    )

  let isChat = false
  const answer = await draftFrom(hint).catch(error => {
    isChat = isChatShare(error)
    return null
  })
  const card = answer?.linkPreview ?? (await linkPreviewFromDevice(link, hint))
  if (answer) return open(answer, card, true)

  // Some pages let only a phone read them: what it found may do.
  const known = card?.title && [card.title, card.description].filter(Boolean).join('. ')
  const secondAnswer = known ? await draftFrom(known).catch(() => null) : null
  if (secondAnswer) return open(secondAnswer, card, true)

  open({ title: '', draft: hint }, card, false)
  showToast(
    isChat
      ? 'AI 대화 공유 링크는 내용을 읽을 수 없어서 주소만 넣어 뒀어요'
      : '링크 내용은 읽지 못해서 주소만 넣어 뒀어요',
    'info',
  )
}

const isPhoto = ({ mimeType }: SharedFile) => mimeType.startsWith('image/')
const isVideo = ({ mimeType }: SharedFile) => mimeType.startsWith('video/')

const jpegOf = async (uri: string): Promise<InlineFile | null> => {
  const base64 = await photoInBase64(uri, IMAGE_WIDTH, IMAGE_QUALITY)
  return base64 ? { base64, mimeType: 'image/jpeg' } : null
}

const frameOf = async (video: string) => {
  const frame = await getPoster(video, FRAME_AT_MS, FRAME_QUALITY)
  return frame && jpegOf(frame)
}

/** What the AI gets to see of the files: the photos themselves, and a frame of each video. */
async function imagesOf(files: SharedFile[]) {
  const photos = files.filter(isPhoto).slice(0, IMAGES_MAX)
  const seen = await Promise.all(photos.map(async ({ path }) => ({ path, image: await jpegOf(path) })))
  const images = seen.flatMap(({ image }) => image ?? [])
  const aiPhotos = seen.flatMap(({ path, image }) => (image ? path : []))

  const videosMax = photos.length ? IMAGES_MAX - images.length : VIDEOS_MAX
  for (const { path } of files.filter(isVideo).slice(0, videosMax)) {
    const frame = await frameOf(path).catch(() => null)
    if (frame) images.push(frame)
  }
  return { images, aiPhotos }
}

async function composeFromFiles(shared: SharedFile[]) {
  // One that can't be copied may still be read where it is.
  const files = await Promise.all(shared.map(file => keepSharedFile(file).catch(() => file)))
  const attachments = files.map((file, index) => ({
    id: `share-${index}`,
    type: isPhoto(file) ? ('photo' as const) : ('video' as const),
    url: file.path,
    sizeBytes: file.sizeBytes ?? 0,
    duration: file.durationMs === null || isPhoto(file) ? null : Math.round(file.durationMs / 1000),
  }))
  try {
    const { images, aiPhotos } = await imagesOf(files)
    if (!images.length) return compose({ attachments })
    const { title, draft } = await aiService.fromImage({ images, tone: 'casual' })
    compose({ title, body: draft, attachments }, { isByAi: !!draft, aiPhotos })
  } catch {
    modalAlert(
      '안내',
      files.some(isPhoto) ? 'AI 분석에 실패해서 사진만 첨부했어요.' : 'AI 분석에 실패해서 영상만 첨부했어요.',
    )
    compose({ attachments })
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
    await (link && !files.length ? composeFromLink(link, hint, tone) : composeFromFiles(files))
  } finally {
    onKind(null)
  }
  await wait(OPENING_MS)
}
