/*
 * Holds the sheets of the page: menu, renaming, the note on age, adding a self, and the question
 * about unsaved changes. The form's single sheet value says which of the first four is open, so
 * opening one replaces another. The last follows the form's leave guard instead. Renaming only
 * edits the form, while deleting goes through an alert and then the form's remove.
 */
import { useState } from 'react'
import { TrashIcon } from '@/components/kit/pictures/icons'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import {
  BottomSheetButton,
  BottomSheetButtonRow,
  BottomSheetSecondaryButton,
} from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetInput } from '@/components/kit/sheets/BottomSheetInput'
import { BottomSheetPrompt, BottomSheetSub } from '@/components/kit/sheets/BottomSheetPrompt'
import { SaveConfirmSheet } from '@/components/kit/sheets/SaveConfirmSheet'
import { SheetMenu } from '@/components/kit/sheets/SheetMenu'
import { useSheetChoice } from '@/components/kit/sheets/useSheetChoice'
import { AddPersonaSheet } from '@/components/people/adding/AddPersonaSheet'
import { withObj } from '@/domain/korean/koreanParticles'
import { oneLine } from '@/domain/oneLine'
import { sheetAlert } from '@/stores/notices/sheetAlert'
import type { SelfForm } from './useSelfForm'

const LABEL_MAX = 20

function NameEntry({ form }: { form: SelfForm }) {
  const { persona, values, change, closeSheet } = form
  // A draft of its own, started from the edited name, so cancelling leaves the form as it was.
  const [text, setText] = useState(values.label)
  const rename = () => {
    const label = oneLine(text)
    // An empty result changes nothing and just closes the sheet, so a self can't lose its name
    // here.
    if (label) change({ label })
    closeSheet()
  }
  return (
    <>
      <BottomSheetPrompt>이름을 바꿔요</BottomSheetPrompt>
      <BottomSheetInput
        autoFocus
        value={text}
        onChangeText={setText}
        maxLength={LABEL_MAX}
        placeholder={persona.age === null ? '' : `${persona.age}세의 나`}
        onSubmitEditing={rename}
      />
      <BottomSheetButtonRow>
        <BottomSheetSecondaryButton onPress={closeSheet}>취소</BottomSheetSecondaryButton>
        <BottomSheetButton onPress={rename}>바꾸기</BottomSheetButton>
      </BottomSheetButtonRow>
    </>
  )
}

/** What the page of one of the user's selves asks for above itself. */
export function SelfPageSheets({ form }: { form: SelfForm }) {
  const { persona, isPresent, isSaving, save, remove, guard, sheet, openSheet, closeSheet } = form
  // Sheets whose buttons go through choose also pass this onClosed; a new sheet that uses choose
  // needs both. The name sheet uses neither, as its buttons open nothing further.
  const { choose, onClosed } = useSheetChoice(closeSheet)
  // Asks before deleting; only the destructive button calls remove. The particle is attached to
  // the name by withObj, as its form depends on how the name ends, and a self without a label gets
  // a general word instead.
  const confirmDelete = () =>
    sheetAlert(
      '나 삭제',
      `${withObj(persona.label || '이 나')} 지울까요?\n메모·사진은 함께 지워지고, 이 나가 쓴 답장은 편지함에 그대로 남아요.`,
      [
        { text: '취소', style: 'cancel' },
        { text: '삭제', style: 'destructive', onPress: remove },
      ],
    )
  // The age sheet offers to add another self, which switches the sheet value from "age" to
  // "newSelf". In the question about unsaved changes, discarding goes on with the leaving, while
  // closing it stays on the page with the edits kept.
  return (
    <>
      <BottomSheet label="메뉴" visible={sheet === 'menu'} onClose={closeSheet} onClosed={onClosed}>
        <SheetMenu actions={[{ label: '삭제하기', Icon: TrashIcon, isRed: true, onPress: choose(confirmDelete) }]} />
      </BottomSheet>
      <BottomSheet visible={sheet === 'name'} onClose={closeSheet}>
        <NameEntry form={form} />
      </BottomSheet>
      <BottomSheet visible={sheet === 'age'} onClose={closeSheet} onClosed={onClosed}>
        <BottomSheetPrompt>나이는 바꿀 수 없어요</BottomSheetPrompt>
        <BottomSheetSub>
          {`${isPresent ? '지금의 나는 항상 현재 나이예요' : '만들 때 고른 나이예요'}\n다른 나이의 나는 새로 만들 수 있어요`}
        </BottomSheetSub>
        <BottomSheetButtonRow>
          <BottomSheetSecondaryButton onPress={closeSheet}>닫기</BottomSheetSecondaryButton>
          <BottomSheetButton onPress={choose(() => openSheet('newSelf'))}>새로운 나 추가하기</BottomSheetButton>
        </BottomSheetButtonRow>
      </BottomSheet>
      <AddPersonaSheet visible={sheet === 'newSelf'} onClose={closeSheet} />
      <SaveConfirmSheet
        visible={guard.isAsking}
        title="수정한 내용을 저장할까요?"
        saveLabel="저장하기"
        saving={isSaving}
        onSave={() => {
          // Staying comes first, which ends the held-back leaving; the save then does the leaving
          // itself through thenLeave.
          guard.stay()
          save({ thenLeave: true })
        }}
        onDiscard={guard.goOn}
        onClose={guard.stay}
        onClosed={guard.onClosed}
      />
    </>
  )
}
