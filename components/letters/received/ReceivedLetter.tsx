import { useState } from 'react'
import { NavBack } from '@/components/kit/screens/NavBack'
import { ArrivalHead, MetaRow, ordinalTitle } from '@/components/letters/page/ArrivalHead'
import { LetterFrame, MoreButton } from '@/components/letters/page/LetterFrame'
import { LetterSteps } from '@/components/letters/page/LetterSteps'
import { ReaderFaces } from '@/components/letters/page/ReaderFaces'
import type { LetterRemoval } from '@/components/letters/page/useLetterRemoval'
import { LikeHeartOverlay } from '@/components/letters/reactions/LikeHeartOverlay'
import { ReactionActionRow } from '@/components/letters/reactions/ReactionActionRow'
import { useReaction } from '@/components/letters/reactions/useReaction'
import { StarButton } from '@/components/letters/StarButton'
import type { Memorial } from '@/domain/records/memorial'
import { formatFullDateTime } from '@/domain/time/dateTexts'
import { useLikeMemorial } from '@/services/letters/memorialQueries'
import { ReceivedMenu } from './ReceivedMenu'
import { ReceivedPaper } from './ReceivedPaper'
import { ReplyButton } from './ReplyButton'
import { SenderFace } from './SenderFace'
import { useSender } from './useSender'
import { useSenderSequence } from './useSenderSequence'

type Props = {
  letter: Memorial
  removal: LetterRemoval
  /** Whether the link that led here asks for a reply. */
  isReplyAsked: boolean
  onBack: () => void
  onStep: (id: string, dir: 'prev' | 'next') => void
}

/** A letter that reached the user, with all that they can do with it. */
export function ReceivedLetter({ letter, removal, isReplyAsked, onBack, onStep }: Props) {
  const { id, writtenAt, createdAt, arrivedAt, context, shareReason } = letter
  const sender = useSender(letter)
  const sequence = useSenderSequence(letter)
  const reaction = useReaction(letter, useLikeMemorial(id))
  const [isMenuOpen, setMenuOpen] = useState(false)
  const isFromLiving = shareReason === 'live_share' || shareReason === 'scheduled_share'

  return (
    <LetterFrame
      back={<NavBack label={isFromLiving ? '편지' : '추모 공간'} onPress={onBack} />}
      actions={
        <>
          <StarButton kind="memorial" id={id} />
          <MoreButton onPress={() => setMenuOpen(true)} disabled={removal.isDeleting} />
        </>
      }
      overlay={
        <>
          <ReceivedMenu
            letter={letter}
            sender={sender}
            removal={removal}
            visible={isMenuOpen}
            onClose={() => setMenuOpen(false)}
          />
          <LikeHeartOverlay state={reaction.overlay} />
        </>
      }
    >
      <ArrivalHead
        faces={
          <ReaderFaces>
            <SenderFace letter={letter} sender={sender} />
          </ReaderFaces>
        }
        title={sequence ? ordinalTitle(sequence.indexOf(id) + 1) : ''}
      >
        <MetaRow label="작성" value={formatFullDateTime(writtenAt || createdAt)} />
        <MetaRow label="발송" value={arrivedAt ? formatFullDateTime(arrivedAt) : context || '미정'} />
      </ArrivalHead>
      <ReceivedPaper letter={letter} sender={sender} />
      {sender.kind !== 'service' && (
        <ReactionActionRow {...reaction.row}>
          <ReplyButton letter={letter} sender={sender} isAsked={isReplyAsked} />
        </ReactionActionRow>
      )}
      <LetterSteps sequence={sequence ?? []} id={id} picture={sender.picture} onStep={onStep} />
    </LetterFrame>
  )
}
