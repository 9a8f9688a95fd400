/** The words of a list that is written as running text. */
export const wordsOf = (text: string) => text.trim().split(/\s+/)
