/*
 * Draws a sheet's title and the line under it. Both spread the drag handlers from
 * `SheetDragContext` on the view around the text, so that its padding can be grabbed too. In a
 * sheet with `dragWholeArea` off, they are what drags it besides the handle.
 */
import { type ReactNode, useContext } from 'react'
import { StyleSheet, View } from 'react-native'
import { fvf, pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { SheetDragContext } from './sheetContext'

/** The title of a sheet, which drags it as the handle does; `fixed` is smaller and the same on every window. */
export function BottomSheetPrompt({ fixed = false, children }: { fixed?: boolean; children: ReactNode }) {
  const colors = useColors()
  const drag = useContext(SheetDragContext)
  return (
    <View style={styles.prompt} {...drag}>
      <Text role="heading" style={[styles.title, fixed && styles.fixed, { color: colors.soil[900] }]}>
        {children}
      </Text>
    </View>
  )
}

/** The quiet line under the title. */
export function BottomSheetSub({ children }: { children: ReactNode }) {
  const colors = useColors()
  const drag = useContext(SheetDragContext)
  return (
    <View style={styles.sub} {...drag}>
      <Text style={[styles.subText, { color: colors.stone[400] }]}>{children}</Text>
    </View>
  )
}

/**
 * `sub` moves up into the room under the title: of its pv(28), the -pv(24) leaves roughly pv(4)
 * between the two. `fixed` follows `title` in the style list and replaces only its sizes.
 */
const styles = StyleSheet.create({
  prompt: { paddingBottom: pv(28) },
  title: {
    fontSize: fvf(21),
    lineHeight: fvf(30),
    fontWeight: 600,
    textAlign: 'center',
    marginHorizontal: vs(10),
  },
  fixed: { fontSize: 18, lineHeight: 26 },
  sub: { marginTop: -pv(24), paddingBottom: pv(22) },
  subText: { fontSize: 14, lineHeight: 21, textAlign: 'center', marginHorizontal: vs(10) },
})
