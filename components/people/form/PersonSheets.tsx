/*
 * Renders the sheets of the person page from one value, form.sheet, whose kind decides which of
 * them is open. Since there is a single value, two of these cannot be open together. The question
 * about unsaved changes is separate and follows the form's guard.
 */
import { BottomSheetButton } from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetPrompt } from '@/components/kit/sheets/BottomSheetPrompt'
import { SaveConfirmSheet } from '@/components/kit/sheets/SaveConfirmSheet'
import { SheetAbout } from '@/components/kit/sheets/SheetAbout'
import { AnniversarySheet } from './AnniversarySheet'
import { PersonFieldEntry } from './PersonFieldEntry'
import { PetWordEntry } from './PetWordEntry'
import { withDay } from './personForm'
import type { PersonForm } from './usePersonForm'

/** What the person page asks for above itself, whichever part of it is shown. */
export function PersonSheets({ form }: { form: PersonForm }) {
  const { isNew, values, change, canSave, isSaving, saveLabel, submit, guard, sheet, closeSheet } = form
  const removeDay = (id: string) => {
    change(({ anniversaries }) => ({ anniversaries: anniversaries.filter(day => day.id !== id) }))
    closeSheet()
  }
  // These three kinds share one sheet. The kind "note" is left out because PersonNotes shows its
  // own.
  const isEntry = sheet?.kind === 'field' || sheet?.kind === 'petWord' || sheet?.kind === 'anniversaryRemoval'
  const day = sheet?.kind === 'anniversary' ? sheet.day : null
  return (
    <>
      <SheetAbout about={isEntry ? sheet : null} onClose={closeSheet}>
        {entry => {
          if (entry.kind === 'field') return <PersonFieldEntry key={entry.field} form={form} field={entry.field} />
          if (entry.kind === 'petWord') return <PetWordEntry form={form} word={entry.word} />
          // Only "anniversaryRemoval" is left at this point, which is why entry.day can be read.
          return (
            <>
              <BottomSheetPrompt>정말 삭제하시겠어요?</BottomSheetPrompt>
              <BottomSheetButton onPress={() => removeDay(entry.day.id)}>삭제</BottomSheetButton>
            </>
          )
        }}
      </SheetAbout>
      <AnniversarySheet
        visible={sheet?.kind === 'anniversary'}
        initial={day}
        onClose={closeSheet}
        onSubmit={entered => {
          // An edited day keeps its id, so that withDay can match it with the old entry. A new day
          // gets one from the clock and the number of days: with two days present it ends in _2.
          const id = day?.id ?? `a_${Date.now()}_${values.anniversaries.length}`
          change(({ anniversaries }) => ({ anniversaries: withDay(anniversaries, { id, ...entered }) }))
        }}
      />
      <SaveConfirmSheet
        visible={guard.isAsking}
        title={isNew ? '입력한 내용을 추가할까요?' : '수정한 내용을 저장할까요?'}
        discardLabel={isNew ? '추가 안 함' : '저장 안 함'}
        saveLabel={saveLabel}
        saving={!canSave || isSaving}
        onSave={() => {
          // The guard's question is withdrawn first, then the form is submitted as if by the save
          // bar.
          guard.stay()
          submit()
        }}
        onDiscard={guard.goOn}
        onClose={guard.stay}
        onClosed={guard.onClosed}
      />
    </>
  )
}
