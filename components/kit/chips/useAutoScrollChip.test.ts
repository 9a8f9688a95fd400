/*
 * Drives the chip row hook without drawing a row: layout and scroll events are made by hand, fake
 * timers move the time, and a mock `scrollTo` records where the row went. A chip can be chosen
 * before or after `layOut`, which is how the tests cover both orders.
 */
import { act, renderHook } from '@testing-library/react-native'
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent, ScrollView } from 'react-native'
import { useAutoScrollChip } from './useAutoScrollChip'

jest.useFakeTimers()

type Options = Parameters<typeof useAutoScrollChip>[0]

const layout = (x: number, width: number) => ({ nativeEvent: { layout: { x, width } } }) as LayoutChangeEvent
const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms))

/** A row of chips, each 100 wide, in a window of 300. */
function makeRow(options: Options, chips: number) {
  const { result, rerender } = renderHook((options: Options) => useAutoScrollChip(options), { initialProps: options })
  const row = result.current
  const scrollTo = jest.fn()
  // No scroll view is mounted, and with an empty ref the hook would silently drop its scrolls.
  Object.assign(row.scrollRef, { current: { scrollTo } satisfies Partial<ScrollView> })
  return {
    ...row,
    rerender,
    // Chips come first: the intro starts in the last call, once both widths are known, and reads
    // the chips' places then.
    layOut: () => {
      for (let i = 0; i < chips; i++) row.onChipLayout(`${i}`)(layout(i * 100, 100))
      row.onScrollViewLayout(layout(0, 300))
      row.onContentSizeChange(chips * 100)
    },
    /** Where the row was last scrolled to, rounded; null when it was left alone. */
    scrolledTo: () => (scrollTo.mock.calls.length ? Math.round(scrollTo.mock.lastCall[0].x) : null),
  }
}

// Chip 3 spans 300 to 400. From offset 500 its left edge is hidden: 300 - 16 = 284. From 50 the
// window ends at 350: 400 - 300 + 16 = 116.
test.each([
  ['hidden on the left', 500, '3', false, 284],
  ['cut off on the right', 50, '3', false, 116],
  ['in full view', 100, '2', false, null],
  ['to be at the start', 0, '2', true, 184],
])('scrolls to a chip that is %s', (_, offset, chip, alignStart, expected) => {
  const { layOut, onScroll, scrollToChip, scrolledTo } = makeRow({}, 10)
  layOut()
  onScroll({ nativeEvent: { contentOffset: { x: offset } } } as NativeSyntheticEvent<NativeScrollEvent>)
  scrollToChip(chip, undefined, alignStart)
  expect(scrolledTo()).toBe(expected)
})

test('centres a chip as soon as the row is laid out, within the ends of the row', () => {
  const { layOut, centerChip, scrolledTo } = makeRow({}, 10)
  centerChip('5')
  // The timer runs out with no chip known, but the request stays waiting, so the layout schedules
  // it again.
  wait(1000)
  expect(scrolledTo()).toBeNull()
  layOut()
  wait(60)
  expect(scrolledTo()).toBe(400)
  centerChip('9')
  wait(60)
  // Centring would give 950 - 150 = 800, held to the row's end at 1000 - 300.
  expect(scrolledTo()).toBe(700)
})

const intro = { introPeek: true, introEaseOutMs: 1000 }

// With 25 chips the end is 2500 - 300 = 2200; ten from the last is chip 14, at 1400. Eight chips
// have no such chip, so the end, 500, is used.
test.each([
  ['the end', intro, 25, 2200],
  ['the chip with ten after it', { ...intro, introMaxPeekChips: 10 }, 25, 1400],
  ['the end of a short row', { ...intro, introMaxPeekChips: 10 }, 8, 500],
])('first shows %s for a moment, then glides back to the chosen chip', (_, options, chips, peek) => {
  const onIntroComplete = jest.fn()
  const { layOut, scrollToChip, scrolledTo } = makeRow({ ...options, onIntroComplete }, chips)
  scrollToChip('2')
  layOut()
  wait(999)
  expect(scrolledTo()).toBe(peek)
  wait(1000)
  expect(onIntroComplete).not.toHaveBeenCalled()
  wait(50)
  expect(scrolledTo()).toBe(184)
  expect(onIntroComplete).toHaveBeenCalledTimes(1)
})

test('a row that fits has nothing to show', () => {
  const onIntroComplete = jest.fn()
  const { layOut, scrolledTo } = makeRow({ ...intro, onIntroComplete }, 3)
  layOut()
  expect(scrolledTo()).toBeNull()
  expect(onIntroComplete).toHaveBeenCalled()
})

test('a held row stays at its end, and glides back once it is let go', () => {
  const { layOut, scrollToChip, scrolledTo, rerender } = makeRow({ ...intro, holdAtEnd: true }, 10)
  layOut()
  scrollToChip('2')
  wait(5000)
  expect(scrolledTo()).toBe(700)
  rerender(intro)
  // The release delay, then the shorter pause of a replay; the glide only starts after both.
  wait(150 + 250)
  expect(scrolledTo()).toBe(700)
  wait(1100)
  expect(scrolledTo()).toBe(184)
})
