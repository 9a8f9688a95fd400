/*
 * Checks on a fake clock that a view holds its first pose through the delay, and jumps to that of
 * a new round.
 */
import { act, render, screen } from '@testing-library/react-native'
import { LoopingView, type Round } from './loopingView'

const STILL = { y: 0, scale: 1, turn: 0, opacity: 1 }
const roundFrom = (x: number): Round => ({
  poses: [
    { ...STILL, at: 0, x },
    { ...STILL, at: 1, x: x + 100 },
  ],
  durationMs: 1000,
  delayMs: 500,
  isEased: false,
})

test('a view waits in the first pose of its round, also when a new one begins while it moves', () => {
  jest.useFakeTimers()
  const { rerender } = render(<LoopingView round={roundFrom(0)} style={{}} />)
  const place = () => screen.root.props.style.transform[0].translateX
  // The clock stands at 400 ms, still within the delay, then at 1000 ms, halfway through the
  // round: x is about 50, which gives 5. Dividing by 10 before rounding absorbs the coarseness of
  // frames.
  const places = [400, 600].map(ms => {
    act(() => jest.advanceTimersByTime(ms))
    return Math.round(place() / 10)
  })
  rerender(<LoopingView round={roundFrom(300)} style={{}} />)
  expect([...places, place()]).toEqual([0, 5, 300])
})
