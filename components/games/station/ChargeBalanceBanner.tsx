/*
 * Draws the balance as a card with a filling bottle and a rolling figure and, when there is
 * something to tell, a row of lines that opens a graph. The animations are replayed by changing
 * keys, which mounts their components anew. Whether the graph is open is kept in the row, so it is
 * closed again if the row goes away and returns.
 */
import { useEffect, useState } from 'react'
import { Animated, Easing, Pressable, StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { AnimatedVeluBottle } from '@/components/kit/liquid/bottle/AnimatedVeluBottle'
import { useProgress } from '@/components/kit/motion/useProgress'
import { useBannerSizes } from '@/components/kit/notices/bannerStyles'
import { CopyLines } from '@/components/kit/notices/CopyLines'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { fv, hs, pv, vs } from '@/components/kit/scale'
import { OdometerText } from '@/components/kit/text/OdometerText'
import { SpokenText } from '@/components/kit/text/SpokenText'
import { Text } from '@/components/kit/text/Text'
import { CARD_SHADOW, fonts, radius, useColors } from '@/components/kit/theme'
import { tapHaptic } from '@/device/system/haptics'
import type { ChargeStats } from '@/domain/records/wallet/games'
import { GraphIcon } from './GraphIcon'
import { unfold } from './unfolding'
import { WeekGraph } from './WeekGraph'

const BOTTLE_WIDTH = vs(29)
const BUTTON = vs(36)
const SPIN_EASE = Easing.out(Easing.cubic)

function CloseGlyph({ color }: { color: string }) {
  // Starts on mounting, and the glyph is mounted each time the graph opens, so each opening spins
  // it. 1800 degrees are five full turns, which leave the cross upright.
  const spin = useProgress(1500, { easing: SPIN_EASE })
  const rotate = spin.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '1800deg'] })
  return (
    <Animated.View style={{ transform: [{ rotate }] }}>
      <FontIcon name="close" size={20} color={color} />
    </Animated.View>
  )
}

/** Unfolds as it appears. A press opens the graph beneath it. */
function CopyRow({ lines, days }: { lines: string[]; days: ChargeStats['days'] }) {
  const { soil, hairline } = useColors()
  const { itemH } = useBannerSizes()
  const [isGraphOpen, setGraphOpen] = useState(false)
  const [height] = useState(() => new Animated.Value(0))
  // The height has to be reckoned because it is animated from 0: the top border of 1, the padding
  // above and below, and one item. With pv(12) at 12 and an item of 40 that is 65. It must agree
  // with `copyRow`, as the box clips whatever does not fit.
  useEffect(() => unfold(height, 1 + 2 * pv(12) + itemH).start(), [height, itemH])
  const toggle = () => {
    tapHaptic()
    setGraphOpen(!isGraphOpen)
  }
  // New lines give CopyLines a new key, so they play from the start. The graph stands outside the
  // folding box, whose fixed height would cut it off.
  return (
    <>
      <Animated.View style={[styles.fold, { height }]}>
        <Pressable
          role="button"
          aria-expanded={isGraphOpen}
          onPress={toggle}
          style={({ pressed }) => [styles.copyRow, { borderColor: hairline }, pressed && styles.pressed]}
        >
          <View style={styles.copy}>
            <CopyLines key={lines.join('|')} lines={lines} itemH={itemH} play />
          </View>
          <SpokenText>최근 7일 그래프</SpokenText>
          <View style={[styles.button, { backgroundColor: soil[25] }]}>
            {isGraphOpen ? <CloseGlyph color={soil[900]} /> : <GraphIcon color={soil[900]} />}
          </View>
        </Pressable>
      </Animated.View>
      <WeekGraph days={days} isOpen={isGraphOpen} />
    </>
  )
}

type Props = {
  points: number
  /** Each change lets the bottle fill and the figure roll again. */
  rollKey: number
  lines: string[] | null
  /**
   * The row needs both the lines and the days; while either is missing, only the balance is shown.
   */
  days?: ChargeStats['days']
  onPress: () => void
}

/** The balance, two lines on today, and on request the last seven days. */
export function ChargeBalanceBanner({ points, rollKey, lines, days, onPress }: Props) {
  const { card, soil } = useColors()
  // Shared by the number and its unit, which lays its own smaller size over it.
  const figure = [styles.figure, { color: soil[900] }]
  // The bottle is mounted anew for a new rollKey only, the figure for a new balance as well. With
  // 100 points and rollKey 2 its key is "100 2", so a change in either number makes it roll.
  return (
    <View style={[styles.card, { backgroundColor: card }]}>
      <PressCard accessibilityHint="병으로 펼쳐 봐요" onPress={onPress} style={styles.balance}>
        <SpokenText>내 벨루</SpokenText>
        <View style={styles.bottle}>
          <AnimatedVeluBottle key={rollKey} width={BOTTLE_WIDTH} bold riseFromBottom />
        </View>
        <OdometerText key={`${points} ${rollKey}`} value={points} fade={card} style={figure} />
        <Text style={[figure, styles.unit]}>ml</Text>
      </PressCard>
      {lines && days && <CopyRow lines={lines} days={days} />}
    </View>
  )
}

/**
 * The bottle's height follows from its width: 29 would give 29 × 338 / 261 = 37.6, rounded to 38.
 * The button's radius is half its width, which makes it a circle.
 */
const styles = StyleSheet.create({
  card: { ...CARD_SHADOW, marginTop: vs(10), paddingHorizontal: hs(20), borderRadius: radius.lg },
  balance: { flexDirection: 'row', alignItems: 'center', gap: 2, paddingVertical: pv(16) },
  bottle: { flex: 1, height: Math.round((BOTTLE_WIDTH * 338) / 261), alignItems: 'flex-start' },
  figure: { fontFamily: fonts.display, fontSize: fv(30) },
  unit: { fontSize: fv(18), marginTop: vs(8) },
  fold: { overflow: 'hidden' },
  copyRow: { flexDirection: 'row', alignItems: 'center', gap: hs(12), paddingVertical: pv(12), borderTopWidth: 1 },
  pressed: { opacity: 0.85 },
  copy: { flex: 1 },
  button: { width: BUTTON, height: BUTTON, borderRadius: BUTTON / 2, alignItems: 'center', justifyContent: 'center' },
})
