/*
 * Shows the sheet that the person form currently asks for: a field or pet word entry, the removal
 * of an anniversary, the anniversary editor, or the question about unsaved changes. `sheet` says
 * what to draw and `isSheetOpen` whether it is visible, so the content can remain while a sheet
 * closes. Edits go back through `change`; saving and leaving belong to `submit` and `guard`.
 */
import type { Anniversary } from '../../domain/records/recipient'
import { BottomSheet } from '../kit/BottomSheet'
import { BottomSheetButton } from '../kit/BottomSheetButton'
import { BottomSheetPrompt } from '../kit/BottomSheetPrompt'
import { SaveConfirmSheet } from '../kit/SaveConfirmSheet'
import { AnniversarySheet, type Day } from './AnniversarySheet'
import { PersonFieldEntry } from './PersonFieldEntry'
import { PetWordEntry } from './PetWordEntry'
import type { PersonForm } from './usePersonForm'

/**
 * An edited day keeps its id and its place in the list, and a null `edited` appends. The length in
 * a new id tells apart two days added within one millisecond: the third day of a list ends in
 * `_2`.
 */
const withDay = (days: Anniversary[], edited: Anniversary | null, day: Day): Anniversary[] =>
  edited
    ? days.map(each => (each.id === edited.id ? { ...each, ...day } : each))
    : [...days, { id: `a_${Date.now()}_${days.length}`, ...day }]

/** What the person page asks for above itself, whichever part of it is shown. */
export function PersonSheets({ form }: { form: PersonForm }) {
  const { isNew, change, canSave, isSaving, saveLabel, submit, guard, sheet, isSheetOpen, closeSheet } = form
  // Passes a function to `change`, so the filter works on the values it is handed and not on those
  // of this render.
  const removeDay = (id: string) => {
    change(({ anniversaries }) => ({ anniversaries: anniversaries.filter(day => day.id !== id) }))
    closeSheet()
  }
  // These three kinds are not drawn in the shared sheet below. Without the exclusion it would open
  // empty for them.
  const isEntry = sheet.kind !== 'anniversary' && sheet.kind !== 'avatar' && sheet.kind !== 'note'
  return (
    <>
      <BottomSheet visible={isSheetOpen && isEntry} onClose={closeSheet}>
        {sheet.kind === 'field' && <PersonFieldEntry key={sheet.field} form={form} field={sheet.field} />}
        {sheet.kind === 'petWord' && <PetWordEntry form={form} word={sheet.word} />}
        {sheet.kind === 'anniversaryRemoval' && (
          <>
            <BottomSheetPrompt>정말 삭제하시겠어요?</BottomSheetPrompt>
            <BottomSheetButton onPress={() => removeDay(sheet.day.id)}>삭제</BottomSheetButton>
          </>
        )}
      </BottomSheet>
      <AnniversarySheet
        visible={isSheetOpen && sheet.kind === 'anniversary'}
        initial={sheet.kind === 'anniversary' ? sheet.day : null}
        onClose={closeSheet}
        onSubmit={day => {
          // Narrows the type, so that `sheet.day` can be read. It is null for a day that is being
          // added.
          if (sheet.kind !== 'anniversary') return
          change(({ anniversaries }) => ({ anniversaries: withDay(anniversaries, sheet.day, day) }))
        }}
      />
      <SaveConfirmSheet
        visible={guard.isAsking}
        title={isNew ? '입력한 내용을 추가할까요?' : '수정한 내용을 저장할까요?'}
        discardLabel={isNew ? '추가 안 함' : '저장 안 함'}
        saveLabel={saveLabel}
        saving={!canSave || isSaving}
        onSave={() => {
          // Puts the question away just as closing the sheet does, before the save begins.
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
