/*
 * Holds a share that opened this tab or came from another one until takeShare hands it out. It
 * lies in a plain variable, so a change has to go through setWaiting, or the components that
 * subscribed would not hear of it.
 */
import { useSyncExternalStore } from 'react'
import { launchEvent, onOutside } from './outside.web'
import type * as phone from './shareIntake'

const NOTHING: phone.WaitingShare = { files: [], webUrl: null, text: null, title: null }

let waiting = launchEvent('share')
const listeners = new Set<() => void>()

function setWaiting(share: phone.WaitingShare | null) {
  waiting = share
  for (const listener of listeners) listener()
}
// A new share takes the place of one that still waits.
onOutside('share', setWaiting)

const subscribe = (listener: () => void) => {
  listeners.add(listener)
  return () => listeners.delete(listener)
}

export const useIsShareWaiting: typeof phone.useIsShareWaiting = () =>
  useSyncExternalStore(subscribe, () => waiting !== null)

export const takeShare: typeof phone.takeShare = () => {
  // Read before the next line clears it.
  const share = waiting ?? NOTHING
  setWaiting(null)
  return share
}

// What lies in another tab can be read for as long as that tab is open.
export const keepSharedFile: typeof phone.keepSharedFile = async file => file
