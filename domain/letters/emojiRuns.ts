import { EMOJI_BASE_RANGES } from '@/data/emojiBase'

/** One emoji, or the text between two. */
export type TextRun = { text: string; emoji: boolean }

const BASE = `[${EMOJI_BASE_RANGES.replace(/\w+/g, '\\u{$&}').replace(/\s/g, '')}]`
/** Followed by the sign that asks for colour, or by a skin tone. */
const MODIFIED = `${BASE}[\\uFE0F\\u{1F3FB}-\\u{1F3FF}]?`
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

export const isEmojiOnlyLine = (line: string) =>
  hasEmojiOrFlag(line) && splitEmojiRuns(line).every(({ text, emoji }) => emoji || !text.trim())
