/*
 * Runs the watch on a made-up player under fake timers: it moves for three seconds, then stands
 * still for five in one of three states.
 */
import { watchStalls } from './stallWatch'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

test.each([
  ['is stuck with all it needs', { playing: true }, true, 2],
  ['waits for more', { playing: true, bufferedPosition: 3.2 }, true, 0],
  ['was paused by the user', { playing: false }, false, 0],
])('a video that %s', (_, state, isStalled, kicks) => {
  const calls = { play: jest.fn(), pause: jest.fn() }
  const player = { status: 'readyToPlay' as const, playing: true, currentTime: 0, bufferedPosition: 9, ...calls }
  const tell = jest.fn()
  const stop = watchStalls(player, tell)
  for (; player.currentTime < 3; player.currentTime++) jest.advanceTimersByTime(1000)
  expect(tell).not.toHaveBeenCalledWith(true)

  Object.assign(player, state)
  // With a look every 400 ms, the stuck player last counts as moved at 3200 ms, and is kicked at
  // 4800 and 7600.
  jest.advanceTimersByTime(5000)
  stop()
  expect(tell).toHaveBeenLastCalledWith(isStalled)
  expect(player.play).toHaveBeenCalledTimes(kicks)
})
