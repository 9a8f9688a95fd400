import type { PaidGift } from '@/components/studio/ShareVideoSheet'
import { packOf, type VeluPack } from '@/domain/wallet/prices'
import { useMessages } from '@/services/letters/messageQueries'
import { useMessageStore } from '@/stores/letters/message'
import { showToast } from '@/stores/notices/toast'
import { usePaidGift, usePaidGiftsStore } from '@/stores/wallet/paidGifts'

/**
 * The gift that goes along with a letter. What was paid stays until a letter has taken it: with the one that it was
 * bought for it goes by itself, and to any other it is offered.
 */
export function useGift(letterId?: string) {
  const chosenId = useMessageStore(({ draft }) => draft.giftPackId)
  const setDraft = useMessageStore(store => store.setDraft)
  const paid = usePaidGift(chosenId)
  const keep = usePaidGiftsStore(store => store.keep)
  const saved = packOf(useMessages().data?.find(({ id }) => id === letterId)?.giftPackId ?? '')

  const isChosen = !!paid && chosenId === paid.id
  // A try to send it that failed may have left the gift with the letter, which hasn't taken it along yet.
  const isAdded = isChosen && (!saved || saved.id === paid.id)
  const toggle = () => setDraft({ giftPackId: isChosen ? null : paid?.id })
  const tellSaved = () => showToast('이미 이 편지에 담아 둔 선물이에요', 'info')
  const shown: PaidGift | undefined = saved
    ? { pack: saved, isChosen: true, onToggle: tellSaved }
    : paid && { pack: paid, isChosen, onToggle: toggle }
  return {
    shown,
    /** What the save is to add. */
    chosenId: isAdded ? paid.id : undefined,
    add: (pack: VeluPack) => {
      keep(pack.id)
      setDraft({ giftPackId: pack.id })
    },
  }
}
