/*
 * Chooses how a received letter is drawn and prepares what each form needs. The words pass through
 * the seal, the photos, sign-off and narration are derived beside them, and then the first form
 * that fits is returned: card, postcard, or stationery. A locked letter falls through to the
 * stationery, where the gate takes the place of its words. Letters from the service stay on paper,
 * whatever else they carry.
 */
import { StyleSheet } from 'react-native'
import { vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { useLetterFont } from '@/components/letters/fonts/useLetterFont'
import { LetterCard } from '@/components/letters/page/LetterCard'
import { LetterNarration, LetterPaper, LetterTitle, SignOff } from '@/components/letters/page/LetterPaper'
import { LetterPhotos } from '@/components/letters/page/LetterPhotos'
import { LetterPostcard } from '@/components/letters/page/LetterPostcard'
import { LetterVoice } from '@/components/letters/page/LetterVoice'
import { LetterBody } from '@/components/letters/text/LetterBody'
import { gridPhotosAt } from '@/components/media/grid/gridPhotos'
import type { PlayerState } from '@/components/narration/NarrationVideo'
import { shownPostcard } from '@/components/postcard/shownPostcard'
import { SealedLetterGate } from '@/components/seal/SealedLetterGate'
import { receivedSealKey } from '@/components/seal/sealStore'
import { useSealedLetter } from '@/components/seal/useSealedLetter'
import { signedBy } from '@/domain/letters/sender'
import { receivedSignOff, type SignOffFacts } from '@/domain/letters/text/signOff'
import type { Memorial } from '@/domain/records/letters/memorial'
import { useReceivedNarration } from './useReceivedNarration'
import type { ShownSender } from './useSender'

type Props = { letter: Memorial; sender: ShownSender; player: PlayerState }

/** A received letter as its greeting card or postcard, or on its sender's stationery. */
export function ReceivedPaper({ letter, sender, player }: Props) {
  const font = useLetterFont()
  const { stone } = useColors()
  const { id } = letter
  // The card, postcard and paper below take their words from here and not from the letter, whose
  // own may still be sealed.
  const { locked, hint, open, title, body } = useSealedLetter(receivedSealKey(id), letter.title, letter.body)
  const media = { photos: gridPhotosAt(letter.gallery), aiPhotos: letter.photoAi }
  // The later spread wins, so a letter from the service keeps the facts of its sign-off but has
  // its signature replaced.
  const signOff: SignOffFacts = {
    ...receivedSignOff(letter, signedBy(sender)),
    ...(sender.kind === 'service' && { signature: 'service' }),
  }
  // Takes the gallery's photos as well, so these have to be worked out first.
  const postcard = shownPostcard(letter.postcard, media.photos)
  // Called ahead of the returns below, as hooks must run in the same order on each render, locked
  // or not. The last argument says whether the letter has a card that may be shown, which a card
  // from the service may not.
  const narration = useReceivedNarration(letter, sender, player, !!letter.card && sender.kind !== 'service')
  // Comparing the picture with "service" also tells TypeScript that what remains is an object,
  // which the card needs to read its uri.
  if (letter.card && !locked && sender.picture !== 'service') {
    return (
      <LetterCard
        card={letter.card}
        narration={narration}
        title={title}
        body={body}
        seed={id}
        media={media}
        signOff={signOff}
        fromAvatar={sender.picture.uri}
      />
    )
  }
  // Reached only when no card was drawn, so a letter with both is shown as its card. The postcard
  // is given the body but neither title nor narration.
  if (postcard && !locked && sender.kind !== 'service') {
    return <LetterPostcard postcard={postcard} body={body} seed={id} signOff={signOff} />
  }
  // Opening the seal swaps the gate for the words within the same paper, and if the letter has a
  // card or postcard, the next render returns that instead. The sign-off is told when the
  // narration's row ends the letter, so that it can follow that row.
  return (
    <LetterPaper paper={letter.senderStationery} seed={id}>
      {locked ? (
        <SealedLetterGate hint={hint} onOpen={open} who={sender.who} isLeftBehind={letter.isLeftBehind} />
      ) : (
        <>
          {letter.selfInitiated && <Text style={[styles.unasked, { color: stone[500] }]}>예고 없이 보내온 편지</Text>}
          <LetterTitle title={title} style={font.title} />
          <LetterNarration shown={narration.shown} />
          <LetterBody
            text={body}
            linkPreview={letter.linkPreview}
            handwriting={letter.senderHandwriting}
            seed={id}
            style={font.body}
          />
        </>
      )}
      <LetterVoice url={letter.voiceUrl} duration={letter.voiceDuration} />
      <LetterPhotos {...media} />
      {narration.row}
      <SignOff {...signOff} followsRow={narration.endsLetter} />
    </LetterPaper>
  )
}

const styles = StyleSheet.create({ unasked: { fontSize: 13, marginBottom: vs(8) } })
