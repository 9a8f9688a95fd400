/*
 * Draws one note as a pill with its category, then its label and its detail. It holds no state and
 * handles no press, so whoever shows it adds the card and the gestures around it. An empty detail,
 * which the form allows, takes up no line.
 */
import { StyleSheet, View } from 'react-native'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { isLight, radius, useColors } from '@/components/kit/theme'
import type { VaultItem } from '@/domain/records/legacy/legacy'

/** What a note of the vault says, to its writer and to its readers. */
export function VaultNote({ item: { category, label, detail } }: { item: VaultItem }) {
  // Kept whole, not just destructured, because `isLight` needs the palette to choose the pill's
  // background.
  const colors = useColors()
  const { sage, soil, stone } = colors
  return (
    <View style={styles.note}>
      <View style={[styles.pill, { backgroundColor: isLight(colors) ? sage[100] : soil[100] }]}>
        <Text style={[styles.category, { color: sage[700] }]}>{category}</Text>
      </View>
      <Text style={[styles.label, { color: soil[900] }]}>{label}</Text>
      {!!detail && <Text style={[styles.detail, { color: stone[500] }]}>{detail}</Text>}
    </View>
  )
}

const styles = StyleSheet.create({
  note: { gap: pv(6) },
  pill: { alignSelf: 'flex-start', paddingVertical: pv(4), paddingHorizontal: vs(10), borderRadius: radius.full },
  category: { fontSize: 12, fontWeight: 600 },
  label: { fontSize: 17, lineHeight: 24, fontWeight: 700 },
  detail: { fontSize: 15, lineHeight: 22 },
})
