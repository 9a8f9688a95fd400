/*
 * Drives PinchZoom through its responder handlers with made-up touches and checks the copy in the
 * overlay store or the style of the picture itself. Measuring is mocked and the clock is fake, so
 * each test steps through the delays between pinch, return and removal.
 */
import { act, render, screen } from '@testing-library/react-native'
import type { ComponentProps } from 'react'
import { Text, View } from 'react-native'
import { usePinchOverlayStore } from '@/stores/app/pinchOverlay'
import { PinchZoom } from './PinchZoom'

/**
 * Runs timers within act, so that the state they set is rendered before the next check.
 */
const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
const copy = () => usePinchOverlayStore.getState().overlay
/** An animated value gives its number when it is written out. */
const zoom = () => JSON.parse(JSON.stringify([copy()?.scale, copy()?.tx, copy()?.ty]))

/** Fingers side by side, level with the middle of a picture that reaches from 100 to 300. */
const fingers = (event: string, ...xs: number[]) =>
  act(
    () =>
      void screen.root.props[`onResponder${event}`]({
        nativeEvent: { touches: xs.map(pageX => ({ pageX, pageY: 200 })) },
      }),
  )
/**
 * End comes first, as it closes a pinch and notes its time; Release then decides whether there was
 * a tap.
 */
function lift() {
  fingers('End')
  fingers('Release')
}

const show = (props: Partial<ComponentProps<typeof PinchZoom>> = {}) =>
  render(
    <PinchZoom {...props}>
      <Text>사진</Text>
    </PinchZoom>,
  )
const measure = () => jest.spyOn(View.prototype, 'measureInWindow')

beforeEach(() => {
  // The fake clock also moves Date.now, by which taps are timed.
  jest.useFakeTimers()
  measure().mockImplementation(tell => tell(100, 100, 200, 200))
})
afterEach(() => jest.useRealTimers())

// The picture's middle is 200 and the fingers start about 150, 20 apart. At 130 and 170 they are
// 40 apart: scale 2, and tx = (150 - 200) - (150 - 200) * 2 = 50. Ten times the distance stops at
// 4, half of it at 1.
test.each([
  ['spread', [130, 170], [2, 50, 0]],
  ['spread too far', [50, 250], [4, 150, 0]],
  ['pinched together and moved', [175, 185], [1, 30, 0]],
])('what lay between the fingers stays there when they are %s', (_, to, expected) => {
  show()
  fingers('Grant', 140, 160)
  fingers('Move', ...to)
  expect(zoom()).toEqual(expected)
})

test('the copy takes the place of the picture until it is back, also through a quick second pinch', async () => {
  const onActiveChange = jest.fn()
  show({ onActiveChange })
  fingers('Grant', 140, 160)
  fingers('Move', 130, 170)
  // Past the 90 ms after which the source is hidden.
  await wait(100)
  expect(screen.root).toHaveStyle({ opacity: 0 })
  lift()
  // Falls within the 260 ms return, so the second pinch starts from the remembered place.
  await wait(100)
  fingers('Grant', 140, 160)
  fingers('Move', 120, 180)
  await wait(2000)
  expect(zoom()[0]).toBe(3)
  expect(onActiveChange).not.toHaveBeenCalledWith(false)
  fingers('Terminate')
  // Covers the return of 260 ms and the 60 ms until the copy is removed.
  await wait(400)
  expect(copy()).toBeNull()
  expect(screen.root).toHaveStyle({ opacity: 1 })
  expect(onActiveChange).toHaveBeenLastCalledWith(false)
})

test('a picture that goes away under the fingers takes its copy along', () => {
  show()
  fingers('Grant', 140, 160)
  expect(copy()).not.toBeNull()
  screen.unmount()
  expect(copy()).toBeNull()
})

test('a pinch that is over before the picture is measured shows no copy', async () => {
  // The measured place arrives after a second, when its pinch has long ended and must be ignored.
  measure().mockImplementation(tell => void setTimeout(tell, 1000, 100, 100, 200, 200))
  show()
  fingers('Grant', 140, 160)
  lift()
  await wait(2000)
  expect(copy()).toBeNull()
})

test('in place, the picture itself grows', async () => {
  show({ mode: 'inplace' })
  // These fingers lie about the picture's own middle, so it grows without shifting.
  fingers('Grant', 190, 210)
  fingers('Move', 180, 220)
  await wait(100)
  expect(copy()).toBeNull()
  expect(screen.root).toHaveStyle({
    opacity: 1,
    zIndex: 50,
    transform: [{ translateX: 0 }, { translateY: 0 }, { scale: 2 }],
  })
})

// The cases lie on either side of the limits: 700 ms since the pinch, counted at release, 450 ms
// held and 12 px moved.
test.each([
  ['a short, still touch is a tap', { sincePinch: 800, held: 400, moved: 10 }, 1],
  ['one soon after a pinch is none', { sincePinch: 200, held: 400, moved: 10 }, 0],
  ['a long one is none', { sincePinch: 800, held: 500, moved: 10 }, 0],
  ['one that moves is none', { sincePinch: 800, held: 400, moved: 13 }, 0],
])('%s', async (_, { sincePinch, held, moved }, taps) => {
  const onTap = jest.fn()
  show({ onTap })
  fingers('Grant', 140, 160)
  lift()
  await wait(sincePinch)
  fingers('Grant', 150)
  fingers('Move', 150 + moved)
  await wait(held)
  lift()
  expect(onTap).toHaveBeenCalledTimes(taps)
})
