import { create } from 'zustand'
import { tokenStore } from '@/device/storage/tokenStore'
import { isInviteCode } from '@/domain/people/inviteCode'

const SAVED_KEY = 'pending_invite_code'

/** An invitation is looked up, then shown; "idle" when there is none, or when it could not be looked up. */
type InvitePhase = 'idle' | 'resolving' | 'showing'

type PendingInviteStore = {
  code: string | null
  phase: InvitePhase
  /** Takes any text; what isn't a code changes nothing. */
  setCode: (candidate: string) => void
  setPhase: (phase: InvitePhase) => void
  clear: () => void
}

/** The invitation that the user has opened and not answered yet. It outlives sign-in, onboarding and restarts. */
export const usePendingInviteStore = create<PendingInviteStore>()(set => ({
  code: null,
  phase: 'idle',
  setCode: candidate => {
    if (!isInviteCode(candidate)) return
    set({ code: candidate, phase: 'resolving' })
    tokenStore.set(SAVED_KEY, candidate).catch(() => {})
  },
  setPhase: phase => set({ phase }),
  clear: () => {
    set({ code: null, phase: 'idle' })
    tokenStore.remove(SAVED_KEY).catch(() => {})
  },
}))

export const setPendingInvite = usePendingInviteStore.getState().setCode

async function restore() {
  const saved = await tokenStore.get(SAVED_KEY)
  // A link that was opened meanwhile is newer.
  if (isInviteCode(saved) && !usePendingInviteStore.getState().code) {
    usePendingInviteStore.setState({ code: saved, phase: 'resolving' })
  }
}
restore().catch(() => {})
