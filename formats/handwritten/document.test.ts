/*
 * Pins down the stored form of handwritten pages and what happens to values outside its limits. A
 * damaged structure costs the whole document, while a bad number, colour or sticker is mended or
 * left out on its own. The tables mostly pass through `readPage`, which wraps one page in a valid
 * document, so its height is 1300 by the default ratio.
 */
import {
  decodeHandwritten,
  encodeHandwritten,
  type HandwrittenDoc,
  handwrittenPageCount,
  normalizeHandwritten,
  trimHandwritten,
} from './document'

const DOT = { c: '#FF3B30', w: 9, s: [1, 2] }
const PHOTO = '/uploads/a1.jpg'
const times = <T>(count: number, value: T): T[] => Array(count).fill(value)
const withPages = (...pages: unknown[]) => ({ v: 1, pages })
const readPage = (page: object) => normalizeHandwritten(withPages({ strokes: [], ...page }))?.pages[0]

test('a body is written compactly, in a fixed order, and reads back the same', () => {
  // Keys are given in reverse here, so the text below shows that the order comes from the encoder
  // and not from the input.
  const stickers = [{ a: 15, z: 300, y: 2, x: 1, m: 'heart', ar: 1, u: PHOTO, e: '' }]
  const doc: HandwrittenDoc = { pages: [{ stickers, strokes: [{ p: [30], ...DOT }] }, { strokes: [] }], r: 1.3, v: 1 }
  const body = encodeHandwritten(doc)
  expect(body).toBe(
    'hw1:{"v":1,"r":1.3,"pages":[{"strokes":[{"c":"#FF3B30","w":9,"s":[1,2],"p":[30]}],"stickers":' +
      '[{"e":"","u":"/uploads/a1.jpg","ar":1,"m":"heart","x":1,"y":2,"z":300,"a":15}]},{"strokes":[]}]}',
  )
  expect(decodeHandwritten(body)).toEqual(doc)
})

// They fail at different steps: the first two lack the exact prefix, the third is broken JSON, and
// the last two parse but hold no version.
test.each(['안녕', 'HW1:{"v":1,"pages":[{"strokes":[]}]}', 'hw1:{"v":1', 'hw1:null', 'hw1:[]'])(
  '%s is no document',
  body => expect(decodeHandwritten(body)).toBeNull(),
)

/**
 * 80 strokes of 10,000 numbers are 80 × 5,000 = 400,000 points, just the limit; a single dot on
 * another page makes 400,001.
 */
const FULLEST = times(80, { s: times(10_000, 1) })
test.each([
  ['a version in quotes', { v: '1', pages: [{ strokes: [] }] }],
  ['no page', withPages()],
  ['21 pages', withPages(...times(21, { strokes: [] }))],
  ['a page that is none', withPages(null)],
  ['3001 strokes', withPages({ strokes: times(3001, DOT) })],
  ['half a point', withPages({ strokes: [{ s: [1, 2, 3] }] })],
  ['6001 points in a stroke', withPages({ strokes: [{ s: times(12_002, 1) }] })],
  ['400,001 points', withPages({ strokes: FULLEST }, { strokes: [DOT] })],
])('%s spoils the whole document', (_, doc) => expect(normalizeHandwritten(doc)).toBeNull())

test('400,000 points are still taken', () => expect(readPage({ strokes: FULLEST })?.strokes.length).toBe(80))

// Null converts to 0 and is raised to 0.8, but a missing value falls back to 1.3. Text must be a
// plain decimal, which `0x1` isn't, and the object would throw if it were converted.
test.each([
  [null, 0.8],
  [5, 2],
  [' 1.5 ', 1.5],
  ['abc', 1.3],
  ['0x1', 1.3],
  [undefined, 1.3],
  [{ toString: 1, valueOf: 1 }, 1.3],
  [1.23456, 1.235],
])('the ratio %j is read as %d', (r, read) => {
  expect(normalizeHandwritten({ ...withPages({ strokes: [] }), r })?.r).toBe(read)
})

// Even places are x, up to 1050, and odd ones y, up to 1350. Halves round upwards, so 10.5 gives
// 11 and -10.5 gives -10. A list of widths that doesn't match the points is dropped: one width for
// two points goes, three for three stay and are clamped.
test.each([
  [{ s: ['abc', 2000, 1200, 10.5, -10.5, -99] }, { c: '#1A1D21', w: 3.4, s: [0, 1350, 1050, 11, -10, -50] }],
  [
    { c: '#ff00aa', w: 0.2, s: [1, 2, 3, 4], p: [30] },
    { c: '#ff00aa', w: 0.6, s: [1, 2, 3, 4] },
  ],
  [
    { c: 'url(#a)', w: 3.44, s: times(6, 0), p: [0, 1000, 'x'] },
    { c: '#1A1D21', w: 3.4, s: times(6, 0), p: [1, 300, 30] },
  ],
])('the stroke %j is mended', (stroke, mended) => expect(readPage({ strokes: [stroke] })?.strokes).toEqual([mended]))

/**
 * Half of 1000 by 1300, where a sticker without a place is put.
 */
const MIDDLE = { x: 500, y: 650, a: 0 }
// A photo loses its host and keeps the path. A known shape forces the ratio to 1, an unknown one
// is dropped and 2.5 stays. The long path has 9 + 232 = 241 characters, one above the limit.
test.each([
  [{ e: '🎉' }, { e: '🎉', ...MIDDLE, z: 170 }],
  [
    { e: '🎉', x: -500, y: 9999, z: 1, a: 999 },
    { e: '🎉', x: -100, y: 1400, z: 40, a: 360 },
  ],
  [
    { u: `https://elsewhere.example${PHOTO}`, m: 'heart', ar: 2.5 },
    { e: '', u: PHOTO, ar: 1, m: 'heart', ...MIDDLE, z: 320 },
  ],
  [
    { u: PHOTO, m: 'square', ar: 2.5 },
    { e: '', u: PHOTO, ar: 2.5, ...MIDDLE, z: 320 },
  ],
  [{ e: '', u: '/uploads/../secret' }, undefined],
  [{ e: '', u: 'https://elsewhere.example/pixel.gif' }, undefined],
  [{ e: '', u: `/uploads/${'a'.repeat(232)}` }, undefined],
  [{ e: '<b>' }, undefined],
  [{ e: 'a'.repeat(25) }, undefined],
  [null, undefined],
])('the sticker %j becomes %j', (sticker, kept) =>
  expect(readPage({ stickers: [sticker] })?.stickers?.[0]).toEqual(kept),
)

// The first 60 of the 70 entries are 13 photos and 47 emoji. The thirteenth photo falls out, which
// leaves 12 + 47 = 59, and no later entry moves up.
test('of 60 entries that are looked at, no more than 12 are photos', () => {
  const kept = readPage({ stickers: [...times(13, { u: PHOTO }), ...times(57, { e: '🎉' })] })?.stickers ?? []
  expect([kept.filter(({ u }) => u).length, kept.length]).toEqual([12, 59])
})

// Only empty pages at the end go. One between written pages stays, and so does the first page of a
// document that is wholly blank.
test.each([
  [[1, 0, 0], 1],
  [[0, 0], 1],
  [[1, 0, 1], 3],
])('pages with %j strokes count as %d', (strokes, count) => {
  const doc: HandwrittenDoc = { v: 1, r: 1.3, pages: strokes.map(n => ({ strokes: times(n, DOT), stickers: [] })) }
  expect([handwrittenPageCount(doc), trimHandwritten(doc).pages.length]).toEqual([count, count])
})
