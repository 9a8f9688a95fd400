import { useEffect, useState } from 'react'
import type * as phone from './focusReturn'

export const FocusReturn: typeof phone.FocusReturn = () => {
  // A field with auto-focus takes the focus as soon as it is on the page, before any effect runs.
  const [before] = useState(() => document.activeElement)
  useEffect(
    () => () => {
      const isFree = document.activeElement === document.body
      if (isFree && before instanceof HTMLElement) before.focus({ preventScroll: true })
    },
    [before],
  )
  return null
}
