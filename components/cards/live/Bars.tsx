import { useEffect, useState } from 'react'
import { Animated, Easing, StyleSheet, View } from 'react-native'
import { Text } from '@/components/kit/text/Text'
import { useLettering } from './lettering'

/** Shares of the chart's height: of nothing, and of the least that is something. */
const STUB = 0.012
const LOWEST = 0.04

type Series = { values: number[]; color: string }
type ColumnProps = { bars: { height: number; color: string }[]; place: number; barWidth: number; stub: number }

function RisingBars({ bars, place, barWidth, stub }: ColumnProps) {
  const [rise] = useState(() => new Animated.Value(0))
  useEffect(() => {
    const timing = { duration: 650, delay: 350 + 30 * place, easing: Easing.out(Easing.cubic) }
    // By height: a pill that is scaled loses its round ends.
    const rising = Animated.timing(rise, { ...timing, toValue: 1, useNativeDriver: false })
    rising.start()
    return () => rising.stop()
  }, [rise, place])
  return bars.map(({ height, color }, series) => (
    <Animated.View
      // biome-ignore lint/suspicious/noArrayIndexKey: a series is its place
      key={series}
      style={{
        width: barWidth,
        height: rise.interpolate({ inputRange: [0, 1], outputRange: [stub, height] }),
        borderRadius: barWidth / 2,
        backgroundColor: color,
      }}
    />
  ))
}

type Props = {
  size: number
  /** Of equal length. A second one stands beside the first, and brings a legend. */
  series: [Series] | [Series, Series]
  caption: string
  /** With labels the chart tells a rhythm, and its largest bar stands out. */
  labels?: string[]
}

/** A small bar chart that rises when it is shown, and again when its figures change. */
export function Bars({ size, series, caption, labels }: Props) {
  const lettering = useLettering(size)
  const [{ values: columns }] = series
  const [width, height] = [0.84 * size, 0.5 * size]
  const column = width / columns.length
  const all = series.flatMap(({ values }) => values)
  const largest = Math.max(...all)
  const heightOf = (value = 0) => height * (value > 0 ? Math.max(value / Math.max(1, largest), LOWEST) : STUB)
  const isPaired = series.length > 1
  const barWidth = column * (isPaired ? 0.34 : columns.length > 7 ? 0.56 : 0.58)
  const gap = 0.02 * size
  const dot = { width: 0.035 * size, height: 0.035 * size, borderRadius: size }
  return (
    <View accessible role="img" aria-label={caption} style={{ alignItems: 'center', gap }}>
      <View key={all.join()} style={[styles.chart, { width, height }]}>
        {columns.map((_, place) => (
          <View
            // biome-ignore lint/suspicious/noArrayIndexKey: a column is its place
            key={place}
            style={[styles.column, { gap: 0.06 * column }, labels && place !== all.indexOf(largest) && styles.dim]}
          >
            <RisingBars
              bars={series.map(({ values, color }) => ({ height: heightOf(values[place]), color }))}
              place={place}
              barWidth={barWidth}
              stub={STUB * height}
            />
          </View>
        ))}
      </View>
      <View style={{ width, height: 0.07 * size }}>
        {labels?.map(
          (label, place) =>
            label !== '' && (
              <Text
                key={label}
                numberOfLines={1}
                style={[lettering('medium', 0.05), styles.label, { left: (place - 1.5) * column, width: 4 * column }]}
              >
                {label}
              </Text>
            ),
        )}
      </View>
      <View style={[styles.caption, { gap }]}>
        {isPaired &&
          series.map(({ color }, place) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a series is its place
            <View key={place} style={[dot, { backgroundColor: color }]} />
          ))}
        <Text style={[lettering('body', 0.06), { opacity: 0.85 }]}>{caption}</Text>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  chart: { flexDirection: 'row' },
  column: { flex: 1, flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'center' },
  dim: { opacity: 0.55 },
  label: { position: 'absolute', opacity: 0.8 },
  caption: { flexDirection: 'row', alignItems: 'center' },
})
