/*
 * Drives the camera modal from opening to handing over a photo or video, with the device replaced
 * by mocks. `Owner` holds the visible flag, `open` shows the modal and reports the lens ready, and
 * `press` finds controls by role and label. `mockLens` records the props of each lens drawing,
 * `mockShutter` answers for the hardware, and `mockPull` is the gravity that the motion sensor
 * tells. Timers are fake, so a recording of a minute passes at once.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { useState } from 'react'
import { Alert, Dimensions, Pressable } from 'react-native'
import { audio } from '@/components/voice/testing'
import { askForCamera, type LiveCameraProps } from '@/device/media/camera'
import { askForMicrophone } from '@/device/media/recorder'
import type { CameraProps } from './Camera'
import { PostcardCameraModal } from './PostcardCameraModal'

const PHOTO = { uri: 'shot.jpg', width: 30, height: 40 }
/**
 * Jest lifts `jest.mock` calls above the imports and lets their factories use outer variables only
 * if the names begin with `mock`.
 */
const mockShutter = { takePicture: jest.fn(), record: jest.fn(), stop: jest.fn() }
const mockLens = jest.fn<void, [LiveCameraProps]>()

jest.mock('@/device/media/camera', () => ({
  HAS_TORCH: true,
  askForCamera: jest.fn(),
  LiveCamera: (props: LiveCameraProps) => {
    mockLens(props)
    // `require` is needed since the factory can't refer to an imported React. The handle gives the
    // camera the mocked shutter through its ref.
    require('react').useImperativeHandle(props.ref, () => mockShutter)
    return null
  },
}))
jest.mock('@/device/media/recorder')
jest.mock('./upright', () => ({ ...jest.requireActual('./upright'), uprightPhoto: async (photo: object) => photo }))
let mockPull = { x: 0, y: -9.8 }
jest.mock('@/device/system/motion', () => ({
  motionSensor: {
    isAvailable: async () => true,
    // Tells the reading in a later microtask, so the listener's handle is back before the first
    // sample comes.
    addListener: (tell: (sample: object) => void) => {
      Promise.resolve({ accelerationIncludingGravity: mockPull }).then(tell)
      return { remove: () => {} }
    },
  },
}))
jest.mock('./TakenPreview', () => ({ TakenPreview: () => null }))

const told = { onPhoto: jest.fn(), onVideo: jest.fn(), onNoPermission: jest.fn() }
const lens = () => mockLens.mock.lastCall?.[0]
/**
 * Even 0 ms is of use: the async advance lets pending promises settle inside `act`.
 */
const wait = (ms = 0) => act(() => jest.advanceTimersByTimeAsync(ms))
const press = async (name: string, role = 'button') => {
  fireEvent.press(screen.getByRole(role, { name }))
  await wait()
}

function Owner(props: Partial<CameraProps>) {
  const [visible, setVisible] = useState(false)
  return (
    <>
      <Pressable testID="open" onPress={() => setVisible(true)} />
      <PostcardCameraModal visible={visible} onClose={() => setVisible(false)} {...told} {...props} />
    </>
  )
}

async function openAgain() {
  fireEvent.press(screen.getByTestId('open'))
  await wait()
  // The mocked lens never reports ready by itself, and the shutter stays disabled until it does.
  act(() => lens()?.onReady())
}
async function open(props: Partial<CameraProps> = {}) {
  render(<Owner {...props} />)
  await openAgain()
}

/** Has the camera's next answer wait for the function that is given. */
function holdBack(answer: jest.Mock) {
  // The executor below runs at once, so `give` is the promise's own `resolve` before this function
  // returns. It serves one call; later ones get the default answer.
  let give = (_: unknown) => {}
  answer.mockReturnValueOnce(new Promise(resolve => (give = resolve)))
  return (result: unknown) => act(async () => give(result))
}

beforeEach(() => {
  jest.useFakeTimers()
  jest.clearAllMocks()
  jest.mocked(askForCamera).mockResolvedValue(true)
  jest.mocked(askForMicrophone).mockResolvedValue(true)
  mockShutter.takePicture.mockResolvedValue(PHOTO)
})

test('a photo is handed on once it has been looked at, and a failed shot leaves the camera ready', async () => {
  await open({ review: { title: '이 사진으로 할까요?', confirmLabel: '좋아요' } })
  // Only the first shot fails; the second press gets the default photo, which shows that the
  // shutter was free again.
  mockShutter.takePicture.mockRejectedValueOnce(new Error('busy'))
  await press('사진 찍기')
  await press('사진 찍기')
  await press('다시 찍기')
  expect(screen.getByRole('button', { name: '사진 찍기', disabled: true })).toBeTruthy()
  act(() => lens()?.onReady())
  await press('사진 찍기')
  expect(told.onPhoto).not.toHaveBeenCalled()
  await press('좋아요')
  expect(told.onPhoto.mock.calls).toEqual([[PHOTO]])
})

