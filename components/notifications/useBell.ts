import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useLater } from '@/components/kit/motion/useLater'
import { useAppActive, useScreenFocused } from '@/components/kit/screens/active'
import { useFeed } from '@/services/notifications/feed'
import { bannerRemainingMs, onPushReceived } from '@/stores/app/pushBanner'
import { usePushLoadingStore } from '@/stores/app/pushLoading'
import { useResumeSyncStore } from '@/stores/app/resumeSync'

const AFTER_FOCUS_MS = 600
/** After the app was started or came back, and after the way to a push's screen. */
const AFTER_RETURN_MS = 1000
const BETWEEN_RINGS_MS = 2500

/** Of all bells, only the first that is looked at greets the start of the app. */
let hasGreeted = false

/** Calls with the value before, which is undefined the first time. */
function useOnChange<Value>(value: Value, onChange: (before: Value | undefined) => void) {
  const last = useRef<Value>(undefined)
  const tell = useEffectEvent(onChange)
  useEffect(() => {
    tell(last.current)
    last.current = value
  }, [value])
}

/** A number that grows whenever the bell is to ring. `count` is null until it is known. */
function useRingSignal(count: number | null) {
  const isFocused = useScreenFocused()
  const isAppActive = useAppActive()
  const isFollowingPush = usePushLoadingStore(store => store.visible)
  const [ringSignal, setRingSignal] = useState(0)
  const rangAt = useRef(0)
  const later = useLater()

  const ring = useEffectEvent(() => {
    const isHeard = isFocused && isAppActive && !isFollowingPush
    if (!count || !isHeard || Date.now() - rangAt.current < BETWEEN_RINGS_MS) return
    rangAt.current = Date.now()
    setRingSignal(ringSignal + 1)
  })
  // Nobody would see it ring beneath the banner of a push, which may also come while it waits.
  function ringAfter(ms: number) {
    later(Math.max(ms, bannerRemainingMs()), () => (bannerRemainingMs() > 0 ? ringAfter(0) : ring()))
  }

  useOnChange(isFocused, () => isFocused && ringAfter(AFTER_FOCUS_MS))
  useOnChange(isAppActive, was => was === false && ringAfter(AFTER_RETURN_MS))
  useOnChange(isFollowingPush, was => was && ringAfter(AFTER_RETURN_MS))
  useOnChange(count, before => {
    if (count === null || !isFocused) return
    if (!hasGreeted) {
      hasGreeted = true
      if (count > 0) ringAfter(AFTER_RETURN_MS)
    } else if (typeof before === 'number' && count > before) ringAfter(0)
  })
  return ringSignal
}

/** The dot that a push brings waits until its banner has gone, and then comes with the ring. */
function useIsDotHeld(unreadCount: number) {
  const [isHeld, setHeld] = useState(false)
  const later = useLater()
  const hold = useEffectEvent(() => {
    if (unreadCount > 0 && !isHeld) return
    setHeld(true)
    later(bannerRemainingMs(), () => setHeld(false))
  })
  useEffect(() => onPushReceived(() => hold()), [])
  return isHeld
}

/** Whether a bell shows its dot, and when it rings. */
export function useBell() {
  const { unread, seenIds, isCounted } = useFeed()
  // What came while the app was away counts before its records are here.
  const announced = useResumeSyncStore(store => store.pendingIds).filter(id => !seenIds.has(id))
  const unreadCount = isCounted ? Math.max(unread.length, announced.length) : 0
  const isDotHeld = useIsDotHeld(unreadCount)
  const ringSignal = useRingSignal(isCounted ? unreadCount : null)
  return { dot: unreadCount > 0 && !isDotHeld, ringSignal, unreadCount }
}
