// Compares what is being typed with a word, while a Korean keyboard is still composing the last syllable.

const withoutBlanks = (text: string) => text.replace(/\s/g, '')

/** NFKD also makes a consonant typed by itself the one that begins a syllable. */
const jamoOf = (text: string) => withoutBlanks(text).normalize('NFKD')

function commonPrefixLength(a: string, b: string) {
  let length = 0
  while (length < a.length && a[length] === b[length]) length++
  return length
}

export const normalizeTyped = (text: string) => withoutBlanks(text).normalize('NFC')

export const jamoCount = (word: string) => jamoOf(word).length

export const matchedJamoCount = (typed: string, word: string) => commonPrefixLength(jamoOf(typed), jamoOf(word))

/** The leading part of the word that is spelled out already. */
export function matchedSyllables(typed: string, word: string) {
  const syllables = word.normalize('NFC')
  return syllables.slice(0, commonPrefixLength(normalizeTyped(typed), syllables))
}
