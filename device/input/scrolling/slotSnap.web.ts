/*
 * Lets a mouse drag and the arrow keys move a sideways scrolling row, while the browser's scroll
 * snapping brings it to rest on a slot. A press notes where pointer and row began, moves scroll by
 * the difference with snapping off, and the release glides to a slot. Snapping returns when that
 * scroll ends.
 */
import { useEffect } from 'react'
import { ignoreDragClick } from '@/device/input/touch/dragClick'
import type * as phone from './slotSnap'

const DRAG_PX = 4
const FLING_PX = 40
const KEY_STEPS: Partial<Record<string, number>> = { ArrowLeft: -1, ArrowRight: 1 }

// The browser snaps after a finger or a wheel. It lets no mouse drag the row, and its arrow keys leave the focus behind.
export const useSlotSnap: typeof phone.useSlotSnap = (ref, slotWidth, isOn) =>
  useEffect(() => {
    if (!isOn) return
    const row: HTMLElement = ref.current?.getScrollableNode()
    const slots = [...row.querySelectorAll<HTMLElement>(':scope > * > *')]
    const removed = new AbortController()
    const on = <Type extends keyof HTMLElementEventMap>(
      type: Type,
      listener: (event: HTMLElementEventMap[Type]) => void,
    ) => row.addEventListener(type, listener, { signal: removed.signal, capture: true })
    const snap = (isSnapping: boolean) => {
      row.style.scrollSnapType = isSnapping ? 'x mandatory' : 'none'
    }
    const scrollToSlot = (index: number) => row.scroll({ left: index * slotWidth, behavior: 'smooth' })
    const focusedSlot = () => slots.findIndex(slot => slot.matches(':focus-within'))

    for (const { style } of slots) Object.assign(style, { scrollSnapAlign: 'center', scrollSnapStop: 'always' })
    row.style.userSelect = 'none'
    snap(true)

    let isDragged = false
    let from = { x: 0, left: 0 }
    on('pointerdown', ({ clientX }) => {
      from = { x: clientX, left: row.scrollLeft }
    })
    on('pointermove', ({ pointerId, pointerType, buttons, clientX }) => {
      if (pointerType !== 'mouse' || buttons !== 1 || Math.abs(clientX - from.x) < DRAG_PX) return
      isDragged = true
      row.setPointerCapture(pointerId)
      // Mandatory snapping would pull the row back to a slot after each small change of
      // scrollLeft.
      snap(false)
      row.scrollLeft = from.left + from.x - clientX
    })
    on('pointerup', ({ clientX }) => {
      if (!isDragged) return
      isDragged = false
      ignoreDragClick()
      const way = from.x - clientX
      // Counts from the slot where the drag began, so one drag moves at most one slot. With slots
      // of 100 px and a start at 200, dragging 50 px to the left gives 2 + 1 and scrolls to 300;
      // 30 px gives 2 again.
      scrollToSlot(Math.round(from.left / slotWidth) + (Math.abs(way) < FLING_PX ? 0 : Math.sign(way)))
    })
    on('scrollend', () => snap(!isDragged))
    on('focusin', () => {
      if (row.querySelector(':focus-visible')) scrollToSlot(focusedSlot())
    })
    on('keydown', event => {
      const step = KEY_STEPS[event.key]
      if (!step) return
      event.preventDefault()
      // Past either end there is no slot, and the focus stays. The browser's own jump is held back
      // because the focusin listener scrolls smoothly.
      slots[focusedSlot() + step]?.querySelector('button')?.focus({ preventScroll: true })
    })
    // Hidden by another screen while it still moves, the row comes back at rest without having said where.
    const showing = new ResizeObserver(() => row.dispatchEvent(new Event('scroll')))
    showing.observe(row)
    return () => {
      showing.disconnect()
      removed.abort()
      snap(false)
    }
  }, [ref, slotWidth, isOn])
