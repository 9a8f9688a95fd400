/*
 * Offers the font scales as a row of radio chips beneath a setting row. The chosen scale lives in
 * a shared store: pressing a chip writes it there, and the store's new value renders the chips
 * again with the right one marked.
 */
import { StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { SettingRow } from '@/components/settings/SettingRow'
import { selectionHaptic } from '@/device/system/haptics'
import { FONT_SCALES, useFontScaleStore } from '@/stores/look/fontScale'

/**
 * Each chip looks up its label by its scale, so every entry of FONT_SCALES needs a key here; 1.1
 * gives '크게'.
 */
const LABELS: Record<(typeof FONT_SCALES)[number], string> = { 0.9: '작게', 1: '보통', 1.1: '크게', 1.2: '더 크게' }

export function FontSizeSetting() {
  const { sage, soil, white } = useColors()
  const { scale, setScale } = useFontScaleStore()
  // The card's own haptic is switched off because the press handler gives the selection haptic
  // itself.
  const chips = (
    <View role="radiogroup" aria-label="글자 크기" collapsable={false} style={styles.chips}>
      {FONT_SCALES.map(size => (
        <PressCard
          key={size}
          role="radio"
          aria-checked={size === scale}
          haptic={false}
          onPress={() => {
            selectionHaptic()
            setScale(size)
          }}
          style={[styles.chip, { backgroundColor: size === scale ? sage[500] : soil[25] }]}
        >
          <Text style={[styles.label, { color: size === scale ? white : soil[700] }]}>{LABELS[size]}</Text>
        </PressCard>
      ))}
    </View>
  )
  return <SettingRow title="글자 크기" sub="편지와 앱 전체의 글자 크기가 바뀌어요" below={chips} />
}

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', gap: vs(8), marginBottom: pv(4) },
  chip: { flex: 1, alignItems: 'center', paddingVertical: pv(12), borderRadius: radius.md },
  label: { fontSize: 15, fontWeight: 600 },
})