// Each row gives the milliseconds recorded, the length handed on and the hint. 300 ms are raised
// to 0.5 s and 61 s held at 60, while 10.6 and 10.7 s lie on either side of the step to choosing a
// section.
test.each([
  [300, 0.5, '1초 영상이에요'],
  [10_600, 10.6, '11초 영상이에요'],
  [10_700, 10.7, '11초 찍었어요 · 다음 화면에서 10초 구간을 골라요'],
  [61_000, 60, '60초 찍었어요 · 다음 화면에서 10초 구간을 골라요'],
])('a recording of %i ms', async (ms, sec, hint) => {
  await open()
  const end = holdBack(mockShutter.record)
  await press('영상', 'tab')
  await press('녹화 시작')
  // The first 380 ms pass before the recording begins, so they don't count in its length.
  await wait(380 + ms)
  await press('녹화 끝내기')
  expect(mockShutter.stop).toHaveBeenCalled()
  await end('clip.mp4')
  expect(screen.getByText(hint)).toBeTruthy()
  await press('사용')
  expect(told.onVideo).toHaveBeenCalledWith({ uri: 'clip.mp4', sec })
})

test('a phone held sideways is to be held upright before it records, unless it is meant so', async () => {
  const phone = { width: 440, height: 956, scale: 3, fontScale: 1 }
  Dimensions.set({ window: phone, screen: phone })
  const alert = jest.spyOn(Alert, 'alert')
  const end = holdBack(mockShutter.record)
  await open()
  await press('영상', 'tab')
  mockPull = { x: 9.8, y: 0 }
  await press('녹화 시작')
  await wait(1000)
  expect(mockShutter.record).not.toHaveBeenCalled()
  expect(alert.mock.lastCall?.[0]).toBe('휴대폰을 세워 주세요')

  act(() => alert.mock.lastCall?.[2]?.find(({ text }) => text === '이대로 찍기')?.onPress?.())
  await wait(380)
  expect(mockShutter.record).toHaveBeenCalled()
  // `beforeEach` doesn't reset this variable, so the upright pull is put back for the tests that
  // follow.
  mockPull = { x: 0, y: -9.8 }
  await end('clip.mp4')
})

test('other apps stay silent to the end of a recording, since the silent loop goes on', async () => {
  const loops = () => audio.players.filter(({ loop, playing }) => loop && playing)
  await open()
  const end = holdBack(mockShutter.record)
  await press('영상', 'tab')
  await press('녹화 시작')
  await wait(5000)
  expect(mockShutter.record).toHaveBeenCalled()
  expect(loops()).toHaveLength(1)
  await end('clip.mp4')
})

describe('once the camera is closed', () => {
  test('a shot that was under way is not handed on', async () => {
    await open()
    const end = holdBack(mockShutter.takePicture)
    await press('사진 찍기')
    await press('닫기')
    await end(PHOTO)
    expect(told.onPhoto).not.toHaveBeenCalled()
  })

  test('the start cue is followed by no recording, and an old recording does not show in the next opening', async () => {
    await open()
    await press('영상', 'tab')
    await press('녹화 시작')
    await press('닫기')
    await openAgain()
    // Longer than the 380 ms lead, so a recording that was still due would have begun.
    await wait(1000)
    expect(mockShutter.record).not.toHaveBeenCalled()

    const end = holdBack(mockShutter.record)
    await press('영상', 'tab')
    await press('녹화 시작')
    await wait(2000)
    await press('닫기')
    await openAgain()
    // The result of the first opening arrives during the second, which must still show a free
    // shutter in picture mode.
    await end('old.mp4')
    expect(screen.getByRole('button', { name: '사진 찍기', disabled: false })).toBeTruthy()
  })
})

test('without the microphone it still takes photos; without the camera it closes', async () => {
  jest.mocked(askForMicrophone).mockResolvedValue(false)
  await open()
  await press('영상', 'tab')
  expect(lens()?.mode).toBe('picture')
  await press('닫기')
  jest.mocked(askForCamera).mockResolvedValue(false)
  await openAgain()
  expect(screen.queryByRole('button', { name: '닫기' })).toBeNull()
  expect(told.onNoPermission.mock.calls).toEqual([['microphone'], ['camera']])
})

test('a pinch goes on from the chosen pill, and a flip puts zoom and torch back', async () => {
  await open()
  await press('2배')
  await press('플래시')
  // Two touches on one level, so their distance is `apart`.
  const fingers = (apart: number) => ({ nativeEvent: { touches: [0, apart].map(pageX => ({ pageX, pageY: 0 })) } })
  const picture = screen.getByTestId('live-picture')
  fireEvent(picture, 'responderGrant', fingers(100))
  fireEvent(picture, 'responderStart', fingers(100))
  fireEvent(picture, 'responderMove', fingers(2000))
  // 2 × 2000 / 100 would be 40, which is held at 10. The next move counts from the start again: 2
  // × 150 / 100 = 3.
  expect(screen.getByText('10×')).toBeTruthy()
  fireEvent(picture, 'responderMove', fingers(150))
  fireEvent(picture, 'responderRelease')
  expect(screen.getByRole('button', { name: '2배' })).toHaveTextContent('3×')
  expect(screen.queryByTestId('focus-square')).toBeNull()
  // The lens gets a tenth of the shown factor here: 0.3 for 3×, and 0.1 after the flip.
  expect(lens()).toMatchObject({ zoom: 0.3, torch: true })

  await press('앞뒤 카메라 바꾸기')
  expect(lens()).toMatchObject({ facing: 'front', zoom: 0.1, torch: false })
  expect(screen.queryByRole('button', { name: '플래시' })).toBeNull()
})
