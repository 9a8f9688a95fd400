import { create } from 'zustand'
import type { User } from '@/domain/records/account/user'
import { jsonDocument } from '@/stores/jsonDocument'
import { rememberUserName } from './lastUser'

/** A sign-up by e-mail or Google that still needs a phone. */
export type PendingSignup = {
  signupTicket: string
  provider: 'email' | 'google'
  email: string
  /** The user may finish without a Korean phone number. */
  overseasAllowed: boolean
}

type AuthStore = {
  pendingSignup: PendingSignup | null
  token: string | null
  user: User | null
  onboarded: boolean
  setPendingSignup: (pendingSignup: PendingSignup | null) => void
  setToken: (token: string | null) => void
  setUser: (user: User | null) => void
  setOnboarded: (onboarded: boolean) => void
  /** Forgets the session in memory; the stored tokens are the sign-in service's. */
  logout: () => void
}

/** Who was last read in this session: a start without a network can't ask who is here. */
const lastRead = jsonDocument<Partial<Pick<User, 'id' | 'formerIds'>>>('session-user.json', {})

export const useAuthStore = create<AuthStore>()(set => ({
  pendingSignup: null,
  token: null,
  user: null,
  onboarded: false,
  setPendingSignup: pendingSignup => set({ pendingSignup }),
  setToken: token => set({ token }),
  setUser: user => {
    set({ user })
    if (!user) return
    lastRead.write({ id: user.id, formerIds: user.formerIds })
    rememberUserName(user.name)
  },
  setOnboarded: onboarded => set({ onboarded }),
  logout: () => {
    lastRead.remove()
    set({ token: null, user: null, onboarded: false, pendingSignup: null })
  },
}))

/** Takes what an answer tells of the user, as long as somebody is signed in. */
export function mergeIntoUser(fields: Partial<User>) {
  const { user, setUser } = useAuthStore.getState()
  if (user) setUser({ ...user, ...fields })
}

/** Calls when someone else is signed in than before, or nobody any more. */
export const onUserChange = (listener: () => void) =>
  useAuthStore.subscribe((now, before) => {
    if (now.user?.id !== before.user?.id) listener()
  })

const whoIsHere = () => useAuthStore.getState().user ?? lastRead.read()

/** The id under which something is kept for whoever is here, even if they couldn't be read yet. */
export const currentUserId = () => whoIsHere().id

/** Whether something was kept for this user, whose account may have become part of another since. */
export function isOfUser(userId: string | undefined) {
  const { id, formerIds = [] } = whoIsHere()
  return [id, ...formerIds].includes(userId)
}

const isJoined = (now: User | null, before: User | null) => !!before && !!now?.formerIds?.includes(before.id)

/** Calls when the account that was here has become part of another of the same user, maybe by another device. */
export const onAccountJoined = (listener: () => void) =>
  useAuthStore.subscribe((now, before) => {
    if (isJoined(now.user, before.user)) listener()
  })

/** Calls when the user who was here is gone: signed out, or followed by someone else without that. */
export const onUserLeft = (listener: () => void) =>
  useAuthStore.subscribe((now, before) => {
    const isSignedOut = before.token !== null && now.token === null
    const isSomeoneElse = before.user !== null && before.user.id !== now.user?.id && !isJoined(now.user, before.user)
    if (isSignedOut || isSomeoneElse) listener()
  })

/** Calls when someone has signed out, from wherever that was. */
export const onSignOut = (listener: () => void) =>
  useAuthStore.subscribe((now, before) => {
    if (before.token !== null && now.token === null) listener()
  })

/** At a start the tabs stand for a moment also for those whom the guard sends on to the first steps. */
export const useIsMember = () => useAuthStore(({ token, onboarded }) => token !== null && onboarded)

/** With a guardian, an unanswered alive check has consequences; without one it is only a daily greeting. */
export const useAliveReal = () => useAuthStore(({ user }) => !!user?.guardians?.length)

/** The user's 벨루 in ml; `whenUnknown` until the user has been loaded. */
export const useBalanceMl = (whenUnknown = 0) => useAuthStore(({ user }) => user?.narrationPoints ?? whenUnknown)

export const balanceMl = () => useAuthStore.getState().user?.narrationPoints ?? 0
