import { type Href, router } from 'expo-router'
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { MoreButton } from '@/components/kit/buttons/MoreButton'
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import { vs } from '@/components/kit/scale'
import { NavBack } from '@/components/kit/screens/NavBack'
import { backOr } from '@/components/kit/screens/startAt'
import { useLetterFont } from '@/components/letters/fonts/useLetterFont'
import { ArrivalHead, MetaRow, ordinalTitle } from '@/components/letters/page/ArrivalHead'
import { Face } from '@/components/letters/page/Faces'
import { LetterFrame } from '@/components/letters/page/LetterFrame'
import { LetterPaper, LetterTitle, SignOff } from '@/components/letters/page/LetterPaper'
import { LetterPhotos } from '@/components/letters/page/LetterPhotos'
import { LetterPostcard } from '@/components/letters/page/LetterPostcard'
import { LetterSteps } from '@/components/letters/page/LetterSteps'
import { ReaderFaces } from '@/components/letters/page/ReaderFaces'
import { type Tried, useTryOut } from '@/components/letters/page/useTryOut'
import { StarButton } from '@/components/letters/StarButton'
import { LetterMusic, roomForSong } from '@/components/letters/sound/LetterMusic'
import { LetterBody } from '@/components/letters/text/LetterBody'
import { gridPhotosOf } from '@/components/media/grid/gridPhotos'
import { finishedVideoOf, NarrationVideo, type PlayerState } from '@/components/narration/NarrationVideo'
import { shownPostcard } from '@/components/postcard/shownPostcard'
import { AnswerButton } from '@/components/reactions/AnswerButton'
import { LikeHeartOverlay } from '@/components/reactions/LikeHeartOverlay'
import { ReactionActionRow } from '@/components/reactions/ReactionActionRow'
import { useReaction } from '@/components/reactions/useReaction'
import { openOutside } from '@/device/sharing/browser'
import type { SignOffFacts } from '@/domain/letters/text/signOff'
import type { SystemLetter } from '@/domain/records/letters/systemLetter'
import { SERVICE_SENDER_NAME, SERVICE_SIGN } from '@/domain/serviceSender'
import { formatFullDateTime } from '@/domain/time/dateTexts'
import { systemLetterService } from '@/services/letters/systemLetter'
import { useLikeSystemLetter } from '@/services/letters/systemLetterQueries'
import { useNotificationSeenStore } from '@/services/notifications/notificationSeen'
import { meAvatar } from '@/services/people/avatars'
import { useAuthStore } from '@/stores/account/auth'
import { showToast } from '@/stores/notices/toast'
import { SupportMenuSheet } from './SupportMenuSheet'

/** Opens a screen of the app or a secure page, and nothing else. */
async function follow(url: string) {
  if (/^\/(?!\/)/.test(url)) router.push(url as Href)
  else if (url.startsWith('https://') && !(await openOutside(url))) showToast('링크를 열지 못했어요', 'error')
}

function ServicePaper({ letter, tried, player }: { letter: SystemLetter; tried: Tried; player: PlayerState }) {
  const font = useLetterFont(tried.font)
  const { id, ctaLabel, ctaUrl, narration } = letter
  const photos = gridPhotosOf(letter.attachments)
  const signOff: SignOffFacts = {
    writtenAt: letter.writtenAt,
    signedBy: SERVICE_SIGN,
    signature: 'service',
    // Beside the sign-off of the first letter that everybody opens.
    postmark: { date: letter.createdAt, seed: `service-${id}` },
  }
  const postcard = shownPostcard(letter.postcard, photos)
  // A paper or a font can only be tried on paper.
  if (postcard && !tried.paper && !tried.font) {
    return <LetterPostcard postcard={{ ...postcard, noMap: true }} body={letter.body} seed={id} signOff={signOff} />
  }
  return (
    <LetterPaper paper={tried.paper || letter.stationery} seed={id}>
      <LetterTitle title={letter.title} style={font.title} />
      <LetterBody text={letter.body} linkPreview={letter.linkPreview} style={font.body} />
      <LetterPhotos photos={photos} />
      {!!ctaLabel && !!ctaUrl && (
        <View style={styles.callToAction}>
          <PrimaryButton bounce onPress={() => follow(ctaUrl)}>
            {ctaLabel}
          </PrimaryButton>
        </View>
      )}
      {narration && finishedVideoOf(narration) && (
        <NarrationVideo
          {...player}
          narration={narration}
          posterUrl={narration.posterUrl}
          words={{ doneTitle: `${narration.name} 매니저가\n편지를 읽어 드려요` }}
        />
      )}
      <SignOff {...signOff} gap={54} />
    </LetterPaper>
  )
}

type Props = {
  letter: SystemLetter
  /** The ids of all the service's letters, oldest first. */
  sequence: readonly string[]
  tried: Tried
}

/** A letter that the service itself wrote to the user. */
export function ServiceLetter({ letter, sequence, tried }: Props) {
  const { id } = letter
  const reaction = useReaction(letter, useLikeSystemLetter(id))
  const tryOut = useTryOut(tried)
  const markSeen = useNotificationSeenStore(store => store.markSeen)
  useEffect(() => {
    systemLetterService.markRead(id)
    markSeen([`system_letter:${id}`])
  }, [markSeen, id])
  const user = useAuthStore(store => store.user)
  const [isNarrating, setNarrating] = useState(false)
  const [isAnswering, setAnswering] = useState(false)
  const music = letter.music?.status === 'done' ? letter.music : null
  const head = { written: formatFullDateTime(letter.writtenAt), sent: formatFullDateTime(letter.createdAt) }

  return (
    <LetterFrame
      back={<NavBack label="받은 편지함" onPress={() => backOr('/(tabs)/calendar')} />}
      actions={
        <>
          <StarButton kind="system" id={id} />
          <MoreButton onPress={() => setAnswering(true)} />
        </>
      }
      overlay={
        tryOut.bar ?? (
          <>
            {music && (
              <LetterMusic
                music={music}
                letter={{
                  title: letter.title,
                  body: letter.body,
                  avatars: ['service', { uri: meAvatar(user) }],
                  ...head,
                }}
                from={SERVICE_SENDER_NAME}
                ducked={isNarrating}
              />
            )}
            <LikeHeartOverlay state={reaction.overlay} />
          </>
        )
      }
      bottomRoom={tryOut.bottomRoom || roomForSong(music)}
      swipe={tryOut.swipe}
    >
      <ArrivalHead
        faces={
          <ReaderFaces>
            <Face picture="service" label={SERVICE_SENDER_NAME} />
          </ReaderFaces>
        }
        title={ordinalTitle(sequence.indexOf(id) + 1)}
      >
        <MetaRow label="작성" value={head.written} />
        <MetaRow label="발송" value={head.sent} />
      </ArrivalHead>
      <ServicePaper letter={letter} tried={tried} player={{ open: isNarrating, onOpenChange: setNarrating }} />
      {!tryOut.bar && (
        <ReactionActionRow {...reaction.row}>
          <AnswerButton label="답장 보내기" onPress={() => setAnswering(true)} />
        </ReactionActionRow>
      )}
      <LetterSteps
        sequence={sequence}
        id={id}
        picture="service"
        onStep={(id, dir) => router.replace({ pathname: '/notice/[id]', params: { id, dir } })}
      />
      <SupportMenuSheet visible={isAnswering} onClose={() => setAnswering(false)} />
    </LetterFrame>
  )
}

const styles = StyleSheet.create({ callToAction: { marginTop: vs(32) } })
