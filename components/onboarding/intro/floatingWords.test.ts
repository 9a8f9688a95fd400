/*
 * Checks where `layoutWords` puts the words, when they appear, and how `wordLook` draws one over
 * time. The layouts draw from a seeded source instead of `Math.random`, so a failure comes back in
 * the next run.
 */
import { FLOAT_WORDS } from '@/data/intro/floatWords'
import { layoutWords, maxBlur, wordLook } from './floatingWords'

/** The same numbers in every run. */
function seeded() {
  // The count belongs to one call of `seeded`, so each layout starts the same sequence from its
  // beginning.
  let drawn = 0
  return () => (Math.abs(Math.sin(++drawn)) * 10_000) % 1
}

test.each([
  ['a small phone', 360, 780],
  ['a large phone', 440, 956],
  ['a tablet', 600, 1280],
])('36 different words stand on %s, nine of them over its edge', (_, width, height) => {
  const words = layoutWords(width, height, seeded())
  const texts = words.map(({ text }) => text.replaceAll('\n', ''))
  expect(new Set(texts).size).toBe(36)
  expect(FLOAT_WORDS).toEqual(expect.arrayContaining(texts))

  const hangsOver = ({ x, y, w, h }: (typeof words)[number]) => x < 0 || y < 0 || x + w > width || y + h > height
  expect(words.filter(hangsOver)).toHaveLength(9)
  for (const { x, y, w, h } of words) {
    // An edge word leaves at most 0.22 of its width or height outside, so 0.78 stays visible. The
    // 0.001 allows for rounding.
    expect(Math.min(x + w, width) - Math.max(x, 0)).toBeGreaterThanOrEqual(0.78 * w - 0.001)
    expect(Math.min(y + h, height) - Math.max(y, 0)).toBeGreaterThanOrEqual(0.78 * h - 0.001)
  }
})

test('only short words without a space stand upright, at most as high as the banner', () => {
  // So low that three large characters don't fit.
  const upright = layoutWords(800, 200, seeded()).filter(({ vertical }) => vertical)
  // Guards the loop below, which would pass without checking anything if no word came out upright.
  expect(upright.length).toBeGreaterThan(3)
  for (const { text, h } of upright) {
    expect(text).toMatch(/^\S(\n\S){1,2}$/)
    expect(h).toBeLessThanOrEqual(180)
  }
})

test('where there is room, no word covers another', () => {
  const words = layoutWords(3000, 3000, seeded())
  const covered = words.filter((a, i) =>
    words.some((b, j) => {
      const across = Math.min(a.x + a.w, b.x + b.w) - Math.max(a.x, b.x)
      // Overlap is measured with `ih`, the height of the glyphs, as the layout itself does; the
      // boxes of height `h` may still touch.
      const down = Math.min(a.y + a.ih, b.y + b.ih) - Math.max(a.y, b.y)
      return i !== j && across > 0 && down > 0
    }),
  )
  expect(covered).toEqual([])
})

test('the words come faster and faster, from 500 to 15200 ms', () => {
  const delays = layoutWords(440, 956, seeded()).map(({ delay }) => delay)
  expect(delays).toEqual(delays.toSorted((a, b) => a - b))
  expect(delays[0]).toBe(500)
  expect(delays.at(-1)).toBeCloseTo(15200)
  // 7850 is the midpoint between 500 and 15200. Fewer than 15 of the 36 words start by then,
  // because the gaps tend to shrink by the factor 0.955.
  expect(delays.findIndex(delay => delay > 7850)).toBeLessThan(15)
})

test('a word surfaces unevenly out of its blur, holds and dissolves', () => {
  const [drawn] = layoutWords(440, 956, seeded())
  if (!drawn) throw new Error('No word was placed')
  // After a fifth of its time it has come 48.8 % of its way.
  const word = { ...drawn, delay: 1000, dur: 3000, out: 2000, h1: 0.488, o1: 0.2 }
  // The word surfaces from 1000 to 4000, holds until 5000 and is gone at 7000. At 1600 a fifth of
  // `dur` has passed, and the cubic curve gives 1 - 0.8 ** 3 = 0.488, which is `h1`: opacity `o1`
  // and blur 0.7. At 6000 it is half dissolved.
  const looks = [900, 1000, 1600, 4000, 5000, 6000, 7000, 9000].map(ms => wordLook(word, ms))
  const blurs = [1, 1, 0.7, 0, 0, 0.3, 0.6, 0.6]
  const opacities = [0, 0, 0.2, 1, 1, 0.5, 0, 0]
  looks.forEach(({ opacity, blur }, i) => {
    expect(opacity).toBeCloseTo(opacities[i] ?? 0)
    expect(blur / maxBlur(word)).toBeCloseTo(blurs[i] ?? 0)
  })
})
