import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import type { CameraProps } from '@/components/camera/Camera'
import { AutoVideo } from '@/components/postcard/AutoVideo'
import { pickPhotoOrVideo } from '@/device/media/imagePicker'
import { cropPhoto } from '@/device/media/photo'
import { videoSeconds } from '@/device/media/video'
import { currentPosition } from '@/device/system/position'
import { videoFront } from '@/domain/postcard/postcardDraft'
import type { ComposeDraft } from '@/domain/records/letters/message'
import { placeService } from '@/services/places/place'
import { useMessageStore } from '@/stores/letters/message'
import { useVideoRange } from '@/stores/letters/videoRange'
import { getToast, markSheetClosed, markSheetOpen } from '@/stores/notices/toast'
import { PostcardDesk } from './PostcardDesk'

/**
 * Jest lifts the mock calls above the imports and lets their factories use outer variables only if
 * the names begin with "mock". The factories read these inside functions, so they are set by the
 * time of the first drawing.
 */
const mockCamera = jest.fn<null, [CameraProps & { visible: boolean }]>()
let mockParams = {}

jest.mock('expo-router', () => ({ useLocalSearchParams: () => mockParams }))
jest.mock('@/components/camera/PostcardCameraModal', () => ({
  PostcardCameraModal: (props: never) => mockCamera(props),
}))
// Passes its children through, because the media inside is what shows whether the video plays.
jest.mock('@/components/postcard/PostcardPinchMedia', () => ({
  PostcardPinchMedia: ({ children }: { children: ReactNode }) => children,
}))
// Draws nothing, yet its element stays in the tree, where the test of playing and stopping finds
// it by type.
jest.mock('@/components/postcard/AutoVideo', () => ({ AutoVideo: () => null }))
jest.mock('@/components/postcard/PostcardSoundButton', () => ({ PostcardSoundButton: () => null }))
jest.mock('@/device/media/imagePicker')
jest.mock('@/device/media/photo', () => ({
  shrinkPhoto: async (uri: string) => ({ uri, width: 1500, height: 2000 }),
  cropPhoto: jest.fn(),
  canShowPhoto: async () => true,
}))
// The preview calls play as soon as it is mounted, so the replaced player needs that method.
jest.mock('@/device/media/rangeLoop', () => ({ useRangeLoop: () => ({ play: () => {} }) }))
jest.mock('@/device/media/video', () => ({ videoSeconds: jest.fn(), videoFrame: async () => 'frame.jpg' }))
jest.mock('@/device/media/videoPlayer', () => ({ CroppedVideo: () => null }))
jest.mock('@/device/system/position')
jest.mock('@/services/app/analytics')
jest.mock('@/services/media/upload', () => ({ ensureMediaLibraryPermission: async () => true }))
jest.mock('@/services/places/place')

const SOKCHO = { lat: 38.19, lng: 128.6 }
const CLIP = 'file:///clip.mp4'

const draft = () => useMessageStore.getState().draft
/**
 * Asked anew for each use, so that the handlers belong to the latest drawing.
 */
const camera = () => mockCamera.mock.lastCall?.[0]
const wait = async () => {
  // The 1500 ms in all go past the 900 ms of the first step. Splitting them lets effects and
  // promises settle in between, so that timers they start can run in the next part.
  for (let i = 0; i < 3; i++) await act(() => jest.advanceTimersByTimeAsync(500))
}
const press = async (name: string, role = 'button') => {
  fireEvent.press(screen.getByRole(role, { name }))
  await wait()
}
const type = (text: string) => fireEvent.changeText(screen.getByLabelText('장소 이름'), text)
const isAskedForPlace = () => screen.queryByText('어디에서 보내는 엽서인가요') !== null
const record = async (sec: number) => {
  // The length read from the file and the recorder's own count are the same here, so neither can
  // hide a wrong choice between them.
  jest.mocked(videoSeconds).mockResolvedValue(sec)
  act(() => camera()?.onVideo?.({ uri: CLIP, sec }))
  await wait()
}

/**
 * Takes the parent's part: it follows the postcard in the store and draws nothing once the draft
 * has been cleared.
 */
