/*
 * Lays out the wallet page: a header that floats over a scroll view, with tabs and optional chips
 * handed in by the caller. Since the header covers the page, its height is worked out here and
 * given to the content as top padding and to the refresh spinner as its position. Scroll events
 * feed the pull-to-refresh logic first and then the caller.
 */
import type { ReactNode, Ref } from 'react'
import { ScrollView, type ScrollViewProps, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { vs } from '@/components/kit/scale'
import { HeaderVeil, useBlurHeaderH } from '@/components/kit/screens/BlurHeader'
import { NavBack } from '@/components/kit/screens/NavBack'
import { PullRefreshSpinner, usePullRefreshSpinner } from '@/components/kit/scrolling/pullRefresh'
import { CopyrightFooter } from '@/components/kit/text/CopyrightFooter'
import { spacing, useColors } from '@/components/kit/theme'
import { CHIP_BAR_HEIGHT } from './WalletChips'

const BACK_ROW = 60
/**
 * Together with `BACK_ROW` this gives 120 as the height to begin with, used until the layout event
 * brings the measured one.
 */
const TAB_BAR_GUESS = 60

type Props = {
  scrollRef: Ref<ScrollView>
  tabs: ReactNode
  /**
   * Left out on tabs without chips; the header's height then shrinks by `CHIP_BAR_HEIGHT` in the
   * same render.
   */
  chips?: ReactNode
  onScroll?: ScrollViewProps['onScroll']
  onRefresh: () => Promise<unknown>
  children: ReactNode
}

/** The wallet's header, and the page that scrolls beneath it. */
export function WalletFrame({ scrollRef, tabs, chips, onScroll, onRefresh, children }: Props) {
  const { sage } = useColors()
  // The inset is padding inside the measured view, so the measured height already contains it and
  // it must not be added again.
  const { top } = useSafeAreaInsets()
  const pull = usePullRefreshSpinner(onRefresh)
  // The chips are not measured with the rest, or the page would jump a frame after each change of tabs.
  const [aboveChips, setAboveChips] = useBlurHeaderH(BACK_ROW + TAB_BAR_GUESS)
  const headerHeight = aboveChips + (chips ? CHIP_BAR_HEIGHT : 0)
  return (
    <View style={styles.page}>
      <View style={styles.header}>
        <HeaderVeil />
        <View style={{ paddingTop: top }} onLayout={({ nativeEvent }) => setAboveChips(nativeEvent.layout.height)}>
          <View style={styles.backRow}>
            <NavBack label="설정" />
          </View>
          {tabs}
        </View>
        {chips}
      </View>
      <ScrollView
        ref={scrollRef}
        scrollEventThrottle={16}
        onScroll={event => {
          // Both need the event, and a scroll view takes one handler, so it is passed on by hand.
          pull.onScroll(event)
          onScroll?.(event)
        }}
        onScrollEndDrag={pull.onScrollEndDrag}
        contentContainerStyle={[styles.content, { paddingTop: headerHeight }]}
        {...pull.touchProps}
      >
        <View style={styles.body}>{children}</View>
        <CopyrightFooter underNav />
      </ScrollView>
      <PullRefreshSpinner pullOpacity={pull.pullOpacity} color={sage[500]} top={headerHeight} />
    </View>
  )
}

/**
 * `box-none` lets touches on bare parts of the header reach the page beneath. `flexGrow` on
 * content and body pushes the footer to the bottom when the page is short.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  header: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 10, pointerEvents: 'box-none' },
  backRow: { height: BACK_ROW, justifyContent: 'center', paddingTop: vs(4), paddingHorizontal: spacing.lg },
  content: { flexGrow: 1, paddingHorizontal: spacing.lg },
  body: { flexGrow: 1 },
})
