/*
 * Drives a flip card through its gesture handlers and its toggle, with fake timers in place of
 * real springs' time. The hook runs on its own, and a separate view wears the front's style so
 * that the drawn angle and opacity can be read. Each case touches or presses, lets the card
 * settle, and then compares the face that shows and what the listener was told.
 */
import { act, render, renderHook, screen } from '@testing-library/react-native'
import { Animated } from 'react-native'
import { useFlipCard } from './flipCard'

jest.useFakeTimers()

const WIDTH = 200

function showCard() {
  const lifts: boolean[] = []
  const { result } = renderHook(() =>
    useFlipCard({ enabled: true, size: WIDTH, onFlip: isLifted => lifts.push(isLifted) }),
  )
  render(<Animated.View testID="front" style={result.current.frontStyle} />)
  const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms))

  /** A finger on the card: what the recogniser tells of it. Without a way it is a tap. */
  const touch = (way?: { widths: number; widthsPerSecond?: number }) =>
    act(() => {
      // The handlers are called by hand in the recogniser's order. A tap gets no start or end,
      // just begin and finalize, so it stops the card and then sends it on.
      const { onBegin, onStart, onUpdate, onEnd, onFinalize } = result.current.swipe.handlers
      const event = {
        translationX: (way?.widths ?? 0) * WIDTH,
        velocityX: (way?.widthsPerSecond ?? 0) * WIDTH,
      } as Parameters<NonNullable<typeof onEnd>>[0] & Parameters<NonNullable<typeof onUpdate>>[0]
      onBegin?.(event)
      if (way) {
        onStart?.(event)
        onUpdate?.(event)
        onEnd?.(event, true)
      }
      onFinalize?.(event, !!way)
    })
  return {
    lifts,
    wait,
    touch,
    /** The flip button lies on the card, which feels the touch too. */
    pressButton: () => {
      // Comes first, as on a device: even a press that the toggle ignores has stopped the card,
      // which must then resume.
      touch()
      act(() => result.current.toggle())
    },
    /** The face that shows, and whether the card lies flat. */
    face: () => {
      const { opacity, transform } = screen.getByTestId('front').props.style
      // The perspective comes first in the transform, the rotation second.
      const degrees = Number.parseFloat(transform[1].rotateY)
      return `${result.current.flipped ? 'back' : 'front'} ${opacity === (result.current.flipped ? 0 : 1) && degrees % 180 === 0 ? 'flat' : 'askew'}`
    },
  }
}

// Each number is the pause before a press. A toggle within 560 ms of the last turn is ignored, so
// 100 and 300 are too soon and 600 is enough; five accepted presses end on the back.
test.each([
  ['one tap on the button', [0], 'back flat'],
  ['a second tap while the card turns is ignored, and leaves it turning', [0, 100], 'back flat'],
  ['a second tap when the card has almost landed', [0, 300], 'back flat'],
  ['two taps with time between them', [0, 600], 'front flat'],
  ['many quick turns', [0, 600, 600, 600, 600], 'back flat'],
])('%s', (_, pauses, landed) => {
  const { pressButton, wait, face } = showCard()
  for (const ms of pauses) {
    wait(ms)
    pressButton()
  }
  wait(3000)
  expect(face()).toBe(landed)
})

test.each([
  ['a slow swipe that stops short of half a turn', { widths: 0.4 }, 'front flat', [true, false]],
  ['a short swipe with speed', { widths: 0.3, widthsPerSecond: 1.5 }, 'back flat', [true]],
  ['to the other side', { widths: -0.6 }, 'back flat', [true]],
  ['a long swipe turns by one face only', { widths: 2.5 }, 'back flat', [true]],
])('%s', (_, way, landed, told) => {
  const { touch, wait, face, lifts } = showCard()
  touch(way)
  wait(3000)
  expect(face()).toBe(landed)
  expect(lifts).toEqual(told)
})

test('a finger takes a turning card where it is', () => {
  const { pressButton, touch, wait, face } = showCard()
  pressButton()
  wait(60)
  // The flip is reported as soon as the turn begins, well before the card lies flat.
  expect(face()).toBe('back askew')
  // Counted from where the card stands. From its landing place a pull of 0.2 would leave it on the
  // back.
  touch({ widths: -0.2 })
  wait(3000)
  expect(face()).toBe('front flat')
})
