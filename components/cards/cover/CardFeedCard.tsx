/*
 * Builds a list card from two faces that lie in the same square and are turned by one flip state.
 * That state also holds the measured size, from which the fallback title and the back take their
 * dimensions, so both wait for it. The cover is told to show no text: a known art gets a spoken
 * label instead, and an unknown one gives its place to the visible title. A press on the card goes
 * to onPress after a haptic tap, whichever face is up.
 */
import type { ReactNode } from 'react'
import { Animated, Pressable, StyleSheet, View } from 'react-native'
import { CardMessageFace } from '@/components/cards/CardMessageFace'
import { VELU_CARD_FONT } from '@/components/cards/veluCardFont'
import { FLIP_BUTTON, FlipSquare, flipButtonRoom, useFlipSquare } from '@/components/kit/motion/FlipSquare'
import { hs, vs } from '@/components/kit/scale'
import { SpokenText } from '@/components/kit/text/SpokenText'
import { Text } from '@/components/kit/text/Text'
import { fonts, radius } from '@/components/kit/theme'
import { hasCardArt } from '@/data/cardArt/registry'
import { tapHaptic } from '@/device/system/haptics'
import { cardEventView, isVeluCard } from '@/domain/cards/cardEvents'
import { shownTitle } from '@/domain/delivery/letterRecord'
import type { CardSpec } from '@/domain/records/letters/card'
import { CardCover } from './CardCover'

type Props = {
  card: CardSpec
  /** Stands in for an art that this app can't draw. */
  title: string
  /** Decides the lines on the back. */
  seed: string
  /**
   * This and the thumbs are drawn on the front only, inside a face with pointerEvents 'none', so a
   * touch on them counts as a press of the whole card.
   */
  top: ReactNode
  thumbs: ReactNode
  /** Where a strip sits on the card. */
  squareTop?: boolean
  /**
   * Handed to useFlipSquare as it is; nothing here calls it directly.
   */
  onFlip: (isLifted: boolean) => void
  onPress: () => void
}

/** A greeting card in a list: its cover, and two lines on the back, to which a swipe or its button turns it. */
export function CardFeedCard({
  card: { event, bg, live, art, lines },
  title,
  seed,
  top,
  thumbs,
  squareTop,
  onFlip,
  onPress,
}: Props) {
  const look = cardEventView(event, bg)
  const flip = useFlipSquare(onFlip)
  const { size, flipped, frontStyle, backStyle } = flip
  // Zero only until the square has been measured. Whatever is sized by it is guarded by a check of
  // size, so no text is laid out at zero.
  const side = size?.width ?? 0
  // Shared by both faces, so that a card beneath a strip keeps its square top corners when it is
  // turned.
  const face = [styles.face, squareTop && styles.squareTop]
  const named = shownTitle(title)
  // A side of 300 gives type of 22.5 on lines of 33, with 30 of padding on either side.
  const titleLook = { color: look.fg, fontSize: 0.075 * side, lineHeight: 0.11 * side, paddingHorizontal: 0.1 * side }
  const press = () => {
    tapHaptic()
    onPress()
  }
  // Both faces stay mounted while the card turns. Their aria-hidden values are opposite, so a
  // screen reader meets just the one that faces up.
  return (
    <FlipSquare flip={flip} label="카드 뒤집어 보기">
      <Pressable role="button" onPress={press} style={[StyleSheet.absoluteFill, styles.round]}>
        <Animated.View aria-hidden={flipped} style={[face, frontStyle]}>
          <CardCover
            event={event}
            bg={bg}
            veluLive={live}
            art={art}
            artAlign="fill"
            showText={false}
            listMotion
            style={StyleSheet.absoluteFill}
          />
          <View style={styles.top}>{top}</View>
          {hasCardArt(art) ? (
            <SpokenText>{`${look.label} 카드, ${named}`}</SpokenText>
          ) : (
            size && (
              <Text numberOfLines={4} style={[styles.title, titleLook, isVeluCard(event) && VELU_CARD_FONT]}>
                {named}
              </Text>
            )
          )}
          <View style={styles.thumbs}>{thumbs}</View>
        </Animated.View>
        <Animated.View aria-hidden={!flipped} style={[face, { backgroundColor: look.bg }, backStyle]}>
          {size && <CardMessageFace event={event} bg={bg} art={art} lines={lines} seed={seed} w={side} />}
        </Animated.View>
      </Pressable>
    </FlipSquare>
  )
}

const styles = StyleSheet.create({
  round: { borderRadius: radius.lg },
  face: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.lg,
    overflow: 'hidden',
    pointerEvents: 'none',
  },
  squareTop: { borderTopLeftRadius: 0, borderTopRightRadius: 0 },
  title: { fontFamily: fonts.letter, textAlign: 'center' },
  top: { position: 'absolute', top: vs(10), left: hs(16), right: hs(16) },
  // A full row ends before the button.
  thumbs: { position: 'absolute', bottom: vs(16), left: hs(16), right: flipButtonRoom(FLIP_BUTTON) },
})
