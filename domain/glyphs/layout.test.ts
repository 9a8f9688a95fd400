/*
 * Checks the way from a glyph set to finished lines: the boxes of a syllable's letters, the
 * fitting of glyphs into them, then wrapping, placing and the fallback to type. Most tests share
 * one hand whose required letters are all the same diagonal, so that results can be worked out on
 * paper. Latin letters have no glyph in it and show what is set in type.
 */
import { type GlyphSet, REQUIRED_KEYS } from '@/formats/glyphSet'
import { handOf } from './hand'
import { layoutHandwriting, splitForHandwriting } from './layout'
import { syllableParts } from './syllables'

const withGlyphs = (more: GlyphSet['glyphs'] = {}): GlyphSet => ({
  v: 1,
  glyphs: { ...Object.fromEntries(REQUIRED_KEYS.map(key => [key, { strokes: [[0.2, 0.2, 0.8, 0.8]] }])), ...more },
})
const HAND = withGlyphs({ '1': { strokes: [[0.4, 0.1, 0.6, 0.9]] }, '.': { strokes: [[0.5, 0.9]] } })
const short = (value: number) => Number(value.toFixed(3))

// ㅆ and ㅐ are each made of two basic letters, so 쌔 has four parts. The last two characters lie
// just outside the range of Hangul syllables.
test.each([
  ['가', ['ㄱ 0.03,0.1,0.48,0.9', 'ㅏ 0.52,0.06,0.97,0.94']],
  ['값', ['ㄱ 0.03,0.05,0.46,0.55', 'ㅏ 0.5,0.03,0.97,0.6', 'ㅂ 0.16,0.62,0.49,0.98', 'ㅅ 0.51,0.62,0.84,0.98']],
  ['쌔', ['ㅅ 0.03,0.1,0.195,0.9', 'ㅅ 0.215,0.1,0.38,0.9', 'ㅏ 0.42,0.06,0.75,0.94', 'ㅣ 0.805,0.06,0.97,0.94']],
  ['과', ['ㄱ 0.03,0.03,0.42,0.46', 'ㅗ 0.03,0.4,0.575,0.96', 'ㅏ 0.547,0.4,0.97,0.96']],
  ['흫', ['ㅎ 0.25,0.02,0.75,0.34', 'ㅡ 0.05,0.38,0.95,0.65', 'ㅎ 0.16,0.69,0.84,0.99']],
  ['\uABFF', undefined],
  ['\uD7A4', undefined],
])('the letters of %s', (syllable, parts) =>
  expect(syllableParts(syllable)?.map(({ key, box }) => `${key} ${box.map(short)}`)).toEqual(parts),
)

// The diagonal of ㅋ is 0.6 wide and high. Its box would allow scales of 1.4 and 1.2; going 0.65 of
// the way from 1.2 to 1.4 gives 1.33 across, hence 0.5 ± 0.399.
test.each([
  ['a letter is stretched only part of the way', 'ㅋ', 0.8, [0.101, 0.2, 0.899, 0.92]],
  ['a digit starts at the left edge', '1', 0.33, [0, 0.16, 0.17, 0.84]],
  ['a full stop stays low', '.', 0.18, [0, 0.82]],
])('%s', (_, character, advance, points) => {
  const written = handOf(HAND)(character)
  expect(short(written.advance)).toBe(advance)
  expect(written.strokes?.flat().flatMap(({ x, y }) => [short(x), short(y)])).toEqual(points)
})

test('a slowly written stroke keeps its ends and few of the points between', () => {
  const slow = Array.from({ length: 200 }, (_, at) => [at / 199, 0.5]).flat()
  const [stroke = []] = handOf(withGlyphs({ ㅡ: { strokes: [slow] } }))('ㅡ').strokes ?? []
  expect(stroke.length).toBeLessThan(15)
  expect([stroke[0]?.x, stroke.at(-1)?.x].map(x => short(x ?? 0))).toEqual([0.08, 0.92])
})

// The width is the advance times the font size of 22: M takes 0.84 cells, so z follows at 18.48.
// An emoji of several code points must stay one character of one cell.
test.each<[string, number]>([
  ['a', 11],
  ['M', 18.48],
  ['?', 7.92],
  ['ㄲ', 13.2],
  ['漢', 19.8],
  ...['😀', '👍🏽', '🇰🇷', '👨‍👩‍👧', '❤️', '1️⃣', '🏴󠁧󠁢󠁳󠁣󠁴󠁿'].map((emoji): [string, number] => [emoji, 22]),
])('%s is one character in type, %d wide', (character, width) => {
  const [line] = layoutHandwriting(`${character}z`, HAND).lines
  expect(line?.d).toBe('')
  expect(line?.texts.map(({ s, x, y }) => [s, short(x), short(y)])).toEqual([
    [character, 0, 24.04],
    ['z', width, 24.04],
  ])
})

// At 11 a digit, nine fit into 100. Blanks only move the next word along and are not kept as
// characters, so 6789 and 0 read as one here.
test.each([
  ['nothing is one empty line', '', ['']],
  ['empty lines are kept', 'A\n \nB', ['A', '', 'B']],
  ['a word that no longer fits moves down whole', ' abcde  \t6789 0', ['abcde', '67890']],
  ['a word longer than a line is broken', 'a 23456789023', ['a', '234567890', '23']],
])('%s', (_, text, lines) => {
  const layout = layoutHandwriting(text, HAND, { width: 100 })
  expect(layout.lines.map(({ texts }) => texts.map(({ s }) => s).join(''))).toEqual(lines)
  expect(layout.height).toBe(34 * lines.length)
})

// One missing letter sends the whole syllable to type, even though its ㅏ has a glyph.
test('a syllable whose letter the hand lacks is set in type', () => {
  const { ㅎ: _, ...glyphs } = HAND.glyphs
  expect(layoutHandwriting('가하', { v: 1, glyphs }).lines[0]?.texts).toMatchObject([{ s: '하', x: 22 }])
})

// The running count goes on across lines, so the second ㅋ gets its own seed. The exact paths also
// depend on the order in which `placed` draws its random numbers.
test('a letter always looks the same, another one differs, and so does each repeat of a character', () => {
  const paths = (seed: string) => layoutHandwriting('ㅋ\nㅋ', HAND, { seed }).lines.map(({ d }) => d)
  expect(paths('draft')).toEqual(['M3.1 11L19.1 26.4', 'M2.8 43.6L19.4 59.5'])
  expect(paths('42')).not.toEqual(paths('draft'))
})

test('only lines with a web address stay in type', () => {
  expect(splitForHandwriting('안녕\n(https://a.kr) www.\n여기 HTTP://a.kr\nwww.b.kr\n끝')).toEqual([
    { type: 'hw', text: '안녕\n(https://a.kr) www.', line: 0 },
    { type: 'plain', text: '여기 HTTP://a.kr', line: 2 },
    { type: 'plain', text: 'www.b.kr', line: 3 },
    { type: 'hw', text: '끝', line: 4 },
  ])
})
