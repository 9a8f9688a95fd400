import { type ComponentProps, useEffect, useState } from 'react'
import { AppModal } from './AppModal'
import { ModalShownContext } from './modalShown'

function createShownSignal() {
  const listeners = new Set<() => void>()
  let shown = false
  let uses = 0
  return {
    isShown: () => shown,
    uses: () => uses,
    noteUse: () => void uses++,
    subscribe: (listener: () => void) => {
      listeners.add(listener)
      return () => listeners.delete(listener)
    },
    show: () => {
      shown = true
      for (const listener of [...listeners]) listener()
    },
    hide: () => {
      shown = false
    },
  }
}

/** Tells the fields inside when it has finished showing, so that one with auto-focus gets its keyboard. */
export function AutoFocusModal({ visible = true, onShow, children, ...props }: ComponentProps<typeof AppModal>) {
  const [signal] = useState(createShownSignal)
  // Android doesn't report that a window has gone.
  useEffect(() => {
    if (!visible) signal.hide()
  }, [visible, signal])
  return (
    <AppModal
      visible={visible}
      onShow={event => {
        signal.show()
        onShow?.(event)
      }}
      {...props}
    >
      <ModalShownContext value={signal}>{children}</ModalShownContext>
    </AppModal>
  )
}
