/*
 * Turns picked screenshots into a letter draft: each file is read into base64, all go to the AI in
 * one request, and the result opens in the compose screen. If the AI finds no chat in them, the
 * user decides first whether to use the draft anyway.
 */
import { router } from 'expo-router'
import { useState } from 'react'
import { showDraftFailure } from '@/components/ai/DraftSourceParts'
import { withMenuPreset } from '@/components/ai/menuPreset'
import { startLetter } from '@/components/kit/screens/startLetter'
import { type LibraryAsset, libraryFileOf } from '@/device/media/libraryAssets'
import { fileInBase64 } from '@/device/storage/files'
import type { AiDraft, InlineFile } from '@/domain/records/letters/aiWriting'
import { useFromImage } from '@/services/writing/aiQueries'
import { sheetAlert } from '@/stores/notices/sheetAlert'

/** At its full size: scaled down, the words in it might no longer be read. */
async function inlineImage(asset: LibraryAsset): Promise<InlineFile> {
  // If the library cannot give the file, the asset's own uri is read instead. A failure of that
  // read is left to the caller.
  const file = await libraryFileOf(asset).catch(() => asset.uri)
  return { base64: await fileInBase64(file), mimeType: /\.png$/i.test(asset.name) ? 'image/png' : 'image/jpeg' }
}

/**
 * `router.replace` puts the letter in the place of the current screen, so going back does not lead
 * to the picking again.
 */
function openDraft({ title, draft, needsKey }: AiDraft) {
  const beginning = { draft: { title, body: draft }, isByAi: true, attachHint: true }
  startLetter(withMenuPreset(beginning), '/message/compose', router.replace)
  if (needsKey) sheetAlert('안내', '지금은 데모 초안이에요. 실제 사진 인식은 AI 키 연결 시 바로 작동합니다.')
}

/**
 * The draft is already written when the question is asked, so accepting it sends no second
 * request.
 */
function offerDraft(written: AiDraft) {
  if (!written.notChat) return openDraft(written)
  sheetAlert(
    '대화 화면이 아닌 것 같아요',
    '고른 이미지에서 카톡·문자 같은 대화를 찾지 못했어요. 그래도 이 이미지로 초안을 만들까요?',
    [
      { text: '다시 고르기', style: 'cancel' },
      { text: '그래도 쓰기', onPress: () => openDraft(written) },
    ],
  )
}

/** Has the AI read screenshots of a chat, and opens the letter that it makes of them. */
export function useScreenshotDraft() {
  const { mutate, isPending } = useFromImage()
  const [isReading, setReading] = useState(false)
  const write = async (screenshots: LibraryAsset[]) => {
    setReading(true)
    // An image that cannot be read becomes an empty list, which `flat` removes. Of three with a
    // failing second, the first and third are sent, in that order; the alert below comes only when
    // none is left.
    const images = (await Promise.all(screenshots.map(asset => inlineImage(asset).catch(() => [])))).flat()
    setReading(false)
    if (!images.length) return sheetAlert('불러오기 실패', '선택한 스크린샷을 읽지 못했어요. 다시 시도해 주세요.')
    mutate({ images, tone: 'casual', expectChat: true }, { onSuccess: offerDraft, onError: showDraftFailure })
  }
  // Reading the files comes before the request, so `isPending` alone would leave the first phase
  // looking idle.
  return { write, isBusy: isReading || isPending }
}
