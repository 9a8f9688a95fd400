/*
 * Lays out a letter from its link's data, without the menu, reactions or reply that a letter in
 * the mailbox has. Title and body pass through the seal first: while it is locked a gate stands in
 * their place, and afterwards they are drawn from what the seal hook returns. The token identifies
 * the link, keys its seal and seeds the look of paper and text. A reader whose number may have
 * changed also gets the offer to claim the letter.
 */
import { NavBack } from '@/components/kit/screens/NavBack'
import { startAt } from '@/components/kit/screens/startAt'
import { useLetterFont } from '@/components/letters/fonts/useLetterFont'
import { ArrivalHead, MetaRow, ordinalTitle } from '@/components/letters/page/ArrivalHead'
import { Face, Faces } from '@/components/letters/page/Faces'
import { LetterFrame } from '@/components/letters/page/LetterFrame'
import { LetterPaper, LetterTitle, SignOff } from '@/components/letters/page/LetterPaper'
import { LetterBody } from '@/components/letters/text/LetterBody'
import { SealedLetterGate } from '@/components/seal/SealedLetterGate'
import { linkSealKey } from '@/components/seal/sealStore'
import { useSealedLetter } from '@/components/seal/useSealedLetter'
import { nim, withNimGa } from '@/domain/people/names'
import type { LinkLetterData } from '@/domain/records/letters/linkLetter'
import { SERVICE_SIGN } from '@/domain/serviceSender'
import { formatFullDateTime } from '@/domain/time/dateTexts'
import { nameAvatar } from '@/services/people/avatars'
import { FormerNumber } from './FormerNumber'

type Props = {
  letter: LinkLetterData
  token: string
  /** It waits for somebody whose number may have changed. */
  isAwaited: boolean
}

/** The plain copy of a letter that anybody with its link may read. */
export function PublicLetter({ letter, token, isAwaited }: Props) {
  const font = useLetterFont()
  const { senderName, arrivedAt } = letter
  // Use this title and body below, not those of the letter, which may still be sealed.
  const { locked, hint, open, title, body } = useSealedLetter(linkSealKey(token), letter.title, letter.body)
  // Without a time of writing the arrival stands in, so both rows then show the same time and the
  // sign-off has a date, too.
  const writtenAt = letter.writtenAt || arrivedAt
  // An empty address counts as no picture, and one is then made from the name and gender.
  const picture = { uri: letter.senderAvatarUrl || nameAvatar(senderName, letter.senderGender) }
  // An ordinal of 2 gives "두 번째 편지", while a missing one or 0 gives a title with the sender's
  // name. Line breaks in the letter's own title become spaces, so "안녕\n친구" is shown as "안녕 친구".
  return (
    <LetterFrame back={<NavBack label="홈" onPress={() => startAt('/(tabs)')} />}>
      <ArrivalHead
        faces={
          <Faces>
            <Face picture={picture} label={`보낸 사람 ${senderName}`} />
          </Faces>
        }
        title={letter.ordinal ? ordinalTitle(letter.ordinal) : `${nim(senderName)}의 편지`}
      >
        <MetaRow label="작성" value={formatFullDateTime(writtenAt)} />
        <MetaRow label="발송" value={formatFullDateTime(arrivedAt)} />
      </ArrivalHead>
      <LetterPaper seed={token}>
        {locked ? (
          <SealedLetterGate hint={hint} onOpen={open} who={senderName} isLeftBehind={letter.isLeftBehind} />
        ) : (
          <>
            <LetterTitle title={title.replace(/\r?\n/g, ' ')} style={font.title} />
            <LetterBody text={body} handwriting={letter.handwriting} seed={token} style={font.body} />
          </>
        )}
        <SignOff writtenAt={writtenAt} signedBy={letter.isByService ? SERVICE_SIGN : withNimGa(senderName)} gap={54} />
      </LetterPaper>
      {isAwaited && <FormerNumber token={token} />}
    </LetterFrame>
  )
}
