import { create } from 'zustand'
import type { ReplyContext } from '@/domain/records/letters/draft'
import type { Recipient } from '@/domain/records/people/recipient'
import { onSignOut } from '@/stores/account/auth'

/** A way of writing that the write menu opens at once. */
export type ComposeAction = 'voice' | 'photo' | 'url' | 'oneline'

type ComposeSheetStore = {
  open: boolean
  action: ComposeAction | null
  /** Whom the letter will be for; also one of the user's own selves. */
  recipient: Recipient | null
  /** The letter being answered. */
  replyTo: ReplyContext | null
  /** The menu comes back when the user backs out of the way of writing picked in it. */
  returnOnBack: boolean
  /** The type of the router's last navigation action. */
  lastAction: string | null
  openSheet: (action?: ComposeAction, recipient?: Recipient, replyTo?: ReplyContext) => void
  reopenSheet: () => void
  closeSheet: () => void
  clearRecipient: () => void
  markReturn: () => void
  clearReturn: () => void
  noteAction: (type: string | null) => void
}

/** Opens the write menu from anywhere. */
export const useComposeSheetStore = create<ComposeSheetStore>()(set => ({
  open: false,
  action: null,
  recipient: null,
  replyTo: null,
  returnOnBack: false,
  lastAction: null,
  openSheet: (action, recipient, replyTo) =>
    set({ open: true, action: action ?? null, recipient: recipient ?? null, replyTo: replyTo ?? null }),
  reopenSheet: () => set({ open: true, action: null }),
  closeSheet: () => set({ open: false, action: null }),
  clearRecipient: () => set({ recipient: null, replyTo: null }),
  markReturn: () => set({ returnOnBack: true }),
  clearReturn: () => set({ returnOnBack: false }),
  noteAction: lastAction => set({ lastAction }),
}))

onSignOut(() => useComposeSheetStore.setState(useComposeSheetStore.getInitialState()))
