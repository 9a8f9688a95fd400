import { useState } from 'react'
import { Modal, type ModalProps } from 'react-native'
import { ToastPill } from '@/components/kit/notices/ToastPill'
import { PinchZoomOverlayHost } from '@/components/kit/pictures/PinchZoomOverlayHost'
import { FocusReturn } from '@/device/input/focus/focusReturn'
import { nameAfterContent } from '@/device/input/focus/windowName'
import { useIsLocked } from '@/stores/account/lock'
import { useToastHost } from '@/stores/notices/toast'

/**
 * A window above the screens, which takes the app's toasts into itself while it shows. It is named after its first
 * heading, else its first field; one with neither needs an `aria-label`.
 */
export function AppModal({ visible = true, children, ...props }: ModalProps) {
  const isLocked = useIsLocked()
  const [wasOpen, setOpen] = useState(false)
  // One that opened now would lie above the lock; one that was open before lies beneath it.
  const isOpen = visible && (wasOpen || !isLocked)
  if (isOpen !== wasOpen) setOpen(isOpen)

  useToastHost(isOpen)
  return (
    <Modal ref={props['aria-label'] ? undefined : nameAfterContent} visible={isOpen} {...props}>
      <FocusReturn />
      {children}
      <PinchZoomOverlayHost inSheet />
      <ToastPill inSheet />
    </Modal>
  )
}
