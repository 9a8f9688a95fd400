/*
 * Draws a pressable row with a checkbox icon and a sentence. It keeps no state: a press reports
 * the opposite of isTicked, and the icon changes only when the parent passes the new value back.
 */
import { StyleSheet } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'

/**
 * onChange receives the value wanted next, so a press on an unticked row passes true.
 */
type Props = { text: string; isTicked: boolean; onChange: (isTicked: boolean) => void }

/** A sentence that the user ticks to say that it was understood. */
export function Confirmation({ text, isTicked, onChange }: Props) {
  const { soil, stone } = useColors()
  return (
    <PressCard role="checkbox" aria-checked={isTicked} onPress={() => onChange(!isTicked)} style={styles.row}>
      <FontIcon
        name={isTicked ? 'checkbox' : 'square-outline'}
        size={vs(24)}
        color={isTicked ? soil[900] : stone[500]}
      />
      <Text style={[styles.text, { color: soil[900] }]}>{text}</Text>
    </PressCard>
  )
}

/**
 * The text takes the width left by the icon, so a long sentence wraps inside the row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: vs(10), paddingVertical: pv(10), paddingHorizontal: vs(4) },
  text: { flex: 1, fontSize: 15, lineHeight: 22 },
})
