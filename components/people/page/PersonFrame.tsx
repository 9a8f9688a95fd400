/*
 * Builds the scrolling page around a person: a blurred header, a head, a strip of tabs that pins
 * below the header, and the body of the chosen tab. Measured heights flow from the header and the
 * head into useStickyBlurTab, which yields the pin offset, and an effect hands that offset to the
 * page's scroll object. A press on a tab passes through chooseTab, which moves the scroll before
 * the owner changes the body. The chosen tab itself is held by the owner.
 */
import { Fragment, type ReactNode, useEffect, useState } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { MoreButton } from '@/components/kit/buttons/MoreButton'
import { TapScale } from '@/components/kit/buttons/PressCard'
import { useAutoScrollChip } from '@/components/kit/chips/useAutoScrollChip'
import { pv, STABLE_BOTTOM_INSET, vs } from '@/components/kit/scale'
import { BlurFill, BlurTitleHeader, useBlurHeaderH } from '@/components/kit/screens/BlurHeader'
import { NavBack } from '@/components/kit/screens/NavBack'
import { EdgeFade } from '@/components/kit/scrolling/EdgeFade'
import { FadingRow } from '@/components/kit/scrolling/FadingRow'
import { useStickyBlurTab } from '@/components/kit/scrolling/useStickyBlurTab'
import { CopyrightFooter } from '@/components/kit/text/CopyrightFooter'
import { Text } from '@/components/kit/text/Text'
import { fonts, SPARKLE_COLOR, spacing, useColors } from '@/components/kit/theme'
import { useWindowSize } from '@/device/drawing/windowSize'
import type { PageScroll } from './pageScroll'

type Tab<Key> = {
  key: Key
  label: string
  /** Whether something in it has not been seen yet. */
  isNew?: boolean
}

/**
 * What the strip needs; the frame takes the same props and puts its own onTab in between.
 */
type TabsProps<Key> = {
  /** In groups, which a dot parts. */
  tabs: readonly (readonly Tab<Key>[])[]
  tab: Key
  onTab: (tab: Key) => void
}

/**
 * Draws the groups of tabs in one row that scrolls sideways and keeps the chosen one in view. The
 * mark for something new is left out on the chosen tab, since its content is already on the
 * screen.
 */
function TabStrip<Key extends string>({ tabs, tab, onTab }: TabsProps<Key>) {
  const { soil, stone } = useColors()
  const { scrollRef, onChipLayout, centerChip, scrollToChip, onScroll, onScrollViewLayout, onContentSizeChange } =
    useAutoScrollChip()
  // Follows the tab itself and not the press, so a tab chosen from elsewhere on the page is
  // brought into view too.
  useEffect(() => scrollToChip(tab, spacing.lg + 4, true), [tab, scrollToChip])
  // The tab that the page opens with may lie beyond the edge.
  const onWidth = (width: number) => {
    // The new width is passed on first, so that centring reckons with the row as it now is.
    onContentSizeChange(width)
    centerChip(tab)
  }
  return (
    <FadingRow
      ref={scrollRef}
      color={soil[25]}
      onScroll={onScroll}
      onLayout={onScrollViewLayout}
      onContentSizeChange={onWidth}
    >
      <View role="tablist" style={styles.tabs}>
        {tabs.map((group, i) => (
          <Fragment key={group[0]?.key}>
            {i > 0 && <View style={[styles.dot, { backgroundColor: stone[300] }]} />}
            {group.map(({ key, label, isNew }) => (
              <View key={key} onLayout={onChipLayout(key)}>
                <TapScale role="tab" aria-selected={key === tab} onPress={() => onTab(key)}>
                  <Text style={[styles.tab, { color: key === tab ? soil[900] : stone[400] }]}>{label}</Text>
                  {isNew && key !== tab && (
                    <View role="img" aria-label="새로 나왔어요" collapsable={false} style={styles.newMark} />
                  )}
                </TapScale>
              </View>
            ))}
          </Fragment>
        ))}
      </View>
    </FadingRow>
  )
}

type Props<Key> = TabsProps<Key> & {
  /**
   * Shared with the bodies of the tabs: the frame attaches its view and body refs and reports
   * where the tabs lie.
   */
  scroll: PageScroll
  /** Where the back button leads. */
  back: string
  /**
   * Without it the header has no menu button.
   */
  onMenu?: () => void
  isMenuDisabled?: boolean
  /** Stands above the tabs: whose page this is. */
  head: ReactNode
  /** Stays below the tabs when they are pinned. */
  filters?: ReactNode
  /** Stays at the lower edge of the page. */
  bar?: ReactNode
  /** What the chosen tab shows. */
  children: ReactNode
}

