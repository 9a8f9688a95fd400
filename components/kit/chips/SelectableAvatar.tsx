/*
 * Wraps a chip or a picture in an animated view whose scale comes from `useTapBounce`, driven by
 * the active or selected flag. The avatar adds a ring and a faint veil while it is selected.
 */
import type { ReactNode } from 'react'
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { useTapBounce } from '@/components/kit/buttons/press'
import { useColors } from '@/components/kit/theme'

/** Gives the chip inside a little bounce each time it becomes active. */
export function BounceChip({ active, children }: { active: boolean; children: ReactNode }) {
  const scale = useTapBounce(active)
  return <Animated.View style={{ transform: [{ scale }] }}>{children}</Animated.View>
}

type Props = {
  size: number
  selected: boolean
  borderWidth?: number
  style?: StyleProp<ViewStyle>
  /** The picture. */
  children: ReactNode
}

/** A round frame that bounces and darkens its picture when it is chosen. */
export function SelectableAvatar({ size, selected, borderWidth = 3, style, children }: Props) {
  const colors = useColors()
  const scale = useTapBounce(selected)
  // The border keeps its width when nothing is selected and only turns transparent, so the picture
  // doesn't shift on selection.
  const ring = {
    width: size,
    height: size,
    borderRadius: size / 2,
    borderWidth,
    borderColor: selected ? colors.soil[900] : 'transparent',
  }
  // The transform stands last so that one in `style` can't replace the bounce. With a size of 60
  // and a border of 3, the veil's radius is 27, matching the ring's inner edge.
  return (
    <Animated.View style={[styles.frame, ring, style, { transform: [{ scale }] }]}>
      {children}
      {selected && <View style={[StyleSheet.absoluteFill, styles.veil, { borderRadius: size / 2 - borderWidth }]} />}
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  frame: { alignItems: 'center', justifyContent: 'center' },
  veil: { backgroundColor: 'rgba(0,0,0,0.1)', pointerEvents: 'none' },
})
