/*
 * Draws the draft as its reader will get it, inside a full-screen sheet. `Preview` derives the
 * recipients, the names line and the sign-off from the draft and the signed-in user, then chooses
 * one of three looks: a card first, then a postcard, then plain paper. The same preview serves for
 * trying papers, when `paperChoice` adds swiping and a bar with a confirm button. It only reads
 * the draft; closing, swiping and confirming go out through callbacks.
 */
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import { FRAME_MAX_W } from '@/components/kit/scale'
import { NavBack } from '@/components/kit/screens/NavBack'
import { FullScreenSheet } from '@/components/kit/sheets/FullScreenSheet'
import { radius, spacing, useColors } from '@/components/kit/theme'
import { ArrivalHead, MetaRow } from '@/components/letters/page/ArrivalHead'
import { Face, Faces } from '@/components/letters/page/Faces'
import { LetterCard } from '@/components/letters/page/LetterCard'
import { LetterFrame } from '@/components/letters/page/LetterFrame'
import { LetterPaper, LetterTitle, SignOff } from '@/components/letters/page/LetterPaper'
import { LetterPhotos } from '@/components/letters/page/LetterPhotos'
import { LetterPostcard } from '@/components/letters/page/LetterPostcard'
import { LetterVoice } from '@/components/letters/page/LetterVoice'
import { LetterBody } from '@/components/letters/text/LetterBody'
import { gridPhotosOf } from '@/components/media/grid/gridPhotos'
import { type PaperSwipe, PaperSwipeControls } from '@/components/paper/PaperSwipeControls'
import { TRY_BAR_HEIGHT } from '@/components/paper/TryBar'
import { usePaperSwipe } from '@/components/paper/usePaperSwipe'
import { shownPostcard } from '@/components/postcard/shownPostcard'
import { useTimeNow } from '@/device/system/clock'
import { ownCard } from '@/domain/cards/linedCard'
import { type Delivery, scheduleOf } from '@/domain/delivery/delivery'
import { hasDelivery } from '@/domain/delivery/modes'
import { previewLabel } from '@/domain/delivery/texts'
import { ownSign } from '@/domain/letters/text/signOff'
import type { PaperStep } from '@/domain/paper/papers'
import { addresseesAmong, isForTheDead } from '@/domain/people/contacts'
import { joinNamesEge, withOthersEge } from '@/domain/people/names'
import { withSelfLast } from '@/domain/people/peopleOrder'
import { voiceMemoOf } from '@/domain/records/letters/media'
import type { ComposeDraft } from '@/domain/records/letters/message'
import { useActiveHandwriting } from '@/services/account/accountQueries'
import { meAvatar, recipientAvatar } from '@/services/people/avatars'
import { useAsToday } from '@/services/people/recipientQueries'
import { useAuthStore } from '@/stores/account/auth'
import { useMakeWay } from '@/stores/notices/makeWay'

/**
 * Shared by the body, the paper and the postmark, since a draft that was never saved has no id to
 * use instead.
 */
const SEED = 'draft'
/**
 * Recipients after the fifth get no face, though they still count in the names line.
 */
const FACES_MAX = 5
/** More would push the letter off the screen, and look as if all were told of each other. */
const NAMES_MAX = 3
/** What the controls for swiping take, above the button. */
const CONTROLS_HEIGHT = 54

/** A paper that is tried on the letter. */
type PaperChoice = {
  confirmLabel: string
  confirmDisabled?: boolean
  onConfirm: () => void
  /**
   * The owner has to change the paper: the preview shows the result only when a `draft` with
   * another `stationery` comes back in.
   */
  onSwipePaper: (by: PaperStep) => void
  /** Such as "2 / 12". */
  paperPosition: string
}

type PreviewProps = {
  /** Shown on its `stationery`, else on the user's. */
  draft: ComposeDraft
  /** A sealed letter arrives without its link card. */
  isSealed: boolean
  /** As far as it has been chosen. */
  delivery?: Delivery
  /**
   * Its presence turns on swiping, the bar and the extra room below the letter, all together.
   */
  paperChoice?: PaperChoice
  onClose: () => void
}

/**
 * The id is checked first, so a draft that was never saved reads as unsaved even when its delivery
 * is already set.
 */
function kindOf(draft: ComposeDraft) {
  if (!draft.id) return '저장 전'
  return hasDelivery(draft) ? '예약됨' : '임시 저장됨'
}

/**
 * Both parts are measured from the bottom inset, and the controls must clear the button. With an
 * inset of 34 the bar sits at 46, and the controls at 44 plus `TRY_BAR_HEIGHT`.
 */
function PaperChoiceBar({ choice, swipe }: { choice: PaperChoice; swipe: PaperSwipe }) {
  const { card } = useColors()
  const { bottom } = useSafeAreaInsets()
  return (
    <>
      <PaperSwipeControls bottom={bottom + TRY_BAR_HEIGHT + 10} position={choice.paperPosition} swipe={swipe} />
      <View style={[styles.bar, { bottom: bottom + 12 }]}>
        {/* A disabled button is translucent in the dark theme, and the letter must not show through it. */}
        <View style={[styles.button, { backgroundColor: card }]}>
          <PrimaryButton disabled={choice.confirmDisabled} onPress={choice.onConfirm}>
            {choice.confirmLabel}
          </PrimaryButton>
        </View>
      </View>
    </>
  )
}

