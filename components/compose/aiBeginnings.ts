import type { Beginning } from '@/components/kit/screens/startLetter'
import { photoInBase64 } from '@/device/media/photo'
import { HINT_LENGTH } from '@/domain/media/sharedLink'
import type { AiDraft, InlineFile, UrlDraftRequest } from '@/domain/records/letters/aiWriting'
import type { LinkPreview } from '@/domain/records/letters/linkPreview'
import type { Attachment } from '@/domain/records/letters/media'
import { linkPreviewFromDevice } from '@/services/letters/linkPreview'
import { getPoster } from '@/services/media/videoPoster'
import { aiService, isChatShare } from '@/services/writing/ai'
import { inlineAudio } from '@/services/writing/inlineAudio'
import { modalAlert } from '@/stores/notices/sheetAlert'

const IMAGES_MAX = 4
const VIDEOS_MAX = 2
const IMAGE_WIDTH = 1280
const IMAGE_QUALITY = 0.7
const FRAME_AT_MS = 800
const FRAME_QUALITY = 0.6

/** Whom a letter will be for, or the tone that it takes for nobody yet. */
type Reader = Omit<UrlDraftRequest, 'url' | 'hint'>

/** A letter about a page. Where the page can't be read, it holds the link and the hint. */
export async function beginningFromLink(link: string, hint: string, reader: Reader): Promise<Beginning> {
  const draftFrom = (known: string) =>
    aiService.fromUrl({ url: link, ...reader, hint: known.slice(0, HINT_LENGTH) || undefined })
  const withLink = ({ title, draft }: AiDraft, card: LinkPreview | null) => ({
    draft: { title, body: draft ? `${draft}\n\n${link}` : link, linkPreview: card && { ...card, sourceUrl: link } },
    attachHint: true,
  })

  let isChat = false
  const answer = await draftFrom(hint).catch(error => {
    isChat = isChatShare(error)
    return null
  })
  const card = answer?.linkPreview ?? (await linkPreviewFromDevice(link, hint))
  if (answer) return { ...withLink(answer, card), isByAi: true }

  // Some pages let only a phone read them: what it found may do.
  const known = card?.title && [card.title, card.description].filter(Boolean).join('. ')
  const secondAnswer = known ? await draftFrom(known).catch(() => null) : null
  if (secondAnswer) return { ...withLink(secondAnswer, card), isByAi: true }

  return {
    ...withLink({ title: '', draft: hint }, card),
    note: isChat
      ? 'AI 대화 공유 링크는 내용을 읽을 수 없어서 주소만 넣어 뒀어요'
      : '링크 내용은 읽지 못해서 주소만 넣어 뒀어요',
  }
}

/** A letter from what the user has said; none when nothing usable was heard. The recording stays out of it. */
export async function beginningFromVoice(uri: string): Promise<Beginning | null> {
  const { title, draft, help, noSpeech } = await aiService.fromVoice({ audio: await inlineAudio(uri) })
  return noSpeech || !draft.trim() ? null : { draft: { title, body: draft }, isByAi: true, help }
}

const isPhoto = ({ type }: Attachment) => type === 'photo'
const isVideo = ({ type }: Attachment) => type === 'video'

const jpegOf = async (uri: string): Promise<InlineFile | null> => {
  const base64 = await photoInBase64(uri, IMAGE_WIDTH, IMAGE_QUALITY)
  return base64 ? { base64, mimeType: 'image/jpeg' } : null
}

const frameOf = async (video: string) => {
  const frame = await getPoster(video, FRAME_AT_MS, FRAME_QUALITY)
  return frame && jpegOf(frame)
}

/** What the AI gets to see of the files: the photos themselves, and a frame of each video. */
async function imagesOf(files: Attachment[]) {
  const photos = files.filter(isPhoto).slice(0, IMAGES_MAX)
  const seen = await Promise.all(photos.map(async ({ url }) => ({ url, image: await jpegOf(url) })))
  const images = seen.flatMap(({ image }) => image ?? [])
  const aiPhotos = seen.flatMap(({ url, image }) => (image ? url : []))

  const videosMax = photos.length ? IMAGES_MAX - images.length : VIDEOS_MAX
  for (const { url } of files.filter(isVideo).slice(0, videosMax)) {
    const frame = await frameOf(url).catch(() => null)
    if (frame) images.push(frame)
  }
  return { images, aiPhotos }
}

/** A letter about photos and videos, which lie in it. `isDemo` when no AI was there to look at them. */
export async function beginningFromMedia(
  attachments: Attachment[],
  reader: Reader = { tone: 'casual' },
): Promise<Beginning & { isDemo?: boolean }> {
  try {
    const { images, aiPhotos } = await imagesOf(attachments)
    if (!images.length) return { draft: { attachments } }
    const { title, draft, needsKey } = await aiService.fromImage({ images, ...reader })
    return { draft: { title, body: draft, attachments }, isByAi: !!draft, aiPhotos, isDemo: needsKey }
  } catch {
    modalAlert(
      '안내',
      attachments.some(isPhoto) ? 'AI 분석에 실패해서 사진만 첨부했어요.' : 'AI 분석에 실패해서 영상만 첨부했어요.',
    )
    return { draft: { attachments } }
  }
}
