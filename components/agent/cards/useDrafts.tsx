/*
 * Leads a draft into compose or through two sheets to its sending. The first sheet offers video
 * and song, and the second, shown when there are several photos, asks which one to use. `target`,
 * `wish` and `open` hold the card, the choices and the visible sheet between those steps. Each
 * road to sending ends in `doSend`, which also reports the sent draft to the agent.
 */
import { useState } from 'react'
import { useLater } from '@/components/kit/motion/useLater'
import { useRecipientOf, useRunMyAction } from '@/components/myActions/useRunMyAction'
import { NarrationPhotoSheet } from '@/components/studio/NarrationPhotoSheet'
import { ShareVideoSheet } from '@/components/studio/ShareVideoSheet'
import { type DraftCard, draftKey, recipientIdOf } from '@/domain/agent/entries'
import { nim } from '@/domain/korean/koreanParticles'
import type { Recipient } from '@/domain/records/recipient'
import { firstWish, type MediaChoice, type MediaOffer, mediaBill, withVideoLabel } from '@/domain/studio/mediaOffer'
import { pickNarrationPhotos } from '@/domain/studio/narrationPhotos'
import { estimateNarrationPoints } from '@/domain/wallet/narrationCost'
import { LETTER_SEND_COST_ML, MUSIC_LETTER_COST_ML } from '@/domain/wallet/prices'
import { useAppFeatures } from '@/services/app/features'
import { usePortrait } from '@/services/media/portraitQueries'
import { agentService } from '@/services/writing/agent'
import { useAuthStore } from '@/stores/account/auth'
import { sheetAlert } from '@/stores/notices/sheetAlert'
import { showToast } from '@/stores/notices/toast'
import { canGetLetterNow, type Outgoing, type Sending } from './useSending'

/**
 * The gap between the choice on the media sheet and the opening of the photo sheet.
 */
const PHOTO_SHEET_AFTER_MS = 150
/**
 * What `doSend` falls back on when no choice is passed: a skipped offer, a missing portrait or a
 * letter sent again.
 */
const NO_MEDIA: MediaChoice = { narration: false, music: false }

type Target = { card: DraftCard; person: Recipient }

const outgoingOf = ({ card, person }: Target): Outgoing => ({
  key: draftKey(card),
  beginning: { draft: { title: card.draftTitle ?? '', body: card.draft, recipients: [person] } },
})

