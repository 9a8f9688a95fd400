import { type ReactNode, type Ref, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { PopChip } from '@/components/kit/chips/PopChip'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { ValueBox } from './Entry'

/** Gives as many notes as are asked for, to show what one could be. */
export type PickExamples = (count: number) => string[]

/** Looks like an empty field, and opens the sheet in which a note is written. Its examples stay while it is shown. */
export function NewNoteBox({ pickExamples, onPress }: { pickExamples: PickExamples; onPress: () => void }) {
  const [examples] = useState(() => pickExamples(3).join(', '))
  return <ValueBox name="메모 추가" value="" placeholder={`예: ${examples} 등등`} numberOfLines={0} onPress={onPress} />
}

/** Short notes in as many rows as they need. */
export const NoteChips = ({ children }: { children: ReactNode }) => <View style={styles.chips}>{children}</View>

type Props = {
  /** Tells where the chip stands; it doesn't move while the chip springs. */
  ref?: Ref<View>
  /** Whether the chip springs in when it is first drawn. */
  pop?: boolean
  onPress: () => void
  children: string
}

export function NoteChip({ ref, pop = false, onPress, children }: Props) {
  const { card, soil } = useColors()
  return (
    <View ref={ref} collapsable={false} style={styles.place}>
      <PopChip pop={pop} onPress={onPress} style={[styles.chip, { backgroundColor: card }]}>
        <Text style={[styles.note, { color: soil[900] }]}>{children}</Text>
      </PopChip>
    </View>
  )
}

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: vs(8), marginTop: pv(14) },
  place: { maxWidth: '100%' },
  chip: { paddingVertical: pv(13), paddingHorizontal: vs(16), borderRadius: radius.lg },
  note: { fontSize: 17, lineHeight: 25, fontWeight: 500 },
})
