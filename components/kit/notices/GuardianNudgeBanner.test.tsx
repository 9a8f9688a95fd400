/*
 * Follows the banner from closed to open on fake timers and checks when its button begins to take
 * presses. Each test first reports a height, then moves time on.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { GuardianNudgeBanner } from './GuardianNudgeBanner'

jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')
jest.mock('@expo/vector-icons/Ionicons', () => 'Icon')

/** In steps, since what a timer changes is drawn only after the step. */
function wait(ms: number) {
  for (let left = ms; left > 0; left -= 50) act(() => jest.advanceTimersByTime(Math.min(left, 50)))
}

const button = () => screen.getByRole('button', { name: '믿는 사람을 확인인으로 지정해 두세요' })

function showBanner(startWhen?: boolean) {
  const onPress = jest.fn()
  const banner = (startWhen?: boolean) => <GuardianNudgeBanner onPress={onPress} startWhen={startWhen} />
  render(banner(startWhen))
  // The event climbs from the mark to the nearest view with an `onLayout`. Without a height above
  // 0 the banner would never start to unfold.
  fireEvent(screen.getByText('!', { includeHiddenElements: true }), 'layout', {
    nativeEvent: { layout: { height: 30 } },
  })
  return { onPress, setStart: (startWhen?: boolean) => screen.rerender(banner(startWhen)) }
}

// Unfolding takes 550 ms after the delay. With a delay of 300 the button is still disabled at 800
// and works at 900.
test.each([
  ['soon when it is told to', true, 300],
  ['after a moment when nobody says when', undefined, 1000],
])('unfolds %s, and can be pressed from then on', (_, startWhen, ms) => {
  const { onPress } = showBanner(startWhen)
  wait(ms + 500)
  fireEvent.press(button())
  expect(onPress).not.toHaveBeenCalled()
  wait(100)
  fireEvent.press(button())
  expect(onPress).toHaveBeenCalledTimes(1)
})

test('stays closed until it may start', () => {
  const { setStart } = showBanner(false)
  wait(5000)
  expect(button()).toBeDisabled()
  // From here it needs 300 + 550 = 850 ms, so 900 are enough.
  setStart(true)
  wait(900)
  expect(button()).toBeEnabled()
})
