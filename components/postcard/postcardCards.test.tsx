/*
 * Drives the postcard cards and the full-screen viewer as a user would: by pressing, by loading or
 * failing pictures, and by dragging. Video, frames and audio detection are replaced, so the tests
 * can count sounding players without real media. Animations run on fake timers, which is why a
 * step is followed by a wait before its outcome is read.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Dimensions, Image, PanResponder, type PanResponderCallbacks, View } from 'react-native'
import { PinchZoom } from '@/components/media/PinchZoom'
import { PostcardDetailCard } from './PostcardDetailCard'
import { PostcardFeedCard } from './PostcardFeedCard'
import { PostcardFlipViewer } from './PostcardFlipViewer'
import { players } from './testing'

jest.mock('expo-video', () => require('./testing').expoVideo)
jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default)
jest.mock('@/device/media/video', () => ({ videoFrame: async () => 'file:///frame.jpg' }))
// Every video counts as having sound, or the sound button would not be drawn.
jest.mock('@/services/media/videoSound', () => ({ useVideoHasAudio: () => true }))

const photo = { place: '속초', picture: { uri: 'https://a.kr/1.jpg' } }
const video = { place: '속초', picture: { uri: 'https://a.kr/1.mp4', video: true } }
const back = { body: '바다가 맑아', signText: '엄마가', seed: '1' }

const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
/**
 * The wait lets what the press has started, such as a turn of the card, come to its end.
 */
const press = async (name: string) => {
  fireEvent.press(screen.getByRole('button', { name }))
  await wait(400)
}
const showsBack = () => !!screen.queryByText(back.body)

beforeEach(() => {
  jest.useFakeTimers()
  jest.spyOn(View.prototype, 'measureInWindow').mockImplementation(tell => tell(0, 100, 100, 100))
})
afterEach(() => jest.useRealTimers())

describe('in a list', () => {
  const onPress = jest.fn()
  beforeEach(() => {
    render(<PostcardFeedCard postcard={photo} back={back} top={pill => pill} onFlip={() => {}} onPress={onPress} />)
    // Nothing is laid out under test, so the card is told its size by hand.
    fireEvent(screen.root, 'layout', { nativeEvent: { layout: { width: 300, height: 300 } } })
  })

  // Loading ends the spinner at once, whereas a failure is final at the sixth error. The loop also
  // checks that the spinner is still there before each event.
  test.each([
    ['has come', 'load', 1],
    ['has failed for good', 'error', 6],
  ])('the spinner ends when the photo %s', async (_, event, times) => {
    for (let time = 0; time < times; time++) {
      screen.getByLabelText('불러오는 중')
      fireEvent(screen.UNSAFE_getByProps({ resizeMethod: 'resize' }).findByType(Image), event)
      await wait(1500)
    }
    expect(screen.queryByLabelText('불러오는 중')).toBeNull()
  })

  test('a card turns to its text without opening, and opens from there', async () => {
    await press('엽서 뒤집어 보기')
    expect(screen.queryByText('속초')).toBeNull()
    expect(onPress).not.toHaveBeenCalled()
    fireEvent.press(screen.getByText(back.body))
    expect(onPress).toHaveBeenCalledTimes(1)
  })
})

test('a video never sounds twice, nor while its back is shown', async () => {
  // A player that is paused or muted isn't heard, so both are looked at.
  const sounding = () => [...players].filter(({ playing, muted }) => playing && !muted).length
  render(<PostcardDetailCard postcard={video} back={back} />)
  await wait(1)
  const heard = [sounding()]
  // In order: sound on, open large, turn to the back, turn to the front, close, sound off. Opening
  // large must leave the count at 1, not 2, and the back must bring it to 0.
  for (const name of ['소리 켜기', '엽서 크게 보기', '엽서 뒤집어 보기', '엽서 뒤집어 보기', '닫기', '소리 끄기']) {
    await press(name)
    heard.push(sounding())
  }
  expect(heard).toEqual([0, 1, 1, 0, 1, 1, 0])
})

describe('the viewer', () => {
  const onClose = jest.fn()
  function open(width: number, height: number) {
    // The mock is shared by the cases, so a close from an earlier one would otherwise count here.
    onClose.mockClear()
    Dimensions.set({ window: { ...Dimensions.get('window'), width, height } })
    // The spy still calls the real `create`; it is there to get hold of the handlers last passed
    // in, which the drag cases call directly.
    const create = jest.spyOn(PanResponder, 'create')
    render(<PostcardFlipViewer visible postcard={photo} back={back} onClose={onClose} />)
    return create.mock.lastCall?.[0] as Record<keyof PanResponderCallbacks, (event: object, drag: object) => boolean>
  }

  test.each([
    [440, 956, 420],
    [1280, 800, 700],
  ])('in a window of %d × %d has a card of %d', (width, height, side) => {
    open(width, height)
    expect(screen.UNSAFE_getByType(PinchZoom).props.style).toEqual({ width: side, height: side })
  })

  // The card is 420 wide here, so 150 px is about 0.36 of a half turn: too little by itself,
  // enough with a flick. Downwards, 110 px is just not past the limit and 111 is. The flick up is
  // more vertical than sideways, so no drag begins.
  test.each([
    ['a short pull sideways', { dx: 150 }, 'front'],
    ['a short flick sideways', { dx: -150, vx: -0.5 }, 'back'],
    ['a long, fast one, which turns it only once,', { dx: 400, vx: 2.5 }, 'back'],
    ['a slow pull down', { dy: 110 }, 'front'],
    ['a longer one', { dy: 111 }, 'closed'],
    ['a flick down', { dy: 30, vy: 1 }, 'closed'],
    ['a flick up', { dx: 250, dy: -300, vy: -2 }, 'front'],
  ])('%s', async (_, way, expected) => {
    const finger = open(440, 956)
    const [event, drag] = [{ nativeEvent: { touches: [{}] } }, { dx: 0, dy: 0, vx: 0, vy: 0, ...way }]
    act(() => {
      // A drag that the viewer declines gets no further events, as on a phone.
      if (!finger.onMoveShouldSetPanResponder(event, drag)) return
      finger.onPanResponderGrant(event, drag)
      finger.onPanResponderMove(event, drag)
      finger.onPanResponderRelease(event, drag)
    })
    await wait(1000)
    const face = showsBack() ? 'back' : 'front'
    // The mock leaves `visible` as it is, so the card is still drawn after closing and the call
    // has to be looked at first.
    expect(onClose.mock.calls.length > 0 ? 'closed' : face).toBe(expected)
  })
})
