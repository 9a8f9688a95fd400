import type { DeliveryChoosing } from '@/components/delivery/useDeliveryChoice'
import type { StepLetter } from '@/components/delivery/useStepLetter'
import { timeNow } from '@/device/system/clock'
import { isOverdue } from '@/domain/delivery/delivery'
import { type SaveOptions, sendCostMl } from '@/domain/delivery/sendOptions'
import { balanceMl } from '@/stores/account/auth'
import { useMessageStore } from '@/stores/letters/message'
import { sheetAlert } from '@/stores/notices/sheetAlert'
import { stillWanted } from './deliverLetter'
import { useVeluShort } from './useVeluShort'

const askForLaterMoment = (chooseInAnHour: () => void) =>
  sheetAlert('정해 둔 시각이 지났어요', '지금 저장하면 편지가 바로 떠나요.\n지금부터 한 시간 뒤로 옮길까요?', [
    { text: '취소', style: 'cancel' },
    { text: '한 시간 뒤로', onPress: chooseInAnHour },
  ])

/** What has to be settled before a letter is saved: a moment that has passed, and a balance that is too low. */
export function useSaveQuestions({ letter, seal }: StepLetter, { delivery, chooseInAnHour }: DeliveryChoosing) {
  const { showVeluShort, isBuying } = useVeluShort()

  /** Whether the user was asked something, so that nothing is saved yet. `again` is for when 벨루 have been bought. */
  const isAsked = (options: SaveOptions, afterPurchase: boolean, again: () => void) => {
    if (isOverdue(delivery, timeNow())) {
      askForLaterMoment(chooseInAnHour)
      return true
    }
    const { made, sharedAs } = useMessageStore.getState().draftWritten ?? {}
    const needMl = delivery.mode === 'live_share' ? sendCostMl(letter, stillWanted(options, made, !!seal)) : 0
    // A letter that may have gone out already has been paid for: only the server knows.
    const mayBePaid = afterPurchase || !!sharedAs
    if (mayBePaid || balanceMl() >= needMl) return false
    showVeluShort(needMl, again)
    return true
  }
  return { isAsked, showVeluShort, isBuying }
}
