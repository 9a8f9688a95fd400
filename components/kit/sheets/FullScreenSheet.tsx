import { type ReactNode, useEffect, useEffectEvent } from 'react'
import { Animated, StyleSheet } from 'react-native'
import { useFade } from '@/components/kit/motion/useFade'
import { onBrowserBack } from '@/device/input/browserBack'
import { GestureRoot } from '@/device/input/gestures'
import { AutoFocusModal } from './AutoFocusModal'

const FADE_OUT_MS = 180

type WindowProps = {
  label: string
  /** The phone's and the browser's way back, and Escape. */
  onBack: () => void
  /** Whenever the sheet has gone. */
  onClosed?: () => void
  children: ReactNode
}

function Window({ label, onBack, onClosed, opacity, children }: WindowProps & { opacity: Animated.Value }) {
  const goBack = useEffectEvent(() => {
    onBack()
    return true
  })
  useEffect(() => onBrowserBack(() => goBack()), [])
  const tellClosed = useEffectEvent(() => onClosed?.())
  useEffect(() => () => tellClosed(), [])
  return (
    <AutoFocusModal
      aria-label={label}
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={onBack}
    >
      <GestureRoot style={styles.fill}>
        <Animated.View style={[styles.fill, { opacity }]}>{children}</Animated.View>
      </GestureRoot>
    </AutoFocusModal>
  )
}

/** Fades in over the whole window, up under the system's bars. Its content is there only as long as it shows. */
export function FullScreenSheet({ visible, ...window }: WindowProps & { visible: boolean }) {
  const opacity = useFade(visible, FADE_OUT_MS)
  return opacity && <Window opacity={opacity} {...window} />
}

const styles = StyleSheet.create({ fill: { flex: 1 } })
