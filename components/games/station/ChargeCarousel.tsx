/*
 * Lays the charge cards out in a horizontal row that snaps card by card, with dots beneath for the
 * position. The order is drawn once on mounting, and the scroll offset decides which card is
 * current. That index marks the dot, tells a card that it is centred and, once the intro has ended
 * on an active screen, lets its shape play. The intro's end is reported to the parent, which hands
 * it back as `introDone`.
 */
import { useEffect, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useAutoScrollChip } from '@/components/kit/chips/useAutoScrollChip'
import { pv, useContentWidth, useIsTablet, vs } from '@/components/kit/scale'
import { useScreenActive } from '@/components/kit/screens/active'
import { EdgeFade } from '@/components/kit/scrolling/EdgeFade'
import { spacing, useColors } from '@/components/kit/theme'
import { useSlotSnap } from '@/device/input/scrolling/slotSnap'
import { CHARGE_CONTENTS, type ChargeId } from '@/domain/games/chargeContents'
import { CHARGE_REASON_OF } from '@/domain/games/chargeReasons'
import { clamp } from '@/domain/math/clamp'
import { draw } from '@/domain/math/draw'
import { useChargeColors } from '@/services/games/chargeProgress'
import { ChargeCard, SLOT_WIDTH } from './ChargeCard'

type Props = {
  done: Partial<Record<ChargeId, boolean>>
  /**
   * Compared with the reason of each card to place the popular badge; cards that share a reason
   * would all get it.
   */
  popularReason?: string
  /**
   * Owned by the parent. Until it turns true no shape plays, even on the card that counts as
   * current.
   */
  introDone: boolean
  onIntroDone: () => void
}

/** The cards in a new order at each visit. The row begins at its far end and glides back, which shows that there are more. */
export function ChargeCarousel({ done, popularReason, introDone, onIntroDone }: Props) {
  const { soil } = useColors()
  const { colorOf } = useChargeColors()
  const isActive = useScreenActive()
  const isTablet = useIsTablet()
  // Drawing as many as there are reorders the whole list. It happens in the state's initialiser
  // because a draw on each render would shuffle the cards under the user's finger.
  const [order] = useState(() => draw(CHARGE_CONTENTS, CHARGE_CONTENTS.length))
  const [current, setCurrent] = useState(0)

  // Equal space at both ends lets the first and last cards reach the middle. With a width of 400
  // and slots of 340 it is 30, and card i is centred at an offset of i × 340.
  const pad = (useContentWidth() - SLOT_WIDTH) / 2
  // The hook learns the geometry from the handlers in `row`: the scroll view's layout, its content
  // size and the layout of every card. All three have to stay attached below.
  const { scrollRef, scrollToChip, ...row } = useAutoScrollChip({
    introPeek: true,
    introPad: pad,
    introEaseOutMs: 1000,
    onIntroComplete: onIntroDone,
  })
  // The glide is aimed at the first card of the drawn order. The guard covers an empty list, and
  // `order` never changes, so only a new `scrollToChip` can run this again.
  useEffect(() => {
    if (order[0]) scrollToChip(order[0].id)
  }, [order, scrollToChip])
  useSlotSnap(scrollRef, SLOT_WIDTH, introDone)

  // The current card is the nearest one: with slots of 340, an offset of 500 gives 1.47 and so
  // card 1, while 520 gives 1.53 and card 2. The clamp is for bouncing past the ends, where -200
  // would round to -1 and leave no dot marked.
  return (
    <View style={styles.block}>
      <ScrollView
        ref={scrollRef}
        horizontal
        showsHorizontalScrollIndicator={false}
        snapToInterval={SLOT_WIDTH}
        disableIntervalMomentum
        decelerationRate="fast"
        scrollEventThrottle={16}
        contentContainerStyle={[styles.slots, { paddingHorizontal: pad }]}
        onLayout={row.onScrollViewLayout}
        onContentSizeChange={row.onContentSizeChange}
        onScroll={({ nativeEvent }) =>
          setCurrent(clamp(Math.round(nativeEvent.contentOffset.x / SLOT_WIDTH), 0, order.length - 1))
        }
      >
        {order.map((content, index) => (
          <View key={content.id} onLayout={row.onChipLayout(content.id)}>
            <ChargeCard
              content={content}
              color={colorOf(content)}
              isDone={done[content.id]}
              isPopular={CHARGE_REASON_OF[content.id] === popularReason}
              isCentred={index === current}
              playing={index === current && introDone && isActive}
            />
          </View>
        ))}
      </ScrollView>
      <View aria-hidden style={styles.dots}>
        {order.map(({ id }, index) => (
          <View key={id} style={[styles.dot, { backgroundColor: index === current ? soil[900] : soil[100] }]} />
        ))}
      </View>
      {/* On a tablet the row ends where the screen doesn't. */}
      {isTablet && <EdgeFade edge="left" size={vs(60)} color={soil[25]} />}
      {isTablet && <EdgeFade edge="right" size={vs(60)} color={soil[25]} />}
    </View>
  )
}

/**
 * The negative side margins widen the row beyond its parent's padding, so that cards slide out at
 * the edge of the page and not short of it.
 */
const styles = StyleSheet.create({
  block: { marginHorizontal: -spacing.lg, marginBottom: pv(28) },
  // A turning quarter reaches this far above its card.
  slots: { paddingTop: vs(58), paddingBottom: pv(24) },
  dots: { flexDirection: 'row', justifyContent: 'center', gap: 6 },
  dot: { width: 6, height: 6, borderRadius: 3 },
})
