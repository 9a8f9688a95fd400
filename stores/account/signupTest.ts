import { create } from 'zustand'

type SignupTestStore = {
  /** An owner or test account is rehearsing the sign-up; nothing on the account changes. */
  active: boolean
  /** The name typed during the rehearsal. */
  name: string
  /** The rehearsal has reached the sign-in screens. */
  entered: boolean
  start: () => void
  stop: () => void
  setName: (name: string) => void
  markEntered: () => void
}

export const useSignupTestStore = create<SignupTestStore>()(set => ({
  active: false,
  name: '',
  entered: false,
  start: () => set({ active: true, name: '', entered: false }),
  stop: () => set({ active: false, name: '', entered: false }),
  setName: name => set({ name }),
  markEntered: () => set({ entered: true }),
}))
