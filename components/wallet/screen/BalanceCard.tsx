/*
 * Shows the wallet's balance as one large pressable card, with a bottle, a rolling figure and a
 * sentence on how much narration the amount buys. `worthOf` turns the ml into three pieces of that
 * sentence, so that the middle one can be set in bold. Two corner buttons join later: a timer
 * flips `hasCorners`, which mounts them, starts their springs and triggers one haptic. The card
 * keeps no balance of its own; amount, roll key and handlers come from the caller.
 */
import { type ReactNode, useEffect } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { AnimatedVeluBottle } from '@/components/kit/liquid/bottle/AnimatedVeluBottle'
import { VeluColorWheelButton } from '@/components/kit/liquid/color/VeluColorWheelButton'
import { useElapsed } from '@/components/kit/motion/useElapsed'
import { useSpringIn } from '@/components/kit/motion/useSpringIn'
import { hs, pv, vs } from '@/components/kit/scale'
import { OdometerText } from '@/components/kit/text/OdometerText'
import { Text } from '@/components/kit/text/Text'
import { CARD_SHADOW, fonts, radius, useColors } from '@/components/kit/theme'
import { mediumHaptic } from '@/device/system/haptics'
import { grouped } from '@/domain/korean/koreanNumbers'
import { NARRATION_MIN_ML, NARRATION_SECONDS_PER_ML } from '@/domain/wallet/prices'

/**
 * Counted from the mounting of the card. The corner buttons don't exist before that, so they can't
 * be pressed early either.
 */
const CORNERS_AFTER_MS = 600
const CORNER_INSET = 16

/**
 * The spring runs from 0 to 1 when this mounts, so the caller delays the entrance by not rendering
 * it yet. `side` becomes the style key, which pins the button to the left or the right edge.
 */
function Corner({ side, children }: { side: 'left' | 'right'; children: ReactNode }) {
  const scale = useSpringIn(0, 1, { speed: 14, bounciness: 14 })
  return (
    <Animated.View style={[styles.corner, { [side]: CORNER_INSET, transform: [{ scale }] }]}>{children}</Animated.View>
  )
}

/** What an amount is worth, said after 낭독영상; the second part stands out. */
function worthOf(ml: number) {
  // The first piece follows 낭독영상 directly: the particle 은 must touch the noun, while the other
  // sentence needs a space there.
  if (ml < NARRATION_MIN_ML) return ['은 ', `${NARRATION_MIN_ML}ml`, '부터 만들 수 있어요']
  const seconds = ml * NARRATION_SECONDS_PER_ML
  // Minutes are rounded down, so the card never promises more than the balance covers: 59 seconds
  // stay 59초, 119 become 1분, and 1,300 become 21분.
  const length = seconds < 60 ? `${seconds}초` : `${grouped(Math.floor(seconds / 60))}분`
  return [' ', `약 ${length}`, ' 분량을 더 만들 수 있어요']
}

type Props = {
  ml: number
  /** Each change rolls the figure in again. */
  rollKey: number
  /**
   * Supplied ready-made by the caller; the card only decides where and when it appears.
   */
  planButton: ReactNode
  onPress: () => void
  onPressColor: () => void
}

/** The balance as a bottle and a figure, with what it is worth. */
export function BalanceCard({ ml, rollKey, planButton, onPress, onPressColor }: Props) {
  const { card, soil, stone } = useColors()
  const hasCorners = useElapsed(CORNERS_AFTER_MS)
  // Runs on mount too, hence the check; the haptic then falls together with the corners.
  useEffect(() => {
    if (hasCorners) mediumHaptic()
  }, [hasCorners])

  const [before, amount, after] = worthOf(ml)
  // Shared by the number and its unit, so both keep one font and colour; `styles.unit` comes later
  // in the list and makes the unit smaller.
  const figure = [styles.figure, { color: soil[900] }]
  return (
    <View style={styles.block}>
      <PressCard
        accessibilityHint="병으로 펼쳐 봐요"
        onPress={onPress}
        style={[styles.card, { backgroundColor: card }]}
      >
        <AnimatedVeluBottle width={vs(170)} riseFromBottom />
        <View style={styles.amount}>
          <OdometerText key={rollKey} value={ml} fade={card} style={figure} />
          <Text style={[figure, styles.unit]}>ml</Text>
        </View>
        <View style={[styles.worth, { backgroundColor: soil[25] }]}>
          <Text style={[styles.worthText, { color: soil[700] }]}>
            낭독영상{before}
            <Text style={[styles.worthText, styles.bold, { color: soil[900] }]}>{amount}</Text>
            {after}
          </Text>
        </View>
      </PressCard>
      {/* Over the card and not in it: a button can't hold another. */}
      {hasCorners && <Corner side="left">{planButton}</Corner>}
      {hasCorners && (
        <Corner side="right">
          <VeluColorWheelButton size={vs(40)} onPress={onPressColor} />
        </Corner>
      )}
      <Text style={[styles.note, { color: stone[500] }]}>
        {"여기서는 포인트 대신 '벨루(ml)'를 써요\nml은 '밀리리터'라고 불러주세요"}
      </Text>
    </View>
  )
}

/**
 * The corners are positioned absolutely and take no room in the layout. The card's top padding is
 * larger by `vs(40)`, the same size as the colour button.
 */
const styles = StyleSheet.create({
  block: { marginTop: vs(10) },
  card: { ...CARD_SHADOW, alignItems: 'center', borderRadius: radius.xl, padding: hs(20), paddingTop: pv(20) + vs(40) },
  corner: { position: 'absolute', top: CORNER_INSET },
  amount: { flexDirection: 'row', alignItems: 'center', gap: 2, marginTop: pv(24), marginBottom: pv(32) },
  figure: { fontFamily: fonts.display, fontSize: 38 },
  unit: { fontSize: 30, marginTop: 6 },
  worth: { alignSelf: 'stretch', borderRadius: radius.lg, paddingVertical: pv(16), paddingHorizontal: hs(12) },
  worthText: { fontSize: 16, lineHeight: 22, textAlign: 'center' },
  bold: { fontWeight: 700 },
  note: { fontSize: 14, lineHeight: 21, textAlign: 'center', marginTop: pv(24) },
})
