import { useState } from 'react'
import { PersonList, PersonRow } from '@/components/kit/pickers/PersonList'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { BottomSheetButton } from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetPrompt } from '@/components/kit/sheets/BottomSheetPrompt'
import { isReachable, type Named } from '@/domain/legacy/trustedPeople'

export const NO_CANDIDATES = '인연 탭에서 사람을 먼저 초대해 주세요.'

/** The ids that are ticked in a `PeopleChoiceSheet`, in the order of ticking. Saved ids without a row stay among them. */
export function usePeopleChoice(saved: readonly string[]) {
  const [visible, setVisible] = useState(false)
  const [staged, setStaged] = useState<string[]>([])
  const openWith = (ids: readonly string[]) => {
    setStaged([...ids])
    setVisible(true)
  }
  return {
    visible,
    staged,
    hasSaved: saved.length > 0,
    open: () => openWith(saved),
    openWith,
    close: () => setVisible(false),
    toggle: (id: string) => setStaged(ids => (ids.includes(id) ? ids.filter(other => other !== id) : [...ids, id])),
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
  return (
    <BottomSheet visible={visible} onClose={close} onClosed={onClosed} dragWholeArea={false}>
      <BottomSheetPrompt>{question}</BottomSheetPrompt>
      <PersonList emptyMessage={NO_CANDIDATES}>
        {candidates.map(person => (
          <PersonRow
            key={person.id}
            person={person}
            note={isReachable(person) ? undefined : '연락처 없음'}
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
