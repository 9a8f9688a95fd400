import { useEffect, useEffectEvent, useRef } from 'react'
import { type RefreshControlProps, View } from 'react-native'

const PULL_PX = 70
/** Three notches of a mouse wheel. */
const WHEEL_PULL_PX = 250
const WHEEL_REST_MS = 300

// A browser has no such control. There, whoever scrolls on at the very top, by wheel or finger, asks for a refresh.
export function RefreshControl({ refreshing, onRefresh, enabled = true, style, children }: RefreshControlProps) {
  const view = useRef<View>(null)
  const refresh = useEffectEvent(() => {
    if (enabled && !refreshing) onRefresh?.()
  })
  useEffect(() => {
    // In a browser a view is an element of the page, and its first child the scroll view.
    const box: unknown = view.current
    if (!(box instanceof HTMLElement)) return
    let pulled = 0
    let fingerY = 0
    let wheeledAt = 0
    let isFromTop = false
    const isAtTop = () => (box.firstElementChild?.scrollTop ?? 0) <= 0
    const pull = (px: number, enough: number) => {
      pulled = isAtTop() ? Math.max(0, pulled + px) : 0
      if (pulled < enough) return
      pulled = 0
      refresh()
    }
    const followFinger = ({ type, touches }: TouchEvent) => {
      const y = touches[0]?.clientY ?? fingerY
      if (type === 'touchmove') pull(y - fingerY, PULL_PX)
      else pulled = 0
      fingerY = y
    }
    // A wheel that brings the page back to its top often rolls on there: only one that begins there asks for anything.
    const followWheel = ({ timeStamp, deltaY }: WheelEvent) => {
      if (timeStamp - wheeledAt > WHEEL_REST_MS) {
        isFromTop = isAtTop()
        pulled = 0
      }
      wheeledAt = timeStamp
      if (isFromTop) pull(-deltaY, WHEEL_PULL_PX)
    }
    const removed = new AbortController()
    const options = { signal: removed.signal, passive: true }
    box.addEventListener('wheel', followWheel, options)
    box.addEventListener('touchstart', followFinger, options)
    box.addEventListener('touchmove', followFinger, options)
    return () => removed.abort()
  }, [])
  return (
    <View ref={view} style={style}>
      {children}
    </View>
  )
}