/** The page of someone to write to, or of the user: who they are, and below in tabs all that belongs to them. */
export function PersonFrame<Key extends string>(props: Props<Key>) {
  const { scroll, back, onMenu, isMenuDisabled, head, tabs, tab, onTab, filters, bar, children } = props
  const { soil } = useColors()
  // Starts from the bare row height and is replaced once the header has been measured.
  const [headerHeight, setHeaderHeight] = useBlurHeaderH(HEADER)
  const window = useWindowSize()
  // Zero until the head is laid out, and measured again whenever its height changes, as when a
  // banner in it comes or goes.
  const [headHeight, setHeadHeight] = useState(0)
  const paddingTop = headerHeight + spacing.lg
  // The second argument is where the tabs lie unpinned. With a header of 100, a gap of 20 and a
  // head of 300 that is 420. While stuck, the header drops its own blur and the block draws one
  // that reaches up behind it.
  const { stuck, getPinY, blockStyle, onScroll } = useStickyBlurTab(headerHeight, paddingTop + headHeight)
  // Also goes into the content's least height. In a window of 800 with a pin at 300 the content is
  // at least 1100 high, so even an empty tab can scroll the 300 that keep the tabs pinned.
  const pinnedAt = getPinY()
  // Tells the scroll object about new measurements after the render that brought them, so that its
  // jumps to the tabs land right.
  useEffect(() => scroll.setTabs({ top: headHeight, pinnedAt }), [scroll, headHeight, pinnedAt])
  const chooseTab = (next: Key) => {
    // A press on the tab already chosen only scrolls: to the start of the body if the tabs are
    // pinned, otherwise to the top of the page.
    if (next === tab) return scroll.to(stuck ? pinnedAt : 0)
    // Comes before onTab, while the old body is still the one on the page.
    scroll.startBody()
    onTab(next)
  }
  return (
    <View style={styles.page}>
      <BlurTitleHeader onHeight={setHeaderHeight} hideBlur={stuck}>
        <View style={styles.header}>
          <NavBack label={back} />
          {onMenu && <MoreButton onPress={onMenu} disabled={isMenuDisabled} />}
        </View>
      </BlurTitleHeader>
      <Animated.ScrollView
        ref={scroll.view}
        onScroll={onScroll(scroll.onScroll)}
        scrollEventThrottle={16}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={{
          paddingTop,
          paddingBottom: bar ? 0 : STABLE_BOTTOM_INSET + 24,
          minHeight: window.height + pinnedAt, // the tabs stay pinned above one that shows little
        }}
      >
        <View style={styles.head} onLayout={({ nativeEvent }) => setHeadHeight(nativeEvent.layout.height)}>
          {head}
        </View>
        <Animated.View style={[styles.block, blockStyle]}>
          {stuck && <BlurFill upBy={headerHeight} />}
          <TabStrip tabs={tabs} tab={tab} onTab={chooseTab} />
          {filters}
        </Animated.View>
        <View ref={scroll.body} style={styles.body}>
          {children}
        </View>
        <CopyrightFooter />
      </Animated.ScrollView>
      {bar && (
        <View>
          <EdgeFade edge="bottom" size={FADE} color={soil[25]} />
        </View>
      )}
      {bar}
    </View>
  )
}

/**
 * Both the height of the header's row and the first guess at the height of the whole header.
 */
const HEADER = 56
const FADE = 24
const DOT = 4
/**
 * The mark starts at half the tab's width and is pulled back by half its own, 2.4, which centres
 * it above the label.
 */
const NEW_MARK = 4.8

const styles = StyleSheet.create({
  page: { flex: 1 },
  header: {
    height: HEADER,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: spacing.lg,
  },
  head: { paddingHorizontal: spacing.lg, paddingBottom: pv(28) },
  block: { paddingBottom: pv(12) },
  body: { paddingHorizontal: spacing.lg, marginTop: pv(12) },
  tabs: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: vs(14),
    paddingHorizontal: spacing.lg,
    paddingVertical: pv(8),
  },
  tab: { fontFamily: fonts.display, fontSize: 28, lineHeight: 38, letterSpacing: -0.6 },
  dot: { width: DOT, height: DOT, borderRadius: DOT / 2 },
  newMark: {
    position: 'absolute',
    top: 0,
    left: '50%',
    width: NEW_MARK,
    height: NEW_MARK,
    marginLeft: -NEW_MARK / 2,
    borderRadius: NEW_MARK / 2,
    backgroundColor: SPARKLE_COLOR,
  },
})
