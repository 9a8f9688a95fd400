import { FocusReturn } from '@/device/input/focus/focusReturn'
import type * as phone from './coverWindow'

const LOOK = {
  display: 'flex',
  flexDirection: 'column',
  width: '100%',
  height: '100%',
  maxWidth: 'none',
  maxHeight: 'none',
  padding: 0,
  border: 0,
  outline: 'none',
} as const

const keepToItself = (event: KeyboardEvent) => event.stopPropagation()

function show(dialog: HTMLDialogElement | null) {
  dialog?.showModal()
  // The sheets beneath listen for the Escape key on the whole document.
  document.body.addEventListener('keyup', keepToItself)
  return () => document.body.removeEventListener('keyup', keepToItself)
}

// Only a browser's own dialog lies above an alert that is open, and keeps keys and screen readers from the rest of the
// page.
export const CoverWindow: typeof phone.CoverWindow = ({ children }) => (
  <>
    <FocusReturn />
    <dialog ref={show} closedby="none" style={LOOK}>
      {children}
    </dialog>
  </>
)
