/*
 * Shows the ml of each day as a bar chart in a panel that unfolds and folds with `isOpen`. The
 * panel's height is animated here, while each `Bar` runs its own delayed growth, so the bars rise
 * one after another in the opening panel. Bars are scaled to the best day of the set. The content
 * stays mounted while folded and is then hidden from screen readers.
 */
import { useEffect, useState } from 'react'
import { Animated, Easing, StyleSheet, View } from 'react-native'
import { vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { fonts, radius, useColors } from '@/components/kit/theme'
import type { ChargeStats } from '@/domain/records/wallet/games'
import { useVeluColor } from '@/stores/look/veluColor'
import { unfold } from './unfolding'

const GRAPH_HEIGHT = vs(220)
/**
 * What a column needs besides its bar must fit into the 97: 42 and 10 for the foot, 16 for the
 * label and 6 between label and bar make 74, which leaves 23 free above the tallest.
 */
const TALLEST_BAR = GRAPH_HEIGHT - 97
/**
 * Keeps a day with very little visible beside a large one. A day with nothing gets no bar at all.
 */
const SHORTEST_BAR = 8

function Bar({ ml, height, order, isOpen }: { ml: number; height: number; order: number; isOpen: boolean }) {
  const { soil, stone } = useColors()
  const backgroundColor = useVeluColor()
  const [grown] = useState(() => new Animated.Value(0))
  useEffect(() => {
    if (!isOpen) return
    // Each bar starts 90 ms after the one before: the fourth, of order 3, waits 320 + 270 = 590
    // ms. The native driver can't animate a height, so it is off.
    const timing = { delay: 320 + 90 * order, duration: 450, easing: Easing.out(Easing.cubic), useNativeDriver: false }
    const growth = Animated.timing(grown, { toValue: 1, ...timing })
    // Back to 0 before each opening, since a bar keeps its height when the panel is shut and would
    // otherwise already stand there.
    grown.setValue(0)
    growth.start()
    // Shutting the panel early stops the growth where it is, and the bar folds away at that
    // height.
    return () => growth.stop()
  }, [isOpen, grown, order])
  // The label stays invisible for the first half of the growth and then fades in. It sits on top
  // of the bar and is carried up by it.
  return (
    <>
      <Animated.View style={{ opacity: grown.interpolate({ inputRange: [0, 0.5, 1], outputRange: [0, 0, 1] }) }}>
        <Text numberOfLines={1} style={[styles.label, { color: ml > 0 ? soil[900] : stone[300] }]}>
          {ml}ml
        </Text>
      </Animated.View>
      <Animated.View style={[styles.bar, { backgroundColor, height: Animated.multiply(grown, height) }]} />
    </>
  )
}

/** What each of the last days has brought, in a panel that folds away. */
export function WeekGraph({ days, isOpen }: { days: ChargeStats['days']; isOpen: boolean }) {
  const { soil, stone, hairlineStrong } = useColors()
  const [height] = useState(() => new Animated.Value(0))
  useEffect(() => {
    const shut = { toValue: 0, duration: 300, easing: Easing.in(Easing.cubic), useNativeDriver: false }
    // Both directions move the same value, and a new animation on it ends the running one, so a
    // quick second press turns the panel round from where it stands.
    const move = isOpen ? unfold(height, GRAPH_HEIGHT) : Animated.timing(height, shut)
    move.start()
  }, [isOpen, height])

  // The 1 prevents a division by zero when all days are 0, and gives a usable maximum for an empty
  // list. If the tallest bar is 123 and the best day 10 ml, a day of 2 ml gets 24.6; with a best
  // day of 100, 1 ml would get 1.23 and is raised to 8.
  const maxMl = Math.max(1, ...days.map(({ ml }) => ml))
  // The last entry is labelled as today, so `days` must run from oldest to newest. The others lose
  // the year: "2000-03-07" becomes "03.07".
  return (
    <Animated.View aria-hidden={!isOpen} style={[styles.panel, { height }]}>
      {days.map(({ date, ml }, order) => (
        <View key={date} accessible style={styles.day}>
          <Bar
            ml={ml}
            height={ml > 0 ? Math.max(SHORTEST_BAR, (ml / maxMl) * TALLEST_BAR) : 0}
            order={order}
            isOpen={isOpen}
          />
          <View style={[styles.foot, { borderColor: hairlineStrong }]}>
            {order === days.length - 1 ? (
              <Text
                numberOfLines={1}
                style={[styles.label, styles.today, { backgroundColor: soil[25], color: soil[900] }]}
              >
                오늘
              </Text>
            ) : (
              <Text numberOfLines={1} style={[styles.label, { color: stone[500] }]}>
                {date.slice(5).replace('-', '.')}
              </Text>
            )}
          </View>
        </View>
      ))}
    </Animated.View>
  )
}

/**
 * Each day has the full height from the start and the panel clips it, so opening uncovers the
 * chart without squeezing it.
 */
const styles = StyleSheet.create({
  panel: { flexDirection: 'row', overflow: 'hidden' },
  day: { flex: 1, height: GRAPH_HEIGHT, alignItems: 'center', justifyContent: 'flex-end' },
  label: { fontFamily: fonts.medium, fontSize: 12, lineHeight: 16 },
  bar: { width: 30, marginTop: 6, borderTopLeftRadius: 15, borderTopRightRadius: 15 },
  foot: {
    alignSelf: 'stretch',
    height: 42,
    marginBottom: 10,
    alignItems: 'center',
    justifyContent: 'center',
    borderTopWidth: 1,
  },
  today: { paddingHorizontal: vs(7), paddingVertical: 3, borderRadius: radius.full },
})