function Desk() {
  const postcard = useMessageStore(store => store.draft.postcard)
  return postcard && <PostcardDesk postcard={postcard} />
}
async function open(fields: ComposeDraft = {}, params = {}) {
  // Set before the drawing, which reads it. The draft is replaced as a whole, so nothing of an
  // earlier test remains in it.
  mockParams = params
  useMessageStore.setState({ draft: { postcard: { place: '' }, ...fields } })
  render(<Desk />)
  await wait()
}

// Puts back the answers that single tests change. The video length has no default here, so each
// test that shows a video sets it.
beforeEach(() => {
  jest.useFakeTimers()
  jest.mocked(cropPhoto).mockResolvedValue({ uri: 'square.jpg', width: 1280, height: 1280 })
  jest.mocked(currentPosition).mockResolvedValue(SOKCHO)
  jest.mocked(placeService.reverse).mockResolvedValue('강원 속초시')
  jest
    .mocked(pickPhotoOrVideo)
    .mockResolvedValue({ uri: 'sea.jpg', isVideo: false, exif: { GPSLatitude: 38.19, GPSLongitude: 128.6 } })
})

test('a new photo from the album keeps the filter, and offers its own place for the old one', async () => {
  await open({ postcard: { place: '제주', lat: 33, lng: 126, filter: 'moon' } })
  await press('사진첩')
  await press('사진 사용')
  // The old place goes together with its coordinates, while the filter stays. The new place is
  // merely offered at this point and not yet taken.
  expect(draft()).toEqual({
    title: '',
    postcard: { place: '', filter: 'moon' },
    attachments: [{ id: 'media-0', type: 'photo', url: 'square.jpg', sizeBytes: 0, duration: null }],
  })
  await press('사진이 찍힌 곳 · 강원 속초시')
  await press('원본', 'radio')
  // The title was empty and is now made from the place. Choosing the unfiltered picture leaves no
  // filter value; toEqual would also accept one that is undefined.
  expect([draft().title, draft().postcard]).toEqual(['강원 속초시에서', { place: '강원 속초시', ...SOKCHO }])
})

test('a photo that cannot be cut is not taken whole', async () => {
  jest.mocked(cropPhoto).mockRejectedValue(new Error('full'))
  await open()
  await press('사진첩')
  await press('사진 사용')
  expect([draft().attachments, getToast()?.variant]).toEqual([undefined, 'error'])
})

test('the camera opens when the starter asks for it, and again for another try', async () => {
  await open({}, { pcStart: 'camera' })
  expect(camera()?.visible).toBe(true)
  // A shot closes the camera and leads to a choice between using it and trying again.
  act(() => camera()?.onPhoto?.({ uri: 'shot.jpg', width: 3, height: 4 }))
  await wait()
  expect(camera()?.visible).toBe(false)
  await press('다시 찍기')
  expect(camera()?.visible).toBe(true)
})

test('the video on the desk stops beneath a window, and plays again when that has gone', async () => {
  // Eight seconds need no trimming, so no trim window is up to stop the video before the test
  // does.
  jest.mocked(videoSeconds).mockResolvedValue(8)
  await open({ attachments: [videoFront(CLIP, 8)] })
  const isPlaying = () => screen.UNSAFE_queryByType(AutoVideo) !== null
  const seen = [isPlaying()]
  for (const change of [markSheetOpen, markSheetClosed]) {
    act(change)
    seen.push(isPlaying())
  }
  expect(seen).toEqual([true, false, true])
})

