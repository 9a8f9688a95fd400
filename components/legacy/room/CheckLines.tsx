/*
 * Draws each sentence of a list beside a check badge. The sentence is also its React key, so the
 * lines of one list must differ.
 */
import { StyleSheet, View } from 'react-native'
import { CheckBadge } from '@/components/kit/pictures/CheckBadge'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'

/** What a sheet explains above its button, point by point. */
export function CheckLines({ lines }: { lines: string[] }) {
  const { soil } = useColors()
  return (
    <View style={styles.lines}>
      {lines.map(line => (
        <View key={line} style={styles.line}>
          <View style={styles.badge}>
            <CheckBadge />
          </View>
          <Text style={[styles.text, { color: soil[700] }]}>{line}</Text>
        </View>
      ))}
    </View>
  )
}

/**
 * `flex: 1` leaves the text the width beside the badge, so a long sentence wraps there instead of
 * running under it.
 */
const styles = StyleSheet.create({
  lines: { gap: pv(14), marginBottom: pv(28), paddingHorizontal: vs(6) },
  line: { flexDirection: 'row', gap: vs(10) },
  badge: { marginTop: 2 },
  text: { flex: 1, fontSize: 15, lineHeight: 22, fontWeight: 500 },
})
