/*
 * Uploads the handwritten pages as a draft under a typed title. A press turns the document into a
 * body with `bodyOf`; without one, nothing is sent and a notice says that the letter is blank.
 * Success and the blank case both go through `closeThen`, while a failure is told with the sheet
 * left open, so the title is still there for another try.
 */
import { useMutation } from '@tanstack/react-query'
import { useState } from 'react'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { BottomSheetButton } from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetInput } from '@/components/kit/sheets/BottomSheetInput'
import { BottomSheetPrompt } from '@/components/kit/sheets/BottomSheetPrompt'
import { useSheetChoice } from '@/components/kit/sheets/useSheetChoice'
import { bodyOf } from '@/domain/handwriting/studio'
import { TITLE_MAX } from '@/domain/records/letters/draft'
import type { HandwrittenDoc } from '@/formats/handwritten/document'
import { adminHwDraftService } from '@/services/letters/handwritingStudio'
import { refusalOf } from '@/services/refusal'
import { sheetAlert } from '@/stores/notices/sheetAlert'

const tellBlank = () => sheetAlert('빈 편지예요', '글씨나 스티커를 먼저 남겨 주세요')
const tellSent = () =>
  sheetAlert('초안으로 올렸어요', '관리자 화면 ‘벨루 편지 보내기’의 ‘손글씨 초안’에서 골라 전체·개별로 보낼 수 있어요.')
/**
 * Only a refusal with `owner_only` has its own words; every other error asks to try again later.
 */
const tellFailure = (error: unknown) =>
  sheetAlert(
    '올리지 못했어요',
    refusalOf(error).error === 'owner_only' ? '소유자 계정만 올릴 수 있어요.' : '잠시 뒤 다시 시도해 주세요.',
  )

/** Where an owner hands the pages to the staff, for a letter that the service sends. */
export function OwnerDraftSheet({
  doc,
  visible,
  onClose,
}: {
  doc: HandwrittenDoc
  visible: boolean
  onClose: () => void
}) {
  // Kept as typed and trimmed only when sent. The button trims too, so a title of spaces alone
  // cannot be uploaded.
  const [title, setTitle] = useState('')
  const { choose: closeThen, onClosed } = useSheetChoice(onClose)
  const { mutate, isPending } = useMutation({
    mutationFn: (body: string) => adminHwDraftService.create(title.trim(), body),
    onSuccess: closeThen(tellSent),
    onError: tellFailure,
  })
  // `closeThen` returns a function: the mutation keeps it as its success handler, but here it has
  // to be called at once.
  const upload = () => {
    const body = bodyOf(doc)
    if (body) mutate(body)
    else closeThen(tellBlank)()
  }
  return (
    <BottomSheet visible={visible} onClose={onClose} onClosed={onClosed} keepOpen={isPending}>
      <BottomSheetPrompt>관리자 ‘벨루’ 편지 초안으로 보낼까요?</BottomSheetPrompt>
      <BottomSheetInput value={title} onChangeText={setTitle} placeholder="편지 제목" maxLength={TITLE_MAX} autoFocus />
      <BottomSheetButton onPress={upload} disabled={!title.trim()} loading={isPending} loadingLabel="올리는 중이에요">
        관리자 초안으로 올리기
      </BottomSheetButton>
    </BottomSheet>
  )
}
