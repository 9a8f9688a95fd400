/*
 * Chooses how a letter of the user's is drawn: as a greeting card, as a postcard or on stationery,
 * in that order. A sealed letter not yet opened and a tried paper or face always lead to
 * stationery. The signature, the photos and the narration are prepared before the choice, and each
 * form takes the parts it has room for.
 */
import { useLetterFont } from '@/components/letters/fonts/useLetterFont'
import { LetterCard } from '@/components/letters/page/LetterCard'
import { LetterNarration, LetterPaper, LetterTitle, SignOff } from '@/components/letters/page/LetterPaper'
import { LetterPhotos } from '@/components/letters/page/LetterPhotos'
import { LetterPostcard } from '@/components/letters/page/LetterPostcard'
import { LetterVoice } from '@/components/letters/page/LetterVoice'
import type { Tried } from '@/components/letters/page/useTryOut'
import { LetterBody } from '@/components/letters/text/LetterBody'
import { gridPhotosOf } from '@/components/media/grid/gridPhotos'
import type { PlayerState } from '@/components/narration/NarrationVideo'
import { shownPostcard } from '@/components/postcard/shownPostcard'
import { SealedLetterGate } from '@/components/seal/SealedLetterGate'
import type { SealedLetter } from '@/components/seal/useSealedLetter'
import { ownCard } from '@/domain/cards/linedCard'
import { ownSignOff } from '@/domain/letters/text/signOff'
import { voiceMemoOf } from '@/domain/records/letters/media'
import type { Message } from '@/domain/records/letters/message'
import { useActiveHandwriting } from '@/services/account/accountQueries'
import { meAvatar } from '@/services/people/avatars'
import { useAuthStore } from '@/stores/account/auth'
import { useOwnNarration } from './ownMedia'

type Props = {
  letter: Message
  opened: SealedLetter
  /** What the reader is to the writer. */
  relation: string | undefined
  tried: Tried
  /**
   * The open state belongs to the parent, which also needs it to duck the music.
   */
  player: PlayerState
  /** Since whoever it is for has died. */
  isKept: boolean
}

/** One of the user's letters as its greeting card or postcard, or on its stationery, as its people see it. */
export function OwnPaper({ letter, opened, relation, tried, player, isKept }: Props) {
  // Styles for title and body on stationery only; cards and postcards don't receive them.
  const font = useLetterFont(tried.font)
  const user = useAuthStore(store => store.user)
  const { id } = letter
  const handwriting = useActiveHandwriting()
  const media = { photos: gridPhotosOf(letter.attachments) }
  const signOff = ownSignOff(letter, user, relation)
  // Worked out from the same photos that the paper would show in its grid.
  const postcard = shownPostcard(letter.postcard, media.photos)
  // A paper or a font can only be tried on paper.
  const needsPaper = opened.locked || tried.paper || tried.font
  // The last argument is true just when the card below is wanted, so `needsPaper` has to be known
  // first. Being a hook, this must run before the early returns, also for a postcard, which
  // doesn't use its result.
  const narration = useOwnNarration(letter, player, !!letter.card && !needsPaper)
  const card = ownCard(letter, isKept)
  // Comes before the postcard, so a letter that has both is shown as a card.
  if (card && !needsPaper) {
    return (
      <LetterCard
        card={card}
        narration={narration}
        title={opened.title}
        body={opened.body}
        seed={id}
        media={media}
        signOff={signOff}
        fromAvatar={meAvatar(user)}
      />
    )
  }
  if (postcard && !needsPaper)
    return <LetterPostcard postcard={postcard} body={opened.body} seed={id} signOff={signOff} />
  // The tried paper wins over the letter's own, and that over the user's present stationery, which
  // serves letters that have none. `followsRow` tells the signature whether the narration row is
  // what ends the letter above it.
  return (
    <LetterPaper paper={tried.paper || letter.stationery || user?.stationery} seed={id}>
      {opened.locked ? (
        <SealedLetterGate hint={opened.hint} onOpen={opened.open} />
      ) : (
        <>
          <LetterTitle title={opened.title} style={font.title} />
          <LetterNarration shown={narration.shown} />
          <LetterBody
            text={opened.body}
            linkPreview={letter.linkPreview}
            handwriting={handwriting}
            seed={id}
            style={font.body}
          />
        </>
      )}
      <LetterVoice {...voiceMemoOf(letter.attachments)} />
      <LetterPhotos {...media} />
      {narration.row}
      <SignOff {...signOff} followsRow={narration.endsLetter} />
    </LetterPaper>
  )
}
