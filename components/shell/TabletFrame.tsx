import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { FRAME_MAX_W, TABLET_FRAME_ENABLED, useIsTablet } from '@/components/kit/scale'
import { useColors } from '@/components/kit/theme'

/** On a tablet the app is a column in the middle, as wide as letters read well. */
export function TabletFrame({ full = false, children }: { full?: boolean; children: ReactNode }) {
  const backgroundColor = useColors().soil[25]
  if (!(useIsTablet() && TABLET_FRAME_ENABLED)) return children
  return (
    <View style={[styles.page, { backgroundColor }]}>
      <View style={[styles.column, !full && styles.narrow, { backgroundColor }]}>{children}</View>
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center' },
  column: { flex: 1, width: '100%', overflow: 'hidden' },
  narrow: { maxWidth: FRAME_MAX_W },
})
