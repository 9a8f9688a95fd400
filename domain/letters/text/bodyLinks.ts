import type { LinkPreview } from '@/domain/records/letters/linkPreview'

export const wordsIn = (line: string): string[] => line.match(/\S+/g) ?? []

/** Whether the whole word is a web address: one in brackets is not. */
export const isUrlWord = (word: string) => /^https?:\/\/\S+$/.test(word)

/** The first web address anywhere in a text, without the marks that end the sentence around it. */
export const extractFirstUrl = (text: string): string | null =>
  /https?:\/\/\S+/.exec(text)?.[0].replace(/[),.!?;:'"]+$/, '') ?? null

/** The line under which a link's card stands: the one with that link, else the first with any; −1 for none. */
export function findCardLineIndex(lines: readonly string[], preview: LinkPreview | null | undefined): number {
  if (!preview) return -1
  const links = lines.map(line => wordsIn(line).filter(isUrlWord))
  const exact = links.findIndex(inLine => inLine.includes(preview.sourceUrl ?? preview.url))
  return exact >= 0 ? exact : links.findIndex(inLine => inLine.length > 0)
}

/** Where the first line ends that has a link for a word; null when none has. */
export function endOfLinkLine(text: string): number | null {
  const line = /(^|\s)https?:\/\/\S[^\n]*/.exec(text)
  return line && line.index + line[0].length
}