/** The ways from a draft of the agent into compose, or past video and song to its person. `sheets` go into the screen. */
export function useDrafts(sending: Sending) {
  const user = useAuthStore(store => store.user)
  const { musicLetter } = useAppFeatures()
  const { data: portraits } = usePortrait()
  const recipientOf = useRecipientOf()
  const runAction = useRunMyAction()
  const later = useLater()
  const [target, setTarget] = useState<Target | null>(null)
  const [open, setOpen] = useState<'media' | 'photo' | null>(null)
  const [wish, setWish] = useState(() => firstWish(false))

  const photos = pickNarrationPhotos(portraits, 'now')
  // Until a target is set, the cost is that of an empty text. While the portraits are not loaded,
  // the addresses on the user stand in for them; afterwards `photos` alone decides `hasPortrait`.
  const offer: MediaOffer = {
    kind: 'now',
    points: user?.narrationPoints ?? 0,
    cost: estimateNarrationPoints(target?.card.draft ?? ''),
    musicCost: musicLetter ? MUSIC_LETTER_COST_ML : 0,
    extraCost: LETTER_SEND_COST_ML,
    extraLabel: '우편료',
    hasPortrait: Boolean(portraits ? photos : user?.portraitUrl || user?.portraitCasualUrl),
    hasVoice: Boolean(user?.voiceRegisteredAt),
  }

  // The target is a parameter rather than read from state, so `confirmSend` can send a card that
  // was not set as target.
  const doSend = async (to: Target | null, { narration, music } = NO_MEDIA, photoUrl?: string) => {
    if (!to) return
    const { musicGenre, musicEvents } = wish
    // With 'a' as the current photo, choosing 'a' gives null, choosing 'b' gives 'b', and sending
    // without a choice stays undefined. With no photos both sides are undefined, and the result is
    // null.
    const portraitUrl = photoUrl === photos?.current ? null : photoUrl
    const options = { startNarration: narration, portraitUrl, startMusic: music, musicGenre, musicEvents }
    // The report follows a successful sending, and its own failure is swallowed because the letter
    // is already out.
    if (await sending.send(outgoingOf(to), { stationery: user?.stationery || 'plain' }, options)) {
      agentService.draftSent(recipientIdOf(to.card), to.card.draft).catch(() => {})
    }
  }

  const openDraft = (card: DraftCard) => {
    const person = recipientOf(recipientIdOf(card))
    if (person) sending.openInCompose(outgoingOf({ card, person }))
    else runAction(card.action)
  }

  // The order of the checks matters. A written letter is sent before the contact is looked at, and
  // it passes by the sheets, so no new media can be chosen for it.
  const confirmSend = (card: DraftCard, preset?: keyof MediaChoice) => {
    // While one letter is on its way, a press on another draft does nothing.
    if (sending.sendingKey !== null) return
    const person = recipientOf(recipientIdOf(card))
    if (!person) return showToast('받는 사람을 찾지 못했어요', 'error')
    if (sending.isWritten(draftKey(card))) return doSend({ card, person })
    if (!canGetLetterNow(person)) {
      return sheetAlert(
        '지금은 보낼 수 없어요',
        `${nim(person.name)}은 연락처가 없어 지금 보낼 수 없어요. 작성 화면에서 날짜를 정해 예약해 둘 수 있어요.`,
        [
          { text: '닫기', style: 'cancel' },
          { text: '작성 화면 열기', onPress: () => openDraft(card) },
        ],
      )
    }
    // The wish is made anew for this card, so choices from an earlier draft don't carry over. The
    // preset 'narration' turns narration on, 'music' goes into `firstWish`, and without a preset
    // narration starts off.
    setWish({ ...firstWish(preset === 'music'), narrationOn: preset === 'narration' })
    setTarget({ card, person })
    setOpen('media')
  }

  // With narration and three photos the second sheet opens; with one photo, or with music alone,
  // the letter goes at once and no photo address is passed.
  const startWithPhotoChoice = (choice: MediaChoice) => {
    if (choice.narration && photos && photos.items.length > 1) later(PHOTO_SHEET_AFTER_MS, () => setOpen('photo'))
    else doSend(target, choice)
  }
  const tellNoPortrait = () =>
    sheetAlert(
      '낭독 영상용 사진이 없어요',
      '내 사진에서 낭독 영상용 사진을 먼저 만든 뒤\n보낸 편지함에서 영상을 나중에 만들 수 있어요',
      [
        { text: '닫기', style: 'cancel' },
        { text: '그냥 보내기', onPress: () => doSend(target) },
      ],
    )
  // Closing hides the sheet but keeps `target` and `wish`. The photo sheet and `doSend` still need
  // them after the media sheet is gone.
  const close = () => setOpen(null)
  // The choice from the first sheet is not stored. The photo sheet works it out again from `offer`
  // and `wish`, so both must stay unchanged in between. Going back opens the media sheet with the
  // same wish.
  const sheets = (
    <>
      <ShareVideoSheet
        visible={open === 'media'}
        offer={offer}
        wish={wish}
        onWish={setWish}
        onClose={close}
        onSkip={() => doSend(target)}
        onNoPortrait={tellNoPortrait}
        onConfirmGenerate={startWithPhotoChoice}
      />
      {photos && (
        <NarrationPhotoSheet
          visible={open === 'photo'}
          photos={photos}
          confirmLabel={withVideoLabel('now')}
          onClose={close}
          onBack={() => setOpen('media')}
          onConfirm={url => doSend(target, mediaBill(offer, wish), url)}
        />
      )}
    </>
  )
  // A card already marked as sent stays so, whatever `sending` holds for its key.
  const stateOf = (card: DraftCard) => (card.sent ? 'sent' : sending.stateOf(draftKey(card)))
  return { openDraft, confirmSend, stateOf, sheets }
}
