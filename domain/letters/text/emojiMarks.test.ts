/*
 * Checks that a text is cut into sentences, that marks put emojis into them, and that the
 * insertions come out again. The sentences carry offsets into the text, a mark names its sentence
 * by index, and the tokens returned with the marked text are what the removal needs.
 */
import type { EmojiMark } from '@/domain/records/letters/aiWriting'
import { applyMarks, removeInserted, splitUnits } from './emojiMarks'

// Offsets count in the untrimmed text: two leading spaces put the first sentence at 2. Closing
// marks stay with their sentence, and marks alone form one.
test.each([
  ['', []],
  [
    '  첫 줄이야  \n\n둘째 줄!!! 셋째~ 넷째…',
    [
      { text: '첫 줄이야', start: 2, end: 7 },
      { text: '둘째 줄!!!', start: 11, end: 18 },
      { text: '셋째~', start: 19, end: 22 },
      { text: '넷째…', start: 23, end: 26 },
    ],
  ],
  ['...', [{ text: '...', start: 0, end: 3 }]],
])('the sentences of %j', (text, units) => expect(splitUnits(text)).toEqual(units))

const apply = (text: string, marks: EmojiMark[], limits = {}) => applyMarks(text, splitUnits(text), marks, limits)

const THANKS = '오늘 정말 고마웠어. 내일 봐!'
const LOVE = '엄마, 사랑하는 마음을 담아 보내요'

// Without a named word, 'inline' aims at 28% of the sentence: 3.08 of 11 in THANKS, nearest to the
// end of 오늘 at 2. A particle is parted from its noun, but 하 before 는 marks a verb, so 사랑하는 stays
// whole.
test.each<[string, string, Partial<EmojiMark>, string]>([
  ['after the sentence', THANKS, {}, '오늘 정말 고마웠어. 😊 내일 봐!'],
  ['before it', THANKS, { place: 'start' }, '😊 오늘 정말 고마웠어. 내일 봐!'],
  ['on a line of its own', THANKS, { place: 'line' }, '오늘 정말 고마웠어.\n\n😊\n\n내일 봐!'],
  ['on the last line', '잘 자', { place: 'line' }, '잘 자\n\n😊'],
  ['between two lines', '잘 자\n내일 봐', { place: 'line' }, '잘 자\n\n😊\n\n내일 봐'],
  ['in the middle', THANKS, { place: 'mid' }, '오늘 정말 😊 고마웠어. 내일 봐!'],
  ['at a pause', LOVE, { place: 'mid' }, '엄마, 😊 사랑하는 마음을 담아 보내요'],
  ['close to a word', THANKS, { place: 'inline' }, '오늘😊 정말 고마웠어. 내일 봐!'],
  ['close to a pause', LOVE, { place: 'inline' }, '엄마,😊 사랑하는 마음을 담아 보내요'],
  ['between a noun and its particle', LOVE, { place: 'inline', word: '마음' }, '엄마, 사랑하는 마음😊을 담아 보내요'],
  ['but not within a verb', LOVE, { place: 'inline', word: '사랑' }, '엄마, 사랑하는😊 마음을 담아 보내요'],
  ['after the only word', '고마워!', { place: 'inline' }, '고마워! 😊'],
])('an emoji %s, which can be taken out again', (_, text, mark, expected) => {
  const marked = apply(text, [{ unit: 0, emoji: '😊', ...mark }])
  expect(marked.text).toBe(expected)
  expect(marked.emojis).toEqual(['😊'])
  // The 'line' rows replace the space after the sentence, so the token must give it back.
  expect(removeInserted(marked.text, marked.tokens)).toBe(text)
})

// The dots of an address or number also end units, so each patch here would land between a dot and
// a letter or digit, and is skipped.
test.each<[string, Partial<EmojiMark>]>([
  ['여기야 https://shop.example.com/gift', {}],
  ['여기야 https://shop.example.com/gift', { unit: 1, place: 'start' }],
  ['3.5만 원', { place: 'line' }],
])('no emoji tears %s apart', (text, mark) => expect(apply(text, [{ unit: 0, emoji: '🎂', ...mark }]).text).toBe(text))

test('each place of a sentence takes one emoji, and a sentence with its own takes none', () => {
  const marks: EmojiMark[] = [
    { unit: 0, emoji: '🅰️', place: 'end' },
    { unit: 0, emoji: '🅱️' },
    { unit: 0, emoji: '🌱', place: 'start' },
    { unit: 0, emoji: '🎂', place: 'line' },
    { unit: 1, emoji: '🎉' },
    { unit: -1, emoji: '🎉' },
    { unit: 9, emoji: '🎉' },
  ]
  const { text, emojis } = apply('고마워. 사랑해 ❤️', marks)
  // 🅰️ and 🎂 share index 4; the line is inserted first, so the later 🅰️ ends up in front.
  expect(text).toBe('🌱 고마워. 🅰️\n\n🎂\n\n사랑해 ❤️')
  expect(emojis).toEqual(['🅰️', '🌱', '🎂'])
})

test('two emojis never stand at the same word', () => {
  const marks: EmojiMark[] = [
    { unit: 0, emoji: '🌱', place: 'inline', word: '정말' },
    { unit: 0, emoji: '🎂', place: 'mid', word: '정말' },
  ]
  // The second mark finds 정말 taken and falls back to the sentence's end.
  expect(apply('오늘 정말 고마웠어', marks).text).toBe('오늘 정말🌱 고마웠어 🎂')
})

test('a text stays within its length, and on its line', () => {
  const text = '고마워. 사랑해.'
  const marks = [0, 1].map(unit => ({ unit, emoji: '😊' }))
  // Nine code points plus two for a space and an emoji make 11; a second emoji would need 13.
  expect(apply(text, marks, { maxLen: 11 }).text).toBe('고마워. 😊 사랑해.')
  expect(apply(THANKS, [{ unit: 0, emoji: '😊', place: 'line' }], { noNewline: true }).text).toBe(
    '오늘 정말 😊 고마웠어. 내일 봐!',
  )
})

test('after an edit, what was inserted still goes', () => {
  const { text, tokens } = apply(THANKS, [{ unit: 0, emoji: '😊' }])
  // Tokens are found by their text, not by index, so words added in front do no harm.
  expect(removeInserted(`민준아, ${text}`, tokens)).toBe(`민준아, ${THANKS}`)
})
