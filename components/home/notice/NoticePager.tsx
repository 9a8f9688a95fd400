/*
 * Lays notices side by side in a paging scroll view whose frame glides to the height of the page
 * in view. The parent owns `index`: an effect scrolls to it, and a swipe that comes to rest is
 * told through `onIndexChange`, to return as the new index. Pages measure themselves on layout,
 * and their heights are kept by notice id, so they still fit after a page has been removed.
 */
import { useEffect, useRef, useState } from 'react'
import { Animated, type NativeScrollEvent, ScrollView, StyleSheet, View } from 'react-native'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { pv, useContentWidth } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { fonts, radius, spacing, useColors } from '@/components/kit/theme'
import { useWindowSize } from '@/device/drawing/windowSize'
import type { HomeNotice } from '@/domain/records/home/homeNotice'

const AT_REST_PX = 2

function NoticePage({ notice: { imageUrl, title, body }, place }: { notice: HomeNotice; place?: string }) {
  const { soil } = useColors()
  // In a low and wide window the picture would push the words out of sight.
  const maxHeight = useWindowSize().height * 0.3
  // The `!!` turns an empty string into false. React Native would otherwise meet a bare string
  // inside a `View`, which it does not allow.
  return (
    <View style={styles.page}>
      {place && <Text style={[styles.place, { color: soil[600] }]}>{place}</Text>}
      {!!imageUrl && <RetryImage uri={imageUrl} style={[styles.image, { maxHeight }]} />}
      {!!title && (
        <Text role="heading" style={[styles.title, { color: soil[900] }]}>
          {title}
        </Text>
      )}
      {!!body && <Text style={[styles.body, { color: soil[700] }]}>{body}</Text>}
    </View>
  )
}

/** Takes its first height at once, and glides to each later one. */
function useGlidingHeight(wanted: number | undefined) {
  const [height, setHeight] = useState<Animated.Value>()
  // Setting state while rendering makes React render again before anything is drawn; `!height`
  // keeps that from repeating. Until the first measurement the height is undefined and the content
  // decides it.
  if (!height && wanted !== undefined) setHeight(new Animated.Value(wanted))
  useEffect(() => {
    // A page that has not been measured yet leaves the frame at the height it had.
    if (!height || wanted === undefined) return
    // The native driver cannot animate a layout property such as height.
    Animated.timing(height, { toValue: wanted, duration: 220, useNativeDriver: false }).start()
  }, [height, wanted])
  return height
}

type Props = { pages: HomeNotice[]; index: number; onIndexChange: (index: number) => void }

/** Notices side by side, as high as the one that shows. */
export function NoticePager({ pages, index, onIndexChange }: Props) {
  const pager = useRef<ScrollView>(null)
  const contentWidth = useContentWidth()
  // The content width is only a first guess; the frame's own layout replaces it. Page widths and
  // scroll offsets both use this value, so they stay in step.
  const [width, setWidth] = useState(contentWidth)
  const [heights, setHeights] = useState<Record<string, number>>({})
  const shownId = pages[index]?.id ?? ''
  const height = useGlidingHeight(heights[shownId])
  // biome-ignore lint/correctness/useExhaustiveDependencies: another page may have come to the same place
  useEffect(() => pager.current?.scrollTo({ x: index * width, animated: false }), [index, width, shownId])

  // A browser never tells that a swipe has ended; but pages come to rest only at a page's edge.
  const follow = ({ contentOffset: { x } }: NativeScrollEvent) => {
    // With a width of 375, an offset of 751 is 1 px from page 2 and is told. An offset of 600 also
    // rounds to page 2 but lies 150 px away, so the swipe is still under way.
    const page = Math.round(x / width)
    if (Math.abs(x - page * width) <= AT_REST_PX) onIndexChange(page)
  }
  return (
    <Animated.View style={{ height }} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      <ScrollView
        ref={pager}
        horizontal
        pagingEnabled
        bounces={false}
        scrollEnabled={pages.length > 1}
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        tabIndex={0}
        contentContainerStyle={styles.pages}
        onScroll={({ nativeEvent }) => follow(nativeEvent)}
      >
        {pages.map((notice, at) => (
          <View
            key={notice.id}
            aria-hidden={at !== index}
            style={{ width }}
            onLayout={({ nativeEvent: { layout } }) => setHeights(known => ({ ...known, [notice.id]: layout.height }))}
          >
            <NoticePage notice={notice} place={pages.length > 1 ? `${at + 1}/${pages.length}` : undefined} />
          </View>
        ))}
      </ScrollView>
    </Animated.View>
  )
}

/**
 * Without `flex-start` the row would stretch every page to the tallest, and all would measure the
 * same height.
 */
const styles = StyleSheet.create({
  pages: { alignItems: 'flex-start' },
  page: { paddingHorizontal: spacing.lg, gap: pv(14) },
  place: { fontSize: 13, fontWeight: 500, fontVariant: ['tabular-nums'] },
  image: { width: '100%', aspectRatio: 16 / 9, borderRadius: radius.lg },
  title: { fontFamily: fonts.letter, fontSize: 26, lineHeight: 37, letterSpacing: -1 },
  body: { fontSize: 16, lineHeight: 24 },
})
