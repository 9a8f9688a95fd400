// Unicode numbers the syllables by their three letters: 19 initials, 21 vowels, and 27 finals or none.
const FIRST_SYLLABLE = 0xac00
const VOWELS = 21
const FINALS = 28

/** The places of a syllable's letters in Unicode's order; the final is 0 without one. */
type Letters = { initial: number; vowel: number; final: number }

export const FINAL = { none: 0, nieun: 4, rieul: 8, mieum: 16, bieup: 17, ssangSiot: 20, hieut: 27 }

export function lettersOf(syllable: string): Letters {
  const place = syllable.charCodeAt(0) - FIRST_SYLLABLE
  return {
    initial: Math.floor(place / (VOWELS * FINALS)),
    vowel: Math.floor(place / FINALS) % VOWELS,
    final: place % FINALS,
  }
}

/** All syllables with a final, for a class of a pattern. */
const allEndingIn = (final: number) =>
  Array.from({ length: 19 * VOWELS }, (_, at) => String.fromCharCode(FIRST_SYLLABLE + at * FINALS + final)).join('')

/** As what stands before a noun does: 떠난 친구, 힘든 날. */
export const ENDING_IN_NIEUN = allEndingIn(FINAL.nieun)
/** As notes do: 못 감. */
export const ENDING_IN_MIEUM = allEndingIn(FINAL.mieum)
/** As the past does: 비웠, 잤. */
export const ENDING_IN_SSANG_SIOT = allEndingIn(FINAL.ssangSiot)

export const syllableOf = ({ initial, vowel, final }: Letters) =>
  String.fromCharCode(FIRST_SYLLABLE + (initial * VOWELS + vowel) * FINALS + final)

/** A word with other letters in its last syllable: 갈 for 가. */
export const withLast = (word: string, letters: Partial<Letters>) =>
  word.slice(0, -1) + syllableOf({ ...lettersOf(word.slice(-1)), ...letters })
