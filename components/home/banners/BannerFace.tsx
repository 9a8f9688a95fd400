/*
 * Draws the words, the icon and the label of one home card, and puts the same words together for a
 * screen reader. A card that invites to write gets one more line, the offer, in both, so the
 * spoken name keeps to what is seen. The face holds no state: the moving parts of its pictures
 * come in from the parent.
 */
import { StyleSheet, View } from 'react-native'
import { BannerIcon } from '@/components/icons/BannerIcon'
import type { useBannerIcons } from '@/components/icons/useBannerIcons'
import { SparkleIcon } from '@/components/kit/pictures/icons'
import { fv, S24_BLEND, vs } from '@/components/kit/scale'
import { DigitTightText } from '@/components/kit/text/DigitTightText'
import { Text } from '@/components/kit/text/Text'
import { fonts, SPARKLE_COLOR, useColors } from '@/components/kit/theme'
import { MovingView } from '@/device/drawing/movingView'
import { BETWEEN_WORDS } from '@/device/drawing/wordBreak'
import type { HomeCard } from '@/domain/home/homeCards'
import { oneLine } from '@/domain/oneLine'

/**
 * The line height of the label is 1.42 times this, so both grow together.
 */
const LABEL_SIZE = fv(38) + S24_BLEND
const OFFER = '벨루가 초안을 도와드립니다'

/** All that stands on a card, as it is spoken. */
export const bannerName = ({ text, does, label }: HomeCard) =>
  [oneLine(text), ...(does === 'write' ? [OFFER] : []), label].join(', ')

/**
 * Taken from the hook's own result, so the types follow it. BannerPanel calls the hook once and
 * hands the same players and sparkle to each face.
 */
type Props = Pick<ReturnType<typeof useBannerIcons>, 'players' | 'sparkle'> & { card: HomeCard }

/** What stands on a card: a few lines above, its icon and one large word below. Spaces keep their words apart. */
export function BannerFace({ card, players, sparkle }: Props) {
  const ink = { color: useColors().soil[900] }
  return (
    <View style={styles.face}>
      <View style={styles.copy}>
        <DigitTightText text={`${card.text} `} style={[styles.line, BETWEEN_WORDS, ink]} />
        {card.does === 'write' && (
          <View style={styles.offer}>
            <Text style={[styles.line, ink]}>{OFFER}</Text>
            <MovingView style={{ transform: [{ rotate: sparkle }] }}>
              <SparkleIcon size={vs(18)} color={SPARKLE_COLOR} />
            </MovingView>
          </View>
        )}
      </View>
      <View style={styles.foot}>
        <BannerIcon players={players} kind={card.kind} />
        <Text numberOfLines={1} style={[styles.label, ink]}>
          {` ${card.label}`}
        </Text>
      </View>
    </View>
  )
}

/**
 * The face lets touches through, so that the button around it in BannerCarousel gets the taps. The
 * label takes the width that the icon leaves, and is cut to one line there.
 */
const styles = StyleSheet.create({
  face: { flex: 1, justifyContent: 'space-between', pointerEvents: 'none' },
  copy: { marginLeft: vs(24), marginTop: vs(30), marginRight: vs(32) },
  line: { flexShrink: 1, fontFamily: fonts.letter, fontSize: fv(22), lineHeight: fv(34), letterSpacing: -1.3 },
  offer: { flexDirection: 'row', alignItems: 'center', gap: vs(6) },
  foot: { flexDirection: 'row', alignItems: 'center', margin: vs(32), marginTop: 0 },
  label: {
    flex: 1,
    fontFamily: fonts.letter,
    fontSize: LABEL_SIZE,
    lineHeight: 1.42 * LABEL_SIZE,
    letterSpacing: -1.3,
    textAlign: 'right',
  },
})
