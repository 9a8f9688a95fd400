/*
 * Holds a share that opened this tab or came from another one in a store, until it is taken or
 * forgotten. The state is the share itself, or null when none waits.
 */
import { create } from 'zustand'
import { launchEvent, onOutside } from '@/device/played/outside.web'
import type * as phone from './shareIntake'

const NOTHING: phone.WaitingShare = { files: [], webUrl: null, text: null, title: null }

const useWaiting = create(() => launchEvent('share'))
/**
 * Replaces the whole state, so that nothing of an earlier share is merged into the new one.
 */
const setWaiting = (share: phone.WaitingShare | null) => useWaiting.setState(share, true)
onOutside('share', setWaiting)

export const useIsShareWaiting: typeof phone.useIsShareWaiting = () => useWaiting(share => share !== null)

export const forgetShare: typeof phone.forgetShare = () => setWaiting(null)

export const takeShare: typeof phone.takeShare = () => {
  // Read first, since forgetShare sets the state to null.
  const share = useWaiting.getState() ?? NOTHING
  forgetShare()
  return share
}

// What lies in another tab can be read for as long as that tab is open.
export const keepSharedFile: typeof phone.keepSharedFile = async file => file
