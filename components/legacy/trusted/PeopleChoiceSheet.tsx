import { useState } from 'react'
import { PersonList, PersonRow } from '@/components/kit/pickers/PersonList'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { BottomSheetButton } from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetPrompt } from '@/components/kit/sheets/BottomSheetPrompt'
import { type Ticks, withTicks } from '@/domain/changes'
import { type Named, whyUnreached } from '@/domain/legacy/trustedPeople'
import { useAuthStore } from '@/stores/account/auth'

export const NO_CANDIDATES = '인연 탭에서 사람을 먼저 추가해 주세요.'

/**
 * What is ticked in a `PeopleChoiceSheet`. It holds only the ticks that were made here: whoever was chosen on another
 * device meanwhile stays chosen, and so do saved ids without a row.
 */
export function usePeopleChoice(saved: readonly string[]) {
  const [visible, setVisible] = useState(false)
  const [ticks, setTicks] = useState<Ticks>([])
  const staged = withTicks(saved, ticks)
  return {
    visible,
    staged,
    hasSaved: saved.length > 0,
    open: () => {
      setTicks([])
      setVisible(true)
    },
    /** Opens it with the same ticks again. */
    reopen: () => setVisible(true),
    close: () => setVisible(false),
    toggle: (id: string) =>
      setTicks(ticks => [...ticks.filter(tick => tick.id !== id), { id, isOn: !staged.includes(id) }]),
    /** The same choice, made to the ids as they are by now. */
    madeTo: (ids: readonly string[]) => withTicks(ids, ticks),
  }
}

type Props = {
  choice: ReturnType<typeof usePeopleChoice>
  question: string
  /** What the chosen are called: 확인인, 돌봐줄 사람. */
  title: string
  candidates: readonly Named[]
  isSaving: boolean
  onConfirm: () => void
  onClosed?: () => void
}

/** Names the people for one task after the user's death, or takes all of them off it. */
export function PeopleChoiceSheet({ choice, question, title, candidates, isSaving, onConfirm, onClosed }: Props) {
  const { visible, staged, hasSaved, close, toggle } = choice
  const isEmpty = staged.length === 0
  const user = useAuthStore(store => store.user)
  return (
    <BottomSheet visible={visible} onClose={close} onClosed={onClosed} dragWholeArea={false}>
      <BottomSheetPrompt>{question}</BottomSheetPrompt>
      <PersonList emptyMessage={NO_CANDIDATES}>
        {candidates.map(person => (
          <PersonRow
            key={person.id}
            person={person}
            note={whyUnreached(person, user)}
            picked={staged.includes(person.id)}
            onPress={() => toggle(person.id)}
          />
        ))}
      </PersonList>
      <BottomSheetButton disabled={isSaving || (isEmpty && !hasSaved)} onPress={onConfirm}>
        {isEmpty && hasSaved ? `${title} 지정 해제하기` : `${title} 선택하기`}
      </BottomSheetButton>
    </BottomSheet>
  )
}
