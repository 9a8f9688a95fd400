import { isAxiosError } from 'axios'
import { LETTER_SEND_COST_ML } from '@/domain/wallet/prices'
import { AttachmentUploadError } from '@/services/letters/message'
import { showFailure } from '@/stores/notices/failure'
import { sheetAlert } from '@/stores/notices/sheetAlert'
import { showToast } from '@/stores/notices/toast'

const UPLOAD_FAILURES = {
  video_too_long: '영상이 너무 길어요. 8분 이내로 줄여서 다시 올려 주세요',
  too_large: '영상 용량이 너무 커요\n더 짧은 영상으로 다시 시도해 주세요',
  other: '사진·영상을 올리지 못했어요\n네트워크가 안정적인 곳에서 다시 시도해 주세요',
}

/** Tells why a letter could be neither kept nor sent. */
export function showSaveFailure(error: unknown, fallback: string) {
  if (error instanceof AttachmentUploadError) return showToast(UPLOAD_FAILURES[error.reason ?? 'other'], 'error')
  if (isAxiosError<{ error?: string }>(error) && error.response?.data.error === 'insufficient_points') {
    return sheetAlert('벨루가 부족해요', `편지 한 통을 보내려면 벨루 ${LETTER_SEND_COST_ML}ml가 필요해요.`)
  }
  showFailure(error, fallback)
}
