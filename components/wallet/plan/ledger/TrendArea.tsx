/*
 * Draws the balances of a period as one filled shape that is uncovered over time. The balances
 * become heights, and trendPolygon combines these with the measured width and the elapsed time
 * into the points of the polygon. A screen reader gets the same balances as a list of amounts.
 */
import { StyleSheet, View } from 'react-native'
import Svg, { Polygon } from 'react-native-svg'
import { useReveal } from '@/components/kit/motion/useReveal'
import { fv, pv } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { useMeasuredSize } from '@/components/kit/useMeasuredSize'
import { grouped } from '@/domain/korean/koreanNumbers'
import type { VeluStats } from '@/domain/records/wallet/velu'
import { mdShort, TREND_HEIGHT, trendHeights, trendMs, trendPolygon } from '@/domain/wallet/ledgerChart'
import { useVeluColor } from '@/stores/look/veluColor'

/** How the balance has moved, drawn from the left after `waitMs`. */
export function TrendArea({ buckets, waitMs }: { buckets: VeluStats['buckets']; waitMs: number }) {
  const { stone } = useColors()
  const color = useVeluColor()
  // There is no size until the first layout, and the drawing is left out until then. The area has
  // a fixed height from its style, so the axis below doesn't jump when the drawing appears.
  const [size, measure] = useMeasuredSize()
  const elapsedMs = useReveal(trendMs(buckets.length), waitMs)
  // One value per bucket, in the order of the buckets. The axis below relies on that order: it
  // takes the date on the left from the first bucket and names the right end as today.
  const balances = buckets.map(({ balance }) => balance)
  const label = [styles.label, { color: stone[500] }]
  return (
    <View accessible role="img" aria-label={`벨루의 흐름: ${balances.map(ml => `${grouped(ml)}ml`).join(', ')}`}>
      <View onLayout={measure} style={styles.area}>
        {size && (
          <Svg {...size}>
            <Polygon points={trendPolygon(trendHeights(balances), size.width, elapsedMs)} fill={color} />
          </Svg>
        )}
      </View>
      <View style={styles.axis}>
        <Text style={label}>{mdShort(buckets[0]?.start ?? '')}</Text>
        <Text style={label}>오늘</Text>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  area: { height: TREND_HEIGHT, marginTop: pv(16) },
  axis: { flexDirection: 'row', justifyContent: 'space-between', marginTop: pv(6) },
  label: { fontSize: fv(12), lineHeight: fv(16) },
})
