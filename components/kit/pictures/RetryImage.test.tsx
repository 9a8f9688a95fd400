/*
 * Plays the part of the image loader: the tests answer each `Image` with a load or an error, or
 * leave it unanswered, and move fake time on to see which address is asked for next. `asked` reads
 * the address from the mounted image, so null means that the failure tile has taken its place.
 * Thumbnails that failed are remembered across the tests here, which is why the photos have
 * different names.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { AppState, Image } from 'react-native'
import { RetryImage } from './RetryImage'

jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')
jest.mock('@expo/vector-icons/Ionicons', () => 'Icon')

const SMALL = { width: 40, height: 40 }
const photo = (name: string) => `https://api.test/uploads/${name}.jpg`

/** The address that is being asked for; none when the picture has been given up. */
const asked = () => screen.UNSAFE_queryByType(Image)?.props.source.uri ?? null
const answer = (event: 'load' | 'error') => fireEvent(screen.UNSAFE_getByType(Image), event)
const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms))

/** Lets every try fail and gives what was asked for, in order. */
function failAll() {
  const addresses: string[] = []
  // The limit of 20 ends the loop should the picture never give up.
  while (asked() && addresses.length < 20) {
    addresses.push(asked())
    answer('error')
    // As long as the longest wait, so the next try has begun whichever wait it was, yet well below
    // the 20 seconds a try may take.
    wait(1500)
  }
  return addresses
}

test.each([
  ['a web address', 'https://a.test/p.jpg', 'https://a.test/p.jpg?_retry='],
  ['an address with a query', 'HTTPS://a.test/p?w=1', 'HTTPS://a.test/p?w=1&_retry='],
])('%s is tried six times, each time under an address of its own', (_, uri, retry) => {
  render(<RetryImage uri={uri} />)
  expect(failAll()).toEqual([uri, ...[1, 2, 3, 4, 5].map(attempt => retry + attempt)])
})

// Only web addresses get the `_retry` mark; a file is loaded anew because each attempt has its own
// view.
test('a file is asked for under its own address each time', () => {
  render(<RetryImage uri="file:///a.jpg" />)
  expect(failAll()).toEqual(Array(6).fill('file:///a.jpg'))
})

test('the waits between the tries grow', () => {
  render(<RetryImage uri="https://a.test/p.jpg" />)
  // The first wait leads to `_retry=1`, the fifth to `_retry=5`; one millisecond before its end
  // the old address still stands.
  for (const [attempt, ms] of [300, 600, 900, 1200, 1500].entries()) {
    const before = asked()
    answer('error')
    wait(ms - 1)
    expect(asked()).toBe(before)
    wait(1)
    expect(asked()).toBe(`https://a.test/p.jpg?_retry=${attempt + 1}`)
  }
})

test('the other picture takes over after one failure', () => {
  // The second address follows without a wait and counts its attempts from 0, so its first request
  // has no `_retry`. Having a fallback also rules out a thumbnail, despite the small frame.
  render(<RetryImage uri="https://a.test/1" fallbackUri="https://a.test/2" style={SMALL} />)
  expect(failAll().slice(0, 3)).toEqual(['https://a.test/1', 'https://a.test/2', 'https://a.test/2?_retry=1'])
})

// The shorter numeric side decides, up to 160: 120 of 200 × 120 is small, 200 isn't. With a width
// of '50%' there is no number to go by, so the full picture is taken.
test.each([
  ['a small frame asks for the thumbnail', 'a', SMALL, true],
  ['a frame that is small one way, too', 'b', { width: 200, height: 120 }, true],
  ['a large frame asks for the picture', 'c', { width: 200, height: 200 }, false],
  ['a frame of unknown size, too', 'd', { width: '50%', aspectRatio: 1 } as const, false],
])('%s', (_, name, style, isThumbnail) => {
  render(<RetryImage uri={photo(name)} style={style} />)
  expect(asked()).toBe(isThumbnail ? photo(`${name}_thumb`) : photo(name))
})

test('a thumbnail that failed is not asked for again, by anyone', () => {
  render(<RetryImage uri={photo('old')} style={SMALL} />)
  answer('error')
  expect(asked()).toBe(photo('old'))
  // A new component goes straight to the full picture, since the failure is kept for the module
  // and not in the component.
  render(<RetryImage uri={photo('old')} style={SMALL} />)
  expect(asked()).toBe(photo('old'))
})

test('a source that never answers is given up after six tries, and tried again when the app comes back', () => {
  const listen = jest.spyOn(AppState, 'addEventListener')
  render(<RetryImage uri="https://a.test/slow" />)
  // Each try runs out after 20 seconds and then waits. The two steps are separate because the
  // timer of the wait is set only once the timeout has been rendered.
  for (const ms of [300, 600, 900, 1200, 1500]) {
    wait(20_000)
    wait(ms)
  }
  expect(asked()).toBe('https://a.test/slow?_retry=5')
  wait(20_000)
  expect(asked()).toBeNull()
  // Calls the listener directly, as if the app had become active; it is subscribed only once all
  // tries have failed.
  act(() => listen.mock.lastCall?.[1]('active'))
  expect(asked()).toBe('https://a.test/slow')
})

test('a picture that arrives late, while its next try is waited for, is taken', () => {
  const onLoad = jest.fn()
  render(<RetryImage uri="https://a.test/late" onLoad={onLoad} />)
  // 100 ms into the first wait of 300: the image of the timed-out try is still mounted and can
  // still load, which must cancel the next try.
  wait(20_100)
  answer('load')
  wait(60_000)
  expect(asked()).toBe('https://a.test/late')
  expect(onLoad).toHaveBeenCalledTimes(1)
})

test('without an address nothing is asked for, whatever the other picture', () => {
  render(<RetryImage uri="" fallbackUri="https://a.test/2" />)
  expect(asked()).toBeNull()
})
