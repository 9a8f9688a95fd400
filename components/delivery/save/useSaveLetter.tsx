import { useFocusEffect, useNavigation } from 'expo-router'
import { useCallback, useRef, useState } from 'react'
import { showSaveFailure } from '@/components/compose/showSaveFailure'
import type { DeliveryChoosing } from '@/components/delivery/useDeliveryChoice'
import type { SelfReply } from '@/components/delivery/useSelfReply'
import type { StepLetter } from '@/components/delivery/useStepLetter'
import { leaveSavedLetter } from '@/components/kit/screens/leaveSendFlow'
import { useLeaveGuard } from '@/components/kit/screens/useLeaveGuard'
import { SealCodeSheet } from '@/components/seal/SealCodeSheet'
import { tellSealCode } from '@/components/seal/tellSealCode'
import { timeNow } from '@/device/system/clock'
import { errorHaptic, successHaptic } from '@/device/system/haptics'
import { placeAfterSave } from '@/domain/delivery/afterSave'
import { canBeSaved, type Delivery, isOverdue } from '@/domain/delivery/delivery'
import { letterRecord } from '@/domain/delivery/letterRecord'
import { hasDelivery } from '@/domain/delivery/modes'
import { planOf } from '@/domain/delivery/plan'
import { type SaveOptions, sendCostMl } from '@/domain/delivery/sendOptions'
import { replierName } from '@/domain/delivery/texts'
import type { ComposeDraft } from '@/domain/records/letters/message'
import { LETTER_SEND_COST_ML } from '@/domain/wallet/prices'
import { refreshUser } from '@/services/account/accountQueries'
import { useLetterCalls } from '@/services/letters/messageQueries'
import { refusalOf } from '@/services/refusal'
import { recordPhotoMatchOutcome } from '@/services/suggestions/photoMatches'
import { balanceMl } from '@/stores/account/auth'
import { draftNotes } from '@/stores/letters/composeAutosave'
import { useMessageStore } from '@/stores/letters/message'
import { getVeluColor } from '@/stores/look/veluColor'
import { showTryLater } from '@/stores/notices/failure'
import { sheetAlert } from '@/stores/notices/sheetAlert'
import { showToast } from '@/stores/notices/toast'
import { usePaidGiftsStore } from '@/stores/wallet/paidGifts'
import { type Delivered, deliverLetter, stillWanted } from './deliverLetter'
import { useVeluShort } from './useVeluShort'

const LEFT_OUT_MS = 5000

/** Unread, the balance that is known has to do. */
const refreshBalance = () => refreshUser().catch(() => {})

