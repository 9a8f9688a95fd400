/*
 * Lays out all bottles of a shelf in wrapping rows and decides which of them may move. Each bottle
 * reports its place after layout; `usePlaces` gathers these, and `liveBottles` picks from them by
 * the scroll position. Only the picked ones are handed the slosh engine, and the rest stay
 * pictures.
 */
import { useCallback, useEffect, useRef, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { vs } from '@/components/kit/scale'
import { useWindowSize } from '@/device/drawing/windowSize'
import { liveBottles, type Shelf, type Span } from '@/domain/wallet/bottleShelf'
import { ShelfBottle } from './ShelfBottle'
import type { SloshEngine } from './useSloshEngine'

export const SHELF_INSET = 30
const UNDER_TOP_BAR = 90
const ABOVE_FOOTER = 170
/**
 * Each report starts this wait anew, so many bottles laid out together cause one render instead of
 * one each.
 */
const LAYOUT_SETTLE_MS = 80

/** Where each bottle stands, told in one piece when they have all been laid out. */
function usePlaces() {
  const [places, setPlaces] = useState<ReadonlyMap<number, Span>>(new Map())
  // Gathered in a ref, which renders nothing. The state gets a copy, since React would not notice
  // a change inside the same map.
  const reported = useRef(new Map<number, Span>())
  const settling = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(settling.current), [])
  // Must keep its identity: it goes to every memoised bottle, and a new function would render them
  // all again with each scroll step.
  const report = useCallback((index: number, place: Span) => {
    reported.current.set(index, place)
    clearTimeout(settling.current)
    settling.current = setTimeout(() => setPlaces(new Map(reported.current)), LAYOUT_SETTLE_MS)
  }, [])
  return [places, report] as const
}

type Props = { bottles: Shelf['bottles']; color: string; slosh: SloshEngine }

/** The bottles in rows. Only a few that are seen move, so a long shelf costs no more than a short one. */
export function BottleShelf({ bottles, color, slosh }: Props) {
  const insets = useSafeAreaInsets()
  const { height } = useWindowSize()
  const [places, reportPlace] = usePlaces()
  const [scrolled, setScrolled] = useState(0)
  const top = insets.top + UNDER_TOP_BAR
  // Places are measured from the shelf, which starts `top` below the start of the scrolled
  // content. With an inset of 50, `top` is 140: unscrolled, the window begins at -140, and
  // scrolled by 200 it begins at 60.
  const live = liveBottles(bottles.length, places, { y: scrolled - top, height })
  // The whole shelf is read out as one image with two counts, not bottle by bottle.
  const bigCount = bottles.filter(({ isBig }) => isBig).length
  return (
    <ScrollView
      tabIndex={0}
      showsVerticalScrollIndicator={false}
      scrollEventThrottle={100}
      onScroll={({ nativeEvent }) => setScrolled(nativeEvent.contentOffset.y)}
      contentContainerStyle={{ paddingTop: top, paddingBottom: insets.bottom + ABOVE_FOOTER }}
    >
      <View
        accessible
        role="img"
        aria-label={`큰 병 ${bigCount}개, 작은 병 ${bottles.length - bigCount}개`}
        style={styles.shelf}
      >
        {bottles.map(({ isBig, popsAtMs }, index) => (
          <ShelfBottle
            // biome-ignore lint/suspicious/noArrayIndexKey: a bottle is its place
            key={index}
            index={index}
            width={vs(isBig ? 50 : 30)}
            color={color}
            delayMs={popsAtMs}
            slosh={live.includes(index) ? slosh : undefined}
            onPlace={reportPlace}
          />
        ))}
      </View>
    </ScrollView>
  )
}

/**
 * Bottles of both sizes stand on the same line, as each row is aligned at its end.
 */
const styles = StyleSheet.create({
  shelf: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', gap: vs(6), paddingHorizontal: SHELF_INSET },
})
