/*
 * Draws the grid at a fixed width under fake timers and reads back which tile landed in which
 * column and which video has the player. `show` has to send the layout event itself, because the
 * grid draws no tiles before it knows its width. After that, `wait` moves the timers on and lets
 * the looks of the autoplay finish.
 */
import { act, fireEvent, render, screen, within } from '@testing-library/react-native'
import { Image, View } from 'react-native'
import { MutedVideo } from '@/device/media/videoPlayer'
import { type GridPhoto, gridPhotosOf } from './gridPhotos'
import { PhotoGrid } from './PhotoGrid'

jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/media/video', () => ({ videoFrame: async () => 'file:///frame.jpg' }))
jest.mock('@/device/media/videoPlayer', () => ({ MutedVideo: () => null }))

const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
/**
 * Only the first character of a tile's label is read by `columns`, so keep to nine photos at most.
 */
const shaped = (...ratios: number[]) => ratios.map((ratio, i) => ({ uri: `https://a.kr/${i}.jpg`, ratio }))
const player = () => screen.UNSAFE_getByType(MutedVideo).props

async function show(photos: GridPhoto[], onPress = () => {}) {
  render(<PhotoGrid photos={photos} onPress={onPress} />)
  // Leaves (208 - 8) / 2 = 100 points for each of two columns.
  fireEvent(screen.root, 'layout', { nativeEvent: { layout: { width: 208 } } })
  await wait(1)
}

/** The numbers of the tiles in each column. */
const columns = () =>
  screen.root.children.flatMap(column =>
    typeof column === 'string'
      ? []
      : within(column)
          .queryAllByRole('button')
          .map(tile => tile.props.accessibilityLabel[0])
          .join(''),
  )

beforeEach(() => {
  jest.useFakeTimers()
  // Every view answers at once, from the same place fully in the window, so videos are equally
  // near and their order decides.
  jest.spyOn(View.prototype, 'measureInWindow').mockImplementation(tell => tell(0, 100, 100, 100))
})
afterEach(() => jest.useRealTimers())

test.each([
  ['one photo has the whole width', shaped(2), ['1']],
  ['of equal columns the left one is taken', shaped(1, 1, 1), ['13', '2']],
  ['a tall photo keeps the next two from its column', shaped(0.5, 1, 1, 1), ['14', '23']],
  ['gaps count', shaped(0.49, 1, 1, 1), ['14', '23']],
])('%s', async (_, photos, expected) => {
  await show(photos)
  expect(columns()).toEqual(expected)
})

test('a photo that tells its shape late takes it, and no tile changes its column', async () => {
  jest.spyOn(Image, 'getSize').mockImplementation((_, tell) => void setTimeout(() => tell?.(100, 400), 50))
  const onPress = jest.fn()
  const photos = [{ uri: 'https://a.kr/late.jpg' }, ...shaped(1, 1)]
  await show(photos, onPress)
  await wait(100)
  screen.rerender(<PhotoGrid photos={[...photos]} onPress={onPress} />)
  expect(screen.UNSAFE_getAllByType(Image)[0]?.parent).toHaveStyle({ width: 100, aspectRatio: 0.25 })
  expect(columns()).toEqual(['13', '2'])
  fireEvent.press(screen.getByRole('button', { name: '2번째 사진' }))
  expect(onPress).toHaveBeenCalledWith(1)
})

test('a lone video repeats, also one whose address says nothing and which has a thumbnail', async () => {
  // The voice is dropped, which leaves the video alone and without a turn to pass on.
  await show(
    gridPhotosOf([
      { type: 'audio', url: 'blob:voice' },
      { type: 'video', url: 'blob:clip', thumbUrl: 'https://a.kr/t.jpg' },
    ]),
  )
  expect(columns()).toEqual(['1'])
  expect(player()).toMatchObject({ uri: 'blob:clip', onEnd: undefined })
})

test('two videos play in turn, each to its end or for eight seconds', async () => {
  await show([{ uri: 'a.mp4' }, { uri: 'b.mp4' }])
  await wait(7900)
  expect(player().uri).toBe('a.mp4')
  await wait(200)
  expect(player().uri).toBe('b.mp4')
  // Ending early passes the turn at once, and after the last video it returns to the first.
  await act(async () => player().onEnd())
  expect(player().uri).toBe('a.mp4')
})
