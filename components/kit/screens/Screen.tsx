/*
 * Lays out a scrolling page as one centred column: a back button if `back` is given, a heading if
 * there is a `title`, then the children. The column takes its width from `useContentWidth`, while
 * the background fills the whole scroll view.
 */
import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { fv, pv, useContentWidth } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { fonts, spacing, useColors } from '@/components/kit/theme'
import { NavBack } from './NavBack'

type Props = {
  title?: string
  /** What the back button names; without it there is none. */
  back?: string
  children: ReactNode
}

/** A scrolling page, under a heading if it has one, in the column that tablets and browsers get. */
export function Screen({ title, back, children }: Props) {
  const colors = useColors()
  // Added to the bottom padding, so that the last child can be scrolled clear of the system's own
  // bar.
  const { bottom } = useSafeAreaInsets()
  const width = useContentWidth()
  // With `handled`, a button in the page gets its tap while the keyboard is open; by default the
  // first tap would only close the keyboard. A back button lowers the top padding from 40 to 8,
  // and the heading then keeps 16 below it.
  return (
    <ScrollView
      style={{ backgroundColor: colors.soil[25] }}
      contentContainerStyle={{
        alignItems: 'center',
        paddingTop: pv(back ? 8 : 40),
        paddingBottom: bottom + pv(40),
      }}
      keyboardShouldPersistTaps="handled"
    >
      <View style={[styles.column, { width }]}>
        {back && <NavBack label={back} />}
        {title && (
          <Text role="heading" style={[styles.title, !!back && styles.belowBack, { color: colors.soil[900] }]}>
            {title}
          </Text>
        )}
        {children}
      </View>
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  column: { paddingHorizontal: spacing.xl },
  belowBack: { marginTop: pv(16) },
  title: { fontFamily: fonts.display, fontSize: fv(28), letterSpacing: -0.4 },
})
