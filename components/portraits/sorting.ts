/*
 * Keeps the order, the animated offsets and the scroll position of a sortable list outside React,
 * and calls `show` when the order or the dragged row changes. A drag runs through `start`, `move`
 * and `end`; meanwhile a timer scrolls the list when the row is near an edge. After `end` the row
 * glides to its place, and only then is the order handed over. Until that is done, `reset` is
 * ignored.
 */
import { createRef } from 'react'
import { Animated, type ScrollView, type ScrollViewProps } from 'react-native'
import { selectionHaptic, tapHaptic } from '@/device/system/haptics'
import { clamp } from '@/domain/math/clamp'

const TICK_MS = 16
const FASTEST_PX_PER_TICK = 12

/** What is drawn of a sorting. */
export type Sorted = { order: string[]; draggedId: string | null }

/**
 * `startsAt` is the row's top within the visible part of the list, not within its content.
 * `isLanding` marks a drag that has been let go but is still gliding.
 */
type Drag = { id: string; startsAt: number; dy: number; isLanding: boolean }

/** Moves the rows of a list while one is dragged through it. */
export function createSorting(rowHeight: number, show: (sorted: Sorted) => void) {
  const list = createRef<ScrollView>()
  const offsets = new Map<string, Animated.Value>()
  let order: string[] = []
  let drag: Drag | null = null
  let scrolled = 0
  let viewport = 0
  let timer: ReturnType<typeof setInterval> | undefined

  // An unknown id has index -1 and is put at the top.
  const restOf = (id: string) => Math.max(0, order.indexOf(id)) * rowHeight
  const offsetOf = (id: string) => {
    const offset = offsets.get(id) ?? new Animated.Value(restOf(id))
    offsets.set(id, offset)
    return offset
  }
  // A finger sets these values too, so they stay on the script's thread.
  const settle = (id: string, duration: number) =>
    Animated.timing(offsetOf(id), { toValue: restOf(id), duration, useNativeDriver: false })
  // Adding the current scroll position keeps the row under a still finger while the list moves.
  const topOf = ({ startsAt, dy }: Drag) => clamp(startsAt + dy + scrolled, 0, (order.length - 1) * rowHeight)

  const follow = (dragged: Drag) => {
    const top = topOf(dragged)
    offsetOf(dragged.id).setValue(top)
    const place = Math.round(top / rowHeight)
    // Without a change of place there is no haptic and no animation, however often the finger
    // moves.
    if (order[place] === dragged.id) return
    const others = order.filter(id => id !== dragged.id)
    order = [...others.slice(0, place), dragged.id, ...others.slice(place)]
    show({ order, draggedId: dragged.id })
    selectionHaptic()
    for (const id of others) settle(id, 160).start()
  }

  /** The nearer the row is to an edge, the faster the list scrolls that way. */
  const scrollAlong = (dragged: Drag) => {
    const hidden = order.length * rowHeight - viewport
    if (viewport === 0 || hidden <= 0) return
    const centre = topOf(dragged) - scrolled + rowHeight / 2
    // 1 at the edge, falling to 0 at 0.9 of a row from it. With rows of 50, a distance of 25 gives
    // 1 - 25/45, about 0.44.
    const depthAt = (distance: number) => clamp(1 - distance / (0.9 * rowHeight), 0, 1)
    const y = clamp(scrolled + (depthAt(viewport - centre) - depthAt(centre)) * FASTEST_PX_PER_TICK, 0, hidden)
    if (y === scrolled) return
    // Set before `follow`, which works out the row's top from it.
    scrolled = y
    list.current?.scrollTo({ y, animated: false })
    follow(dragged)
  }

  const listeners: ScrollViewProps = {
    onLayout: ({ nativeEvent }) => {
      viewport = nativeEvent.layout.height
    },
    // During a drag these are late echoes of its own steps.
    onScroll: ({ nativeEvent }) => {
      if (!drag) scrolled = nativeEvent.contentOffset.y
    },
  }
  const held = (id: string) => (drag?.id === id && !drag.isLanding ? drag : null)
  return {
    list: { ref: list, ...listeners },
    offsetOf,
    reset: (ids: string[]) => {
      if (drag) return
      order = ids
      for (const id of ids) offsetOf(id).setValue(restOf(id))
      show({ order, draggedId: null })
    },
    start: (id: string) => {
      // A second finger takes no second row.
      if (drag && !drag.isLanding) return
      const begun = { id, startsAt: restOf(id) - scrolled, dy: 0, isLanding: false }
      // Has to come before `stopAnimation`. Stopping a landing of the same row runs its callback,
      // which must find a newer drag here, or it would end this one.
      drag = begun
      offsetOf(id).stopAnimation()
      show({ order, draggedId: id })
      tapHaptic()
      timer = setInterval(() => scrollAlong(begun), TICK_MS)
    },
    move: (id: string, dy: number) => {
      const dragged = held(id)
      if (!dragged) return
      dragged.dy = dy
      follow(dragged)
    },
    end: (id: string, onEnd: (order: string[]) => void) => {
      const dragged = held(id)
      if (!dragged) return
      dragged.isLanding = true
      clearInterval(timer)
      settle(id, 140).start(() => {
        // A new grab during the landing takes over; the order so far is kept and reported when
        // that drag ends.
        if (drag !== dragged) return
        // Cleared before `onEnd`, so that a `reset` that follows from it isn't ignored.
        drag = null
        show({ order, draggedId: null })
        onEnd(order)
      })
    },
    dispose: () => clearInterval(timer),
  }
}
