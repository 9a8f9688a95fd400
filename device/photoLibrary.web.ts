import type * as phone from './photoLibrary'

// A browser shows only the files that the user picks.
export const photoLibraryAllowed: typeof phone.photoLibraryAllowed = async () => true
