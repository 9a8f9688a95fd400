import { NARRATION_MIN_ML, NARRATION_SECONDS_PER_ML } from './prices'

const NARRATION_MAX_CHARS = 1000
/** A text is cut at the end of a sentence unless that lies too far in front. */
const SENTENCE_CUT_MIN = 500
const NARRATION_CHARS_PER_SECOND = 7

/** Every code point that emoji are made of, but not the digits in front of a keycap. */
export const EMOJI_RE =
  /\p{Extended_Pictographic}|\p{Regional_Indicator}|\p{Emoji_Modifier}|\u200D|[\u20E3\uFE0E\uFE0F]/gu

/** What a narration reads of a letter. */
export function clipForNarration(text: string | null | undefined): string {
  const whole = (text ?? '').trim()
  if (whole.length <= NARRATION_MAX_CHARS) return whole
  const start = whole.slice(0, NARRATION_MAX_CHARS)
  const sentenceEnd = Math.max(...['.', '?', '!', '…', '\n'].map(sign => start.lastIndexOf(sign)))
  if (sentenceEnd >= SENTENCE_CUT_MIN) return start.slice(0, sentenceEnd + 1).trim()
  const lastWord = start.search(/\s\S*$/)
  return (lastWord > 0 ? start.slice(0, lastWord) : start).trim()
}

/** How many characters are spoken: addresses, emoji and marks are not, and laughter counts as two syllables. */
export function spokenLength(text: string | null | undefined): number {
  const spoken = clipForNarration(text)
    .replace(/\r\n?/g, '\n')
    .replace(/https?:\/\/\S*/gi, '')
    .replace(EMOJI_RE, '')
    .replace(/[~*#`_>|]/g, '')
    .replace(/ㅋ{2,}|ㅎ{2,}/g, '하하')
    .replace(/[ㄱ-ㅣ]/g, '')
    .replace(/[()[\]{}<>]/g, '')
    .replace(/\s+/g, ' ')
    .trim()
  return [...spoken].length
}

const estimateNarrationSeconds = (text: string | null | undefined) => spokenLength(text) / NARRATION_CHARS_PER_SECOND

export const estimateNarrationPoints = (text: string | null | undefined) =>
  Math.ceil(Math.max(NARRATION_MIN_ML, estimateNarrationSeconds(text) / NARRATION_SECONDS_PER_ML))
