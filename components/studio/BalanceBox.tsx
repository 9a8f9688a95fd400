/*
 * Shows the balance on the left and the price of the current choice on the right, both as rolling
 * numbers. It calculates nothing: the total and whether the balance covers it come with the bill.
 * The balance starts to roll at 150 ms and the price at 500 ms, so they are read in that order.
 */
import { StyleSheet, View } from 'react-native'
import { AnimatedVeluBottle } from '@/components/kit/liquid/bottle/AnimatedVeluBottle'
import { pv, vs } from '@/components/kit/scale'
import { OdometerText } from '@/components/kit/text/OdometerText'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors, WARNING_RED } from '@/components/kit/theme'
import type { MediaBill, MediaOffer } from '@/domain/studio/mediaOffer'

type Props = { offer: MediaOffer; bill: MediaBill }

/** What the user has, beside what the letter takes, or what it takes for now. */
export function BalanceBox({ offer: { points, extraLater }, bill: { total, isEnough } }: Props) {
  const { soil } = useColors()
  // Colours the price, its unit and the word before it. The balance stays dark even when it is too
  // small.
  const color = isEnough ? soil[900] : WARNING_RED
  return (
    <View style={[styles.box, { backgroundColor: soil[25] }]}>
      <View style={styles.bottle}>
        <AnimatedVeluBottle width={vs(21)} bold />
      </View>
      <OdometerText value={points} delay={150} fade={soil[25]} style={[styles.number, { color: soil[900] }]} />
      <Text style={[styles.unit, styles.apart, { color: soil[900] }]}>ml</Text>
      {!!extraLater && <Text style={[styles.unit, styles.now, { color }]}>지금</Text>}
      <OdometerText value={total} delay={500} fade={soil[25]} style={[styles.number, { color }]} />
      <Text style={[styles.unit, { color }]}>{isEnough ? 'ml 사용됨' : 'ml 필요'}</Text>
    </View>
  )
}

/**
 * `apart` lets the balance's unit take the free width, which pushes the price to the right edge.
 */
const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: pv(60),
    paddingHorizontal: vs(18),
    borderRadius: radius.lg,
  },
  bottle: { marginRight: vs(10) },
  number: { fontSize: 21, fontWeight: 700 },
  unit: { marginLeft: 2, marginTop: 3, fontSize: 15, fontWeight: 600 },
  apart: { flex: 1 },
  now: { marginRight: 4 },
})
