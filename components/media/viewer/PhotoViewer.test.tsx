/*
 * Drives the photo viewer through its buttons and raw touch events on fake timers. `Album` plays
 * the owner of the photos: it writes page changes and closing into `told`, in order, and most
 * tests compare that record. Device access, alerts and the video player are mocked.
 */
import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native'
import { type ComponentProps, useState } from 'react'
import { addToPhotoLibrary, mayAddToPhotoLibrary } from '@/device/media/photoLibrary'
import { systemAlert } from '@/device/system/systemAlert'
import { useAnySoundOn } from '@/stores/app/soundOn'
import { PhotoViewer } from './PhotoViewer'

jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/media/videoPlayer', () => ({ VideoPlayer: () => null }))
jest.mock('@/device/system/systemAlert', () => ({ systemAlert: jest.fn() }))
jest.mock('@/device/media/photoLibrary', () => ({ addToPhotoLibrary: jest.fn(), mayAddToPhotoLibrary: jest.fn() }))

const PHOTOS = ['a', 'b', 'c'].map(name => `https://a.example/${name}.jpg`)

/**
 * Page numbers from `onIndexChange`, and "closed" for each call of `onClose`.
 */
let told: (number | string)[]
/**
 * The async form also lets promises settle between timers, which saving a photo depends on.
 */
const wait = (ms = 1000) => act(() => jest.advanceTimersByTimeAsync(ms))
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }))
const page = () => screen.getByLabelText('사진').props['aria-valuetext']

/** One finger pulls the pages and lets them go. */
async function pull(dx: number, dy: number, ms = 1000) {
  // `way` is the share of the pull covered so far, from 0 to 1, measured from the point 400, 400.
  const tell = (name: string, way: number) => {
    const nativeEvent = { pageX: 400 + dx * way, pageY: 400 + dy * way }
    act(() => screen.getByLabelText('사진').props[name]({ nativeEvent }))
  }
  tell('onResponderGrant', 0)
  // Ten even steps make the speed steady: -60 in 100 ms is 0.6 a millisecond, while -450 in 3000
  // ms is only 0.15.
  for (let step = 1; step <= 10; step++) {
    await wait(ms / 10)
    tell('onResponderMove', step / 10)
  }
  // Let go at the place of the last move with no wait between, so the finger doesn't seem to rest
  // first.
  tell('onResponderRelease', 1)
  await wait()
}

function Album({ photos = PHOTOS, ...props }: Partial<ComponentProps<typeof PhotoViewer>>) {
  // Held in state so that the delete button really shortens the list that the viewer gets.
  const [left, setLeft] = useState(photos)
  return (
    <PhotoViewer
      photos={left}
      initialIndex={0}
      visible
      onClose={() => told.push('closed')}
      onIndexChange={index => told.push(index)}
      secondaryAction={{ label: '삭제', onPress: index => setLeft(left.filter((_, i) => i !== index)) }}
      {...props}
    />
  )
}

beforeEach(() => {
  jest.useFakeTimers()
  told = []
})
afterEach(() => jest.useRealTimers())

test('it opens on the given photo and turns to the others', async () => {
  render(<Album initialIndex={1} />)
  await wait()
  press('다음 사진')
  expect(page()).toBe('3 / 3')
  expect(screen.queryByRole('button', { name: '다음 사진' })).toBeNull()
  press('이전 사진')
  press('이전 사진')
  // The page it opens on is reported too, hence the leading 1.
  expect(told).toEqual([1, 2, 1, 0])
})

test.each([
  ['a slow pull to the side that stays short', -200, 0, 1000, []],
  ['a slow pull over half the width', -450, 0, 3000, [1]],
  ['a quick swipe', -60, 0, 100, [1]],
  ['a swipe before the first photo', 400, 0, 100, []],
  ['a slow pull down by 100', 0, 100, 1000, []],
  ['a slow pull down by 130', 0, 130, 1000, ['closed']],
  ['a quick pull down', 0, 60, 100, ['closed']],
  ['a pull down that began sideways', 90, 130, 1000, []],
])('%s', async (_, dx, dy, ms, heard) => {
  render(<Album />)
  await wait()
  // Opening has already reported page 0, which is not part of what the pull causes.
  told = []
  await pull(dx, dy, ms)
  expect(told).toEqual(heard)
})

