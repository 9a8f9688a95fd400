import { useEffect, useEffectEvent } from 'react'
import { ScrollView } from 'react-native'
import type * as phone from './rowScroll'

const STILL_MS = 120
const CLICK_PX = 4

// A browser neither stops at rows nor tells when a scroll has ended: rows that stand still for a moment are at rest. The
// mouse drags them, or clicks the row it wants; the arrow keys scroll what has the focus by themselves.
export const RowScroll: typeof phone.RowScroll = props => {
  const { ref, height, rowHeight, label, value, onGrab, onRest, onStep: _, ...scroll } = props
  const grabbed = useEffectEvent(onGrab)
  const rested = useEffectEvent(onRest)
  useEffect(() => {
    const rows: HTMLElement = ref.current?.getScrollableNode()
    const removed = new AbortController()
    const on = <Type extends keyof HTMLElementEventMap>(
      type: Type,
      listener: (event: HTMLElementEventMap[Type]) => void,
    ) => rows.addEventListener(type, listener, { signal: removed.signal, passive: true })

    let isHeld = false
    let from = { y: 0, top: 0 }
    let timer: ReturnType<typeof setTimeout> | undefined
    const scrollToRow = (top: number) =>
      rows.scroll({ top: Math.round(top / rowHeight) * rowHeight, behavior: 'smooth' })
    const awaitRest = () => {
      clearTimeout(timer)
      timer = setTimeout(() => {
        if (isHeld) return
        const top = rows.scrollTop
        scrollToRow(top)
        rested(top)
      }, STILL_MS)
    }
    const letGo = () => {
      isHeld = false
      awaitRest()
    }

    // Without an anchor, rows that are added or taken away leave the chosen one where it is.
    Object.assign(rows.style, { cursor: 'grab', userSelect: 'none', overflowAnchor: 'none' })
    on('scroll', awaitRest)
    on('wheel', grabbed)
    on('keydown', grabbed)
    on('pointerdown', ({ pointerId, pointerType, clientY }) => {
      grabbed()
      isHeld = true
      from = { y: clientY, top: rows.scrollTop }
      if (pointerType === 'mouse') rows.setPointerCapture(pointerId)
    })
    on('pointermove', ({ pointerId, clientY }) => {
      if (rows.hasPointerCapture(pointerId)) rows.scrollTop = from.top + from.y - clientY
    })
    on('pointerup', letGo)
    on('touchend', letGo)
    on('click', ({ clientY }) => {
      if (Math.abs(clientY - from.y) > CLICK_PX) return
      const box = rows.getBoundingClientRect()
      scrollToRow(rows.scrollTop + clientY - box.top - box.height / 2)
    })
    return () => {
      removed.abort()
      clearTimeout(timer)
    }
  }, [ref, rowHeight])
  return (
    <ScrollView
      ref={ref}
      tabIndex={0}
      role="spinbutton"
      aria-label={label}
      aria-valuetext={value}
      showsVerticalScrollIndicator={false}
      // The corners round the ring of the keyboard's focus.
      style={{ height, borderRadius: 12 }}
      {...scroll}
    />
  )
}
