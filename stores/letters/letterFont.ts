import { create } from 'zustand'

/** The face in which letters are read on this phone. */
export const useLetterFontStore = create(() => ({ selected: 'maruburi', hydrated: false }))
