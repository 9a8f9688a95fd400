/*
 * Draws one mailbox as a windowed list and keeps the page aimed at the focused card. Each card
 * reports its height when laid out, and those heights feed the shared card places, which answer
 * both the list's layout questions and the scroll target. A card that turns out taller or shorter
 * than guessed therefore moves the target, and the follow step scrolls again. The list gets no
 * items until the load is known, so loading, failure and true emptiness all go through the empty
 * component.
 */
import { type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react'
import { type CellRendererProps, FlatList, StyleSheet, View } from 'react-native'
import { UnderlineButton } from '@/components/kit/buttons/UnderlineButton'
import { useLater } from '@/components/kit/motion/useLater'
import { pv, vs } from '@/components/kit/scale'
import { PullRefreshSpinner, usePullRefreshSpinner } from '@/components/kit/scrolling/pullRefresh'
import { CopyrightFooter } from '@/components/kit/text/CopyrightFooter'
import { spacing, useColors } from '@/components/kit/theme'
import { GiftCard } from '@/components/mailbox/cards/GiftCard'
import { useLiftedKey } from '@/components/mailbox/cards/liftedCard'
import { MailCard } from '@/components/mailbox/cards/MailCard'
import { useHeaderSizes } from '@/components/mailbox/header/headerSizes'
import type { MailboxItem } from '@/domain/mailbox/mailItems'
import { createCardPlaces } from './cardPlaces'
import { NoLetters } from './NoLetters'
import { ReceiveModeBanner } from './ReceiveModeBanner'
import { RiseBlock } from './RiseBlock'
import type { FocusedCard } from './useFocusedLetter'
import type { ShownMailbox } from './useMailboxChoice'
import type { MailboxLoad } from './useMailboxes'
import { useMailboxRefresh } from './useMailboxRefresh'
import type { MailboxScroll } from './useMailboxScroll'

/**
 * Stands in for the height of each card that has not been measured yet, so offsets far down the
 * list are estimates until the cards above are drawn.
 */
const USUAL_CARD_HEIGHT = vs(170)
/** How many times the height of the screen is drawn, above and below together. */
const DRAWN_HEIGHTS = 5
const FIRST_CARDS = 5
/** Cards drawn at a time while the list scrolls: few, so that no frame waits for them. */
const CARDS_AT_ONCE = 3

/** Between the people and the card that the page has scrolled to. */
const ABOVE_FOCUSED = 20
/**
 * The pause before a target is computed, which gives freshly drawn cards time to report their
 * heights.
 */
const SETTLED_MS = 80

/** Scrolls to where a card lies, and after it as those above it are drawn and move it, until the user scrolls away. */
function useFollow(visit: string | undefined, targetNow: () => number | undefined, scroll: MailboxScroll) {
  const later = useLater()
  // The offset last scrolled to in this visit; undefined means that the visit has not scrolled
  // yet.
  const sentTo = useRef<number>(undefined)
  const follow = () =>
    later(SETTLED_MS, () => {
      // Read after the pause and not before it, so heights measured in between count.
      const target = targetNow()
      // No target means that the card is not in the list, perhaps because the letters are still
      // loading. An equal target means that nothing above it moved.
      if (target === undefined || target === sentTo.current) return
      // The first scroll of a visit goes ahead unconditionally. Later corrections need the page to
      // be still where the last one sent it, or they would pull the user back.
      if (sentTo.current !== undefined && !scroll.keepsTo(sentTo.current)) return
      sentTo.current = target
      scroll.scrollTo(target)
    })
  // An effect event sees the latest `follow` without being a dependency, so a plain render doesn't
  // start the visit over.
  const begin = useEffectEvent(() => {
    // Without this reset, a second visit to the same card would count as already done and wouldn't
    // scroll.
    sentTo.current = undefined
    follow()
  })
  useEffect(() => {
    if (visit) begin()
  }, [visit])
  return follow
}

/**
 * The stacking order is set on the cell because neighbouring cards sit in separate cells: a
 * `zIndex` inside one card can't raise it over the next cell.
 */
function Cell({ item, style, onLayout, onFocusCapture, children }: CellRendererProps<MailboxItem>) {
  // The selector answers with a boolean, so a turning card redraws the cells whose answer changes
  // and not the whole list.
  const isLifted = useLiftedKey(lifted => lifted === item.key)
  return (
    <View style={[style, { zIndex: isLifted ? 1 : 0 }]} {...{ onLayout, onFocusCapture }}>
      {children}
    </View>
  )
}

type Props = {
  ref: RefObject<FlatList<MailboxItem> | null>
  shown: ShownMailbox
  load: MailboxLoad
  scroll: MailboxScroll
  now: Date
  /**
   * A new `visit` starts the scrolling, `key` finds the card, and `light` is handed to that card
   * as its highlight.
   */
  focused: FocusedCard | undefined
  /**
   * Joined with the mailbox's name, so a change of either one replays the rise. It is held back
   * while there are no cards.
   */
  riseKey: number
}

/** The cards of the open mailbox, beneath the header. Only those near the screen are drawn. */
export function MailboxList({ ref, shown, load, scroll, now, focused, riseKey }: Props) {
  const { sage } = useColors()
  const header = useHeaderSizes()
  const { mailbox, chip, isUnreadOnly, choosePerson } = shown
  const items = load.state === 'known' ? shown.items : []
  // Made once and kept across mailbox changes; heights are stored by item key, so a card seen
  // before keeps its measured height.
  const [{ measure, placeOf }] = useState(() => createCardPlaces(USUAL_CARD_HEIGHT))
  const [height, setHeight] = useState(0)
  const pull = usePullRefreshSpinner(useMailboxRefresh(shown))

  const focusedOffset = () => {
    const index = items.findIndex(({ key }) => key === focused?.key)
    // The first card scrolls to 0, the very top, and not to a place below the header. A missing
    // card gives undefined, which `useFollow` skips.
    if (index <= 0) return index < 0 ? undefined : 0
    // With a card offset of 340, tabs of 50 and an inset of 10, the target is 340 + 50 - 10 - 20 =
    // 360.
    return placeOf(items, index).offset + header.tabsHeight - header.inset - ABOVE_FOCUSED
  }
  const follow = useFollow(focused?.visit, focusedOffset, scroll)

  const place = { toName: mailbox === 'star' ? undefined : chip?.label }
  const showAll = () => {
    choosePerson()
    scroll.toTop()
  }
  return (
    <>
      <RiseBlock riseKey={items.length > 0 ? `${mailbox} ${riseKey}` : undefined}>
        <FlatList
          ref={ref}
          data={items}
          keyExtractor={({ key }) => key}
          getItemLayout={(_, index) => {
            const { offset, length } = placeOf(items, index)
            // Places count from the first card, but the list counts from the top of its content,
            // which begins with a padding of `header.height`. An offset of 340 under a header of
            // 200 becomes 540.
            return { index, length, offset: header.height + offset }
          }}
          renderItem={({ item }) => (
            <View
              onLayout={({ nativeEvent }) => {
                // Stores the height and drops the stacked offsets if it differs, so the next
                // lookup sees the new places.
                measure(item.key, nativeEvent.layout.height)
                if (focused) follow()
              }}
            >
              {item.kind === 'gift' ? (
                <GiftCard item={item} now={now} />
              ) : (
                <MailCard
                  item={item}
                  now={now}
                  isMixed={mailbox === 'star'}
                  place={place}
                  highlight={item.key === focused?.key ? focused.light : undefined}
                />
              )}
            </View>
          )}
          CellRendererComponent={Cell}
          ListHeaderComponent={mailbox === 'received' ? ReceiveModeBanner : null}
          ListEmptyComponent={<NoLetters list={isUnreadOnly ? 'unread' : mailbox} load={load} />}
          ListFooterComponent={
            <>
              {isUnreadOnly && load.state === 'known' && (
                <UnderlineButton onPress={showAll} style={styles.showAll}>
                  받은 편지 전체 보기
                </UnderlineButton>
              )}
              <View style={styles.end}>
                <CopyrightFooter />
              </View>
            </>
          }
          ListFooterComponentStyle={styles.footer}
          initialNumToRender={FIRST_CARDS}
          maxToRenderPerBatch={CARDS_AT_ONCE}
          windowSize={DRAWN_HEIGHTS}
          // However few the letters, the page can scroll until the header is folded: a short list doesn't open it.
          contentContainerStyle={[styles.content, { paddingTop: header.height, minHeight: height + header.foldedAt }]}
          onLayout={({ nativeEvent: { layout } }) => layout.height > 0 && setHeight(layout.height)}
          scrollEventThrottle={16}
          onScroll={event => {
            // The list takes a single scroll handler, so the pull spinner and the page's own
            // scroll state are both fed here.
            pull.onScroll(event)
            scroll.onScroll(event)
          }}
          onScrollEndDrag={pull.onScrollEndDrag}
          {...pull.touchProps}
        />
      </RiseBlock>
      <PullRefreshSpinner pullOpacity={pull.pullOpacity} color={sage[500]} top={header.height + 8} />
    </>
  )
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: spacing.lg },
  footer: { flexGrow: 1 },
  showAll: { alignSelf: 'center', marginTop: pv(16) },
  end: { marginTop: 'auto' },
})
