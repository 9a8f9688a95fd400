import { EMOJI_BASE_RANGES } from '@/data/emoji/emojiBase'

/** One emoji, or the text between two. */
type TextRun = { text: string; emoji: boolean }

const BASE = `[${EMOJI_BASE_RANGES.replace(/\w+/g, '\\u{$&}').replace(/\s/g, '')}]`
/** Followed by the sign that asks for colour, by a skin tone, or by the tags of a region's flag. */
const MODIFIED = `${BASE}[\\uFE0F\\u{1F3FB}-\\u{1F3FF}]?[\\u{E0020}-\\u{E007F}]*`
const FLAG = '[\\u{1F1E6}-\\u{1F1FF}]{2}'

const PICTOGRAPH = new RegExp(BASE, 'u')
const SEQUENCE = new RegExp(`(${MODIFIED}(?:\\u200D${MODIFIED})*|${FLAG})`, 'u')

/** With whatever may follow it: a selector, a skin tone, the tags of a region's flag. */
const WHOLE = `${BASE}[\\uFE0E\\uFE0F\\u{1F3FB}-\\u{1F3FF}\\u{E0020}-\\u{E007F}]*`
const KEYCAP = '[0-9#*]\\uFE0F?\\u20E3'
const CHARACTER = new RegExp(`${WHOLE}(?:\\u200D${WHOLE})*|${FLAG}|${KEYCAP}|\\S`, 'gu')

/** The characters of a word as a reader counts them: an emoji is one, however many code points make it. */
export const charactersOf = (word: string): string[] => word.match(CHARACTER) ?? []

/** Flags and keycaps count as text. */
export const hasEmoji = (text: string) => PICTOGRAPH.test(text)

export const hasEmojiOrFlag = (text: string) => SEQUENCE.test(text)

/** A family, a flag or a hand with its skin tone is one run; emojis side by side are a run each. */
export const splitEmojiRuns = (text: string): TextRun[] =>
  // What parts the text stays in the list, at the odd places.
  text.split(SEQUENCE).flatMap((run, place) => (run ? { text: run, emoji: place % 2 === 1 } : []))

/** Keeps each emoji on the line of the words beside it: no line breaks within "민지 🌸님에게". */
export const withTiedEmojis = (text: string) =>
  splitEmojiRuns(text)
    .map(run => (run.emoji ? `\u2060${run.text}\u2060` : run.text))
    .join('')
    .replaceAll(' \u2060', '\u00A0')

export const isEmojiOnlyLine = (line: string) =>
  hasEmojiOrFlag(line) && splitEmojiRuns(line).every(({ text, emoji }) => emoji || !text.trim())

/** The signs of one UTF-16 unit that are drawn in colour without being asked to. */
const ALWAYS_COLOURED =
  /[\u231A\u231B\u23E9-\u23EC\u23F0\u23F3\u25FD\u25FE\u2614\u2615\u267F\u2693\u26A1\u26AA\u26AB\u26BD\u26BE\u26C4\u26C5\u26CE\u26D4\u26EA\u26F2\u26F3\u26F5\u26FA\u26FD\u2705\u270A\u270B\u2728\u274C\u274E\u2753-\u2755\u2757\u2795-\u2797\u27B0\u27BF\u2B1B\u2B1C\u2B50\u2B55]/

/** Where each emoji begins and ends that is drawn as a picture: a bare ❤ takes the colour of its text. */
export const emojiSpans = (text: string): [start: number, end: number][] =>
  [...text.matchAll(new RegExp(SEQUENCE, 'gu'))]
    .filter(([emoji]) => emoji.length > 1 || ALWAYS_COLOURED.test(emoji))
    .map(({ 0: emoji, index }) => [index, index + emoji.length])
