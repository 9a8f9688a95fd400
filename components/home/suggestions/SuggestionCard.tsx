/*
 * Draws one suggestion: its source, then a postcard front or a title with photo tiles, then the
 * buttons to start a letter or dismiss the card. The presence of `pc` picks between the two
 * layouts, and offerOf decides whether the main button names an action or the person. The front,
 * the main button and the card itself all lead to the same onStart. A fresh suggestion also gets
 * an overlay over its content.
 */
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { SparkleSpin } from '@/components/kit/motion/SparkleSpin'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { fv, vs } from '@/components/kit/scale'
import { FreshOverlay } from '@/components/kit/states/SkeletonSuggestionCard'
import { DigitTightText } from '@/components/kit/text/DigitTightText'
import { MarqueeText } from '@/components/kit/text/MarqueeText'
import { Text } from '@/components/kit/text/Text'
import { fonts, useColors } from '@/components/kit/theme'
import { SugPostcardMedia } from '@/components/postcard/SugPostcardMedia'
import { BETWEEN_WORDS } from '@/device/drawing/wordBreak'
import { tapHaptic } from '@/device/system/haptics'
import { withCasualEge } from '@/domain/people/names'
import { rangeOf } from '@/domain/postcard/postcardDraft'
import type { Suggestion } from '@/domain/records/home/suggestion'
import type { Attachment } from '@/domain/records/letters/media'
import { suggestedFront } from '@/domain/suggestions/suggestedLetter'
import { recipientAvatar } from '@/services/people/avatars'
import { setVideoRange } from '@/stores/letters/videoRange'
import { CardButtons, CardHead, useCardStyles } from './cardParts'

/**
 * The three places are fixed. One photo fills the first tile and leaves two empty ones that keep
 * its width to a third; a fourth photo isn't drawn.
 */
const TILES = [0, 1, 2]

function Front({ front, label, onPress }: { front: Attachment; label: string; onPress: () => void }) {
  const { url, type } = front
  const { start, len } = rangeOf(front) ?? {}
  // Stores the part of the video to be played under the front's url. The effect depends on the two
  // numbers instead of the range object, so a new object with equal numbers doesn't store it
  // again. A front without a range stores nothing.
  useEffect(() => {
    if (start !== undefined && len !== undefined) setVideoRange(url, { start, len })
  }, [url, start, len])
  const press = () => {
    tapHaptic()
    onPress()
  }
  return <SugPostcardMedia uri={url} video={type === 'video'} label={label} onPress={press} />
}

/** Each takes a third of the row, however many they are. */
const Tiles = ({ photos }: { photos: string[] }) => (
  <View style={styles.tiles}>
    {TILES.map(place => (
      <View key={place} style={styles.tile}>
        {photos[place] && <RetryImage uri={photos[place]} style={StyleSheet.absoluteFill} />}
      </View>
    ))}
  </View>
)

/** What a suggestion without a known person offers. */
function offerOf({ pc, matchConfirmed }: Suggestion) {
  // A postcard comes first, whatever matchConfirmed says.
  if (pc) return pc.video ? '이 영상으로 엽서 남기기' : '이 사진으로 엽서 남기기'
  // Only an explicit false counts as an unconfirmed match. If the field is missing the result is
  // undefined, and the card then addresses the recipient by name.
  return matchConfirmed === false ? '이 사진으로 편지 남기기' : undefined
}

type Props = {
  suggestion: Suggestion
  /** Of the skeleton that a fresh card takes the place of. */
  seed: number
  onStart: () => void
  onDismiss: () => void
}

export function SuggestionCard({ suggestion, seed, onStart, onDismiss }: Props) {
  // A suggestion without photos gets an empty list: no tiles are drawn, and the overlay of a fresh
  // card is told of one medium instead of none.
  const { sourceLabel, title, recipient, photos = [], pc, fresh } = suggestion
  const { soil } = useColors()
  const { card, label, primaryText } = useCardStyles()
  // May be empty even for a postcard; the card then shows neither front nor title, since the title
  // belongs to suggestions without `pc`.
  const front = suggestedFront(suggestion)
  const offer = offerOf(suggestion)
  // Made for every suggestion, but shown only where there is no offer text. It is then both the
  // label of the button and the text that runs beside the avatar.
  const toPerson = withCasualEge(recipient)
  return (
    // A press anywhere does what the primary button does, which is the one for keys and screen readers.
    <PressCard role="group" accessible={false} tabIndex={-1} onPress={onStart} style={card}>
      <CardHead>
        <Text numberOfLines={1} style={label}>
          {sourceLabel}
        </Text>
        <SparkleSpin />
      </CardHead>
      {!pc && <DigitTightText text={title} style={[styles.title, { color: soil[900] }]} />}
      {pc && front && <Front front={front} label={pc.label} onPress={onStart} />}
      {!pc && photos.length > 0 && <Tiles photos={photos} />}
      <CardButtons label={offer ?? toPerson} onPress={onStart} declineLabel="관심없음" onDecline={onDismiss}>
        {offer ? null : (
          <>
            <RetryImage uri={recipientAvatar(recipient)} style={styles.avatar} />
            <MarqueeText shrinkWhenFits startDelay={1000} laps={2} fadeColor={soil[900]} style={primaryText}>
              {toPerson}
            </MarqueeText>
          </>
        )}
      </CardButtons>
      {fresh && <FreshOverlay label={sourceLabel} mediaCount={photos.length || 1} seed={seed} square={!!pc} />}
    </PressCard>
  )
}

const styles = StyleSheet.create({
  title: {
    marginTop: vs(12),
    fontFamily: fonts.letter,
    fontSize: fv(24),
    lineHeight: 32,
    letterSpacing: -1,
    ...BETWEEN_WORDS,
  },
  tiles: { flexDirection: 'row', gap: 10, marginTop: 12 },
  tile: { flex: 1, aspectRatio: 1, borderRadius: 12, overflow: 'hidden' },
  avatar: { width: 22, height: 22, borderRadius: 11 },
})
