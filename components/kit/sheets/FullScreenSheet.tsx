import { type ReactNode, useEffect, useEffectEvent } from 'react'
import { Animated, StyleSheet } from 'react-native'
import { useFade } from '@/components/kit/motion/useFade'
import { useWindowSize } from '@/device/drawing/windowSize'
import { GestureRoot } from '@/device/input/touch/gestures'
import { AutoFocusModal } from './AutoFocusModal'

const FADE_OUT_MS = 180
const SLIDE_MS = 260

type WindowProps = {
  label: string
  /** The phone's and the browser's way back, and Escape. */
  onBack: () => void
  /** Whenever the sheet has gone. */
  onClosed?: () => void
  /** Comes up from the bottom edge instead of fading in. */
  slides?: boolean
  children: ReactNode
}

function Window({ label, onBack, onClosed, slides, shown, children }: WindowProps & { shown: Animated.Value }) {
  const { height } = useWindowSize()
  const translateY = shown.interpolate({ inputRange: [0, 1], outputRange: [height, 0] })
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
        <Animated.View style={[styles.fill, slides ? { transform: [{ translateY }] } : { opacity: shown }]}>
          {children}
        </Animated.View>
      </GestureRoot>
    </AutoFocusModal>
  )
}

/** Lies over the whole window, up under the system's bars. Its content is there only as long as it shows. */
export function FullScreenSheet({ visible, ...window }: WindowProps & { visible: boolean }) {
  const [outMs, inMs] = window.slides ? [SLIDE_MS, SLIDE_MS] : [FADE_OUT_MS]
  const shown = useFade(visible, outMs, inMs)
  return shown && <Window shown={shown} {...window} />
}

const styles = StyleSheet.create({ fill: { flex: 1, overflow: 'hidden' } })