test('a photo that was pulled out of the window is there again when it is opened at once', async () => {
  const { toJSON } = render(<Album />)
  await wait()
  await pull(0, 300)
  expect(told).toContain('closed')
  // `Album` leaves `visible` on after the closing call, so the viewer is still drawn here and must
  // have lost its downward shift.
  expect(JSON.stringify(toJSON())).not.toMatch(/"translateY":[1-9]/)
})

test('what is taken away makes room for the one before, and the last one closes it', async () => {
  render(<Album photos={PHOTOS.slice(0, 2)} initialIndex={1} />)
  await wait()
  press('삭제')
  await wait()
  expect(page()).toBe('1 / 1')
  press('삭제')
  await wait()
  // Opened on the second photo, moved to the first when that was removed, and closed when none was
  // left.
  expect(told).toEqual([1, 0, 'closed'])
})

test.each([
  ['glides to the first photo', false, [0, 2, 0]],
  ['stops on the way where a finger takes hold of it', true, [0, 2, 1]],
])('a peek from the last photo %s', async (_, isTouched, heard) => {
  render(<Album introPeek />)
  // Short enough that the glide is still under way when the finger comes down; the long wait below
  // lets it finish.
  await wait(800)
  if (isTouched) await pull(20, 0)
  await wait(12_000)
  expect(told).toEqual(heard)
})

test.each([
  ['saved', true, undefined, '사진첩에 저장했어요.'],
  ['not allowed', false, undefined, '설정에서 사진 저장 권한을 허용해 주세요.'],
  ['failed', true, new Error('offline'), '저장에 실패했어요. 잠시 후 다시 시도해 주세요.'],
])('a photo is saved to the phone: %s', async (_, isAllowed, failure, message) => {
  jest.mocked(mayAddToPhotoLibrary).mockResolvedValue(isAllowed)
  jest.mocked(addToPhotoLibrary).mockImplementation(async () => {
    if (failure) throw failure
  })
  // The expected name, 2e2e2fb.jpg, shows that the percent signs are dropped without being
  // decoded, and that the query is left out.
  render(<Album photos={['https://a.example/%2e%2e%2fb.jpg?size=1']} />)
  await wait()
  press('사진첩에 저장')
  // The second press comes while the first is still being handled and must not lead to a second
  // message.
  press('사진첩에 저장')
  await wait()
  expect(jest.mocked(systemAlert).mock.calls.map(([, text]) => text)).toEqual([message])
  if (isAllowed) expect(addToPhotoLibrary).toHaveBeenCalledWith(expect.any(String), '2e2e2fb.jpg')
  // Otherwise the messages of this case would be counted in the next.
  jest.mocked(systemAlert).mockClear()
})

test('a swipe is given up to a second finger, but not to the screen beneath', async () => {
  render(<Album />)
  await wait()
  const yieldsWith = (...xs: number[]) =>
    screen
      .getByLabelText('사진')
      .props.onResponderTerminationRequest({ nativeEvent: { touches: xs.map(pageX => ({ pageX, pageY: 400 })) } })
  // One finger keeps the swipe even when another view asks for it; with two it is handed over.
  expect(yieldsWith(300)).toBe(false)
  expect(yieldsWith(300, 340)).toBe(true)
})

test('a letter’s song steps back while a film plays, and returns when another page is opened', async () => {
  const song = renderHook(() => useAnySoundOn())
  render(<Album photos={['https://a.example/film.mp4', ...PHOTOS]} />)
  await wait()
  // Read before turning the page, since `result.current` changes with the shared sound state.
  const heard = [song.result.current]
  press('다음 사진')
  await wait()
  expect([...heard, song.result.current]).toEqual([true, false])
})
