import { useEffect, useEffectEvent } from 'react'
import { onSignOut } from '@/stores/account/auth'
import { useLockStore } from '@/stores/account/lock'
import { getSheetOpenCount, showToast, subscribeSheetOpen } from './toast'

/** Until a sheet has slid away, and its owner has heard of it. */
const LEAVING_MS = 400
/** By then it has left on a slow phone as well, so that something else holds the user up. */
const HELD_UP_MS = 1000

const closers = new Set<() => void>()
let latestCall = 0
// What somebody was about to open is not for whoever signs in next.
onSignOut(() => latestCall++)

/** How an open window closes when a push or a link leads elsewhere; `mayClose` as long as nothing is lost by that. */
export function useMakeWay(close: () => void, mayClose = true) {
  const closeNow = useEffectEvent(close)
  useEffect(() => {
    if (!mayClose) return
    const closer = () => closeNow()
    closers.add(closer)
    return () => void closers.delete(closer)
  }, [mayClose])
}

const leaving = () => new Promise(gone => setTimeout(gone, LEAVING_MS))

/** A window can close by itself while the app is locked, and what opened then would be read by nobody. */
const isFree = () => getSheetOpenCount() === 0 && !useLockStore.getState().locked

const becomesFree = () =>
  new Promise<void>(resolve => {
    const look = () => {
      if (!isFree()) return
      for (const stop of stops) stop()
      resolve()
    }
    const stops = [subscribeSheetOpen(look), useLockStore.subscribe(look)]
  })

/**
 * Sees to it that no screen opens unseen beneath a window: those that hold no work close, and for the others it waits.
 * False when meanwhile something else was opened, which then comes instead.
 */
export async function makeWay(): Promise<boolean> {
  const call = ++latestCall
  if (getSheetOpenCount() === 0) return true
  for (const close of [...closers]) close()
  const telling = setTimeout(() => {
    if (getSheetOpenCount() > 0) showToast('하던 일을 마치면 이어서 열어 드릴게요', 'info')
  }, HELD_UP_MS)
  await leaving()
  // One window may lead to the next.
  while (!isFree()) {
    await becomesFree()
    await leaving()
  }
  clearTimeout(telling)
  return call === latestCall
}
