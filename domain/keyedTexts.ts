/** The texts of a list with a key for each, also when the same text is there twice. */
export function keyedTexts(texts: readonly string[]) {
  const counts = new Map<string, number>()
  return texts.map(text => {
    const nth = (counts.get(text) ?? 0) + 1
    counts.set(text, nth)
    return { key: `${nth} ${text}`, text }
  })
}
