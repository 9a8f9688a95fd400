/*
 * A `View` with the theme's card colour, padding and rounded corners. The caller's `style` comes
 * last and so can override these; other props pass straight through.
 */
import { StyleSheet, View, type ViewProps } from 'react-native'
import { pv, vs } from '@/components/kit/scale'
import { radius, useColors } from '@/components/kit/theme'

/** A card of a page that explains something. */
export function Panel({ style, ...props }: ViewProps) {
  const { card } = useColors()
  return <View {...props} style={[styles.panel, { backgroundColor: card }, style]} />
}

const styles = StyleSheet.create({
  panel: { gap: pv(12), paddingVertical: pv(20), paddingHorizontal: vs(20), borderRadius: radius.lg },
})
