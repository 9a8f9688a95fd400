/*
 * Adds, rewords or removes one of the user's own words for a pet. Null as the word means a new
 * one, which also decides between one button and two. The typed text stays local until a helper
 * turns it into a change of the form.
 */
import { useState } from 'react'
import {
  BottomSheetButton,
  BottomSheetButtonRow,
  BottomSheetSecondaryButton,
} from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetInput } from '@/components/kit/sheets/BottomSheetInput'
import { confirmPetChip, removePetChip } from './personForm'
import type { PersonForm } from './usePersonForm'

/** Where the user writes what kind of animal a pet is, or changes what they wrote. */
export function PetWordEntry({ form, word }: { form: PersonForm; word: string | null }) {
  const { change, closeSheet } = form
  const [text, setText] = useState(word ?? '')
  const isBlank = !text.trim()
  const confirm = () => {
    // The keyboard's submit key calls this too, past the disabled state of the button, so blanks
    // are stopped here again.
    if (isBlank) return
    change(values => confirmPetChip(text, word, values))
    closeSheet()
  }
  const remove = () => {
    // Removes the word that the sheet was opened with, whatever has been typed over it since.
    if (word) change(values => removePetChip(word, values))
    closeSheet()
  }
  return (
    <>
      <BottomSheetInput
        autoFocus
        value={text}
        onChangeText={setText}
        placeholder="예: 다람쥐"
        onSubmitEditing={confirm}
      />
      {word === null ? (
        <BottomSheetButton onPress={confirm} disabled={isBlank}>
          추가하기
        </BottomSheetButton>
      ) : (
        <BottomSheetButtonRow>
          <BottomSheetSecondaryButton onPress={remove} disabled={isBlank}>
            삭제
          </BottomSheetSecondaryButton>
          <BottomSheetButton onPress={confirm} disabled={isBlank}>
            저장하기
          </BottomSheetButton>
        </BottomSheetButtonRow>
      )}
    </>
  )
}
