/*
 * Checks on fake timers that the pill stretches on its way and ends behind the tab the navigator
 * shows, wherever the presses pointed.
 */
import { createPillMotion } from './pillMotion'

jest.useFakeTimers()

const SLOT = 100
let pill: ReturnType<typeof createPillMotion>
/**
 * An animated value turns into its present number in JSON, which lets the edges be read without a
 * listener.
 */
const edges = () => [pill.left, pill.right].map(edge => Math.round(Number(JSON.stringify(edge))))

beforeEach(() => {
  pill = createPillMotion()
  pill.follow({ focused: 0, slot: SLOT, start: 0 })
})

test('it stretches towards the next tab and comes to rest behind it', () => {
  expect(edges()).toEqual([10, 90])
  pill.glideTo(3)
  jest.advanceTimersByTime(100)
  const [left = 0, right = 0] = edges()
  expect(right - left).toBeGreaterThan(120)
  pill.follow({ focused: 3, slot: SLOT, start: 0 })
  jest.advanceTimersByTime(800)
  expect(edges()).toEqual([310, 390])
})

// The stray press takes 1600 ms: after 800 the pill turns back to tab 0, and 800 later it is set
// on 10 and 90 exactly. The turned screen jumps at once, to 24 + 1.1 * 200 = 244 and 24 + 1.9 *
// 200 = 404.
test.each([
  ['a press that led nowhere', () => pill.glideTo(4), 1600, [10, 90]],
  [
    'two quick presses',
    () => {
      pill.glideTo(4)
      pill.glideTo(2)
      pill.follow({ focused: 4, slot: SLOT, start: 0 })
    },
    800,
    [410, 490],
  ],
  ['a turned screen, at once', () => pill.follow({ focused: 1, slot: 200, start: 24 }), 0, [244, 404]],
])('it ends where the navigator is: %s', (_, move, ms, expected) => {
  move()
  jest.advanceTimersByTime(ms)
  expect(edges()).toEqual(expected)
})
