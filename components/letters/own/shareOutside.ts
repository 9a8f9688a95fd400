/*
 * Fetches a share link and passes on only its `text`. Both steps are awaited inside one `try`, so
 * a failure of either ends in a notice and callers get no rejection.
 */
import { shareText } from '@/device/sharing/shareSheet'
import { messageService } from '@/services/letters/message'
import { refusalOf } from '@/services/refusal'
import { showTryLater } from '@/stores/notices/failure'
import { LONG_TOAST_MS, showToast } from '@/stores/notices/toast'

/** Hands the link to a letter's public page to another app. */
export async function shareOutside(id: string) {
  try {
    await shareText((await messageService.shareLink(id)).text)
  } catch (error) {
    if (refusalOf(error).error === 'sealed') showToast('봉인된 편지는 공유할 수 없어요', 'error', LONG_TOAST_MS)
    else showTryLater('공유 링크를 만들지 못했어요')
  }
}
