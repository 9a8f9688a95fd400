import { createRef, useEffect, useEffectEvent, useState } from 'react'
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollView, View } from 'react-native'
import { windowSize } from '@/device/drawing/windowSize'

type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>
type Listener = (event: ScrollEvent) => void

/** What is scrolled to stays clear of the header and the pinned tabs. */
const UNDER_TABS = 140

function createPageScroll() {
  const view = createRef<ScrollView>()
  const body = createRef<View>()
  const listeners = new Set<Listener>()
  let offset = 0
  let tabs = { top: 0, pinnedAt: 0 }
  const to = (y: number) => view.current?.scrollTo({ y: Math.max(0, y), animated: true })
  const toTitle = (y: number) => to(offset + y - UNDER_TABS)
  return {
    view,
    /** What the chosen tab shows. */
    body,
    to,
    toEnd: () => view.current?.scrollToEnd({ animated: true }),
    toTabs: () => to(tabs.top),
    /** Takes the height of what stands above the tabs, and the offset from which on they are pinned. */
    setTabs: (places: typeof tabs) => {
      tabs = places
    },
    /** For what is shown anew below the tabs: it begins at its top, also when they are pinned. */
    startBody: () => {
      if (offset > tabs.pinnedAt) view.current?.scrollTo({ y: tabs.pinnedAt, animated: false })
    },
    /** Gets where in the window it stands. */
    toTitle,
    /** Gets how far below the beginning of the body it stands. */
    toEntry: (y: number) => body.current?.measureInWindow((_x, top) => toTitle(top + y)),
    /** Brings the middle of what was measured in the window to a third of the window's height. */
    toPlace: (y: number, height: number) => to(offset + y - (0.33 * windowSize().height - height / 2)),
    onScroll: (event: ScrollEvent) => {
      offset = event.nativeEvent.contentOffset.y
      for (const listener of listeners) listener(event)
    },
    listen: (listener: Listener) => {
      listeners.add(listener)
      return () => {
        listeners.delete(listener)
      }
    },
  }
}

export type PageScroll = ReturnType<typeof createPageScroll>

/** The scrolling of a page whose parts scroll it themselves. Every jump is animated. */
export const usePageScroll = () => useState(createPageScroll)[0]

/** Tells a part of the page of each scrolling. */
export function useScrolled({ listen }: PageScroll, listener: Listener) {
  const latest = useEffectEvent(listener)
  useEffect(() => listen(event => latest(event)), [listen])
}
