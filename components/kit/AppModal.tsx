import { useState } from 'react'
import { Modal, type ModalProps } from 'react-native'
import { FocusReturn } from '../../device/focusReturn'
import { useIsLocked } from '../../stores/lock'
import { useToastHost } from '../../stores/toast'
import { ToastPill } from './ToastPill'

/** A window above the screens, which takes the app's toasts into itself while it shows. */
export function AppModal({ visible = true, children, ...props }: ModalProps) {
  const isLocked = useIsLocked()
  const [wasOpen, setOpen] = useState(false)
  // One that opened now would lie above the lock; one that was open before lies beneath it.
  const isOpen = visible && (wasOpen || !isLocked)
  if (isOpen !== wasOpen) setOpen(isOpen)

  useToastHost(isOpen)
  return (
    <Modal visible={isOpen} {...props}>
      <FocusReturn />
      {children}
      <ToastPill inSheet />
    </Modal>
  )
}