test('a short recording is used whole; a longer one needs its stretch, or adds nothing', async () => {
  // Watches the stored stretch from outside the desk, under the same address that all the
  // recordings here share.
  const { result: range } = renderHook(() => useVideoRange(CLIP))
  await open()
  // Just long enough to need a stretch; the 10.6 seconds further down are still taken whole.
  // Cancelling must leave the draft without a picture.
  await record(10.7)
  await press('취소')
  expect(draft().attachments).toBeUndefined()

  await record(30)
  const step = (name: string, actionName: string) =>
    fireEvent(screen.getByRole('slider', { name }), 'accessibilityAction', { nativeEvent: { actionName } })
  // The stretch begins as 0 to 10. Moving it by one step gives 0.5 to 10.5, and moving its start
  // by one step keeps the end there, so 9.5 seconds from 1 remain.
  step('구간 옮기기', 'increment')
  step('구간 시작', 'increment')
  await press('완료')
  expect(draft()).toMatchObject({
    postcard: { place: '강원 속초시' },
    attachments: [{ trimStart: 1, trimLen: 9.5, duration: 9.5 }],
  })
  expect(range.current).toEqual({ start: 1, len: 9.5 })

  // The new clip has the same address, so the old stretch would cut it if it were not cleared.
  await record(10.6)
  expect([draft().attachments, range.current]).toEqual([[videoFront(CLIP, 10.6)], null])
})

test.each([
  ['완료', [{ trimStart: 0, trimLen: 10 }]],
  ['취소', []],
])('a restored video that has lost its stretch is trimmed again: %s', async (button, attachments) => {
  // The draft says 10 seconds without a stretch, but the file is read as 30, and that brings up
  // the trim window.
  jest.mocked(videoSeconds).mockResolvedValue(30)
  await open({ postcard: { place: '제주' }, attachments: [videoFront(CLIP, 10)] })
  await press(button)
  // The empty list is a real check, since toMatchObject compares the lengths of arrays: after
  // cancelling, the video must be gone while the place stays.
  expect(draft()).toMatchObject({ postcard: { place: '제주' }, attachments })
})

describe('the position', () => {
  test('is asked for in the sheet when the phone keeps it to itself', async () => {
    jest.mocked(currentPosition).mockResolvedValue(null)
    await open()
    await record(5)
    expect(isAskedForPlace()).toBe(true)
  })

  test('comes too late for a letter that has been left', async () => {
    // The answer takes 2000 ms and recording waits 1500, so it is still open when the draft is
    // cleared and arrives during the next wait.
    jest.mocked(currentPosition).mockImplementation(() => new Promise(resolve => setTimeout(resolve, 2000, SOKCHO)))
    await open()
    await record(5)
    act(useMessageStore.getState().clearDraft)
    await wait()
    expect(draft()).toEqual({})
  })
})

describe('the place sheet', () => {
  test('takes the typed name when the search fails, but never an empty one', async () => {
    jest.mocked(placeService.search).mockRejectedValue(new Error('down'))
    await open({}, { pcPlace: '1' })
    // One character is left once the spaces are cut, too little for a search.
    type(' 집 ')
    expect(screen.getByRole('button', { name: '검색', disabled: true })).toBeTruthy()
    type('우리 집')
    await press('검색')
    expect(screen.getByText('검색이 잘 안 됐어요. 이름 그대로 정할 수도 있어요.')).toBeTruthy()
    type(' ')
    expect(screen.queryByText(/그대로 정하기/)).toBeNull()
    // The space at the end must be missing both from the offered name and from the stored place.
    type('우리 집 ')
    await press("'우리 집' 그대로 정하기")
    expect([draft().postcard, isAskedForPlace()]).toEqual([{ place: '우리 집' }, false])
  })

  test('shows no answer of an earlier opening', async () => {
    const answer = { provider: '', places: [{ name: '속초 해변', ...SOKCHO }] }
    // The answer comes 5000 ms after the search. Closing and opening again, with their waits, take
    // the test to 6000 ms, so it arrives while the second opening is on screen and must not be
    // shown there.
    jest.mocked(placeService.search).mockImplementation(() => new Promise(resolve => setTimeout(resolve, 5000, answer)))
    jest.mocked(videoSeconds).mockResolvedValue(5)
    await open({ attachments: [videoFront(CLIP, 5)] }, { pcPlace: '1' })
    type('속초')
    await press('검색')
    // The event is fired at the title and climbs to the nearest parent that handles the request to
    // close.
    fireEvent(screen.getByText('어디에서 보내는 엽서인가요'), 'requestClose')
    await wait()
    await press('장소 정하기')
    await wait()
    expect([isAskedForPlace(), screen.queryByText('속초 해변')]).toEqual([true, null])
  })
})
