import { Modal, type ModalProps } from 'react-native'
import { FocusReturn } from '../../device/focusReturn'
import { useToastHost } from '../../stores/toast'
import { ToastPill } from './ToastPill'

/** A window above the screens, which takes the app's toasts into itself while it shows. */
export function AppModal({ visible = true, children, ...props }: ModalProps) {
  useToastHost(visible)
  return (
    <Modal visible={visible} {...props}>
      <FocusReturn />
      {children}
      <ToastPill inSheet />
    </Modal>
  )
}
