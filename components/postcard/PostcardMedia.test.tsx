import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Image, StyleSheet, View } from 'react-native'
import { setVideoRange } from '@/stores/letters/videoRange'
import { PostcardFilterChips } from './PostcardFilterChips'
import { PostcardMedia } from './PostcardMedia'
import { players } from './testing'

jest.mock('expo-video', () => require('./testing').expoVideo)
// The moment asked for becomes the file name, so an image's address tells which frame was wanted.
jest.mock('@/device/media/video', () => ({ videoFrame: async (_: string, ms: number) => `file:///${ms}.jpg` }))
let mockCanBlend = true
jest.mock('@/device/drawing/colorFilter', () => ({
  colorFilterStyle: jest.requireActual('@/device/drawing/colorFilter').colorFilterStyle,
  // A getter is read at each access, so a test can still switch the value after the mocked module
  // has been made.
  get BLEND_OK() {
    return mockCanBlend
  },
}))

const CLIP = 'file:///clip.mp4'
const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
/**
 * Views without the property add an empty list, which `flatMap` drops, so what is left is the
 * values in tree order.
 */
const styled = (name: 'filter' | 'mixBlendMode') =>
  screen.UNSAFE_getAllByType(View).flatMap(view => StyleSheet.flatten(view.props.style)?.[name] ?? [])

async function play(element = <PostcardMedia uri={CLIP} />) {
  render(element)
  await wait(1)
  const [player] = players
  if (!player) throw new Error('Nothing plays.')
  return player
}

beforeEach(() => {
  jest.useFakeTimers()
  // There is no real layout under test, so each measurement answers with a box of 100 by 100 at y
  // 100.
  jest.spyOn(View.prototype, 'measureInWindow').mockImplementation(tell => tell(0, 100, 100, 100))
  setVideoRange(CLIP, null)
  mockCanBlend = true
})
afterEach(() => jest.useRealTimers())

// An unknown filter name counts as none. Without blending, `moon` keeps its colours and loses its
// two layers.
test.each([
  ['none', true, [], []],
  ['from a newer app', true, [], []],
  ['mono', true, ['contrast(1.1) grayscale(1)'], []],
  ['moon', true, ['brightness(1.1) contrast(1.1) grayscale(1)'], ['soft-light', 'lighten']],
  ['moon', false, ['brightness(1.1) contrast(1.1) grayscale(1)'], []],
])('the filter %j on a phone whose blending is %j', (filter, canBlend, colors, layers) => {
  mockCanBlend = canBlend
  render(<PostcardMedia uri="https://a.kr/1.jpg" filter={filter} />)
  expect([styled('filter'), styled('mixBlendMode')]).toEqual([colors, layers])
})

test('a video plays on through another filter', async () => {
  const player = await play()
  screen.rerender(<PostcardMedia uri={CLIP} filter="moon" />)
  expect([...players]).toEqual([player])
  expect(player).toMatchObject({ playing: true, muted: true, loop: true })
})

test.each([
  [11.6, 12],
  [11.8, 11.8],
  [15.4, 15.4],
  [15.46, 12],
])('found at %d s, a video that loops 12 to 15.5 s goes on from %d s', async (currentTime, expected) => {
  // The stretch ends at 12 + 3.5 = 15.5 s. A player a little early, at 11.8, is left alone, but
  // 11.6 is brought to the start; 15.46 goes back just before the end is reached.
  setVideoRange(CLIP, { start: 12, len: 3.5 })
  const player = await play()
  expect(player).toMatchObject({ currentTime: 12, loop: false })
  Object.assign(player, { currentTime }).emit('timeUpdate', { currentTime })
  expect(player.currentTime).toBe(expected)
})

test('a stretch that is chosen anew moves the player and the stills', async () => {
  const player = await play(
    <View>
      <PostcardMedia uri={CLIP} />
      <PostcardFilterChips uri={CLIP} video value="none" onChange={() => {}} />
    </View>,
  )
  act(() => setVideoRange(CLIP, { start: 4, len: 10 }))
  await wait(1)
  expect(player.currentTime).toBe(4)
  // All 23 images ask for 4 × 1000 + 500 = 4500 ms.
  expect(screen.UNSAFE_getAllByType(Image).map(image => image.props.source.uri)).toEqual(
    Array(1 + 22).fill('file:///4500.jpg'),
  )
})

test('a video that is stopped goes on, but not a seventh time in three seconds', async () => {
  const player = await play()
  const goesOn = []
  // Seven stops 200 ms apart take 1.4 s, so they all fall within the three seconds.
  for (let stop = 0; stop < 7; stop++) {
    player.pause()
    await wait(200)
    goesOn.push(player.playing)
  }
  expect(goesOn).toEqual([...Array(6).fill(true), false])
})

test('a player that the user has paused stays so when it may play again', async () => {
  const withPause = (paused: boolean) => <PostcardMedia uri={CLIP} mode="player" paused={paused} />
  const player = await play(withPause(false))
  fireEvent.press(screen.getByRole('button', { name: '일시정지' }))
  screen.rerender(withPause(true))
  screen.rerender(withPause(false))
  expect(player.playing).toBe(false)
  fireEvent.press(screen.getByRole('button', { name: '재생' }))
  expect(player.playing).toBe(true)
})
