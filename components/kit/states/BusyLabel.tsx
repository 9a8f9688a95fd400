/*
 * Sets a spinner and a label side by side in a centred row. The label stays on one line and is cut
 * when too long; `color` reaches the spinner alone, `textStyle` the words.
 */
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native'
import { Text } from '@/components/kit/text/Text'
import { Spinner } from './Spinner'

type Props = { label: string; color?: string; size?: number; textStyle?: StyleProp<TextStyle>; gap?: number }

/** A spinner that says what it is busy with. */
export function BusyLabel({ label, color, size = 20, textStyle, gap = 8 }: Props) {
  return (
    <View style={[styles.row, { gap }]}>
      <Spinner size={size} color={color} />
      <Text numberOfLines={1} style={textStyle}>
        {label}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' } })
