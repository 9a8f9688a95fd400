/*
 * A row of equally wide chips, one for each entry of `GENDERS`, that behaves as a radio group. The
 * component keeps no choice of its own: the chip whose value equals `value` is lit, and a press
 * hands its value to `onChange`. The highlight moves once the parent passes the new value back
 * down.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { selectionHaptic } from '@/device/system/haptics'
import { GENDERS } from '@/domain/account/genders'
import type { Gender } from '@/domain/records/account/user'

export function GenderChoice({ value, onChange }: { value: Gender | null; onChange: (gender: Gender) => void }) {
  const colors = useColors()
  return (
    <View role="radiogroup" aria-label="성별" collapsable={false} style={styles.row}>
      {GENDERS.map(gender => {
        // Before a choice `value` is null, which equals no gender, so no chip is lit.
        const isChosen = gender.value === value
        return (
          <Pressable
            key={gender.value}
            role="radio"
            aria-checked={isChosen}
            onPress={() => {
              // Pressing the chip that is already lit gets here too, so `onChange` can report the
              // same value again.
              selectionHaptic()
              onChange(gender.value)
            }}
            style={({ pressed }) => [
              styles.chip,
              { backgroundColor: isChosen ? colors.sage[500] : colors.card },
              pressed && styles.pressed,
            ]}
          >
            <Text style={[styles.label, { color: isChosen ? colors.white : colors.stone[500] }]}>{gender.label}</Text>
          </Pressable>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: vs(8) },
  chip: { flex: 1, alignItems: 'center', paddingVertical: pv(15), borderRadius: radius.md },
  pressed: { opacity: 0.7 },
  label: { fontSize: 18, fontWeight: 700 },
})
