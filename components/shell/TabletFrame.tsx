import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { FRAME_MAX_W, TABLET_FRAME_ENABLED, useIsTablet } from '@/components/kit/scale'
import { useColors } from '@/components/kit/theme'

/**
 * On a tablet the app is a column in the middle, as wide as letters read well. On a phone the same views stand around the
 * screens: whoever unfolds one while writing would else find them made anew, and the letter empty.
 */
export function TabletFrame({ full = false, children }: { full?: boolean; children: ReactNode }) {
  const backgroundColor = useColors().soil[25]
  const isFramed = useIsTablet() && TABLET_FRAME_ENABLED
  return (
    <View collapsable={false} style={isFramed ? [styles.page, { backgroundColor }] : styles.fill}>
      <View
        collapsable={false}
        style={isFramed ? [styles.column, !full && styles.narrow, { backgroundColor }] : styles.fill}
      >
        {children}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  page: { flex: 1, alignItems: 'center' },
  column: { flex: 1, width: '100%', overflow: 'hidden' },
  narrow: { maxWidth: FRAME_MAX_W },
})
