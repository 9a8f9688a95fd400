import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { vs } from '@/components/kit/scale'
import { isLight, useColors } from '@/components/kit/theme'

const BARS = [0.28, 0.5, 0.82, 0.62, 1, 0.72, 0.9, 0.44, 0.66, 0.34]

/** The tile of a voice note. */
export function WaveThumb({ size = vs(52), style }: { size?: number; style?: StyleProp<ViewStyle> }) {
  const colors = useColors()
  const { sage, soil } = colors
  // In the dark theme the tile would have nearly the colour of its card, and the bars that of the tile.
  const [tile, bar] = isLight(colors) ? [sage[100], sage[500]] : [soil[100], sage[700]]
  return (
    <View
      role="img"
      aria-label="음성"
      collapsable={false}
      style={[styles.tile, { width: size, height: size, backgroundColor: tile }, style]}
    >
      <View style={styles.bars}>
        {BARS.map(share => (
          <View key={share} style={[styles.bar, { height: Math.max(3, share * 0.46 * size), backgroundColor: bar }]} />
        ))}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  tile: { borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  bars: { width: '68%', flexDirection: 'row', alignItems: 'center', gap: 2.5 },
  bar: { flex: 1, borderRadius: 2 },
})
