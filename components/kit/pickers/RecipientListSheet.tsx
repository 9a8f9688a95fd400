/*
 * Lists people with checkboxes in a bottom sheet and gives the ticked ids to the parent. Ticks
 * live here as an ordered list of ids, for one choice as for several. The confirm button does not
 * call the parent directly: `handOver` goes through `useSheetChoice`, whose `onClosed` the sheet
 * calls at its end.
 */
import { useState } from 'react'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { BottomSheetButton } from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetPrompt } from '@/components/kit/sheets/BottomSheetPrompt'
import { useSheetChoice } from '@/components/kit/sheets/useSheetChoice'
import type { Recipient } from '@/domain/records/people/recipient'
import { PersonList, PersonRow } from './PersonList'

/**
 * `multiple` decides which callback must be given, so a caller cannot pair it with the wrong one.
 */
type Choice =
  | { multiple?: false; onSelect: (id: string) => void }
  | {
      multiple: true
      /** In the order in which they were ticked. */
      onSelectMany: (ids: string[]) => void
    }

type Props = Choice & {
  visible: boolean
  title: string
  recipients: readonly Recipient[]
  emptyMessage?: string
  onClose: () => void
}

/** Picks one of the user's people, or several. The choice is handed over once the sheet has gone. */
export function RecipientListSheet({
  visible,
  title,
  recipients,
  emptyMessage = '고를 수 있는 인연이 없어요',
  onClose,
  ...choice
}: Props) {
  const [picked, setPicked] = useState<string[]>([])
  const { choose, onClosed } = useSheetChoice(onClose)
  const [wasVisible, setWasVisible] = useState(visible)
  // Clears the ticks of the last time during the render that opens the sheet, so old ticks are not
  // drawn first. `wasVisible` must be updated along with it, or the render would repeat without
  // end.
  if (visible !== wasVisible) {
    setWasVisible(visible)
    if (visible) setPicked([])
  }

  const toggle = (id: string) => {
    // With several, ticking a, b, a, a gives [a], [a, b], [b], [b, a]. With one, a new id replaces
    // the old, and the same id empties the list.
    if (picked.includes(id)) setPicked(picked.filter(other => other !== id))
    else setPicked(choice.multiple ? [...picked, id] : [id])
  }
  const handOver = () => {
    // `choice` is kept in one piece so that this check tells TypeScript which callback exists.
    if (choice.multiple) choice.onSelectMany(picked)
    else if (picked[0]) choice.onSelect(picked[0])
  }
  return (
    <BottomSheet visible={visible} onClose={onClose} onClosed={onClosed} dragWholeArea={false}>
      <BottomSheetPrompt>{title}</BottomSheetPrompt>
      <PersonList emptyMessage={emptyMessage}>
        {recipients.map(person => (
          <PersonRow
            key={person.id}
            person={person}
            picked={picked.includes(person.id)}
            onPress={() => toggle(person.id)}
          />
        ))}
      </PersonList>
      {recipients.length > 0 && (
        <BottomSheetButton disabled={picked.length === 0} onPress={choose(handOver)}>
          확인
        </BottomSheetButton>
      )}
    </BottomSheet>
  )
}
