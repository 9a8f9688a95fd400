/*
 * Follows the one current toast through showing, replacing and leaving, on a fake clock. The waits
 * of 250 ms leave room for the fade of 180 that starts at 2400.
 */
import { dismissToast, dismissToastOnLeave, getToast, showToast } from './toast'

jest.useFakeTimers()

const wait = (ms: number) => jest.advanceTimersByTime(ms)
const shown = () => getToast()?.message ?? null

beforeEach(() => {
  dismissToast()
  wait(1000)
})

test('a toast goes by itself', () => {
  showToast('저장했어요')
  wait(2400)
  expect(shown()).toBe('저장했어요')
  wait(250)
  expect(shown()).toBeNull()
})

// At 2450 the first toast is already fading. The end of that fade must not clear the second.
test.each([
  ['while the old one stands', 100],
  ['while the old one fades', 2450],
])('a new toast %s takes its place for its whole time', (_, ms) => {
  showToast('첫째')
  wait(ms)
  showToast('둘째')
  wait(2400)
  expect(shown()).toBe('둘째')
  wait(250)
  expect(shown()).toBeNull()
})

test.each([
  ['stays when it has just been shown', 500, '저장했어요'],
  ['goes when it has been read', 900, null],
])('on a change of screen a toast %s', (_, ms, left) => {
  showToast('저장했어요')
  wait(ms)
  dismissToastOnLeave()
  wait(200)
  expect(shown()).toBe(left)
})
