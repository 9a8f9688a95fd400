/** Puts exactly two sentences, or two parts joined by a spaced middle dot, on two lines. */
export function splitTwoSentences(text: string): string {
  if (!text || text.includes('\n')) return text
  const sentences = text.split(/(?<=[.!?…])\s+(?=\S)/)
  if (sentences.length === 2) return sentences.join('\n')
  const parts = sentences.length === 1 ? text.split(/\s+·\s+/) : []
  return parts.length === 2 ? parts.join('\n') : text
}

const CLAUSE_END = /(?:,|，|고|서|며|면|는데|니까|지만|은데|인데|해서|하고|이고)$/

const widthOf = (text: string) => {
  let width = 0
  for (const char of text) {
    if (/\s/.test(char)) width += 0.3
    else if (/[가-힣ㄱ-ㅎ\u3000-\u9fff]/.test(char)) width += 1
    else width += 0.55
  }
  return width
}

/** Breaks a text that was laid out on two uneven lines more evenly; null when it has no better break. */
export function balanceTwoLines(text: string, firstLine: string, secondLine: string): string | null {
  if (!text || text.includes('\n')) return null
  const lineWidth = widthOf(firstLine.trim())
  if (widthOf(secondLine.trim()) >= 0.6 * lineWidth) return null
  const words = text.trim().split(/\s+/)
  if (words.length < 3) return null

  let best: { lines: string; score: number } | null = null
  for (let i = 1; i < words.length; i++) {
    const head = words.slice(0, i).join(' ')
    const tail = words.slice(i).join(' ')
    const [headWidth, tailWidth] = [widthOf(head), widthOf(tail)]
    if (headWidth > lineWidth + 0.5 || tailWidth > lineWidth + 0.5) continue
    const lastWord = words[i - 1] ?? ''
    const score =
      Math.abs(headWidth - tailWidth) - (CLAUSE_END.test(lastWord) ? 2.5 : 0) + ([...lastWord].length === 1 ? 2 : 0)
    if (!best || score < best.score) best = { lines: `${head}\n${tail}`, score }
  }
  return best?.lines ?? null
}

/** Joins the characters of a phrase, so that no line ends within it. */
export const unbreakable = (phrase: string) => [...phrase].join('\u2060')