/** The end of the step: checks the balance, delivers the letter, shows a new seal's code in `codeSheet`, and leaves. */
export function useSaveLetter(
  { letter, preset, seal, keepShowing }: StepLetter,
  choosing: DeliveryChoosing,
  reply: SelfReply,
) {
  const { delivery, chooseInAnHour } = choosing
  const navigation = useNavigation()
  const calls = useLetterCalls()
  const { showVeluShort, isBuying } = useVeluShort()
  // Two taps can come before the first has been drawn.
  const isInFlight = useRef(false)
  /** Stays set after a success, until the screen has gone. */
  const [saving, setSaving] = useState<'plain' | 'narration' | null>(null)
  const [unshown, setUnshown] = useState<{ isOpen: boolean; goOn: () => void }>()
  const isBusy = saving !== null || isBuying
  useLeaveGuard(isBusy)
  // Also on the way back from the wallet.
  useFocusEffect(useCallback(() => void refreshBalance(), []))
  const isNow = delivery.mode === 'live_share'

  const tell = ({ isSent, isChanged, leftOut }: Delivered) => {
    const done = isSent ? '편지는 보냈지만' : '편지는 저장했지만'
    if (leftOut.length > 0) showToast([done, ...leftOut].join('\n'), 'error', LEFT_OUT_MS)
    else if (isSent && !isNow) showToast('편지는 이미 전달됐어요', 'info')
    else if (isNow && reply.isWanted) showToast(`잠시 뒤, ${replierName(delivery)}에게서 답장이 올 거예요`)
    else if (isChanged && letter.id) showToast('수정됐어요')
    // Whoever has gone on to another screen stays there, and doesn't see the mailbox.
    else if (!navigation.isFocused()) showToast(isNow ? '편지를 보냈어요' : '편지를 저장했어요')
  }
  const goAfterSave = (record: ComposeDraft, delivered: Delivered) => {
    tell(delivered)
    const { draftReturnTo, draftSuggestionCorrection, clearDraft } = useMessageStore.getState()
    const recipientIds = record.recipients?.map(({ id }) => id) ?? []
    if (draftSuggestionCorrection) recordPhotoMatchOutcome(draftSuggestionCorrection, recipientIds)
    const way: Delivery = delivered.isSent ? { to: delivery.to, mode: 'live_share' } : delivery
    const { pathname, params } = placeAfterSave(delivered.id, way, draftReturnTo)
    keepShowing()
    clearDraft()
    // The time tells a screen that is open already of a new request, also when it equals the last.
    leaveSavedLetter(navigation, pathname, { ...params, t: String(Date.now()) })
  }

  const onErr = async (error: unknown, again: () => void) => {
    const { error: code, cost = LETTER_SEND_COST_ML } = refusalOf(error)
    // A video or a song may have been paid for meanwhile.
    const refreshed = refreshBalance()
    if (code === 'insufficient_points') {
      await refreshed
      errorHaptic()
      showVeluShort(cost, again)
    } else showSaveFailure(error)
    isInFlight.current = false
    setSaving(null)
  }

  const save = async (options: SaveOptions, afterPurchase = false) => {
    if (isInFlight.current || !canBeSaved(delivery, timeNow())) return
    if (isOverdue(delivery, timeNow())) {
      return sheetAlert(
        '정해 둔 시각이 지났어요',
        '지금 저장하면 편지가 바로 떠나요.\n지금부터 한 시간 뒤로 옮길까요?',
        [
          { text: '취소', style: 'cancel' },
          { text: '한 시간 뒤로', onPress: chooseInAnHour },
        ],
      )
    }
    const again = () => save(options, true)
    const notes = draftNotes()
    const { made, sharedAs } = notes.read().written ?? {}
    const needMl = isNow ? sendCostMl(letter, stillWanted(options, made, !!seal)) : 0
    // A letter that may have gone out already has been paid for: only the server knows.
    const mayBePaid = afterPurchase || !!sharedAs
    if (!mayBePaid && balanceMl() < needMl) return showVeluShort(needMl, again)

    isInFlight.current = true
    setSaving(options.startNarration ? 'narration' : 'plain')
    reply.remember()
    const { giftPackId, narrationDeclined } = options
    const additions = {
      selfReply: reply.isWanted,
      narrationDeclined: narrationDeclined || !!seal,
      // An earlier try may have left one with the letter.
      ...(giftPackId ? { giftPackId, giftVeluColor: getVeluColor() } : !letter.id && { giftPackId: null }),
    }
    const record = letterRecord({ ...letter, plan: planOf(letter, preset) }, delivery, additions, timeNow())
    try {
      const delivered = await deliverLetter(
        calls,
        { id: letter.id, from: letter.version, record, seal, options, isNow },
        notes,
      )
      if (giftPackId) usePaidGiftsStore.getState().take(giftPackId)
      refreshBalance()
      successHaptic()
      // The screen can go unasked, and another letter be begun, while a save is under way.
      if (!notes.isOnScreen()) {
        tell(delivered)
        return tellSealCode(seal)
      }
      const goOn = () => goAfterSave(record, delivered)
      if (seal?.isUnshown) setUnshown({ isOpen: true, goOn })
      else goOn()
    } catch (error) {
      if (!notes.isOnScreen()) return showTryLater(isNow ? '편지를 보내지 못했어요' : '편지를 저장하지 못했어요')
      const isWritten = !!notes.read().written
      if (isWritten && letter.id && hasDelivery(letter) && record.deliveryMode === 'live_share') {
        showToast('나이에 맞춰 둔 예약은 풀렸어요\n보내지 못한 편지는 임시 편지로 남아요', 'info', LEFT_OUT_MS)
      }
      await onErr(error, again)
    }
  }

  const codeSheet = seal && unshown && (
    <SealCodeSheet
      visible={unshown.isOpen}
      code={seal.code}
      recipientName={delivery.to[0]?.name}
      onClose={() => setUnshown({ ...unshown, isOpen: false })}
      onClosed={unshown.goOn}
    />
  )
  return { save, isBusy, isNarrating: saving === 'narration', codeSheet }
}
