/*
 * Wraps the children of a page in one centred column of the shared content width, inside a
 * scroller with the theme's background.
 */
import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { pv, useContentWidth } from './scale'
import { spacing, useColors } from './theme'

/** A scrolling page in the column that tablets and browsers get. */
export function Screen({ children }: { children: ReactNode }) {
  const colors = useColors()
  // The insets pad the scrolled content and not the scroller, so the first line starts clear of a
  // notch while later content can still pass beneath it.
  const insets = useSafeAreaInsets()
  const width = useContentWidth()
  return (
    <ScrollView
      style={{ backgroundColor: colors.soil[25] }}
      contentContainerStyle={{
        alignItems: 'center',
        paddingTop: insets.top + pv(40),
        paddingBottom: insets.bottom + pv(40),
      }}
      keyboardShouldPersistTaps="handled"
    >
      <View style={[styles.column, { width }]}>{children}</View>
    </ScrollView>
  )
}

const styles = StyleSheet.create({ column: { paddingHorizontal: spacing.xl } })
