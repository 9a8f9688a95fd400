/*
 * Runs the way from the album to the cut square with the device modules mocked. `pick` draws a
 * screen, starts the picker and presses the named buttons while the promise is still open. A test
 * then sees the address that comes out, and in `heard` which callbacks ran and in what order.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { pickPhoto } from '@/device/media/imagePicker'
import { canShowPhoto, cropPhoto, shrinkPhoto, turnPhoto } from '@/device/media/photo'
import { getToast } from '@/stores/notices/toast'
import { useSquareCropPicker } from './useSquareCropPicker'

jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/media/imagePicker', () => ({ pickPhoto: jest.fn() }))
jest.mock('@/device/media/photo', () => ({
  canShowPhoto: jest.fn(async () => true),
  shrinkPhoto: jest.fn(),
  cropPhoto: jest.fn(),
  turnPhoto: jest.fn(),
}))

const failure = new Error('unreadable')
const heard: string[] = []
let picker: ReturnType<typeof useSquareCropPicker>
function Screen() {
  picker = useSquareCropPicker()
  return picker.modal
}
const press = (name: string) => act(async () => fireEvent.press(screen.getByRole('button', { name })))

async function pick(...presses: string[]) {
  render(<Screen />)
  const tell = (what: string) => () => heard.push(what)
  // Not awaited yet: once the crop is open, the promise settles only after a button there ends it.
  const picked = picker.pick({ onPickerClosed: tell('picker closed'), onCropCancel: tell('crop left') })
  // Lets the mocked album and the shrinking answer first, so that the crop's buttons are there to
  // press.
  await act(async () => {})
  for (const name of presses) await press(name)
  return picked
}

beforeEach(() => {
  heard.length = 0
  jest.mocked(pickPhoto).mockResolvedValue('picked.jpg')
  jest.mocked(shrinkPhoto).mockResolvedValue({ uri: 'small.jpg', width: 1500, height: 2000 })
  jest.mocked(turnPhoto).mockResolvedValue({ uri: 'turned.jpg', width: 2000, height: 1500 })
  // The reset also forgets earlier calls, so a cut made in one test can't satisfy the next.
  jest.mocked(cropPhoto).mockReset().mockResolvedValue({ uri: 'square.jpg', width: 1280, height: 1280 })
})

test('the square is cut out of the photo as the user has turned it', async () => {
  expect(await pick('사진 90도 돌리기', '완료')).toBe('square.jpg')
  // The turned photo's shorter side gives the size, 1500; along the 2000 the square starts at
  // (2000 - 1500) / 2 = 250.
  expect(cropPhoto).toHaveBeenCalledWith('turned.jpg', { originX: 250, originY: 0, size: 1500 }, 1280, 0.85)
  expect(heard).toEqual(['picker closed'])
})

test('a tiny photo is cut within its edges', async () => {
  jest.mocked(shrinkPhoto).mockResolvedValue({ uri: 'tiny.jpg', width: 10, height: 30 })
  await pick('완료')
  // The smallest square of 16 gives way to the photo's width of 10, and starts (30 - 10) / 2 = 10
  // down.
  expect(cropPhoto).toHaveBeenCalledWith('tiny.jpg', { originX: 0, originY: 10, size: 10 }, 1280, 0.85)
})

test('leaving the crop gives nothing', async () => {
  expect(await pick('취소')).toBeNull()
  expect(heard).toEqual(['picker closed', 'crop left'])
})

test('leaving the album gives nothing', async () => {
  jest.mocked(pickPhoto).mockResolvedValue(undefined)
  expect(await pick()).toBeNull()
  expect(heard).toEqual(['picker closed'])
})

test('a photo that can not be shown is refused', async () => {
  // For one call only, since `beforeEach` doesn't set this mock again.
  jest.mocked(canShowPhoto).mockResolvedValueOnce(false)
  expect(await pick()).toBeNull()
  expect(getToast()?.message).toContain('다른 것으로 다시 시도해 주세요')
})

test('a caller need not listen', async () => {
  jest.mocked(pickPhoto).mockResolvedValue(undefined)
  render(<Screen />)
  expect(await picker.pick()).toBeNull()
})

// A failed cut gives the shrunk photo, a failed shrinking the picked one.
test('what fails leaves the photo as it is by then', async () => {
  jest.mocked(cropPhoto).mockRejectedValue(failure)
  expect(await pick('완료')).toBe('small.jpg')
  // The next `pick` draws a screen of its own, so this one goes first.
  screen.unmount()
  jest.mocked(shrinkPhoto).mockRejectedValue(failure)
  expect(await pick()).toBe('picked.jpg')
})
