/*
 * Draws the shut card and its unfolding from two animated values: cover turns the front cover over
 * to the left, and flap turns the last page out from over the middle one. The middle page lies at
 * the bottom, with a still inner cover, the flap and the front cover stacked on it in that order.
 * Both moving panels hold two faces that swap at the half-way point. With both values at 1 the
 * three pages lie side by side.
 */
import type { ReactNode } from 'react'
import { Animated, Pressable, StyleSheet, View } from 'react-native'
import { BrandLine } from '@/components/cards/BrandLine'
import { CardCover } from '@/components/cards/cover/CardCover'
import { VELU_CARD_FONT } from '@/components/cards/veluCardFont'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { fv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { fonts } from '@/components/kit/theme'
import { hasCardArt } from '@/data/cardArt/registry'
import { BETWEEN_WORDS } from '@/device/drawing/wordBreak'
import { Inert } from '@/device/input/focus/inert'
import { cardCopyrightColor, cardEventView, isVeluCard } from '@/domain/cards/cardEvents'
import type { CardStageData, PageSize } from './cardStageData'
import type { Spread } from './useSpread'

export const PERSPECTIVE = 1400

const ramp = (value: Animated.Value, inputRange: number[], outputRange: number[]) =>
  value.interpolate({ inputRange, outputRange, extrapolate: 'clamp' })

/** A panel that moves is drawn once for each of its faces, which change places half-way. */
export const shownUntilHalf = (value: Animated.Value) => ({ opacity: ramp(value, [0.499, 0.5], [1, 0]) })
export const shownFromHalf = (value: Animated.Value) => ({ opacity: ramp(value, [0.499, 0.5], [0, 1]) })

/**
 * Turns a panel about its left edge instead of its centre. The last entry is applied to the points
 * first: with a width of 300 the edge at -150 moves to 0, stays there during the rotation, and
 * goes back to -150.
 */
const hinge = (value: Animated.Value, outputRange: string[], width: number) => [
  { perspective: PERSPECTIVE },
  { translateX: -width / 2 },
  { rotateY: value.interpolate({ inputRange: [0, 1], outputRange }) },
  { translateX: width / 2 },
]

/**
 * An empty fromLabel leaves the cover's centre empty. With '엄마가' the first line reads '엄마가 보낸', or
 * '엄마가 남긴' when lines is 'fromTheDead'; the kind of card follows on the second.
 */
function InnerCover({ d: { event, bg, lines, fromLabel, fromAvatar } }: { d: CardStageData }) {
  const { fg, label } = cardEventView(event, bg)
  const sender = (
    <View style={styles.sender}>
      {!!fromAvatar && <RetryImage uri={fromAvatar} style={styles.avatar} />}
      <Text style={[styles.from, BETWEEN_WORDS, { color: fg }, isVeluCard(event) && VELU_CARD_FONT]}>
        {`${fromLabel} ${lines === 'fromTheDead' ? '남긴' : '보낸'}\n${label} 카드`}
      </Text>
    </View>
  )
  return (
    <CardCover event={event} bg={bg} showText={false} center={fromLabel ? sender : undefined} style={styles.cover} />
  )
}

function FrontCover({ d: { event, bg, live, art } }: { d: CardStageData }) {
  return (
    <CardCover
      event={event}
      bg={bg}
      veluLive={live}
      art={art}
      showText={!hasCardArt(art)}
      footer={<BrandLine color={cardCopyrightColor(event, bg)} style={styles.brand} />}
      style={styles.cover}
    />
  )
}

type Props = { d: CardStageData; size: PageSize; spread: Spread; pages: ReactNode[]; onTap: () => void }

/** The card while it is shut or folding. Wholly unfolded, it looks like the open spread at its middle page. */
export function FoldedCard({ d, size, spread: { cover, flap }, pages: [first, middle, last], onTap }: Props) {
  const { width } = size
  // At flap 0 the flap lies folded over the middle page but is invisible, and the still inner
  // cover shows in its place. The flap appears between 0.02 and 0.03, and only from 0.03 does the
  // still one fade, so the picture doesn't drop out in between.
  const flapMoves = { opacity: ramp(flap, [0.02, 0.03], [0, 1]), transform: hinge(flap, ['-180deg', '0deg'], width) }
  // The panels are inert and hidden from screen readers; one Pressable on top takes the tap. A
  // face on an underside is mirrored by scaleX -1, because the half turn mirrors it again and it
  // then reads the right way round. The veil darkens the front cover up to 0.5 at half-way, starts
  // at 0.4 on the other face and fades to 0 as that lands.
  return (
    <View style={[styles.card, size]}>
      <Inert when>
        <View aria-hidden style={styles.panels}>
          {middle}
          <Animated.View style={[styles.layer, { opacity: ramp(flap, [0.03, 0.1], [1, 0]) }]}>
            <InnerCover d={d} />
          </Animated.View>
          <Animated.View style={[styles.flap, size, { left: width }, flapMoves]}>
            <Animated.View style={[styles.layer, styles.underside, styles.shadow, shownUntilHalf(flap)]}>
              <InnerCover d={d} />
            </Animated.View>
            <Animated.View style={[styles.layer, shownFromHalf(flap)]}>{last}</Animated.View>
          </Animated.View>
          <Animated.View style={[styles.layer, { transform: hinge(cover, ['0deg', '-180deg'], width) }]}>
            <Animated.View style={[styles.layer, styles.shadow, shownUntilHalf(cover)]}>
              <FrontCover d={d} />
              <Animated.View style={[styles.layer, styles.veil, { opacity: ramp(cover, [0, 0.5], [0, 0.5]) }]} />
            </Animated.View>
            <Animated.View style={[styles.layer, styles.underside, shownFromHalf(cover)]}>
              {first}
              <Animated.View style={[styles.layer, styles.veil, { opacity: ramp(cover, [0.5, 1], [0.4, 0]) }]} />
            </Animated.View>
          </Animated.View>
        </View>
      </Inert>
      <Pressable role="button" aria-label="카드 열기" onPress={onTap} style={styles.layer} />
    </View>
  )
}

const styles = StyleSheet.create({
  card: { alignSelf: 'center' },
  panels: { flex: 1, pointerEvents: 'none' },
  layer: { position: 'absolute', inset: 0 },
  flap: { position: 'absolute', top: 0 },
  underside: { transform: [{ scaleX: -1 }] },
  shadow: { borderRadius: 2, boxShadow: '0 6px 16px rgba(13,11,9,0.1)' },
  veil: { backgroundColor: '#1A0000' },
  cover: { flex: 1, borderRadius: 2 },
  brand: { textAlign: 'center', marginBottom: vs(14) },
  sender: { alignItems: 'center', gap: vs(18), paddingHorizontal: vs(20) },
  avatar: { width: 100, height: 100, borderRadius: 50, backgroundColor: 'rgba(255,255,255,0.2)' },
  from: { fontFamily: fonts.letter, fontSize: fv(24), lineHeight: fv(34), letterSpacing: -1, textAlign: 'center' },
})
