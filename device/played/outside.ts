import type { WaitingShare } from '@/device/sharing/shareIntake'
import type { Push } from '@/device/system/notifications'

/** What reaches a phone from beyond the app. */
export type OutsideEvents = {
  /** A link to one of the app's screens, as its path. */
  link: string
  pushArrived: Push
  pushTapped: Push
  share: WaitingShare
}

/**
 * Makes a browser tab play the phone around the app: what is sent reaches the app in the other tabs,
 * or opens it in a new one.
 */
export const sendFromOutside:
  | (<Kind extends keyof OutsideEvents>(kind: Kind, event: OutsideEvents[Kind], atLaunch?: boolean) => void)
  | null = null
