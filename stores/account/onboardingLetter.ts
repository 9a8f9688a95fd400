import { create } from 'zustand'

/** The first screen after onboarding: the mailbox with the letter that the user has just written to themselves. */
type OnboardingLanding = {
  url: string
  /** The letter about which the service is to send its first notice. */
  noticeMessageId: string
}

type OnboardingLetterStore = {
  /** The name as typed: sent once more at the end, should it not have been saved. */
  name: string
  /** What the user wants to tell their present self. */
  sentence: string
  veluColor: string | null
  landing: OnboardingLanding | null
  /** Who has given a birth date in this run; the server may not have it yet. */
  birthdateGivenBy: string | null
  setName: (name: string) => void
  setSentence: (sentence: string) => void
  setVeluColor: (color: string | null) => void
  setLanding: (landing: OnboardingLanding | null) => void
  setBirthdateGivenBy: (userId: string | null) => void
  reset: () => void
}

const EMPTY = { name: '', sentence: '', veluColor: null, landing: null, birthdateGivenBy: null }

/** What the steps of onboarding hand on to each other. */
export const useOnboardingLetterStore = create<OnboardingLetterStore>()(set => ({
  ...EMPTY,
  setName: name => set({ name }),
  setSentence: sentence => set({ sentence }),
  setVeluColor: veluColor => set({ veluColor }),
  setLanding: landing => set({ landing }),
  setBirthdateGivenBy: birthdateGivenBy => set({ birthdateGivenBy }),
  reset: () => set(EMPTY),
}))
