import { create } from 'zustand'

/** What the app finds out about its phone where a browser plays one. Left out, it is unknown or off. */
export type PlayedPhone = {
  version?: string
  build?: string
  /** The times are ISO texts. */
  installedAt?: string
  updatesOn?: boolean
  /** When the running code update was made; without it the app runs the code it was installed with. */
  updateCreatedAt?: string
  /** When the update was made that the service offers. */
  nextUpdateCreatedAt?: string
  isNextDownloaded?: boolean
  biometrics?: 'enrolled' | 'missing' | 'unreadable'
  /** The user has refused the permission. */
  refusesNotifications?: boolean
  refusesContacts?: boolean
  refusesPhotos?: boolean
  refusesCalendar?: boolean
  refusesSpeech?: boolean
}

/** Set by the developers' page that plays the phone; a real phone speaks for itself. */
export const usePlayedPhone = create<PlayedPhone>(() => ({}))
