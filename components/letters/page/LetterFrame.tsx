import type { ReactNode } from 'react'
import { Animated, ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { pv, useContentWidth } from '@/components/kit/scale'
import { HeaderVeil } from '@/components/kit/screens/BlurHeader'
import { spacing, useColors } from '@/components/kit/theme'
import type { usePaperSwipe } from '@/components/paper/usePaperSwipe'
import { dismissReactionBar } from '@/components/reactions/reactionBar'

const BAR_HEIGHT = 56

type Props = {
  /** At the left of the bar that floats above the letter: a `NavBack`. */
  back: ReactNode
  /** At its right: a `StarButton`, a `MoreButton`. */
  actions?: ReactNode
  /** What scrolls: an `ArrivalHead`, a `LetterPaper`, `LetterSteps`. */
  children: ReactNode
  /** What stays in place above it: bars, sheets, celebrations. */
  overlay?: ReactNode
  /** How much of the bottom the overlay covers, above the inset. */
  bottomRoom?: number
  /** While papers are tried. */
  swipe?: Pick<ReturnType<typeof usePaperSwipe>, 'panHandlers' | 'style'>
}

/** The screen on which any letter is read. It reaches up under the status bar. */
export function LetterFrame({ back, actions, children, overlay, bottomRoom = 0, swipe }: Props) {
  const { soil } = useColors()
  const { top, bottom } = useSafeAreaInsets()
  const column = [styles.column, { maxWidth: useContentWidth() }]
  const ends = { paddingTop: top + BAR_HEIGHT + spacing.lg, paddingBottom: bottom + bottomRoom + pv(40) }
  return (
    <View style={[styles.fill, { backgroundColor: soil[25] }]} onStartShouldSetResponderCapture={dismissReactionBar}>
      <View style={[styles.header, { paddingTop: top }]}>
        <HeaderVeil />
        <View style={[column, styles.bar]}>
          {back}
          <View style={styles.actions}>{actions}</View>
        </View>
      </View>
      <Animated.View style={[styles.fill, swipe?.style]} {...swipe?.panHandlers}>
        <ScrollView contentContainerStyle={[column, ends]} keyboardShouldPersistTaps="handled">
          {children}
        </ScrollView>
      </Animated.View>
      {overlay}
    </View>
  )
}

const styles = StyleSheet.create({
  // A page that is swiped aside must not widen the window.
  fill: { flex: 1, overflow: 'hidden' },
  column: { width: '100%', alignSelf: 'center', paddingHorizontal: spacing.lg },
  header: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 1 },
  bar: { height: BAR_HEIGHT, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  actions: { flexDirection: 'row', alignItems: 'center' },
})
