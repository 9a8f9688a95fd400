/*
 * Edits one text of a person inside a sheet. What is typed stays in local state and reaches the
 * form only on confirming, so closing the sheet in another way drops it.
 */
import { useState } from 'react'
import { BottomSheetButton } from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetInput } from '@/components/kit/sheets/BottomSheetInput'
import { phoneProblem, typedPhone } from '@/domain/people/contacts'
import type { PersonForm, TextField } from './usePersonForm'

const NAMES: Record<TextField, string> = { name: '이름', phone: '휴대폰번호', email: '이메일' }
/**
 * Exported because PersonIntro shows the same examples in its empty boxes.
 */
export const PLACEHOLDERS: Record<TextField, string> = {
  name: '이름 또는 호칭',
  phone: '01012345678',
  email: 'name@example.com',
}

/** Where one text of the record is written. */
export function PersonFieldEntry({ form, field }: { form: PersonForm; field: TextField }) {
  const { values, change, closeSheet } = form
  // The form's value is read only at mount. PersonSheets keys this component by field, so another
  // field starts from its own text.
  const [text, setText] = useState(values[field])
  const isPhone = field === 'phone'
  // When there is a problem, its text takes the place of 확인 on the disabled button.
  const problem = isPhone ? phoneProblem(text) : null
  const confirm = () => {
    change({ [field]: text })
    closeSheet()
  }
  return (
    <>
      <BottomSheetInput
        kind={field === 'name' ? undefined : field}
        autoFocus
        value={text}
        onChangeText={typed => setText(isPhone ? typedPhone(typed) : typed)}
        aria-label={NAMES[field]}
        placeholder={PLACEHOLDERS[field]}
        onSubmitEditing={confirm}
      />
      <BottomSheetButton onPress={confirm} disabled={!text.trim() || !!problem}>
        {problem ?? '확인'}
      </BottomSheetButton>
    </>
  )
}
