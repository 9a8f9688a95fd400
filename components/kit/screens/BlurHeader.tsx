import { type ReactNode, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useColors } from '@/components/kit/theme'

// Nothing is really blurred: a nearly opaque veil looks as calm and costs nothing.

/** How much a header hides of what scrolls beneath it. */
export const BLUR_OVERLAY_OPACITY = 0.95

/** The background of a header: the screen's own colour, a little translucent. */
export function HeaderVeil({ hidden = false, color }: { hidden?: boolean; color?: string }) {
  const { soil } = useColors()
  if (hidden) return null
  return <View style={[StyleSheet.absoluteFill, styles.veil, { backgroundColor: color ?? soil[25] }]} />
}

/** The header's height, for the top of what scrolls beneath it, and what tells it. */
export function useBlurHeaderH(initial = 140) {
  const { top } = useSafeAreaInsets()
  const [height, setHeight] = useState(top + initial)
  const tell = (measured: number) => setHeight(known => (Math.abs(measured - known) <= 0.5 ? known : measured))
  return [height, tell] as const
}

type HeaderProps = {
  onHeight: (height: number) => void
  /** For while a pinned block below draws the veil for both. */
  hideBlur?: boolean
  children: ReactNode
}

/** Stays at the top while the screen scrolls beneath it. */
export function BlurTitleHeader({ onHeight, hideBlur = false, children }: HeaderProps) {
  const { top } = useSafeAreaInsets()
  return (
    <View style={styles.header}>
      <HeaderVeil hidden={hideBlur} />
      <View
        style={[styles.content, { paddingTop: top }]}
        onLayout={({ nativeEvent }) => onHeight(nativeEvent.layout.height)}
      >
        {children}
      </View>
    </View>
  )
}

/** The veil behind a block pinned under the header, reaching up behind the header too. */
export function BlurFill({ upBy = 0 }: { upBy?: number }) {
  return (
    <View style={[StyleSheet.absoluteFill, styles.fill, { top: -upBy }]}>
      <HeaderVeil />
    </View>
  )
}

const styles = StyleSheet.create({
  veil: { opacity: BLUR_OVERLAY_OPACITY, pointerEvents: 'none' },
  header: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 10, pointerEvents: 'box-none' },
  content: { pointerEvents: 'box-none' },
  fill: { pointerEvents: 'none' },
})
