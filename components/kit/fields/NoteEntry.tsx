import { useState } from 'react'
import {
  BottomSheetButton,
  BottomSheetButtonRow,
  BottomSheetSecondaryButton,
} from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetInput } from '@/components/kit/sheets/BottomSheetInput'
import { oneLine } from '@/domain/oneLine'
import type { PickExamples } from './NoteChips'

type Props = {
  /** What it is called for screen readers. */
  name: string
  /** The note as it stands, none while a new one is written. */
  note?: string
  /** For the hint in the empty field. */
  pickExamples?: PickExamples
  minLength?: number
  maxLength: number
  /** Given the text as one line. */
  onSave: (text: string) => void
  saveLabel: string
  canSave?: boolean
  /** While a change is on its way, no other can be made. */
  isBusy?: boolean
  onRemove?: () => void
  removeLabel?: string
}

/** The part of a sheet in which one short note is written or corrected. */
export function NoteEntry(props: Props) {
  const { name, note = '', pickExamples, minLength = 1, maxLength } = props
  const { onSave, saveLabel, canSave = true, isBusy = false, onRemove, removeLabel } = props
  const [typed, setTyped] = useState(note)
  const [placeholder] = useState(() => pickExamples && `예: ${pickExamples(1)}`)
  const text = oneLine(typed)
  const isReady = canSave && !isBusy && text.length >= minLength && text !== note
  const save = () => {
    if (isReady) onSave(text)
  }
  return (
    <>
      <BottomSheetInput
        aria-label={name}
        value={typed}
        onChangeText={text => setTyped(text.replace(/\r?\n/g, ' '))}
        placeholder={placeholder}
        maxLength={maxLength}
        maxLines={3}
        returnKeyType="done"
        submitBehavior="submit"
        // What a browser goes by in a field of several lines.
        blurOnSubmit
        onSubmitEditing={save}
        autoFocus
      />
      <BottomSheetButtonRow>
        {onRemove && (
          <BottomSheetSecondaryButton onPress={onRemove} disabled={isBusy}>
            {removeLabel}
          </BottomSheetSecondaryButton>
        )}
        <BottomSheetButton onPress={save} disabled={!isReady}>
          {saveLabel}
        </BottomSheetButton>
      </BottomSheetButtonRow>
    </>
  )
}
