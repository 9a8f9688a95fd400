import { useLetterFont } from '@/components/letters/fonts/useLetterFont'
import { LetterCard } from '@/components/letters/page/LetterCard'
import { LetterPaper, LetterTitle, SignOff } from '@/components/letters/page/LetterPaper'
import { LetterPhotos } from '@/components/letters/page/LetterPhotos'
import { LetterVoice } from '@/components/letters/page/LetterVoice'
import type { Tried } from '@/components/letters/page/useTryOut'
import { LetterBody } from '@/components/letters/text/LetterBody'
import { gridPhotosOf } from '@/components/media/grid/gridPhotos'
import { SealedLetterGate } from '@/components/seal/SealedLetterGate'
import type { SealedLetter } from '@/components/seal/useSealedLetter'
import { cardFromLabel } from '@/domain/cards/cardFromLabel'
import { senderTitle, withGa } from '@/domain/korean/koreanParticles'
import { voiceMemoOf } from '@/domain/records/media'
import type { Message } from '@/domain/records/message'
import { useActiveHandwriting } from '@/services/account/accountQueries'
import { meAvatar } from '@/services/people/avatars'
import { useAuthStore } from '@/stores/account/auth'

type Props = {
  letter: Message
  opened: SealedLetter
  /** What the reader is to the writer: to a child, a letter is signed 엄마 or 아빠. */
  relation: string | undefined
  tried: Tried
}

/** One of the user's letters as its greeting card or on its stationery, as its people see it. */
export function OwnPaper({ letter, opened, relation, tried }: Props) {
  const font = useLetterFont(tried.font)
  const user = useAuthStore(store => store.user)
  const { id, createdAt } = letter
  const handwriting = useActiveHandwriting()
  const media = { photos: gridPhotosOf(letter.attachments) }
  const signOff = {
    writtenAt: createdAt,
    signedBy: withGa(senderTitle(relation, user?.name || '이름', user?.gender)),
    signature: letter.signatureLocked ? letter.signature : user?.signature,
    postmark: letter.status === 'sent' ? { date: letter.sentAt || createdAt, seed: id } : null,
  }
  // A paper or a font can only be tried on paper.
  if (letter.card && !opened.locked && !tried.paper && !tried.font) {
    return (
      <LetterCard
        card={letter.card}
        title={opened.title}
        body={opened.body}
        seed={id}
        media={media}
        signOff={signOff}
        fromLabel={cardFromLabel(user?.name, !user?.name)}
        fromAvatar={meAvatar(user)}
      />
    )
  }
  return (
    <LetterPaper paper={tried.paper || letter.stationery || user?.stationery} seed={id}>
      {opened.locked ? (
        <SealedLetterGate hint={opened.hint} onOpen={opened.open} />
      ) : (
        <>
          <LetterTitle title={opened.title} style={font.title} />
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
      <SignOff {...signOff} />
    </LetterPaper>
  )
}
