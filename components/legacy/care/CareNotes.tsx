import { useState } from 'react'
import { NewNoteBox, NoteChip, NoteChips } from '@/components/kit/fields/NoteChips'
import { NoteEntry } from '@/components/kit/fields/NoteEntry'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { pickPetNoteExamples } from '@/data/examples/petNoteExamples'
import { pickRecipientNoteExamples } from '@/data/examples/recipientNoteExamples'
import { withTexts } from '@/domain/changes'
import { CARE_NOTE_MAX_LENGTH, MAX_CARE_NOTES, type Ward } from '@/domain/legacy/wards'
import { showToast } from '@/stores/notices/toast'
import { CareSection } from './CareSection'
import { useCareSave } from './useCareSave'

/** Short wishes about a ward, the newest first. */
export function CareNotes({ ward: { person, notes } }: { ward: Ward }) {
  const [{ isOpen, note }, setSheet] = useState<{ isOpen: boolean; note?: string }>({ isOpen: false })
  const close = () => setSheet(sheet => ({ ...sheet, isOpen: false }))
  const { save, isSaving } = useCareSave(person.id, close)
  const pickNoteExamples = (count: number) =>
    person.isPet ? pickPetNoteExamples(count, person.relation) : pickRecipientNoteExamples(count)

  const isNew = note === undefined
  const refuse = (reason: string) => {
    showToast(reason, 'info')
    close()
  }
  const confirm = (text: string) => {
    if (notes.includes(text)) refuse(isNew ? '이미 등록된 당부예요' : '이미 있는 당부예요')
    else if (isNew && notes.length >= MAX_CARE_NOTES) refuse(`당부는 최대 ${MAX_CARE_NOTES}개까지 남길 수 있어요`)
    else save(({ notes }) => ({ notes: withTexts(notes, [text], note) }))
  }
  return (
    <CareSection title="당부하고 싶은 말을 적어주세요">
      <NewNoteBox pickExamples={pickNoteExamples} onPress={() => setSheet({ isOpen: true })} />
      {notes.length > 0 && (
        <NoteChips>
          {notes.map(note => (
            <NoteChip key={note} onPress={() => setSheet({ isOpen: true, note })}>
              {note}
            </NoteChip>
          ))}
        </NoteChips>
      )}
      <BottomSheet visible={isOpen} onClose={close} keepOpen={isSaving}>
        <NoteEntry
          key={note}
          name="당부"
          note={note}
          pickExamples={pickNoteExamples}
          maxLength={CARE_NOTE_MAX_LENGTH}
          isBusy={isSaving}
          onSave={confirm}
          saveLabel={isNew ? '추가하기' : '저장하기'}
          onRemove={isNew ? undefined : () => save(({ notes }) => ({ notes: withTexts(notes, [], note) }))}
          removeLabel="삭제"
        />
      </BottomSheet>
    </CareSection>
  )
}
