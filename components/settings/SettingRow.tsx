import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppSwitch } from '@/components/kit/buttons/AppSwitch'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'

type RowProps = { title: string; sub?: string; onPress?: () => void; children?: ReactNode }

/** One setting on a card of its own. With `onPress` it leads on; a control of its own goes to its right end. */
export function SettingRow({ title, sub, onPress, children }: RowProps) {
  const { card, soil, stone } = useColors()
  return (
    <PressCard onPress={onPress} style={[styles.row, { backgroundColor: card }]}>
      <View style={styles.texts}>
        <Text style={[styles.title, { color: soil[900] }]}>{title}</Text>
        {sub && <Text style={[styles.sub, { color: stone[500] }]}>{sub}</Text>}
      </View>
      {children}
      {onPress && <FontIcon name="chevron-forward" size={vs(18)} color={stone[300]} />}
    </PressCard>
  )
}

type SwitchProps = { title: string; sub: string; isOn: boolean; disabled?: boolean; onChange: (isOn: boolean) => void }

export function SettingSwitch({ title, sub, isOn, disabled, onChange }: SwitchProps) {
  return (
    <View aria-disabled={disabled} style={disabled && styles.dimmed}>
      <SettingRow title={title} sub={sub}>
        <AppSwitch aria-label={title} value={isOn} disabled={disabled} onValueChange={onChange} />
      </SettingRow>
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: vs(12),
    minHeight: pv(72),
    borderRadius: radius.lg,
    paddingHorizontal: vs(20),
    paddingVertical: pv(14),
    marginBottom: pv(10),
  },
  texts: { flex: 1, gap: 3 },
  title: { fontSize: 17, fontWeight: 600 },
  sub: { fontSize: 14, lineHeight: 20 },
  dimmed: { opacity: 0.4 },
})
