/*
 * Lays out one scrolling page on which the header, the pinned tabs, the pull spinner and the
 * growing list all take their cue from a single scroll view. The header reports its measured
 * height, and that number sets the page's top padding, the point where the tabs stick, how far
 * their blur reaches up and where the spinner sits. Every scroll event goes through the tab hook
 * first, whose listener hands it on to the refresh and reveal hooks.
 */
import { useRef } from 'react'
import { Animated, type ScrollView, StyleSheet, View } from 'react-native'
import { TapScale } from '@/components/kit/buttons/PressCard'
import { pv, vs } from '@/components/kit/scale'
import { BlurFill, BlurTitleHeader, useBlurHeaderH } from '@/components/kit/screens/BlurHeader'
import { NavBack } from '@/components/kit/screens/NavBack'
import { PullRefreshSpinner, usePullRefreshSpinner } from '@/components/kit/scrolling/pullRefresh'
import { useRevealOnScroll } from '@/components/kit/scrolling/useRevealOnScroll'
import { useStickyBlurTab } from '@/components/kit/scrolling/useStickyBlurTab'
import { Spinner } from '@/components/kit/states/Spinner'
import { CopyrightFooter } from '@/components/kit/text/CopyrightFooter'
import { Text } from '@/components/kit/text/Text'
import { radius, spacing, useColors } from '@/components/kit/theme'

/**
 * The upper bound of the list, given to the reveal hook and applied again when the rows are built:
 * a visible count of 60 would still draw 45 rows.
 */
const LETTERS = 45

/** A page with everything that moves with its scrolling: header, pinned tabs, refresh, and a list that grows. */
export function HeaderSamples() {
  // The page has to fill its parent (flex 1), because the scroll view, the header and the spinner
  // are laid out inside it.
  const colors = useColors()
  // Pressing a tab scrolls through this ref without animation: to the pin position while the tabs
  // are stuck, so they stay in place, and to 0 otherwise.
  const page = useRef<ScrollView>(null)
  // Starts from 60, the same as the height in styles.header, until onHeight delivers the measured
  // one. Change both together, or the content starts from a wrong padding.
  const [headerHeight, setHeaderHeight] = useBlurHeaderH(60)
  // While the tabs are stuck, the header hides its own blur and the tab block draws one that
  // reaches up by the header height, so one blur lies behind both.
  const tab = useStickyBlurTab(headerHeight)
  // The refresh callback does nothing, so a pull here loads no data.
  const pull = usePullRefreshSpinner(() => {})
  const list = useRevealOnScroll(LETTERS)
  const ink = { color: colors.soil[900] }
  return (
    <View style={styles.page}>
      <BlurTitleHeader onHeight={setHeaderHeight} hideBlur={tab.stuck}>
        <View style={styles.header}>
          <NavBack label="목록" />
        </View>
      </BlurTitleHeader>
      <Animated.ScrollView
        ref={page}
        {...pull.touchProps}
        onScrollEndDrag={pull.onScrollEndDrag}
        scrollEventThrottle={16}
        onScroll={tab.onScroll(event => {
          pull.onScroll(event)
          list.onScroll(event)
        })}
        contentContainerStyle={{ paddingTop: headerHeight, paddingHorizontal: spacing.lg }}
      >
        <Text style={[styles.title, ink]}>편지함</Text>
        <Animated.View style={tab.blockStyle} onLayout={tab.onBlockLayout}>
          {tab.stuck && <BlurFill upBy={headerHeight} />}
          <View style={styles.tabs}>
            {['받은', '보낸', '보낼'].map(name => (
              <TapScale
                key={name}
                onPress={() => page.current?.scrollTo({ y: tab.stuck ? tab.getPinY() : 0, animated: false })}
              >
                <Text style={[styles.tab, ink]}>{name}</Text>
              </TapScale>
            ))}
          </View>
        </Animated.View>
        {Array.from({ length: Math.min(list.visibleCount, LETTERS) }, (_, i) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the letters never change places
          <View key={i} style={[styles.letter, { backgroundColor: colors.card }]}>
            <Text style={ink}>{`${i + 1}번째 편지`}</Text>
          </View>
        ))}
        {list.loadingMore && <Spinner size={26} style={styles.more} />}
        <CopyrightFooter />
      </Animated.ScrollView>
      <PullRefreshSpinner pullOpacity={pull.pullOpacity} color={colors.sage[500]} top={headerHeight} />
    </View>
  )
}

/**
 * Sizes in the header are plain numbers while the rows go through vs and pv, so only the rows
 * follow that scaling.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  header: { height: 60, justifyContent: 'center', paddingHorizontal: spacing.lg },
  title: { fontSize: 32, fontWeight: 700, marginVertical: pv(24) },
  tabs: { flexDirection: 'row', gap: vs(16), paddingVertical: pv(12) },
  tab: { fontSize: 26, fontWeight: 700 },
  letter: { padding: vs(20), borderRadius: radius.lg, marginBottom: pv(12) },
  more: { alignSelf: 'center' },
})
