/*
 * Shows the intro as four pages with dots, a skip button and a footer. The pager itself holds only
 * empty pages; the banners lie in layers behind it and are shifted by its scroll offset, and just
 * those in view are mounted. Scrolling feeds two paths: the animated offset moves the layers,
 * while `follow` updates the state for the dots, the buttons and the mounted banners. A button
 * sets its target page at once and has `follow` ignore the pages on the way.
 */
import { router } from 'expo-router'
import { useRef, useState } from 'react'
import {
  Animated,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollView,
  StyleSheet,
  View,
} from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { beginSignIn } from '@/components/auth/signIn'
import { UnderlineButton } from '@/components/kit/buttons/UnderlineButton'
import { pv, useContentWidth } from '@/components/kit/scale'
import { PaintedEdge } from '@/components/kit/screens/PaintedEdge'
import { radius, spacing, useColors } from '@/components/kit/theme'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { tapHaptic } from '@/device/system/haptics'
import { showToast } from '@/stores/notices/toast'
import { DateWheelBanner } from './DateWheelBanner'
import { SnsIntroBanner } from './SnsIntroBanner'
import { VeluWordsBanner } from './VeluWordsBanner'
import { WriteIntroBanner } from './WriteIntroBanner'

/**
 * The order here is the order of the pages, and the last one gets the start and login buttons.
 */
const PAGES = [
  { kind: 'velu', Banner: VeluWordsBanner },
  { kind: 'sns', Banner: SnsIntroBanner },
  { kind: 'write', Banner: WriteIntroBanner },
  { kind: 'date', Banner: DateWheelBanner },
]

