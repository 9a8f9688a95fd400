/*
 * Drives useReliableTap with simulated touches and counts the calls of onPress. In makeButton,
 * down starts the recogniser and the raw touch, and up plays the own press unless it is lost, then
 * the ends of the other two. Late presses wait 90 ms, so the tests advance the timers by 200
 * before they count.
 */
import { act, renderHook } from '@testing-library/react-native'
import type { GestureResponderEvent } from 'react-native'
import { noteChange, refusesPress } from '@/stores/notices/blindPress'
import { useReliableTap } from './reliableTap'

jest.useFakeTimers()

/** A button that a press may switch off, and the three roads by which a tap reaches it. */
function makeButton({ switchesOff = false, disabled = false } = {}) {
  const onPress = jest.fn(() => {
    if (switchesOff) act(() => rerender({ disabled: true }))
  })
  const { result, rerender } = renderHook(({ disabled }: { disabled: boolean }) => useReliableTap(onPress, disabled), {
    initialProps: { disabled },
  })
  const { gesture, onTouchStart, onTouchEnd, onPress: ownPress } = result.current
  // The height stays 0, so the distance moved is just the difference in pageX.
  const at = (pageX: number) => ({ nativeEvent: { pageX, pageY: 0 } }) as GestureResponderEvent
  const { onBegin, onEnd } = gesture?.handlers ?? {}
  const event = {} as Parameters<NonNullable<typeof onEnd>>[0]
  return {
    onPress,
    rerender,
    ownPress,
    down: () => {
      onBegin?.(event)
      onTouchStart(at(0))
    },
    // The own press comes first, so the two late roads find its touch already fired.
    up: ({ moved = 0, lost = false } = {}) => {
      if (!lost) ownPress()
      onTouchEnd(at(moved))
      onEnd?.(event, moved <= 24)
    },
  }
}

// A move of 20 is beyond the raw touch's limit of 10 but within the 24 used for the recogniser
// here, so that road alone delivers it. A move of 30 is beyond both.
test.each([
  ['an ordinary tap', {}, 1],
  ['a tap whose own press was lost', { lost: true }, 1],
  ['a lost tap that moved a little', { lost: true, moved: 20 }, 1],
  ['a drag', { lost: true, moved: 30 }, 0],
])('%s', (_, end, presses) => {
  const { onPress, down, up } = makeButton()
  down()
  up(end)
  jest.advanceTimersByTime(200)
  expect(onPress).toHaveBeenCalledTimes(presses)
})

test('the first of two quick taps that switches the button off is the only one', () => {
  const { onPress, down, up } = makeButton({ switchesOff: true })
  down()
  up()
  jest.advanceTimersByTime(50)
  down()
  jest.advanceTimersByTime(200)
  up({ lost: true })
  jest.advanceTimersByTime(200)
  expect(onPress).toHaveBeenCalledTimes(1)
})

test('a late press finds out that the button has been switched off meanwhile', () => {
  const { onPress, rerender, down, up } = makeButton()
  down()
  up({ lost: true })
  // The late press was scheduled while the button was on; the check is repeated when the timer
  // fires.
  rerender({ disabled: true })
  jest.advanceTimersByTime(200)
  expect(onPress).not.toHaveBeenCalled()
})

test('a tap on a disabled button does not wait for it to be switched on', () => {
  const { onPress, rerender, down, up } = makeButton({ disabled: true })
  down()
  // The button is off as the tap ends, so nothing is scheduled that a later switch could let
  // through.
  up({ lost: true })
  rerender({ disabled: false })
  jest.advanceTimersByTime(200)
  expect(onPress).not.toHaveBeenCalled()
})

test('what was refused as a press is not delivered late either', () => {
  const { onPress, down, up } = makeButton()
  // The own press is left out below because the hook asks wasBlindPress only on the late roads.
  refusesPress({ x: 0, y: 0 }, 48, false)
  noteChange()
  refusesPress({ x: 0, y: 0 }, 48, false)
  down()
  up({ lost: true })
  jest.advanceTimersByTime(200)
  expect(onPress).not.toHaveBeenCalled()
})

test('keys and screen readers press without a touch, as often as they like', () => {
  const { onPress, ownPress, down, up } = makeButton()
  down()
  up()
  // Each own press leaves an unfired touch behind, so these two count beside the tap: 1 + 2 = 3.
  ownPress()
  ownPress()
  expect(onPress).toHaveBeenCalledTimes(3)
})
