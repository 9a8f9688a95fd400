/*
 * Carries a letter through the end of the delivery step. A save first passes the questions, then
 * takes a lock, builds one record from the letter, the choice and the options, and hands it to the
 * delivering call. On success the news is told and the user is led to the place that fits how the
 * letter went; on failure the step stays open for another try. Both endings ask first whether the
 * draft is still the one on screen, because the store and the navigation may belong to another
 * letter by the time the answer comes.
 */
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
import { canBeSaved, type Delivery, sendKindOf } from '@/domain/delivery/delivery'
import { letterRecord } from '@/domain/delivery/letterRecord'
import { hasDelivery } from '@/domain/delivery/modes'
import { planOf } from '@/domain/delivery/plan'
import type { SaveOptions } from '@/domain/delivery/sendOptions'
import { spokenWords } from '@/domain/letters/narration'
import type { ComposeDraft } from '@/domain/records/letters/message'
import { LETTER_SEND_COST_ML } from '@/domain/wallet/prices'
import { refreshUser } from '@/services/account/accountQueries'
import { useLetterCalls } from '@/services/letters/messageQueries'
import { refusalOf } from '@/services/refusal'
import { recordPhotoMatchOutcome } from '@/services/suggestions/photoMatches'
import { draftNotes } from '@/stores/letters/composeAutosave'
import { useMessageStore } from '@/stores/letters/message'
import { getVeluColor } from '@/stores/look/veluColor'
import { showTryLater } from '@/stores/notices/failure'
import { usePaidGiftsStore } from '@/stores/wallet/paidGifts'
import { type Delivered, deliverLetter } from './deliverLetter'
import { tellLostDay, tellSaved } from './tellSaved'
import { useSaveQuestions } from './useSaveQuestions'

/** Unread, the balance that is known has to do. */
const refreshBalance = () => refreshUser().catch(() => {})