/** Four pages that tell what the app is for. As a preview it leads nowhere but back. */
export function IntroBody({ preview = false }: { preview?: boolean }) {
  const colors = useColors()
  const { bottom } = useSafeAreaInsets()
  const width = useContentWidth()
  const pager = useRef<ScrollView>(null)
  // Moves the banners without a render for each scroll event.
  const [offset] = useState(() => new Animated.Value(0))
  // The page that counts as current. It lights the dot, picks the buttons, and is where the pager
  // returns to when its width changes.
  const [index, setIndex] = useState(0)
  const [inView, setInView] = useState({ first: 0, last: 0 })
  // Set by the footer's layout; the banners, and with them their shows, wait for it.
  const [isLaidOut, setLaidOut] = useState(false)
  const isLast = index === PAGES.length - 1
  // Keeps the controls readable where a banner moves beneath them. The last one is pale there.
  const clearing = [
    styles.clearing,
    !isLast && { backgroundColor: colors.card, boxShadow: `0 0 10px 6px ${colors.card}` },
  ]

  /** The page that a button scrolls to: it counts as reached, whatever is passed on the way. */
  const heading = useRef<number | null>(null)

  const follow = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { x } = nativeEvent.contentOffset
    // One pixel of slack keeps a neighbour from being mounted by a rounding error. With pages 400
    // wide, 400.5 gives page 1 for both ends, while 600 gives 1 and 2.
    const first = Math.floor((x + 1) / width)
    const last = Math.ceil((x - 1) / width)
    // Returning the same object spares a render when the pages in view haven't changed.
    setInView(shown => (shown.first === first && shown.last === last ? shown : { first, last }))
    const page = Math.round(x / width)
    // Arrival has to be noticed before the next check. Until then the nearest page is ignored:
    // just after pressing next on page 0 the scroll is still nearer to 0, and the dot would jump
    // back.
    if (page === heading.current) heading.current = null
    if (heading.current === null) setIndex(page)
  }
  const goOn = () => {
    // Shared by the skip button and the start button on the last page.
    if (preview) router.back()
    else router.navigate('/(auth)/login')
  }
  const next = () => {
    if (isLast) return goOn()
    // Set before scrolling starts, so that the first scroll event already finds it.
    heading.current = index + 1
    // Counting on from here at once lets a quick second press head for the page after that.
    setIndex(index + 1)
    pager.current?.scrollTo({ x: (index + 1) * width })
  }
  const enterExisting = () => {
    // Leaves before `beginSignIn`, so a preview doesn't touch a signup in progress.
    if (preview) return showToast('미리보기에서는 이동하지 않아요', 'info')
    tapHaptic()
    // Comes before the navigation, so that the verify screen doesn't open with a signup left over
    // from earlier.
    beginSignIn()
    router.navigate('/(auth)/verify?mode=login')
  }

  return (
    <View style={[styles.page, { backgroundColor: colors.card }]}>
      <PaintedEdge color={colors.card} />
      {isLaidOut &&
        PAGES.map(({ kind, Banner }, page) => {
          // A banner out of view is unmounted, so it starts afresh when its page returns.
          if (page < inView.first || page > inView.last) return null
          // Each layer moves against the scroll. With pages 400 wide, page 1 stands at 400 for
          // offset 0 and at 0 for offset 400; the line continues beyond that range, so offset 800
          // puts it at -400.
          const translateX = offset.interpolate({
            inputRange: [0, width],
            outputRange: [page * width, (page - 1) * width],
          })
          return (
            <Animated.View key={kind} style={[styles.layer, { transform: [{ translateX }] }]}>
              <Banner />
            </Animated.View>
          )
        })}
      <View style={styles.top}>
        <View
          role="img"
          aria-label={`${PAGES.length}장 중 ${index + 1}장`}
          collapsable={false}
          style={[clearing, styles.dots]}
        >
          {PAGES.map(({ kind }, page) => (
            <View
              key={kind}
              style={[
                styles.dot,
                page === index
                  ? [styles.current, { backgroundColor: colors.sage[500] }]
                  : { backgroundColor: colors.soil[200] },
              ]}
            />
          ))}
        </View>
        {!isLast && (
          <UnderlineButton onPress={goOn} fontSize={12} underline={false} color={colors.stone[500]} style={clearing}>
            건너뛰기
          </UnderlineButton>
        )}
      </View>
      <Animated.ScrollView
        ref={pager}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={Animated.event([{ nativeEvent: { contentOffset: { x: offset } } }], {
          useNativeDriver: NATIVE_DRIVER,
          listener: follow,
        })}
        // Turning the device makes the pages wider or narrower.
        onContentSizeChange={() => pager.current?.scrollTo({ x: index * width, animated: false })}
        onScrollBeginDrag={() => {
          // A finger on the pager may never let it reach the target, and the dots would stay stuck
          // there. From here on they follow the drag.
          heading.current = null
        }}
        style={styles.pager}
      >
        {PAGES.map(({ kind }) => (
          <View key={kind} style={{ width }} />
        ))}
      </Animated.ScrollView>
      <View
        onLayout={({ nativeEvent }) => setLaidOut(nativeEvent.layout.height > 0)}
        style={[styles.footer, { paddingBottom: Math.max(bottom, 12) + 10 }]}
      >
        <UnderlineButton onPress={next} fontSize={17} style={clearing}>
          {isLast ? '시작하기' : '다음'}
        </UnderlineButton>
        <View style={styles.existing}>
          {isLast && (
            <UnderlineButton onPress={enterExisting} underline={false} color={colors.stone[500]}>
              이미 계정이 있어요 · 로그인
            </UnderlineButton>
          )}
        </View>
      </View>
    </View>
  )
}

/**
 * The negative margins of `clearing` cancel its padding, so the backdrop extends around a control
 * without moving it. The layers ignore touches, and `existing` keeps its height when empty, so the
 * footer doesn't jump on the last page.
 */
const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden' },
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  top: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingTop: pv(80),
    paddingHorizontal: spacing.xl,
    minHeight: pv(80) + 24,
  },
  clearing: {
    borderRadius: radius.full,
    paddingHorizontal: 14,
    marginHorizontal: -14,
    paddingVertical: 8,
    marginVertical: -8,
  },
  dots: { flexDirection: 'row', gap: 6 },
  dot: { width: 4, height: 4, borderRadius: 2 },
  current: { width: 8 },
  pager: { flex: 1 },
  footer: { alignItems: 'center' },
  existing: { height: pv(56), justifyContent: 'center' },
})
