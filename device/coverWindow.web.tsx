import { Modal } from 'react-native'
import type * as phone from './coverWindow'
import { FocusReturn } from './focusReturn'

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

const show = (dialog: HTMLDialogElement | null) => dialog?.showModal()

// Only a browser's own dialog lies above an alert that is open, and keeps keys and screen readers from the rest of the
// page. The window around it takes the Escape key from the sheets beneath.
export const CoverWindow: typeof phone.CoverWindow = ({ children }) => (
  <Modal transparent>
    <FocusReturn />
    <dialog ref={show} closedby="none" style={LOOK}>
      {children}
    </dialog>
  </Modal>
)
