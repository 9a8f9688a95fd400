/*
 * Holds the photo and name of the present self in memory and builds from them, or from a persona
 * of another age, the recipient for letters to oneself. The store goes back to its defaults when a
 * user leaves.
 */
import { create } from 'zustand'
import { DEFAULT_NOW_LABEL, SELF_RECIPIENT_ID } from '@/domain/people/selfPersona'
import type { User } from '@/domain/records/account/user'
import type { Recipient } from '@/domain/records/people/recipient'
import type { SelfPersona } from '@/domain/records/people/selfPersona'
import { onUserLeft } from '@/stores/account/auth'

type SelfPersonaStore = {
  /**
   * Null while no photo is set here; `selfRecipient` then falls back on the user's own.
   */
  avatarUrl: string | null
  nowLabel: string
  setAvatarUrl: (avatarUrl: string | null) => void
  setNowLabel: (label: string) => void
}

/** The photo and name of the user's present self. */
export const useSelfPersonaStore = create<SelfPersonaStore>()(set => ({
  avatarUrl: null,
  nowLabel: DEFAULT_NOW_LABEL,
  setAvatarUrl: avatarUrl => set({ avatarUrl }),
  // An empty label brings the default name back, so the present self isn't left nameless.
  setNowLabel: label => set({ nowLabel: label || DEFAULT_NOW_LABEL }),
}))

// Nobody sees the face of the user before.
onUserLeft(() => useSelfPersonaStore.setState(useSelfPersonaStore.getInitialState()))

/**
 * Reads the value of the moment without subscribing: a component that calls `selfRecipient` isn't
 * drawn again when the photo changes.
 */
const getSelfPersonaAvatar = () => useSelfPersonaStore.getState().avatarUrl
const getNowLabel = () => useSelfPersonaStore.getState().nowLabel

/** The user, now or at another age, as someone to write to. */
export function selfRecipient(
  user: Pick<User, 'phone' | 'email' | 'birthdate' | 'avatarUrl'>,
  persona?: SelfPersona | null,
): Recipient {
  // A persona of kind "now" counts as none for id, name and photo, but its `createdAt` and `age`
  // are still used. One of another kind with the id 7 becomes "self:7".
  const other = persona && persona.kind !== 'now' ? persona : null
  return {
    id: other ? `${SELF_RECIPIENT_ID}:${other.id}` : SELF_RECIPIENT_ID,
    userId: null,
    name: other ? other.label : getNowLabel(),
    relation: '나',
    createdAt: persona?.createdAt || undefined,
    phone: user.phone,
    email: user.email || null,
    birthdate: user.birthdate || null,
    selfAge: persona?.age ?? undefined,
    status: 'connected',
    avatarUrl: (other ? other.avatarUrl : getSelfPersonaAvatar() || user.avatarUrl) || null,
    anniversaries: [],
    gallery: [],
    deleted: false,
  }
}
