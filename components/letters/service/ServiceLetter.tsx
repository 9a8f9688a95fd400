import { type Href, router } from 'expo-router'
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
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
import { LikeHeartOverlay } from '@/components/letters/reactions/LikeHeartOverlay'
import { ReactionActionRow } from '@/components/letters/reactions/ReactionActionRow'
import { useReaction } from '@/components/letters/reactions/useReaction'
import { StarButton } from '@/components/letters/StarButton'
import { LetterBody } from '@/components/letters/text/LetterBody'
import { gridPhotosOf } from '@/components/media/grid/gridPhotos'
import { shownPostcard } from '@/components/postcard/shownPostcard'
import { openOutside } from '@/device/sharing/browser'
import { SERVICE_SENDER_NAME, SERVICE_SIGN } from '@/domain/letters/serviceSender'
import type { SignOffFacts } from '@/domain/letters/signOff'
import type { SystemLetter } from '@/domain/records/systemLetter'
import { formatFullDateTime } from '@/domain/time/dateTexts'
import { systemLetterService } from '@/services/letters/systemLetter'
import { useLikeSystemLetter } from '@/services/letters/systemLetterQueries'
import { showToast } from '@/stores/notices/toast'

/** Opens a screen of the app or a secure page, and nothing else. */
async function follow(url: string) {
  if (/^\/(?!\/)/.test(url)) router.push(url as Href)
  else if (url.startsWith('https://') && !(await openOutside(url))) showToast('링크를 열지 못했어요', 'error')
}

function ServicePaper({ letter, tried }: { letter: SystemLetter; tried: Tried }) {
  const font = useLetterFont(tried.font)
  const { id, ctaLabel, ctaUrl } = letter
  const photos = gridPhotosOf(letter.attachments)
  const signOff: SignOffFacts = {
    writtenAt: letter.writtenAt,
    signedBy: SERVICE_SIGN,
    signature: 'service',
    postmark: { date: letter.createdAt, seed: id },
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
  useEffect(() => {
    systemLetterService.markRead(id)
  }, [id])

  return (
    <LetterFrame
      back={<NavBack label="받은 편지함" onPress={() => backOr('/(tabs)/calendar')} />}
      actions={<StarButton kind="system" id={id} />}
      overlay={tryOut.bar ?? <LikeHeartOverlay state={reaction.overlay} />}
      bottomRoom={tryOut.bottomRoom}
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
        <MetaRow label="작성" value={formatFullDateTime(letter.writtenAt)} />
        <MetaRow label="발송" value={formatFullDateTime(letter.createdAt)} />
      </ArrivalHead>
      <ServicePaper letter={letter} tried={tried} />
      {!tryOut.bar && <ReactionActionRow {...reaction.row} />}
      <LetterSteps
        sequence={sequence}
        id={id}
        picture="service"
        onStep={(id, dir) => router.replace({ pathname: '/notice/[id]', params: { id, dir } })}
      />
    </LetterFrame>
  )
}

const styles = StyleSheet.create({ callToAction: { marginTop: vs(32) } })
