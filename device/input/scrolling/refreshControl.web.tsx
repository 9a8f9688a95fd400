import { useEffect, useEffectEvent, useRef } from 'react'
import { type RefreshControlProps, View } from 'react-native'

const PULL_PX = 70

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
    const pull = (px: number) => {
      const isAtTop = (box.firstElementChild?.scrollTop ?? 0) <= 0
      pulled = isAtTop ? Math.max(0, pulled + px) : 0
      if (pulled < PULL_PX) return
      pulled = 0
      refresh()
    }
    const followFinger = ({ type, touches }: TouchEvent) => {
      const y = touches[0]?.clientY ?? fingerY
      if (type === 'touchmove') pull(y - fingerY)
      else pulled = 0
      fingerY = y
    }
    const removed = new AbortController()
    const options = { signal: removed.signal, passive: true }
    box.addEventListener('wheel', event => pull(-event.deltaY), options)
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
