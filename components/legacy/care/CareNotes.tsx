/*
 * Shows a ward's notes as chips, with a box above them for a new one, and opens a single sheet for
 * adding, correcting and removing. What is written passes through confirm, which turns down
 * duplicates and overflow before anything is sent. Accepted changes go to useCareSave as functions
 * from the current notes to the new ones.
 */
import { useState } from 'react'
import { NewNoteBox, NoteChip, NoteChips } from '@/components/kit/fields/NoteChips'
import { NoteEntry } from '@/components/kit/fields/NoteEntry'
import { SheetAbout } from '@/components/kit/sheets/SheetAbout'
import { pickPetNoteExamples } from '@/data/examples/petNoteExamples'
import { pickRecipientNoteExamples } from '@/data/examples/recipientNoteExamples'
import { withTexts } from '@/domain/changes'
import { CARE_NOTE_MAX_LENGTH, MAX_CARE_NOTES, type Ward } from '@/domain/legacy/wards'
import { showToast } from '@/stores/notices/toast'
import { CareSection } from './CareSection'
import { useCareSave } from './useCareSave'

/** Short wishes about a ward, the newest first. */
export function CareNotes({ ward: { person, notes } }: { ward: Ward }) {
  // Null is closed, an empty object is a new note, and a note is the one being corrected. The text
  // itself identifies the note and keys its chip, so notes must stay unique.
  const [sheet, openSheet] = useState<{ note?: string } | null>(null)
  const close = () => openSheet(null)
  const { save, isSaving } = useCareSave(person.id, close)
  const pickNoteExamples = (count: number) =>
    person.isPet ? pickPetNoteExamples(count, person.relation) : pickRecipientNoteExamples(count)

  // A refusal closes the sheet, unlike a failed save, which keeps it open.
  const refuse = (reason: string) => {
    showToast(reason, 'info')
    close()
  }
  // The duplicate check comes first, so in a full list a repeated text is reported as a repeat and
  // not as one too many. The limit does not concern corrections, which replace a note.
  const confirm = (text: string, note?: string) => {
    const isNew = note === undefined
    if (notes.includes(text)) refuse(isNew ? '이미 등록된 당부예요' : '이미 있는 당부예요')
    else if (isNew && notes.length >= MAX_CARE_NOTES) refuse(`당부는 최대 ${MAX_CARE_NOTES}개까지 남길 수 있어요`)
    else save(({ notes }) => ({ notes: withTexts(notes, [text], note) }))
  }
  return (
    <CareSection title="당부하고 싶은 말을 적어주세요">
      <NewNoteBox pickExamples={pickNoteExamples} onPress={() => openSheet({})} />
      {notes.length > 0 && (
        <NoteChips>
          {notes.map(note => (
            <NoteChip key={note} onPress={() => openSheet({ note })}>
              {note}
            </NoteChip>
          ))}
        </NoteChips>
      )}
      <SheetAbout about={sheet} onClose={close} keepOpen={isSaving}>
        {({ note }) => (
          <NoteEntry
            key={note}
            name="당부"
            note={note}
            pickExamples={pickNoteExamples}
            maxLength={CARE_NOTE_MAX_LENGTH}
            isBusy={isSaving}
            onSave={text => confirm(text, note)}
            saveLabel={note === undefined ? '추가하기' : '저장하기'}
            onRemove={
              note === undefined ? undefined : () => save(({ notes }) => ({ notes: withTexts(notes, [], note) }))
            }
            removeLabel="삭제"
          />
        )}
      </SheetAbout>
    </CareSection>
  )
}
