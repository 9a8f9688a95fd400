/*
 * Draws a chart with a pair of bars for each bucket, one for what was earned and one for what was
 * spent, with a legend and a link to the history below. All bars share one scale, taken from the
 * largest single amount, so the two kinds can be compared. The time from useReveal goes through
 * stagger to give each pair its own growth factor. A tap highlights a bucket and also tells the
 * parent through onPick.
 */
import { router } from 'expo-router'
import { useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { TapScale } from '@/components/kit/buttons/PressCard'
import { useReveal } from '@/components/kit/motion/useReveal'
import { fv, pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { grouped } from '@/domain/korean/koreanNumbers'
import type { VeluStats } from '@/domain/records/wallet/velu'
import { barHeight, dayOfMonth, mdShort, seqMs, stagger } from '@/domain/wallet/ledgerChart'
import { useVeluColor } from '@/stores/look/veluColor'

/**
 * Includes the baseline. The line lies at 91 and is 1 high, and the pairs are 91 high with their
 * bars aligned to the bottom, so the bars stand on the line without covering it.
 */
const CHART_HEIGHT = 92
const CORNER = 4
/**
 * Passed to both seqMs and stagger. The two need the same values, or the clock would not fit the
 * growth of the bars.
 */
const GROWTH = { duration: 650, step: 90 }
const GROW_AFTER_MS = 1000

/** Bars of one height read as one block: an inner corner is round only where it stands free. */
function BarPair({ earned, spent }: { earned: number; spent: number }) {
  // A corner is squared when the neighbour is at least as high. With earned at 40 and spent at 60,
  // the earned bar loses its right corner and the spent bar keeps its left one; at equal heights
  // both are squared and the tops join.
  const { soil } = useColors()
  const color = useVeluColor()
  return (
    <View style={styles.pair}>
      <View style={[styles.bar, { height: earned, backgroundColor: color }, spent >= earned && styles.squareRight]} />
      <View style={[styles.bar, { height: spent, backgroundColor: soil[900] }, earned >= spent && styles.squareLeft]} />
    </View>
  )
}

function Legend({ color, text }: { color: string; text: string }) {
  const { stone } = useColors()
  return (
    <View style={styles.legend}>
      <View style={[styles.dot, { backgroundColor: color }]} />
      <Text style={[styles.small, { color: stone[500] }]}>{text}</Text>
    </View>
  )
}

/** What was earned and spent on each day or in each week. */
export function LedgerBars({ stats: { unit, buckets, totals }, onPick }: { stats: VeluStats; onPick: () => void }) {
  const { soil, stone } = useColors()
  const color = useVeluColor()
  const last = buckets.length - 1
  // An index, not a date, so it holds only for this set of buckets. It starts at the last one.
  // VeluLedger keys this component by unit, which resets the choice when the figures of another
  // unit arrive.
  const [picked, setPicked] = useState(last)
  const elapsedMs = useReveal(seqMs(buckets.length, GROWTH), GROW_AFTER_MS)
  // The 1 keeps the scale above zero when every amount is 0, and gives Math.max an argument when
  // there are no buckets.
  const topMl = Math.max(1, ...buckets.flatMap(({ earned, spent }) => [earned, spent]))
  // The last bucket is named as today or as the latest week, and the others by their date. The
  // same label is used below the bars and in the text for screen readers.
  const labelOf = (start: string, index: number) => {
    if (unit === 'day') return index === last ? '오늘' : dayOfMonth(start)
    return index === last ? '최근' : mdShort(start)
  }
  return (
    <>
      <View style={styles.chart}>
        <View style={[styles.baseline, { backgroundColor: soil[100] }]} />
        {buckets.map(({ start, earned, spent }, index) => {
          // Both heights of a pair are multiplied by this factor, so the two bars grow in step and
          // keep their proportion.
          const grown = stagger(index, elapsedMs, GROWTH)
          const ink = index === picked ? [styles.strong, { color: soil[900] }] : { color: stone[500] }
          return (
            <Pressable
              key={start}
              role="button"
              aria-label={`${labelOf(start, index)}, 얻은 벨루 ${grouped(earned)}ml, 쓴 벨루 ${grouped(spent)}ml`}
              hitSlop={2}
              onPress={() => {
                setPicked(index)
                // VeluLedger passes showMore here, so the first tap on a bar also opens the
                // details. Later taps only move the highlight.
                onPick()
              }}
              style={styles.column}
            >
              <BarPair earned={grown * barHeight(earned, topMl)} spent={grown * barHeight(spent, topMl)} />
              <Text numberOfLines={1} style={[styles.label, ink]}>
                {labelOf(start, index)}
              </Text>
            </Pressable>
          )
        })}
        {totals.earned + totals.spent === 0 && (
          <Text style={[styles.small, styles.empty, { color: stone[500] }]}>이 기간엔 벨루 기록이 아직 없어요</Text>
        )}
      </View>
      <View style={styles.foot}>
        <Legend color={color} text="얻은 벨루" />
        <Legend color={soil[900]} text="쓴 벨루" />
        <View style={styles.link}>
          <TapScale hitSlop={10} onPress={() => router.push('/settings/points?tab=history')} style={styles.linkButton}>
            <Text style={[styles.small, styles.strong, { color: soil[900] }]}>내역 보기 ›</Text>
          </TapScale>
        </View>
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  chart: { flexDirection: 'row', marginTop: pv(12) },
  baseline: { position: 'absolute', top: CHART_HEIGHT - 1, left: 0, right: 0, height: 1 },
  column: { flex: 1 },
  pair: { flexDirection: 'row', alignItems: 'flex-end', height: CHART_HEIGHT - 1, paddingHorizontal: 3 },
  bar: { flex: 1, borderTopLeftRadius: CORNER, borderTopRightRadius: CORNER },
  squareRight: { borderTopRightRadius: 0 },
  squareLeft: { borderTopLeftRadius: 0 },
  label: { marginTop: pv(7), fontSize: fv(12), lineHeight: fv(16), textAlign: 'center' },
  small: { fontSize: fv(13), lineHeight: fv(18) },
  strong: { fontWeight: 600 },
  empty: { position: 'absolute', top: 56, left: 0, right: 0, textAlign: 'center', pointerEvents: 'none' },
  foot: { flexDirection: 'row', alignItems: 'center', gap: vs(12), marginTop: pv(10) },
  legend: { flexDirection: 'row', alignItems: 'center', gap: vs(5) },
  dot: { width: vs(8), height: vs(8), borderRadius: radius.full },
  link: { marginLeft: 'auto' },
  linkButton: { paddingVertical: pv(4) },
})
