/*
 * Draws a gift of velu as a square card that turns over. The front shows the bottle and the
 * amount, the back tells who gave it, when, and whether a sent one was taken. FlipSquare owns the
 * turning, and the resulting flip state decides which face is hidden from screen readers, whether
 * the bottle moves and whether a press opens the gift. Each turn is also reported through
 * useLifting, so that the list can raise this card above its neighbours.
 */
import { useRef } from 'react'
import { Animated, Pressable, StyleSheet, View } from 'react-native'
import { BrandLine } from '@/components/cards/BrandLine'
import { useCardLive } from '@/components/cards/cover/useCardLive'
import { CardMotion } from '@/components/cards/motion/CardMotion'
import { ModeChip } from '@/components/kit/chips/ModeChip'
import { AnimatedVeluBottle } from '@/components/kit/liquid/bottle/AnimatedVeluBottle'
import { FlipSquare, useFlipSquare } from '@/components/kit/motion/FlipSquare'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { fv, fvf, hs, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { CARD_SHADOW, radius, useColors } from '@/components/kit/theme'
import { RecipientRow } from '@/components/letters/RecipientRow'
import { tapHaptic } from '@/device/system/haptics'
import { grouped } from '@/domain/korean/koreanNumbers'
import type { GiftItem } from '@/domain/mailbox/mailItems'
import { nim } from '@/domain/people/names'
import type { VeluGift } from '@/domain/records/wallet/velu'
import { formatFullDateTime, relativeTimeKo } from '@/domain/time/dateTexts'
import { isDarkHex, veluOnColor } from '@/domain/wallet/veluColor'
import { useGiftPerson } from '@/services/wallet/veluGiftQueries'
import { useVeluGiftViewStore } from '@/stores/wallet/veluGiftView'
import { useLifting } from './liftedCard'
import { CardHead } from './PlainCard'

/**
 * The bottle's width as a part of the square's side: a side of 360 gives about 151.
 */
const BOTTLE_SHARE = 0.4185

/**
 * Here side is the measured length of the square, whereas the gift's own side, read in Back, says
 * whether it was sent.
 */
type FrontProps = { gift: VeluGift; now: Date; side: number; isLive: boolean; isUp: boolean }

/**
 * The bottle moves only while the card is live and its front is up, at 30 frames a second at most,
 * so a turned card does not spend work on a face nobody sees. The confetti depends on being live
 * alone and is taken out of the tree when the card is not.
 */
function Front({ gift, now, side, isLive, isUp }: FrontProps) {
  const { soil } = useColors()
  const { phrase, avatar } = useGiftPerson(gift)
  return (
    <>
      <View style={styles.head}>
        <CardHead
          ground="paper"
          stateChip={gift.status !== 'claimed' && <ModeChip label="안 받음" sparkle />}
          time={relativeTimeKo(gift.createdAt, now)}
        >
          <RecipientRow text={phrase} avatars={[avatar]} avatarSide="right" />
        </CardHead>
      </View>
      <View style={styles.aboveBottle} />
      <AnimatedVeluBottle width={BOTTLE_SHARE * side} level={1} active={isLive && isUp} maxFps={30} />
      <Text style={[styles.amount, { color: soil[900] }]}>{grouped(gift.ml)}ml</Text>
      <View style={styles.belowAmount} />
      {isLive && <CardMotion kind="confetti" height={side} lite />}
    </>
  )
}

function Back({ gift }: { gift: VeluGift }) {
  const { side, status, veluColor, createdAt } = gift
  const { who, phrase, avatar } = useGiftPerson(gift)
  const { soil, stone } = useColors()
  const isSent = side === 'sent'
  // Without a velu colour the back lies on the theme's card colour, so theme inks serve. On a velu
  // colour the ink must suit that colour instead, whatever the theme.
  const ink = veluColor ? veluOnColor(veluColor) : soil[900]
  // White at 0.72 on a dark colour, near-black at 0.62 on a light one. The result is used only
  // when the gift has a colour.
  const quietOnColor = isDarkHex(veluColor ?? '') ? 'rgba(255,255,255,0.72)' : 'rgba(26,29,33,0.62)'
  const quiet = veluColor ? quietOnColor : stone[400]
  // Lines that do not apply become false or empty and are filtered out before joining. A sent,
  // unclaimed gift with a colour gives three lines; a received one without a colour gives only the
  // date.
  const details = [
    `${formatFullDateTime(createdAt)}에 선물했어요`,
    isSent && (status === 'claimed' ? '받았어요' : '아직 받지 않았어요'),
    veluColor && `이 배경색은 ${isSent ? '내' : `${nim(who)}의`} 벨루 컬러예요`,
  ]
  return (
    <>
      <RetryImage uri={avatar} style={styles.avatar} />
      <Text numberOfLines={2} style={[styles.name, { color: ink }]}>
        {`${phrase} 보낸 벨루병`}
      </Text>
      <Text style={[styles.details, { color: quiet }]}>{details.filter(Boolean).join('\n')}</Text>
      <BrandLine color={quiet} style={styles.brand} />
    </>
  )
}

/** A gift among the letters: its bottle, which opens it, and on the back who gave it and when. */
export function VeluGiftInboxCard({ item: { key, gift }, now }: { item: GiftItem; now: Date }) {
  const { card } = useColors()
  // Handed to the Pressable that fills the square, so that useCardLive can judge this card by its
  // place on the screen.
  const square = useRef<View>(null)
  const isLive = useCardLive(square, true)
  // Only the callback is taken. It writes this card's key to the shared store, and the card does
  // not read back whether it is lifted.
  const { onFlip } = useLifting(key)
  const flip = useFlipSquare(onFlip)
  const { size, flipped, frontStyle, backStyle } = flip
  // The haptic answers a press on either face, but only the front opens the gift. The store is
  // reached through getState, so the card does not render again when another gift is shown.
  const press = () => {
    tapHaptic()
    if (!flipped) useVeluGiftViewStore.getState().show(gift)
  }
  // The front waits for a measured size, because its bottle and confetti are sized from the
  // square's side. The back needs no measure and is there from the start.
  return (
    <FlipSquare flip={flip} label="선물 카드 뒤집어 보기">
      <Pressable ref={square} role="button" onPress={press} style={styles.button}>
        <Animated.View aria-hidden={flipped} style={[styles.face, { backgroundColor: card }, frontStyle]}>
          {size && <Front gift={gift} now={now} side={size.width} isLive={isLive} isUp={!flipped} />}
        </Animated.View>
        <Animated.View
          aria-hidden={!flipped}
          style={[styles.face, { backgroundColor: gift.veluColor ?? card }, backStyle]}
        >
          <Back gift={gift} />
        </Animated.View>
      </Pressable>
    </FlipSquare>
  )
}

/**
 * Both faces fill the square and take no touches, so a press reaches the Pressable beneath
 * whichever is up. The two spacers split the height left over by the bottle and the amount 65 to
 * 35: of 120 left, 78 goes above and 42 below.
 */
const styles = StyleSheet.create({
  button: { ...StyleSheet.absoluteFill, borderRadius: radius.lg },
  face: {
    ...StyleSheet.absoluteFill,
    ...CARD_SHADOW,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.lg,
    overflow: 'hidden',
    pointerEvents: 'none',
  },
  head: { position: 'absolute', top: vs(10), left: hs(16), right: hs(16) },
  // The bottle stands below the middle, clear of the head.
  aboveBottle: { flex: 65 },
  belowAmount: { flex: 35 },
  amount: { marginTop: vs(12), fontSize: fvf(31.2), lineHeight: fvf(39), fontWeight: 700 },
  avatar: { width: vs(108), height: vs(108), borderRadius: radius.full },
  name: { marginTop: vs(16), marginHorizontal: hs(20), fontSize: fv(26), fontWeight: 700, textAlign: 'center' },
  details: { marginTop: vs(10), marginHorizontal: hs(20), fontSize: fv(14), lineHeight: fv(21), textAlign: 'center' },
  brand: { position: 'absolute', bottom: vs(16) },
})
