/*
 * Puts together the whole page of a letter that the user wrote: head, paper, menu, music, sharing
 * and the steps to the letters beside it. The status decides what can be done, as a sent letter
 * can be shared and any other can be edited, and a try-out of a paper or face turns both off. Text
 * for the paper and the music comes from the seal hook, not from the letter. The sharing mode and
 * the narration state live here because several parts of the page need them.
 */
import { useState } from 'react'
import { NavBack } from '@/components/kit/screens/NavBack'
import { useUnlessWriting } from '@/components/kit/screens/useUnlessWriting'
import { DeliveryBadge } from '@/components/letters/DeliveryBadge'
import { ArrivalHead, MetaRow, ordinalTitle } from '@/components/letters/page/ArrivalHead'
import { LetterFrame } from '@/components/letters/page/LetterFrame'
import { LetterSteps } from '@/components/letters/page/LetterSteps'
import type { LetterRemoval } from '@/components/letters/page/useLetterRemoval'
import { type Tried, useTryOut } from '@/components/letters/page/useTryOut'
import { StarButton } from '@/components/letters/StarButton'
import { LetterMusic, roomForSong } from '@/components/letters/sound/LetterMusic'
import { DeathGuesses } from '@/components/people/DeathGuesses'
import { sentSealKey } from '@/components/seal/sealStore'
import { useSealedLetter } from '@/components/seal/useSealedLetter'
import { toLine } from '@/domain/delivery/texts'
import { KEPT_LETTER, keptAmong } from '@/domain/letters/keptLetter'
import { headingLine, NOBODY_NAME, sendingLine } from '@/domain/letters/ownLetter'
import type { LetterRecipient, Message } from '@/domain/records/letters/message'
import { OWN_LETTER } from '@/domain/studio/song'
import { formatFullDateTime } from '@/domain/time/dateTexts'
import { meAvatar, recipientAvatar } from '@/services/people/avatars'
import { useRecipients } from '@/services/people/recipientQueries'
import { useAuthStore } from '@/stores/account/auth'
import { LetterShareFlow, type ShareMode } from './LetterShareFlow'
import type { Origin } from './letterOrigin'
import { OWN_FOOTER_HEIGHT, OwnFooter } from './OwnFooter'
import { OwnMenu } from './OwnMenu'
import { OwnPaper } from './OwnPaper'
import { useOwnSong } from './ownMedia'
import { ReaderReactions } from './ReaderReactions'
import { ShareRow } from './ShareRow'
import { shareOutside } from './shareOutside'
import { useTakeUp } from './useTakeUp'
import { WriterFaces } from './WriterFaces'

type Props = {
  letter: Message
  /** The one of its people from whose side it is shown. */
  focus: LetterRecipient | undefined
  /** The ids of all letters to them. */
  sequence: readonly string[]
  origin: Origin
  tried: Tried
  removal: LetterRemoval
  onBack: () => void
  onStep: (id: string, dir: 'prev' | 'next') => void
}

