/*
 * Pins down the pieces that `piecesOf` gives for a card 300 high. Exact figures are possible
 * because the noise depends on a piece's index alone, so a changed offset or range shows up here.
 */
import { piecesOf } from './particles'

test('the first piece of confetti is always the same, and falls from above the card to beneath it', () => {
  const [piece] = piecesOf('confetti', 300)
  // One digit of precision allows a difference below 0.05.
  const near = (value: number) => expect.closeTo(value, 1)
  expect(piece).toMatchObject({ shape: 'rect', color: '#FFC83D', left: near(10.61), size: near(12.01) })
  expect(piece?.round.durationMs).toBeCloseTo(4853, 0)
  // The height runs evenly from -24.02 to 324.02, so at 0.1 it is -24.02 + 0.1 × 348.04 = 10.78.
  // The turn is then a tenth of -1080.
  expect(piece?.round.poses).toMatchObject([
    { at: 0, x: 0, y: near(-24.02), opacity: 0 },
    { at: 0.1, x: near(-1.3), y: near(10.78), turn: near(-108), opacity: near(0.863) },
    { at: 0.33, x: near(-4.28) },
    { at: 0.66, x: near(4.28) },
    { at: 0.85, opacity: near(0.863) },
    { at: 1, x: 0, y: near(324.02), turn: -1080, opacity: 0 },
  ])
})

test('hearts rise, and sparks pulse where they are', () => {
  const heights = piecesOf('hearts', 300)[0]?.round.poses.map(({ y }) => y)
  expect(heights?.at(0)).toBeGreaterThan(300)
  expect(heights?.at(-1)).toBeLessThan(0)
  expect(piecesOf('fireworks', 300)[0]?.round.poses).toMatchObject([0.2, 1, 0.2].map(scale => ({ x: 0, y: 0, scale })))
})

// Snow has 22 flakes, and 22 × 0.55 = 12.1 is rounded up to 13.
test.each([
  ['snow', 13],
  ['confetti', 16],
  ['softlight', 8],
] as const)('in a list, %s keeps its first %i pieces', (kind, count) =>
  expect(piecesOf(kind, 300, true)).toEqual(piecesOf(kind, 300).slice(0, count)),
)