function Preview({ draft, isSealed, delivery, paperChoice, onClose }: PreviewProps) {
  const user = useAuthStore(store => store.user)
  const handwriting = useActiveHandwriting()
  // A hook can't be skipped, so without a `paperChoice` it is called with false, and the callback
  // does nothing.
  const swipe = usePaperSwipe(!!paperChoice, by => paperChoice?.onSwipePaper(by))
  useMakeWay(onClose)
  const asToday = useAsToday()
  // May be empty, as a draft can be previewed before anybody is chosen. Whatever reads `first` or
  // `recipients[0]` below has to bear undefined.
  const recipients = addresseesAmong(withSelfLast((draft.recipients ?? []).map(asToday)))
  const isKept = isForTheDead(recipients)
  // The order of the spreads matters: a `delivery` passed in wins over the schedule in the draft,
  // and the recipients prepared above win over the draft's own. Without a `delivery` nothing is
  // spread, and the draft's schedule stays.
  const card = ownCard({ ...draft, ...(delivery && scheduleOf(delivery)), recipients }, isKept)
  const [first, ...others] = recipients
  // Three recipients are all named, because `others` then holds 2. With four it holds 3, which
  // reaches `NAMES_MAX`, and only the first is named, along with the number 3.
  const to = first && others.length >= NAMES_MAX ? withOthersEge(first, others.length) : joinNamesEge(recipients)
  // Taken once in each render, so that the sign-off and the postmark carry the same moment.
  const now = useTimeNow().toISOString()
  const media = { photos: gridPhotosOf(draft.attachments), showDownload: false }
  const postcard = shownPostcard(draft.postcard, media.photos)
  // One sign-off for all three looks. With several recipients the relation of the first decides
  // how the user signs, and a letter for the dead gets no postmark, as it is kept and not sent.
  const signOff = {
    writtenAt: now,
    signedBy: ownSign(user, recipients[0]?.relation),
    signature: user?.signature,
    postmark: isKept ? null : { date: now, seed: SEED },
  }
  // An empty `to` becomes undefined, so that no blank lead is passed on. A body of nothing but
  // blanks is likewise shown as empty text on plain paper, while any other body keeps its outer
  // blanks.
  return (
    <LetterFrame
      back={<NavBack onPress={onClose} />}
      swipe={swipe}
      bottomRoom={paperChoice && TRY_BAR_HEIGHT + CONTROLS_HEIGHT}
      overlay={paperChoice && <PaperChoiceBar choice={paperChoice} swipe={swipe} />}
    >
      <ArrivalHead
        faces={
          <Faces>
            {recipients.slice(0, FACES_MAX).map(person => (
              <Face key={person.id} picture={{ uri: recipientAvatar(person) }} label={person.name} />
            ))}
          </Faces>
        }
        lead={isKept ? `${to} 쓴 편지를` : to || undefined}
        title={isKept ? '이렇게 간직해 둘게요' : '이렇게 전해져요'}
      >
        <MetaRow label={kindOf(draft)} value={delivery ? previewLabel(delivery) : ''} />
      </ArrivalHead>
      {card ? (
        <LetterCard
          card={card}
          title={draft.title}
          body={draft.body ?? ''}
          seed={SEED}
          media={media}
          signOff={signOff}
          fromAvatar={meAvatar(user)}
        />
      ) : postcard ? (
        <LetterPostcard postcard={postcard} body={draft.body ?? ''} seed={SEED} signOff={signOff} />
      ) : (
        <LetterPaper paper={draft.stationery ?? user?.stationery} seed={SEED}>
          <LetterTitle title={draft.title} />
          <LetterBody
            text={draft.body?.trim() ? draft.body : ''}
            linkPreview={isSealed ? null : draft.linkPreview}
            zoomable={false}
            handwriting={handwriting}
            seed={SEED}
          />
          <LetterVoice {...voiceMemoOf(draft.attachments)} />
          <LetterPhotos {...media} />
          <SignOff {...signOff} />
        </LetterPaper>
      )}
    </LetterFrame>
  )
}

/**
 * `visible` and `onClosed` belong to the sheet alone; everything else is handed on to `Preview`.
 */
type Props = PreviewProps & { visible: boolean; onClosed?: () => void }

/** The letter being written, as it will be delivered. */
export function DraftPreviewSheet({ visible, onClosed, ...preview }: Props) {
  // Going back from the sheet and pressing the back button in the letter call the same `onClose`,
  // so the owner has one place to reset its state.
  return (
    <FullScreenSheet label="미리보기" visible={visible} onBack={preview.onClose} onClosed={onClosed}>
      <Preview {...preview} />
    </FullScreenSheet>
  )
}

/**
 * The bar floats over the letter, and its width is capped so that it stays within the frame on a
 * wide screen.
 */
const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    alignSelf: 'center',
    width: '100%',
    maxWidth: FRAME_MAX_W,
    paddingHorizontal: spacing.lg,
  },
  button: { borderRadius: radius.lg, boxShadow: '0 4px 18px rgba(0,0,0,0.16)' },
})
