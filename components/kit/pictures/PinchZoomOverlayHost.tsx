import { Component, type ReactNode } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { useContentWidth } from '@/components/kit/scale'
import { useWindowSize } from '@/device/drawing/windowSize'
import { errorText, reportDiag } from '@/services/app/diag'
import { type PinchOverlay, usePinchOverlayStore } from '@/stores/app/pinchOverlay'

/** A picture that can't be drawn enlarged is left as it is on its screen. */
class OverlayBoundary extends Component<{ id: string; children: ReactNode }, { hasFailed: boolean }> {
  state = { hasFailed: false }

  static getDerivedStateFromError = () => ({ hasFailed: true })

  componentDidCatch(error: unknown) {
    reportDiag('pinch_overlay_error', { msg: errorText(error).slice(0, 160) })
    usePinchOverlayStore.getState().hide(this.props.id)
  }

  render() {
    return this.state.hasFailed ? null : this.props.children
  }
}

function EnlargedPicture({ rect, radius, node, scale, tx, ty, hostLeft }: PinchOverlay & { hostLeft: number }) {
  const darkness = scale.interpolate({ inputRange: [1, 3], outputRange: [0, 0.6], extrapolate: 'clamp' })
  return (
    <View style={[StyleSheet.absoluteFill, styles.layer]}>
      <Animated.View style={[StyleSheet.absoluteFill, styles.backdrop, { opacity: darkness }]} />
      <Animated.View
        style={[
          styles.picture,
          {
            left: rect.x - hostLeft,
            top: rect.y,
            width: rect.w,
            height: rect.h,
            borderRadius: radius,
            transform: [{ translateX: tx }, { translateY: ty }, { scale }],
          },
        ]}
      >
        {node}
      </Animated.View>
    </View>
  )
}

/** Draws what the user enlarges with two fingers above everything else. A sheet lies above the app, and has its own. */
export function PinchZoomOverlayHost({ inSheet = false }) {
  // On a tablet the app is a column in the middle of the window.
  const columnLeft = (useWindowSize().width - useContentWidth()) / 2
  const overlay = usePinchOverlayStore(store => store.overlay)
  return (
    overlay && (
      <OverlayBoundary key={overlay.id} id={overlay.id}>
        <EnlargedPicture {...overlay} hostLeft={inSheet ? 0 : columnLeft} />
      </OverlayBoundary>
    )
  )
}

const styles = StyleSheet.create({
  layer: { zIndex: 9999, elevation: 9999, pointerEvents: 'none' },
  backdrop: { backgroundColor: '#000' },
  picture: { position: 'absolute', overflow: 'hidden' },
})
