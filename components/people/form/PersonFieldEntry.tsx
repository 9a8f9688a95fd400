import { useState } from 'react'
import { BottomSheetButton } from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetInput } from '@/components/kit/sheets/BottomSheetInput'
import { phoneDigits } from '@/domain/people/contacts'
import type { PersonForm, TextField } from './usePersonForm'

const NAMES: Record<TextField, string> = { name: '이름', phone: '휴대폰번호', email: '이메일' }
export const PLACEHOLDERS: Record<TextField, string> = {
  name: '이름 또는 호칭',
  phone: '01012345678',
  email: 'name@example.com',
}

const PHONE_MAX = 11

/** Where one text of the record is written. */
export function PersonFieldEntry({ form, field }: { form: PersonForm; field: TextField }) {
  const { values, change, closeSheet } = form
  const [text, setText] = useState(values[field])
  const isPhone = field === 'phone'
  const isReady = isPhone ? text.length === 10 || text.length === PHONE_MAX : text.trim() !== ''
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
        onChangeText={typed => setText(isPhone ? phoneDigits(typed).slice(0, PHONE_MAX) : typed)}
        aria-label={NAMES[field]}
        placeholder={PLACEHOLDERS[field]}
        onSubmitEditing={confirm}
      />
      <BottomSheetButton onPress={confirm} disabled={!isReady}>
        확인
      </BottomSheetButton>
    </>
  )
}
