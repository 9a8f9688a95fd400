import { useState } from 'react'
import { NoPortraitSheet } from '@/components/studio/NoPortraitSheet'
import { useMediaSheets } from '@/components/studio/useMediaSheets'
import { VeluPackSheet } from '@/components/wallet/VeluPackSheet'
import { useTimeNow } from '@/device/system/clock'
import { type Delivery, sendKindOf } from '@/domain/delivery/delivery'
import {
  feeLines,
  fixedFeeOf,
  giftedAmong,
  mediaOf,
  placementOf,
  type SaveOptions,
  stepAfterPress,
} from '@/domain/delivery/sendOptions'
import type { ComposeDraft } from '@/domain/records/letters/message'
import { firstWish } from '@/domain/studio/mediaOffer'
import { useAppFeatures } from '@/services/app/features'
import { useStorageFee } from '@/services/wallet/storageFeeQueries'
import { useMessageStore } from '@/stores/letters/message'
import { HandwrittenConfirmSheet } from './HandwrittenConfirmSheet'
import { useGift } from './useGift'
import { useLeavingLetter } from './useLeavingLetter'

type Sheet = 'handwritten' | 'gift' | 'noPortrait'

/** Postage or storage. A letter without a date costs nothing, and one that waits already pays for added days. */
function useFixedFee(draft: ComposeDraft, delivery: Delivery) {
  const { storageFees } = useAppFeatures()
  const isCharged = storageFees && delivery.mode !== 'undated'
  const now = useTimeNow()
  const { data } = useStorageFee(isCharged, placementOf(delivery, now), draft.id)
  return fixedFeeOf(delivery, isCharged ? data : undefined, now)
}

/**
 * The way from the send button to `save`, past what can go along with the letter: a video, a song, a gift.
 * `press` belongs on the button and `sheets` into the screen; none of them is open when `save` is called.
 */
export function useSendOptions(draft: ComposeDraft, delivery: Delivery, save: (options: SaveOptions) => void) {
  const { veluGift } = useAppFeatures()
  const letter = useLeavingLetter(draft)
  const fee = useFixedFee(draft, delivery)
  const [open, setOpen] = useState<Sheet | null>(null)

  const kind = sendKindOf(delivery)
  const giftTo = veluGift && delivery.mode !== 'undated' ? giftedAmong(delivery) : []
  const canGive = giftTo.length > 0
  const gift = useGift(draft.id)

  const saveAsItIs = (options?: SaveOptions) => save({ ...options, giftPackId: canGive ? gift.chosenId : undefined })
  const saveWith = (chosen: SaveOptions) =>
    saveAsItIs({
      ...chosen,
      // Whoever adds nothing to a letter that has its video still wants that one.
      ...(!chosen.startNarration && !letter.narration && kind === 'now' && { narrationDeclined: true }),
    })
  const skip = () => saveWith({})
  const media = useMediaSheets(
    { ...mediaOf(letter), ...fee, kind },
    {
      gift: gift.shown,
      onGift: canGive ? () => setOpen('gift') : undefined,
      onNoPortrait: () => setOpen('noPortrait'),
      onChosen: saveWith,
    },
  )

  const isKept = delivery.mode === 'undated' && delivery.isKept
  const step = isKept ? 'save' : stepAfterPress(letter)
  const press = () => {
    if (step === 'save') return saveAsItIs()
    const { draftWritten, draftWantMusic } = useMessageStore.getState()
    // The postage that seems to lack may have been paid at the last try, whose answer was lost: only the server knows.
    if (kind === 'now' && draftWritten?.sharedAs && media.offer.points < fee.extraCost) return skip()
    if (step === 'media') media.ask(firstWish(draftWantMusic))
    else setOpen(step)
  }
  const close = () => setOpen(null)
  const sheets = (
    <>
      {media.sheets}
      <VeluPackSheet
        visible={open === 'gift'}
        to={giftTo}
        onClose={close}
        onClosed={media.reopen}
        onBought={pack => {
          gift.add(pack)
          close()
        }}
      />
      <NoPortraitSheet visible={open === 'noPortrait'} kind={kind} withoutVideo={media.withoutVideo} onClose={close} />
      <HandwrittenConfirmSheet
        visible={open === 'handwritten'}
        delivery={delivery}
        fee={fee}
        isEdit={draft.id !== undefined}
        onClose={close}
        onConfirm={saveAsItIs}
      />
    </>
  )
  return { press, sheets, costs: step === 'save' ? feeLines(fee) : [] }
}
