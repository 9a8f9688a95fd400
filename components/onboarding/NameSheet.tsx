/*
 * Asks for a name in a bottom sheet. The form starts from the name passed in, keeps the typing as
 * a draft of its own, and hands the trimmed text to `onConfirm` from either the button or the
 * keyboard's submit key. `onClose` gets nothing of the draft.
 */
import { useState } from 'react'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { BottomSheetButton } from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetInput } from '@/components/kit/sheets/BottomSheetInput'

const MAX_NAME_LENGTH = 20

export const NAME_PLACEHOLDER = '이름 또는 호칭'

type Props = { visible: boolean; name: string; onClose: () => void; onConfirm: (name: string) => void }

/** Where a new user types what they want to be called. */
export function NameSheet({ visible, onClose, ...form }: Props) {
  return (
    <BottomSheet visible={visible} onClose={onClose}>
      <NameForm {...form} />
    </BottomSheet>
  )
}

function NameForm({ name, onConfirm }: Pick<Props, 'name' | 'onConfirm'>) {
  // Read on mount only: a later change of `name` doesn't reach a form that is already mounted.
  const [draft, setDraft] = useState(name)
  const trimmed = draft.trim()
  const confirm = () => {
    // The submit key isn't disabled along with the button, so blank text has to be stopped here as
    // well.
    if (trimmed) onConfirm(trimmed)
  }
  return (
    <>
      <BottomSheetInput
        aria-label={NAME_PLACEHOLDER}
        placeholder={NAME_PLACEHOLDER}
        value={draft}
        onChangeText={setDraft}
        maxLength={MAX_NAME_LENGTH}
        autoComplete="name"
        autoFocus
        onSubmitEditing={confirm}
      />
      <BottomSheetButton onPress={confirm} disabled={!trimmed}>
        확인
      </BottomSheetButton>
    </>
  )
}