/** The end of the step: delivers the letter once nothing is left to ask, shows a new seal's code in `codeSheet`, and leaves. */
export function useSaveLetter(step: StepLetter, choosing: DeliveryChoosing, reply: SelfReply) {
  const { letter, preset, seal, keepShowing } = step
  const { delivery } = choosing
  const navigation = useNavigation()
  const calls = useLetterCalls()
  const { isAsked, showVeluShort, isBuying } = useSaveQuestions(step, choosing)
  // Two taps can come before the first has been drawn.
  const isInFlight = useRef(false)
  /** Stays set after a success, until the screen has gone. */
  const [saving, setSaving] = useState<'plain' | 'narration' | null>(null)
  const [unshown, setUnshown] = useState<{ isOpen: boolean; goOn: () => void }>()
  // Buying counts as busy too, because a finished purchase goes straight on to a save from this
  // screen.
  const isBusy = saving !== null || isBuying
  useLeaveGuard(isBusy)
  // Also on the way back from the wallet.
  useFocusEffect(useCallback(() => void refreshBalance(), []))
  const isNow = delivery.mode === 'live_share'

  // A sealed letter declines narration whatever the options say. Without a gift, a letter with no
  // id sends an explicit null, while one with an id leaves the key out and so says nothing about
  // its gift.
  const recordWith = ({ giftPackId, keepsVideo, narrationDeclined }: SaveOptions) => {
    const additions = {
      selfReply: reply.isWanted,
      narrationDeclined: narrationDeclined || !!seal,
      ...(keepsVideo && { narrationWords: spokenWords(letter.body) }),
      // An earlier try may have left one with the letter.
      ...(giftPackId ? { giftPackId, giftVeluColor: getVeluColor() } : !letter.id && { giftPackId: null }),
    }
    // The clock is read at each save, not when the screen is drawn, so a try that follows a
    // purchase is judged by its own moment.
    return letterRecord({ ...letter, plan: planOf(letter, preset) }, delivery, additions, timeNow())
  }

  // Focus is read when the news is told, since it can change while the save runs.
  const tell = (delivered: Delivered) =>
    tellSaved(delivered, {
      delivery,
      isEdit: !!letter.id,
      isAnswered: reply.isWanted,
      seesMailbox: navigation.isFocused(),
    })
  const goAfterSave = (record: ComposeDraft, delivered: Delivered) => {
    tell(delivered)
    // Read before clearDraft runs further down, because these values lie in the same store as the
    // draft.
    const { draftReturnTo, draftSuggestionCorrection, clearDraft } = useMessageStore.getState()
    const recipientIds = record.recipients?.map(({ id }) => id) ?? []
    if (draftSuggestionCorrection) recordPhotoMatchOutcome(draftSuggestionCorrection, recipientIds)
    // What has gone out is treated as sent now, whatever day was chosen. A letter saved for later
    // that turns out to have left already therefore leads to the sent mailbox, not the scheduled
    // one.
    const way: Delivery = delivered.isSent ? { to: delivery.to, mode: 'live_share' } : delivery
    const { pathname, params } = placeAfterSave(delivered.id, way, draftReturnTo)
    keepShowing()
    clearDraft()
    // The time tells a screen that is open already of a new request, also when it equals the last.
    leaveSavedLetter(navigation, pathname, { ...params, t: String(Date.now()) })
  }

  const stayAfterFailure = async (error: unknown, again: () => void) => {
    const { error: code, cost = LETTER_SEND_COST_ML } = refusalOf(error)
    // A video or a song may have been paid for meanwhile.
    const refreshed = refreshBalance()
    if (code === 'insufficient_points') {
      // The offer works out its gap from the known balance, so the fresh one has to be in first.
      // With 7 ml needed, 100 known and 2 left in truth, it would otherwise name 1 ml instead of
      // 5.
      await refreshed
      errorHaptic()
      showVeluShort(cost, again)
    } else showSaveFailure(error)
    // Released last, so that a tap during the wait for the balance still finds the lock closed.
    isInFlight.current = false
    setSaving(null)
  }

  // `again` repeats the same options with `afterPurchase` set. That skips the balance check, but a
  // moment that has passed meanwhile is still asked about.
  const save = async (options: SaveOptions, afterPurchase = false) => {
    if (isInFlight.current || !canBeSaved(delivery)) return
    const again = () => save(options, true)
    // Asked before the lock is taken, so a cancelled question leaves nothing to undo.
    if (isAsked(options, afterPurchase, again)) return

    isInFlight.current = true
    setSaving(options.startNarration ? 'narration' : 'plain')
    reply.remember()
    // Notes and record are both taken before the first await, so they belong to the draft that was
    // on screen at the tap.
    const notes = draftNotes()
    const record = recordWith(options)
    try {
      const delivered = await deliverLetter(
        calls,
        { id: letter.id, from: letter.version, record, seal, options, isNow },
        notes,
      )
      // Taken after the delivery has succeeded, so a failed try leaves the gift waiting for the
      // next one.
      if (options.giftPackId) usePaidGiftsStore.getState().take(options.giftPackId)
      refreshBalance()
      successHaptic()
      // The screen can go unasked, and another letter be begun, while a save is under way.
      if (!notes.isOnScreen()) {
        // Neither the draft nor the navigation is touched on this path, and the code is told in
        // place of the sheet, which would have gone with the screen.
        tell(delivered)
        return tellSealCode(seal)
      }
      const goOn = () => goAfterSave(record, delivered)
      // A code that was not shown yet holds the leaving back: `goOn` waits in the state until the
      // sheet has closed.
      if (seal?.isUnshown) setUnshown({ isOpen: true, goOn })
      else goOn()
    } catch (error) {
      if (!notes.isOnScreen()) return showTryLater(isNow ? '편지를 보내지 못했어요' : '편지를 저장하지 못했어요')
      const isWritten = !!notes.read().written
      // The write came through but the sending did not, so a record that says `live_share` has
      // replaced the day the letter was waiting for. A record without that mode left the day
      // alone, and nothing is said.
      if (isWritten && letter.id && hasDelivery(letter) && record.deliveryMode === 'live_share') tellLostDay()
      await stayAfterFailure(error, again)
    }
  }

  // Closing takes two steps: `onClose` hides the sheet but keeps it mounted, and `onClosed` then
  // leaves the screen.
  const codeSheet = seal && unshown && (
    <SealCodeSheet
      visible={unshown.isOpen}
      code={seal.code}
      reader={delivery.to[0]}
      isLast={sendKindOf(delivery) === 'after'}
      onClose={() => setUnshown({ ...unshown, isOpen: false })}
      onClosed={unshown.goOn}
    />
  )
  return { save, isBusy, isNarrating: saving === 'narration', codeSheet }
}
