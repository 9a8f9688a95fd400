import type { TextInput } from 'react-native'

/** Gives a field the keys, with the caret at this place of its text. */
export function putCaret(field: TextInput, at: number) {
  field.focus()
  field.setSelection(at, at)
}
