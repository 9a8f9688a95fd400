import { announce } from '@/device/system/announce'
import type { Delivery } from '@/domain/delivery/delivery'
import { replierName } from '@/domain/delivery/texts'
import { showToast } from '@/stores/notices/toast'
import type { Delivered } from './deliverLetter'

const LEFT_OUT_MS = 5000

type Telling = {
  delivery: Delivery
  isEdit: boolean
  /** By one of the user's own selves. */
  isAnswered?: boolean
  /** Whoever has gone on to another screen stays there, and doesn't see the mailbox. A screen reader is told all the same. */
  seesMailbox: boolean
}

/** Says what the mailbox doesn't show of a letter that was just sent or saved. */
export function tellSaved(
  { isSent, isChanged, leftOut }: Delivered,
  { delivery, isEdit, isAnswered, seesMailbox }: Telling,
) {
  const isNow = delivery.mode === 'live_share'
  const done = isSent ? '편지는 보냈지만' : '편지는 저장했지만'
  const allDone = isNow ? '편지를 보냈어요' : '편지를 저장했어요'
  if (leftOut.length > 0) showToast([done, ...leftOut].join('\n'), 'error', LEFT_OUT_MS)
  else if (isSent && !isNow) showToast('편지는 이미 전달됐어요', 'info')
  else if (isNow && isAnswered) showToast(`잠시 뒤, ${replierName(delivery)}에게서 답장이 올 거예요`)
  else if (isChanged && isEdit) showToast('수정됐어요')
  else if (seesMailbox) announce(allDone)
  else showToast(allDone)
}

/** For a letter that was waiting for an age, and couldn't go out now instead. */
export const tellLostDay = () =>
  showToast('나이에 맞춰 둔 예약은 풀렸어요\n보내지 못한 편지는 임시 편지로 남아요', 'info', LEFT_OUT_MS)
