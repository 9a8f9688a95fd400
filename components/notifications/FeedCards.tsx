/*
 * Shows the first part of the given list, split into pinned and other notifications that are drawn
 * by one shared helper but enter with different motions. The number shown is state of this
 * component and grows by a page with each press of the button at the end, so a remount goes back
 * to the first page. Opening is handed up to the parent.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { TapScale } from '@/components/kit/buttons/PressCard'
import { RiseIn } from '@/components/kit/motion/RiseIn'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import type { NotificationItem } from '@/domain/notifications/item'
import { CARD_GAP, NotificationCard } from './NotificationCard'
import { OpenWithTension } from './OpenWithTension'
import type { useWelcomeGreetings } from './useWelcomeGreetings'
import { WelcomeFooter } from './WelcomeFooter'

const PAGE_SIZE = 20

type Props = {
  items: readonly NotificationItem[]
  seenIds: ReadonlySet<string>
  greetings: ReturnType<typeof useWelcomeGreetings>
  /** What lies above it is hidden by the header. */
  topEdge: number
  onOpen: (item: NotificationItem) => void
}

/** Notifications, a page at a time: the pinned ones, and a little apart the others. */
export function FeedCards({ items, seenIds, greetings, topEdge, onOpen }: Props) {
  const { stone } = useColors()
  const [shownCount, setShownCount] = useState(PAGE_SIZE)
  // Cut before the split, so both groups share one limit: with 3 pinned among the first 20 items,
  // the first page has 3 pinned and 17 others. A pinned item further down stays out until its page
  // is shown.
  const shown = items.slice(0, shownCount)
  const pinned = shown.filter(item => item.pinned)
  const others = shown.filter(item => !item.pinned)

  // Returns a card without a key, since the wrappers around it carry the item's id. Pressing the
  // card and opening the person from the welcome footer both end in onOpen with the same item.
  const card = (item: NotificationItem) => {
    const { id, occasion, welcome } = item
    // A day that is today asks for attention all day long.
    const seen = seenIds.has(id) && occasion?.days !== 0
    return (
      <NotificationCard item={item} seen={seen} onPress={() => onOpen(item)}>
        {welcome && (
          <WelcomeFooter
            welcome={welcome}
            state={greetings.stateOf(welcome)}
            onGreet={() => greetings.greet(welcome)}
            onOpenPerson={() => onOpen(item)}
          />
        )}
      </NotificationCard>
    )
  }
  // The space between the groups is drawn when both have something on the shown pages, so a list
  // of one kind gets no stray gap.
  return (
    <>
      {pinned.map((item, order) => (
        <OpenWithTension key={item.id} order={order}>
          {card(item)}
        </OpenWithTension>
      ))}
      {pinned.length > 0 && others.length > 0 && <View style={styles.apart} />}
      {others.map((item, i) => (
        <RiseIn key={item.id} index={i} playKey={0} topEdge={topEdge}>
          {card(item)}
        </RiseIn>
      ))}
      {items.length > shownCount && (
        <TapScale onPress={() => setShownCount(shownCount + PAGE_SIZE)} style={styles.more}>
          <Text style={[styles.moreLabel, { color: stone[500] }]}>더 보기</Text>
          <FontIcon name="chevron-down" size={vs(17)} color={stone[500]} />
        </TapScale>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  apart: { height: CARD_GAP + 1 },
  more: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: vs(4), paddingVertical: pv(16) },
  moreLabel: { fontSize: 16, fontWeight: 600 },
})
