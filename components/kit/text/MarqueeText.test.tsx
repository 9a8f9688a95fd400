/*
 * Checks when a text starts to run, how far it gets and when it rests, and the hint that reports
 * whether it overflows. Nothing is measured in a test, so the helpers fire layout events with
 * chosen widths: first the box, then the text. The position is read back from the drawn transform,
 * with null for a text that has none.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import type { ComponentProps } from 'react'
import { StyleSheet, View } from 'react-native'
import { MarqueeHint, MarqueeText } from './MarqueeText'
import { Text } from './Text'

jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')

const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms))
/**
 * Passes undefined through, since `.at(-1)` may find no element.
 */
const layOut = (element: Parameters<typeof fireEvent>[0] | undefined, width: number) =>
  element && fireEvent(element, 'layout', { nativeEvent: { layout: { width } } })

const WORDS = '오늘은 비가 왔어요'

/** Lays a text out in a box that is 100 wide. */
function showText(width: number, props: Partial<ComponentProps<typeof MarqueeText>> = {}) {
  render(<MarqueeText {...props}>{WORDS}</MarqueeText>)
  layOut(screen.root, 100)
  // The last text in the tree is the one whose width is compared with the box.
  layOut(screen.UNSAFE_getAllByType(Text).at(-1), width)
}

/** How far the text has run; null while it stands still because it fits. */
function offset() {
  // Takes the first view with a transform and drops the sign, so the tests speak of distance and
  // not direction.
  for (const { props } of screen.UNSAFE_queryAllByType(View)) {
    const { transform } = StyleSheet.flatten(props.style) ?? {}
    if (Array.isArray(transform)) return Math.abs(Math.round(transform[0].translateX))
  }
  return null
}

// Only a text wider than its box gets a transform: at exactly 100 it rests, at 101 it is ready to
// run from 0.
test.each([
  ['shorter than its box', 60, null],
  ['as wide as its box', 100, null],
  ['wider than its box', 101, 0],
])('a text that is %s', (_, width, expected) => {
  showText(width)
  expect(offset()).toBe(expected)
})

test('a text that fits rests, though a phone measures it a hair wider by turns', () => {
  showText(22, { shrinkWhenFits: true })
  const drawn = screen.toJSON()
  layOut(screen.UNSAFE_getAllByType(Text).at(-1), 22.000004)
  expect(screen.toJSON()).toEqual(drawn)
})

test('a long text waits, then runs on and on', () => {
  showText(140, { startDelay: 1000 })
  wait(1000)
  expect(offset()).toBe(0)
  wait(2500)
  // A precision of -1 allows a difference of just under 5. A lap takes 5000 ms, so after another
  // 5000 the text is back at the same place.
  expect(offset()).toBeCloseTo(90, -1)
  wait(2500 + 2500)
  expect(offset()).toBeCloseTo(90, -1)
})

test('with laps it rests at its start after them', () => {
  showText(140, { startDelay: 0, laps: 2, repeatAfter: 3000 })
  // Both laps are over after 10000 ms. The rest of 3000 ms then ends at 13000, exactly where the
  // second wait stops, and only after that does the text move again.
  wait(2 * 5000 + 100)
  expect(offset()).toBe(0)
  wait(2900)
  expect(offset()).toBe(0)
  wait(2500)
  expect(offset()).toBeGreaterThan(50)
})

test('another text starts from the beginning', () => {
  showText(140, { startDelay: 1000 })
  wait(3000)
  // The old text was 2000 ms into its run. The new one goes back to 0 and waits out the whole
  // delay, so it has not moved after 900 ms.
  screen.rerender(<MarqueeText startDelay={1000}>다른 말이에요</MarqueeText>)
  expect(offset()).toBe(0)
  wait(900)
  expect(offset()).toBe(0)
})

test('a hint stands in for a placeholder only while it is too long for its field', () => {
  const onOverflowChange = jest.fn()
  const hint = (visible: boolean) => (
    <MarqueeHint text={WORDS} visible={visible} insets={{ top: 0 }} onOverflowChange={onOverflowChange} />
  )
  render(hint(true))
  // Before anything is measured the hint reports that it fits, so the ordinary placeholder can
  // stay.
  expect(onOverflowChange).toHaveBeenLastCalledWith(false)
  layOut(screen.UNSAFE_getAllByType(View)[1], 100)
  layOut(screen.UNSAFE_getAllByType(Text).at(-1), 140)
  layOut(screen.UNSAFE_getAllByType(Text)[0], 140)
  expect(onOverflowChange).toHaveBeenLastCalledWith(true)
  screen.rerender(hint(false))
  expect(screen.toJSON()).toBeNull()
})
