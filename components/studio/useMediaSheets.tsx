import { useState } from 'react'
import { useLater } from '@/components/kit/motion/useLater'
import type { SaveOptions } from '@/domain/delivery/sendOptions'
import {
  firstWish,
  type MediaChoice,
  type MediaOffer,
  type MediaWish,
  mediaBill,
  mediaButtonLabel,
  withoutVideoLabel,
  withVideoLabel,
} from '@/domain/studio/mediaOffer'
import { pickNarrationPhotos } from '@/domain/studio/narrationPhotos'
import { usePortrait } from '@/services/media/portraitQueries'
import { useAuthStore } from '@/stores/account/auth'
import { NarrationPhotoSheet } from './NarrationPhotoSheet'
import { type PaidGift, ShareVideoSheet } from './ShareVideoSheet'

const PHOTO_SHEET_AFTER_MS = 150

/** The part of an offer that comes from the letter, not from its writer. */
type LetterOffer = Omit<MediaOffer, 'points' | 'hasPortrait' | 'hasVoice'>

type Ways = {
  gift?: PaidGift
  onGift?: () => void
  onNoPortrait: () => void
  /** With what is to be made, which may be nothing. */
  onChosen: (options: SaveOptions) => void
}

/** Asks whether a video or a song goes along with a letter, and with which photo. `sheets` go into the screen. */
export function useMediaSheets(letterOffer: LetterOffer, { onChosen, ...ways }: Ways) {
  const user = useAuthStore(store => store.user)
  const { data: portraits } = usePortrait()
  const later = useLater()
  const [open, setOpen] = useState<'media' | 'photo' | null>(null)
  const [wish, setWish] = useState(() => firstWish(false))

  const photos = pickNarrationPhotos(portraits, letterOffer.kind)
  const offer: MediaOffer = {
    ...letterOffer,
    points: user?.narrationPoints ?? 0,
    hasPortrait: Boolean(portraits ? photos : user?.portraitUrl || user?.portraitCasualUrl),
    hasVoice: Boolean(user?.voiceRegisteredAt),
  }

  const choose = ({ narration, music, keepsVideo }: MediaChoice, photoUrl?: string) =>
    onChosen({
      ...(narration && {
        startNarration: true,
        portraitUrl: photoUrl && photoUrl !== photos?.current ? photoUrl : null,
      }),
      ...(keepsVideo && { keepsVideo }),
      ...(music && { startMusic: true, musicGenre: wish.musicGenre, musicEvents: wish.musicEvents }),
    })
  const askForPhoto = (choice: MediaChoice) => {
    if (choice.narration && photos && photos.items.length > 1) later(PHOTO_SHEET_AFTER_MS, () => setOpen('photo'))
    else choose(choice)
  }
  // Whoever could pay for both can pay for the song.
  const rest = { ...mediaBill(offer, { ...wish, narrationOn: false }), isEnough: true }
  /** What is left where no video can be made: the song, if one was chosen. */
  const withoutVideo = {
    label: rest.music ? mediaButtonLabel(offer, rest) : withoutVideoLabel(offer.kind),
    go: () => choose({ narration: false, music: rest.music }),
  }
  const ask = (ticked: MediaWish) => {
    setWish(ticked)
    setOpen('media')
  }
  const reopen = () => setOpen('media')
  const close = () => setOpen(null)
  const sheets = (
    <>
      <ShareVideoSheet
        {...ways}
        visible={open === 'media'}
        offer={offer}
        wish={wish}
        onWish={setWish}
        onClose={close}
        onSkip={() => onChosen({})}
        onConfirm={askForPhoto}
      />
      {photos && (
        <NarrationPhotoSheet
          visible={open === 'photo'}
          photos={photos}
          confirmLabel={withVideoLabel(offer.kind)}
          onClose={close}
          onBack={reopen}
          onConfirm={url => choose(mediaBill(offer, wish), url)}
        />
      )}
    </>
  )
  return { offer, ask, reopen, withoutVideo, sheets }
}
