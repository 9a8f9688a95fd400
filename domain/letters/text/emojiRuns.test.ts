/*
 * Checks how emojis are told from text, cut into runs, tied to neighbouring words and located. A
 * flag is no emoji to hasEmoji, yet it is a run of its own to the functions that share the
 * sequence pattern.
 */
import { emojiSpans, hasEmoji, isEmojiOnlyLine, splitEmojiRuns, withTiedEmojis } from './emojiRuns'

test.each([
  ['고마워 ❤', true],
  ['🎉', true],
  ['\u{1FAEF}', true],
  ['고마워 :)', false],
  ['#1', false],
  ['🇰🇷', false],
  ['별 ★ 하트 ♡', false],
])('whether %s holds an emoji', (text, expected) => expect(hasEmoji(text)).toBe(expected))

// Brackets mark the emoji runs. A sequence takes one modifier at most, and a joiner only with an
// emoji after it; what is left over stays text.
test.each([
  ['nothing', '', ''],
  ['text around an emoji', '안녕😀하세요', '안녕[😀]하세요'],
  ['emojis side by side', '😀😀', '[😀][😀]'],
  ['a skin tone, a coloured heart and a flag', '👍🏻❤️🇰🇷', '[👍🏻][❤️][🇰🇷]'],
  [
    'the flag of a region',
    '🏴\u{E0067}\u{E0062}\u{E0065}\u{E006E}\u{E0067}\u{E007F}',
    '[🏴\u{E0067}\u{E0062}\u{E0065}\u{E006E}\u{E0067}\u{E007F}]',
  ],
  ['joined people', '👨‍👩‍👧👩🏽‍💻', '[👨‍👩‍👧][👩🏽‍💻]'],
  ['a trade mark', '벨루™', '벨루[™]'],
  ['a keycap', '1\uFE0F\u20E3', '1\uFE0F\u20E3'],
  ['a lone skin tone', '\u{1F3FB}', '\u{1F3FB}'],
  ['half a flag too many', '🇰🇷\u{1F1F0}', '[🇰🇷]\u{1F1F0}'],
  ['a joiner that joins nothing', '😀\u200D가', '[😀]\u200D가'],
  ['two modifiers', '☝\uFE0F\u{1F3FB}', '[☝\uFE0F]\u{1F3FB}'],
])('the runs of %s', (_, text, marked) => {
  const runs = splitEmojiRuns(text).map(run => (run.emoji ? `[${run.text}]` : run.text))
  expect(runs.join('')).toBe(marked)
  expect(runs).not.toContain('')
})

test('an emoji in a name stays on its line', () => {
  // The space before the emoji becomes a no-break space, and a word joiner holds the particle
  // behind it.
  expect(withTiedEmojis('김 민지 🌸님에게 보낸')).toBe('김 민지\u00A0🌸\u2060님에게 보낸')
})

// Blank lines fail because at least one emoji or flag is required.
test.each([
  [' 😀 😀 ', true],
  ['©', true],
  ['🇰🇷', true],
  ['😀 hi', false],
  ['  ', false],
  ['', false],
])('whether %j is made of emojis alone', (line, expected) => expect(isEmojiOnlyLine(line)).toBe(expected))

// The bare ❤ is left out, while ⭐ counts without a selector.
test.each([
  ['가👨‍👩‍👧나', ['👨‍👩‍👧']],
  ['🇰🇷👍🏽', ['🇰🇷', '👍🏽']],
  ['❤ ❤️ ⭐', ['❤️', '⭐']],
  ['😀\u200D', ['😀']],
])('the pictures in %s', (text, emojis) => expect(emojiSpans(text).map(span => text.slice(...span))).toEqual(emojis))
