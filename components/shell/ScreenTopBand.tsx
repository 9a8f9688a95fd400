/*
 * Pads its children by the top inset and lays a band in the page's colour over that strip. The
 * band comes after the children, so it covers what scrolls beneath it, and it lets touches
 * through.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { initialWindowMetrics, useSafeAreaInsets } from 'react-native-safe-area-context'
import { elevationOrderOnly } from '@/components/kit/shadow'
import { useColors } from '@/components/kit/theme'

/** Keeps a screen below the status bar, and what scrolls away out of it. */
export function ScreenTopBand({ children }: { children: ReactNode }) {
  const { soil } = useColors()
  // With || an inset of 0 also falls back to the one measured at launch; if that is missing too, 0
  // leaves the band out.
  const top = useSafeAreaInsets().top || initialWindowMetrics?.insets.top || 0
  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      {children}
      {top > 0 && <View style={[styles.band, elevationOrderOnly, { height: top, backgroundColor: soil[25] }]} />}
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  band: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 999, elevation: 999, pointerEvents: 'none' },
})
