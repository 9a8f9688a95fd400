import { create } from 'zustand'
import { onSignOut } from './auth'

/** Why a phone number is asked for: what the prompt explains. */
export type PhoneReason = 'link' | 'sms_delivery' | 'guardian' | 'change'

type PhoneRequiredStore = {
  /** The prompt should be on screen. */
  visible: boolean
  reason: PhoneReason
  /** The prompt runs as a rehearsal that changes nothing on the account. */
  test: boolean
  /** What the calls of a phone change must carry. */
  stepupToken: string | null
  resolver: ((done: boolean) => void) | null
  pending: Promise<boolean> | null
  /** Gives true when the user did what the prompt is for. While it is open, everyone who asks waits for the same answer. */
  ask: (reason?: PhoneReason, options?: { test?: boolean; stepupToken?: string }) => Promise<boolean>
  settle: (done: boolean) => void
  /** Takes the prompt off the screen; its answer is still to come. */
  hide: () => void
}

export const usePhoneRequiredStore = create<PhoneRequiredStore>()((set, get) => ({
  visible: false,
  reason: 'link',
  test: false,
  stepupToken: null,
  resolver: null,
  pending: null,
  ask: (reason = 'link', { test = false, stepupToken = null } = {}) => {
    const open = get().pending
    if (open) return open
    const pending = new Promise<boolean>(resolver => set({ visible: true, reason, test, stepupToken, resolver }))
    set({ pending })
    return pending
  },
  settle: done => {
    const { resolver } = get()
    set({ resolver: null, pending: null, visible: false, test: false, stepupToken: null })
    resolver?.(done)
  },
  hide: () => set({ visible: false }),
}))

onSignOut(() => usePhoneRequiredStore.getState().hide())
