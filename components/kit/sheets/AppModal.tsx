import { NavigationBar } from 'expo-navigation-bar'
import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react'
import { Modal, type ModalProps } from 'react-native'
import { ToastPill } from '@/components/kit/notices/ToastPill'
import { PinchZoomOverlayHost } from '@/components/kit/pictures/PinchZoomOverlayHost'
import { onBrowserBack } from '@/device/input/browserBack'
import { FocusReturn } from '@/device/input/focus/focusReturn'
import { nameAfterContent } from '@/device/input/focus/windowName'
import { useIsLocked } from '@/stores/account/lock'
import { useThemeMode } from '@/stores/look/theme'
import { useMakeWay } from '@/stores/notices/makeWay'
import { useToastHost } from '@/stores/notices/toast'
import { HoldsTextContext } from './modalShown'

type Props = Omit<ModalProps, 'onRequestClose'> & {
  onRequestClose?: () => void
  /**
   * Closes as by the back button when a push or a link leads elsewhere, unless a field in it holds a text. What stays
   * open keeps the new screen waiting. Content that knows better whether it holds work calls `useMakeWay` itself.
   */
  makesWay?: boolean
}

/**
 * A window above the screens, which takes the app's toasts into itself while it shows. It is named after its first
 * heading, else its first field; one with neither needs an `aria-label`.
 */
export function AppModal({ visible = true, makesWay = false, children, ...props }: Props) {
  const isLocked = useIsLocked()
  const isDark = useThemeMode() === 'dark'
  const [wasOpen, setOpen] = useState(false)
  // One that opened now would lie above the lock; one that was open before lies beneath it.
  const isOpen = visible && (wasOpen || !isLocked)
  if (isOpen !== wasOpen) setOpen(isOpen)

  const texts = useRef(0)
  const holdText = useCallback(() => {
    texts.current++
    return () => void texts.current--
  }, [])
  useMakeWay(() => texts.current === 0 && props.onRequestClose?.(), isOpen && makesWay)

  const goBack = useEffectEvent((isAsked: boolean) => {
    if (!isAsked || !props.onRequestClose) return false
    props.onRequestClose()
    return true
  })
  useEffect(() => (isOpen ? onBrowserBack(isAsked => goBack(isAsked)) : undefined), [isOpen])

  useToastHost(isOpen)
  return (
    <Modal ref={props['aria-label'] ? undefined : nameAfterContent} visible={isOpen} {...props}>
      <FocusReturn />
      {/* The screen beneath may have had them changed for a colour of its own. */}
      <NavigationBar style={isDark ? 'light' : 'dark'} />
      <HoldsTextContext value={holdText}>{children}</HoldsTextContext>
      <PinchZoomOverlayHost inSheet />
      <ToastPill inSheet />
    </Modal>
  )
}
