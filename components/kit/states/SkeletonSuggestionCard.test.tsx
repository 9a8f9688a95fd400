/*
 * Checks the pulse, the width estimates and the two animated forms of the suggestion placeholder.
 * Fake timers move the animations on by exact amounts, and layout events are fired by hand,
 * because nothing is measured in a test.
 */
import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native'
import { StyleSheet } from 'react-native'
import type { ReactTestInstance } from 'react-test-renderer'
import { mixToBright, SKELETON_PULSE_DARK, usePulseProgress } from '@/components/kit/motion/pulse'
import { estimateTextWidth, FreshOverlay, SkeletonSuggestionCard, varyTitlePct } from './SkeletonSuggestionCard'

jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')

const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms))

// The short word is 2 × 0.95 × 15 = 28.5, rounded to 29; the mixed one is (0.58 + 0.28 + 0.6) × 20
// × 1.2 = 35.04, rounded to 35.
test.each([
  ['half way from black to white', mixToBright('#000000', 0.5), 'rgb(128, 128, 128)'],
  ['all the way to the dark theme’s target', mixToBright('3A3D43', 1, SKELETON_PULSE_DARK), 'rgb(74, 78, 85)'],
  ['the width of a short word', estimateTextWidth('엄마', 1), 29],
  ['the width of digits, blanks and letters in larger text', estimateTextWidth('7 a', 1.2, 20), 35],
  ['a title’s width, the same on every run', varyTitlePct(0, 70, 95), '93%'],
])('%s', (_, given, expected) => expect(given).toBe(expected))

test('all pulse in step, however far apart they appeared, and leave no timer behind', () => {
  const first = renderHook(() => usePulseProgress())
  wait(1000)
  const second = renderHook(() => usePulseProgress())
  wait(280)
  // The second hook started 1000 ms later, yet has the same value: the phase does not depend on
  // when a component mounted.
  expect(second.result.current).toBe(first.result.current)
  wait(680)
  expect(second.result.current).toBeCloseTo(1, 1)
  first.unmount()
  second.unmount()
  expect(jest.getTimerCount()).toBe(0)
})

test('an overlay dissolves within half a second', () => {
  render(<FreshOverlay mediaCount={5} />)
  expect(screen.root).toBeTruthy()
  wait(600)
  expect(screen.toJSON()).toBeNull()
})

test('a card that slides in makes room for itself, then takes its natural height', () => {
  render(<SkeletonSuggestionCard />)
  const height = () => StyleSheet.flatten(screen.root.props.style)?.height
  expect(height()).toBe(0)
  fireEvent(screen.root.children[0] as ReactTestInstance, 'layout', { nativeEvent: { layout: { height: 240 } } })
  // At 480 ms the slide of 450 ms is over, but the fade, which ends at 120 + 400 = 520 ms, is not.
  // So the height is still set by hand, and goes only after the next wait.
  wait(480)
  expect(height()).toBe(240)
  wait(100)
  expect(height()).toBeUndefined()
})