/** A letter that the user wrote, with what became of it and all that they can do with it. */
export function OwnLetter({ letter, focus, sequence, origin, tried, removal, onBack, onStep }: Props) {
  const { id, recipients } = letter
  // Title and body are read from `opened` further down, so that a sealed letter shows no more of
  // its text than this hook gives out.
  const opened = useSealedLetter(sentSealKey(id), letter.title, letter.body, letter.saveKey)
  const tryOut = useTryOut(tried)
  const unlessWriting = useUnlessWriting()
  const { startEdit, forwardTo, isForwarding } = useTakeUp(letter, opened, origin)
  // `internal` is set by the forward button of the row, `external` by the row or the menu; null
  // closes both sheets.
  const [sharing, setSharing] = useState<ShareMode>(null)
  // Only opens the warning. The link itself is shared by `shareOutside`, after the user has
  // confirmed.
  const share = () => setSharing('external')
  // This and `canEdit` can't both be true, as they ask for opposite states of the letter. Both are
  // false while there is a try-out bar, which has the bottom of the page to itself.
  const canShare = letter.status === 'sent' && !tryOut.bar
  const canEdit = letter.status !== 'sent' && !tryOut.bar
  const user = useAuthStore(store => store.user)
  const music = useOwnSong(letter)
  // Set by the player in `OwnPaper` and read by `LetterMusic`, which is ducked while the narration
  // is open.
  const [isNarrating, setNarrating] = useState(false)
  // The list is empty until the query has data, so what is built on it, like `isKept` and the
  // people for `DeathGuesses`, is worked out anew once it arrives.
  const { data: known = [] } = useRecipients()
  const isKept = keptAmong(known)(letter)
  // Position 4 in the sequence gives the ordinal 5. A letter that isn't in the sequence has index
  // -1, which makes 0, and `|| 1` turns that into the first. The same texts go to the head of the
  // page and to the music.
  const head = {
    ordinal: ordinalTitle(sequence.indexOf(id) + 1 || 1),
    written: formatFullDateTime(letter.createdAt),
    sent: isKept ? KEPT_LETTER : sendingLine(letter),
  }
  // A letter without recipients still gets a second avatar beside the user's own, under
  // `NOBODY_NAME`.
  const people = recipients.length > 0 ? recipients : [{ name: NOBODY_NAME }]
  const avatars = [meAvatar(user), ...people.map(recipientAvatar)].map(uri => ({ uri }))

  // What lies at the bottom has to fit together: the try-out bar replaces the music, and the music
  // is lifted by `OWN_FOOTER_HEIGHT` while the edit footer is there. `bottomRoom` follows the same
  // choice between bar and song. Editing and forwarding both go through `unlessWriting` before
  // they begin.
  return (
    <LetterFrame
      back={<NavBack label="편지" onPress={onBack} />}
      actions={
        <>
          {!tried.paper && <StarButton kind="message" id={id} />}
          <OwnMenu
            letter={letter}
            removal={removal}
            seal={opened.code ? { code: opened.code, reader: focus } : null}
            onShare={canShare ? share : undefined}
          />
        </>
      }
      overlay={
        <>
          {canEdit && <OwnFooter recipients={recipients} onEdit={() => unlessWriting(startEdit)} />}
          {canShare && (
            <LetterShareFlow
              mode={sharing}
              readers={recipients}
              onClose={() => setSharing(null)}
              onForward={forwardTo}
              onShareExternal={() => shareOutside(id)}
            />
          )}
          {tryOut.bar ?? (
            <LetterMusic
              music={music}
              letter={{ title: opened.title, body: opened.body, avatars, ...head }}
              from={OWN_LETTER}
              ducked={isNarrating}
              above={canEdit ? OWN_FOOTER_HEIGHT : 0}
            />
          )}
          <ReaderReactions letter={letter} />
        </>
      }
      bottomRoom={tryOut.bottomRoom || roomForSong(music)}
      swipe={tryOut.swipe}
    >
      <ArrivalHead
        faces={<WriterFaces recipients={recipients} />}
        lead={isKept ? `${toLine(recipients)} 쓴` : headingLine(letter, focus)}
        title={head.ordinal}
      >
        <MetaRow label="작성" value={head.written} />
        <MetaRow label="발송" value={head.sent}>
          {!!letter.readAt && <DeliveryBadge letter={letter} />}
        </MetaRow>
        {canEdit && (
          <DeathGuesses
            people={known.filter(({ id }) => recipients.some(person => person.id === id))}
            isKept={isKept}
          />
        )}
      </ArrivalHead>
      <OwnPaper
        letter={letter}
        opened={opened}
        relation={focus?.relation}
        tried={tried}
        isKept={isKept}
        player={{ open: isNarrating, onOpenChange: setNarrating }}
      />
      {canShare && (
        <ShareRow
          isForwarding={isForwarding}
          onForward={() => unlessWriting(() => setSharing('internal'))}
          onShare={share}
        />
      )}
      <LetterSteps
        sequence={sequence}
        id={id}
        picture={{ uri: recipientAvatar(focus ?? { name: NOBODY_NAME }) }}
        onStep={onStep}
      />
    </LetterFrame>
  )
}
