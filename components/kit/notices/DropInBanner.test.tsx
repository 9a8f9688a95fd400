/*
 * Checks with fake timers when the banner starts to open, and that its measuring copy goes once it
 * is open.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Text } from '@/components/kit/text/Text'
import { DropInBanner } from './DropInBanner'

jest.useFakeTimers()
const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms))

// The wait is what is left of 1000 ms, but at least 300: 1000 - 200 = 800, while 1000 - 900 = 100
// becomes 300.
test.each([
  [200, 800],
  [900, 300],
])('drawn %i ms after its screen, it opens %i ms later, and then has no unseen copy', (age, wait) => {
  render(
    <DropInBanner mountedAt={Date.now() - age}>
      {(fill, measuring) => <Text>{measuring ? 'copy' : fill ? 'growing' : 'open'}</Text>}
    </DropInBanner>,
  )
  const copy = () => screen.queryByText('copy', { includeHiddenElements: true })
  // Nothing is laid out in a test, so the height is reported by hand.
  fireEvent(copy() ?? screen.root, 'layout', { nativeEvent: { layout: { height: 80 } } })
  pass(wait - 1)
  expect(screen.getByText('growing')).not.toBeVisible()
  pass(1)
  // After 1800 ms the banner counts as open even if its spring still moves.
  pass(1800)
  expect(screen.getByText('open')).toBeTruthy()
  expect(copy()).toBeNull()
})
