/*
 * Draws the row of wards as a radio-like set of chips, ending in a plus button. The selection
 * lives in the parent: the row gets the chosen id, marks the chip that matches and reports presses
 * back. Chips and plus button take their base style from the mail filter chips, so a change there
 * shows here too.
 */
import { StyleSheet } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { useMailChipStyles } from '@/components/kit/chips/MailFilterChip'
import { BounceChip } from '@/components/kit/chips/SelectableAvatar'
import { PlusIcon } from '@/components/kit/pictures/icons'
import { pv, vs } from '@/components/kit/scale'
import { PeekingRow } from '@/components/kit/scrolling/PeekingRow'
import { Text } from '@/components/kit/text/Text'
import { isLight, SPARKLE_COLOR, useColors } from '@/components/kit/theme'
import type { Ward } from '@/domain/legacy/wards'
import type { Recipient } from '@/domain/records/people/recipient'

function WardChip({ ward, active, onPress }: { ward: Ward; active: boolean; onPress: () => void }) {
  const s = useMailChipStyles()
  // Neon green can't be read on white.
  const showsNeon = !isLight(useColors()) || active
  // Zero notes show no number at all; with three notes the chip reads the name and then 3.
  const count = ward.notes.length
  return (
    <BounceChip active={active}>
      <PressCard role="radio" aria-checked={active} onPress={onPress} style={active ? s.activeChip : s.chip}>
        <Text numberOfLines={1} style={active ? [s.activeLabel, styles.bold] : s.label}>
          {ward.person.name}
        </Text>
        {count > 0 && <Text style={[s.count, styles.bold, showsNeon && styles.neon]}>{count}</Text>}
      </PressCard>
    </BounceChip>
  )
}

/**
 * onPress receives the person and also fires for the chip that is already selected. The parent
 * gives that second press its meaning: on the care page it leads to removing the ward.
 */
type Props = { wards: Ward[]; selected: string; onPress: (person: Recipient) => void; onAdd: () => void }

/** A chip for each ward, with the number of its notes, and one that adds a ward. */
export function WardRow({ wards, selected, onPress, onAdd }: Props) {
  const { soil } = useColors()
  const { chip } = useMailChipStyles()
  // The person's id serves as key and is also what selected is compared with, so both must come
  // from the same kind of id. An id that matches no ward leaves all chips inactive.
  const items = wards.map(ward => ({
    key: ward.person.id,
    view: <WardChip ward={ward} active={ward.person.id === selected} onPress={() => onPress(ward.person)} />,
  }))
  return (
    <PeekingRow items={items} chosen={selected} gap={vs(8)} style={styles.row}>
      <PressCard aria-label="돌봄 대상 추가" onPress={onAdd} style={[chip, styles.add]}>
        <PlusIcon size={vs(20)} color={soil[700]} />
      </PressCard>
    </PeekingRow>
  )
}

const styles = StyleSheet.create({
  row: { flexGrow: 0, marginBottom: pv(16) },
  bold: { fontWeight: 700 },
  neon: { color: SPARKLE_COLOR },
  add: { width: pv(42), paddingHorizontal: 0, justifyContent: 'center' },
})
