import type * as phone from './caret'

export const putCaret: typeof phone.putCaret = (field, at) => {
  if (!(field instanceof HTMLTextAreaElement)) return
  // In this order the browser scrolls to the caret.
  field.setSelectionRange(at, at)
  field.focus()
}
