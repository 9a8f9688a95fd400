import { showToast } from '@/stores/notices/toast'

const NOTICE_MS = 3600

/** Tells the user that the rest was saved without a picture. A moment later, since the caller's own "saved" would replace it. */
export function tellPictureLeftOut(what = '사진을') {
  setTimeout(() => showToast(`${what} 올리지 못했어요\n잠시 후 다시 시도해 주세요`, 'error', NOTICE_MS))
}
