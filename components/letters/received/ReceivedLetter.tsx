/*
 * Puts together the screen of a received letter: its head, its paper, the row to react and reply,
 * the steps to neighbouring letters, and the layers above them. The sender is worked out once and
 * handed to the menu, face, paper and reply, so that they agree on who wrote. State that two parts
 * share lives here, such as whether the narration is open, which the paper sets and the music
 * heeds. Moving to another letter or back is left to the caller.
 */
import { useEffect, useState } from 'react'
import { StyleSheet } from 'react-native'
import { MoreButton } from '@/components/kit/buttons/MoreButton'
import { pv } from '@/components/kit/scale'
import { NavBack } from '@/components/kit/screens/NavBack'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { ArrivalHead, MetaRow, ordinalTitle } from '@/components/letters/page/ArrivalHead'
import { LetterFrame } from '@/components/letters/page/LetterFrame'
import { LetterSteps } from '@/components/letters/page/LetterSteps'
import { ReaderFaces } from '@/components/letters/page/ReaderFaces'
import type { LetterRemoval } from '@/components/letters/page/useLetterRemoval'
import { StarButton } from '@/components/letters/StarButton'
import { LetterMusic, roomForSong } from '@/components/letters/sound/LetterMusic'
import { LikeHeartOverlay } from '@/components/reactions/LikeHeartOverlay'
import { ReactionActionRow } from '@/components/reactions/ReactionActionRow'
import { useReaction } from '@/components/reactions/useReaction'
import { withChildEge } from '@/domain/people/names'
import type { Memorial } from '@/domain/records/letters/memorial'
import { OWN_LETTER } from '@/domain/studio/song'
import { formatFullDateTime } from '@/domain/time/dateTexts'
import { useLikeMemorial } from '@/services/letters/memorialQueries'
import { useMusicLetter } from '@/services/letters/musicLetter'
import { useNotificationSeenStore } from '@/services/notifications/notificationSeen'
import { meAvatar } from '@/services/people/avatars'
import { useAuthStore } from '@/stores/account/auth'
import { ReceivedMenu } from './ReceivedMenu'
import { ReceivedPaper } from './ReceivedPaper'
import { ReplyButton } from './ReplyButton'
import { SenderFace } from './SenderFace'
import type { AskedReply } from './useReply'
import { useSender } from './useSender'
import { useSenderSequence } from './useSenderSequence'

type Props = {
  letter: Memorial
  removal: LetterRemoval
  /** The reply that the link which led here asks for. */
  askedReply: AskedReply
  /**
   * The screen knows no route of its own: the caller decides where back and the steps lead.
   */
  onBack: () => void
  onStep: (id: string, dir: 'prev' | 'next') => void
}

/** A letter that reached the user, with all that they can do with it. */
export function ReceivedLetter({ letter, removal, askedReply, onBack, onStep }: Props) {
  const { id, writtenAt, createdAt, arrivedAt, context, shareReason, forName, isLeftBehind } = letter
  const { soil, stone } = useColors()
  const markSeen = useNotificationSeenStore(store => store.markSeen)
  // Runs on opening and again when a step brings another id. The component is given a loaded
  // letter, so one that failed to load is not marked as seen.
  useEffect(() => markSeen([`memorial:${id}`]), [markSeen, id])
  const sender = useSender(letter)
  // May be missing. The title is then left without a place, and the steps get an empty list.
  const sequence = useSenderSequence(letter)
  // The like mutation is bound to this letter's id, and the one result feeds both the row of
  // buttons and the large overlay.
  const reaction = useReaction(letter, useLikeMemorial(id))
  const [isMenuOpen, setMenuOpen] = useState(false)
  // Decides only what the back button is called, not where it leads.
  const isFromLiving = shareReason === 'live_share' || shareReason === 'scheduled_share'
  const user = useAuthStore(store => store.user)
  const music = useMusicLetter(letter)
  // Held here because the paper's player opens and closes the narration while the music is ducked
  // for as long as it is open.
  const [isNarrating, setNarrating] = useState(false)
  // Places count from 1: in the sequence 1, 3 the letter 3 has index 1 and is the second. An id
  // that the sequence lacks has index -1 and so asks for the title of place 0.
  const place = sequence ? ordinalTitle(sequence.indexOf(id) + 1) : ''
  // Built once, as the head of the page and the music's copy of the letter must show the same
  // texts. A letter without an arrival time shows its context in place of the date, or "미정" if it
  // has none.
  const head = {
    // An obituary is nobody's first letter.
    ordinal: sender.kind === 'service' && context ? context : place,
    written: formatFullDateTime(writtenAt || createdAt),
    sent: arrivedAt ? formatFullDateTime(arrivedAt) : context || '미정',
  }

  // A letter from the service gets neither reactions nor a reply. The line on whom a letter is for
  // needs only a name, while the note on a future number also needs the letter to be one left
  // behind. The room at the bottom is worked out from the same music that the overlay plays, so
  // the last lines can scroll clear of it.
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
          <LetterMusic
            music={music}
            letter={{
              title: letter.title,
              body: letter.body,
              avatars: [sender.picture, { uri: meAvatar(user) }],
              ...head,
            }}
            from={sender.kind === 'reader' ? OWN_LETTER : sender.who}
            ducked={isNarrating}
          />
          <LikeHeartOverlay state={reaction.overlay} />
        </>
      }
      bottomRoom={roomForSong(music)}
    >
      <ArrivalHead
        faces={
          <ReaderFaces>
            <SenderFace letter={letter} sender={sender} />
          </ReaderFaces>
        }
        title={head.ordinal}
      >
        {forName && (
          <Text style={[styles.forName, { color: soil[700] }]}>
            {withChildEge(forName)} {isLeftBehind ? '남긴' : '보낸'} 편지
          </Text>
        )}
        <MetaRow label="작성" value={head.written} />
        <MetaRow label="발송" value={head.sent} />
      </ArrivalHead>
      <ReceivedPaper letter={letter} sender={sender} player={{ open: isNarrating, onOpenChange: setNarrating }} />
      {sender.kind !== 'service' && (
        <ReactionActionRow {...reaction.row}>
          <ReplyButton letter={letter} sender={sender} asked={askedReply} />
        </ReactionActionRow>
      )}
      {forName && isLeftBehind && (
        <Text style={[styles.forwarding, { color: stone[500] }]}>
          {`${withChildEge(forName)} 번호가 생기면 나 › 문의하기로 알려 주세요.\n앞으로 올 편지는 그 번호로 전해 드릴게요.`}
        </Text>
      )}
      <LetterSteps sequence={sequence ?? []} id={id} picture={sender.picture} onStep={onStep} />
    </LetterFrame>
  )
}

const styles = StyleSheet.create({
  forName: { fontSize: 15, lineHeight: 22, fontWeight: '600' },
  forwarding: { marginTop: pv(20), fontSize: 14, lineHeight: 21, textAlign: 'center' },
})
