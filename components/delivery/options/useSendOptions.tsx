import { useState } from 'react'
import { useLater } from '@/components/kit/motion/useLater'
import { NarrationPhotoSheet } from '@/components/studio/NarrationPhotoSheet'
import { NoPortraitSheet } from '@/components/studio/NoPortraitSheet'
import { ShareVideoSheet } from '@/components/studio/ShareVideoSheet'
import { VeluPackSheet } from '@/components/wallet/VeluPackSheet'
import { type Delivery, sendKindOf } from '@/domain/delivery/delivery'
import {
  fixedFeeOf,
  mediaOf,
  othersText,
  placementOf,
  type SaveOptions,
  stepAfterPress,
} from '@/domain/delivery/sendOptions'
import { nim } from '@/domain/korean/koreanParticles'
import { isUndatedDraft } from '@/domain/letters/arrival'
import type { ComposeDraft } from '@/domain/records/message'
import { firstWish, type MediaChoice, type MediaOffer, mediaBill, withVideoLabel } from '@/domain/studio/mediaOffer'
import { pickNarrationPhotos } from '@/domain/studio/narrationPhotos'
import type { VeluPack } from '@/domain/wallet/prices'
import { useAppFeatures } from '@/services/app/features'
import { usePortrait } from '@/services/media/portraitQueries'
import { useStorageFee } from '@/services/wallet/storageFeeQueries'
import { useAuthStore } from '@/stores/account/auth'
import { useMessageStore } from '@/stores/letters/message'
import { HandwrittenConfirmSheet } from './HandwrittenConfirmSheet'
import { useLeavingLetter } from './useLeavingLetter'

const PHOTO_SHEET_AFTER_MS = 150

type Sheet = 'media' | 'handwritten' | 'gift' | 'photo' | 'noPortrait'

/** Postage or storage. A letter without a date costs nothing, and one that waits already has paid. */
function useFixedFee(draft: ComposeDraft, delivery: Delivery) {
  const { storageFees } = useAppFeatures()
  const isWaiting = draft.id !== undefined && !isUndatedDraft(draft)
  const isCharged = storageFees && delivery.mode !== 'undated' && !isWaiting
  const { data } = useStorageFee(isCharged, placementOf(delivery))
  return fixedFeeOf(delivery, isCharged ? data : undefined)
}

/**
 * The way from the send button to `save`, past what can go along with the letter: a video, a song, a gift.
 * `press` belongs on the button and `sheets` into the screen; none of them is open when `save` is called.
 */
export function useSendOptions(draft: ComposeDraft, delivery: Delivery, save: (options: SaveOptions) => void) {
  const user = useAuthStore(store => store.user)
  const { veluGift } = useAppFeatures()
  const { data: portraits } = usePortrait()
  const letter = useLeavingLetter(draft)
  const later = useLater()
  const [open, setOpen] = useState<Sheet | null>(null)
  const [wish, setWish] = useState(() => firstWish(false))
  const [gift, setGift] = useState<VeluPack | null>(null)

  const kind = sendKindOf(delivery)
  const photos = pickNarrationPhotos(portraits, kind)
  const offer: MediaOffer = {
    ...mediaOf(letter),
    ...useFixedFee(draft, delivery),
    kind,
    points: user?.narrationPoints ?? 0,
    hasPortrait: Boolean(portraits ? photos : user?.portraitUrl || user?.portraitCasualUrl),
    hasVoice: Boolean(user?.voiceRegisteredAt),
  }
  const giftTo = veluGift && delivery.mode !== 'undated' ? othersText(delivery, nim) : undefined

  const saveAsItIs = (options?: SaveOptions) => save({ ...options, giftPackId: giftTo && gift?.id })
  const saveWith = ({ narration, music }: MediaChoice, photoUrl?: string) =>
    saveAsItIs({
      ...(narration
        ? { startNarration: true, portraitUrl: photoUrl && photoUrl !== photos?.current ? photoUrl : null }
        : kind === 'now' && { narrationDeclined: true }),
      ...(music && { startMusic: true, musicGenre: wish.musicGenre, musicEvents: wish.musicEvents }),
    })
  const skip = () => saveWith({ narration: false, music: false })
  const startWithPhotoChoice = (choice: MediaChoice) => {
    if (choice.narration && photos && photos.items.length > 1) later(PHOTO_SHEET_AFTER_MS, () => setOpen('photo'))
    else saveWith(choice)
  }

  const press = () => {
    const step = stepAfterPress(letter)
    if (step === 'save') return saveAsItIs()
    const { draftWritten, draftWantMusic } = useMessageStore.getState()
    // The postage that seems to lack may have been paid at the last try, whose answer was lost: only the server knows.
    if (kind === 'now' && draftWritten?.sharedAs && offer.points < offer.extraCost) return skip()
    setWish(firstWish(draftWantMusic))
    setOpen(step)
  }
  const close = () => setOpen(null)
  const backToMedia = () => setOpen('media')
  const sheets = (
    <>
      <ShareVideoSheet
        visible={open === 'media'}
        offer={offer}
        wish={wish}
        onWish={setWish}
        gift={gift}
        onGift={giftTo ? () => setOpen('gift') : undefined}
        onClose={close}
        onSkip={skip}
        onNoPortrait={() => setOpen('noPortrait')}
        onConfirmGenerate={startWithPhotoChoice}
      />
      <VeluPackSheet
        visible={open === 'gift'}
        to={giftTo}
        onClose={close}
        onClosed={backToMedia}
        onBought={pack => {
          setGift(pack)
          close()
        }}
      />
      {photos && (
        <NarrationPhotoSheet
          visible={open === 'photo'}
          photos={photos}
          confirmLabel={withVideoLabel(kind)}
          onClose={close}
          onBack={backToMedia}
          onConfirm={url => saveWith(mediaBill(offer, wish), url)}
        />
      )}
      <NoPortraitSheet visible={open === 'noPortrait'} kind={kind} onClose={close} onSkip={skip} />
      <HandwrittenConfirmSheet
        visible={open === 'handwritten'}
        delivery={delivery}
        isEdit={draft.id !== undefined}
        onClose={close}
        onConfirm={saveAsItIs}
      />
    </>
  )
  return { press, sheets }
}
