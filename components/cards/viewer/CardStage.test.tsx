/*
 * Plays taps on a rendered CardStage under fake timers and checks what a user would find: labels,
 * page numbers, scroll offsets and colours. The helper show renders the stage and gives it a
 * layout, press finds a button by its label and then lets time pass, and button looks one up
 * without failing when it is missing. The milliseconds after a press decide how far a movement has
 * come.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import type { ComponentProps, ReactNode } from 'react'
import { ScrollView } from 'react-native'
import { colors } from '@/components/kit/theme'
import { useThemeStore } from '@/stores/look/theme'
import { CardStage } from './CardStage'
import type { CardStageData } from './cardStageData'

jest.mock('@/device/storage/tokenStore')
// Without the native driver the animations run in JS, on timers that Jest can advance.
jest.mock('@/device/drawing/animation', () => ({ NATIVE_DRIVER: false }))
jest.mock('@/device/media/videoPlayer', () => ({ MutedVideo: () => null }))
jest.mock('@/components/kit/liquid/bottle/AnimatedVeluBottle', () => ({ AnimatedVeluBottle: () => null }))
// The cover is reduced to what lies in its centre, which is where the sender's text stands.
jest.mock('@/components/cards/cover/CardCover', () => ({
  CardCover: ({ center }: { center?: ReactNode }) => center ?? null,
}))

const LETTER: CardStageData = {
  event: 'birthday',
  title: '축하해',
  body: '태어나 줘서 고마워',
  photos: [],
  signText: '아침에\n엄마가',
  seed: '1',
  fromLabel: '엄마가',
}
const WITH_BACK = { ...LETTER, narrationPoster: 'https://a.kr/me.jpg' }
const UNFOLDED_MS = 2500

const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
const button = (name: string | RegExp) => screen.queryByRole('button', { name })
async function press(name: string | RegExp, thenMs = 0) {
  fireEvent.press(screen.getByRole('button', { name }))
  await wait(thenMs)
}
/**
 * The stage draws no card before it knows its width, and no layout happens by itself here, so a
 * width of 300 is sent by hand. The wait of 0 then lets pending promises settle.
 */
async function show(props: Partial<ComponentProps<typeof CardStage>> = {}) {
  const shown = render(<CardStage d={LETTER} {...props} />)
  fireEvent(screen.root, 'layout', { nativeEvent: { layout: { width: 300, height: 1 } } })
  await wait(0)
  return shown
}

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

test.each([
  ['sent', undefined, '엄마가 보낸\n생일 카드'],
  ['left behind', 'fromTheDead', '엄마가 남긴\n생일 카드'],
])('a card that was %s says so inside', async (_, lines, text) => {
  await show({ d: { ...LETTER, lines } })
  expect(screen.getAllByText(text, { includeHiddenElements: true }).length).toBeGreaterThan(0)
})

// What a round sees depends on what earlier rounds stored: the second look on day 1 finds no
// balloon, day 2 shows one and presses a button, and so day 3 stays empty.
test('the balloons come once a day, and never again after a button was pressed', async () => {
  const seen = []
  for (const [day, presses] of [
    [1, false],
    [1, false],
    [2, true],
    [3, false],
  ] as const) {
    jest.setSystemTime(new Date(2026, 11, day, 12))
    const { unmount } = await show()
    await wait(1300)
    seen.push(!!screen.queryByText('카드를 두 번 탭'))
    if (presses) await press('작게 보기')
    unmount()
  }
  expect(seen).toEqual([true, false, true, false])
})

// The second press comes 600 ms after the first, too late for a double tap and with the opening
// under way, so onOpen must still count 1. The first false of onPhase is the report at mount.
test.each([
  ['its title', '축하해', '3쪽 중 1쪽'],
  ['the letter, where nobody has named it', '제목 없음', '3쪽 중 2쪽'],
])('a tap unfolds the card and it settles on %s; another one shuts it', async (_, title, page) => {
  const [onOpen, onPhase] = [jest.fn(), jest.fn()]
  await show({ d: { ...LETTER, title }, onOpen, onPhase })
  expect(screen.queryByText(LETTER.body)).toBeNull()

  await press('카드 열기', 600)
  await press('카드 열기', UNFOLDED_MS)
  expect(onOpen).toHaveBeenCalledTimes(1)
  expect(screen.getByLabelText(page)).toBeTruthy()
  expect(screen.getByText(LETTER.body)).toBeTruthy()
  expect(button('내용 보기')).toBeNull()

  await press(/카드 닫기/, UNFOLDED_MS)
  expect(onPhase.mock.calls.flat()).toEqual([false, true, false])
})

test('a double tap zooms and leaves the card shut', async () => {
  await show()
  await press('카드 열기', 200)
  await press('카드 열기', UNFOLDED_MS)
  expect(button('크게 보기')).toBeTruthy()
  expect(button('카드 열기')).toBeTruthy()
})

test('a card that is being shut from its back takes no new turn, and opens again with its front up', async () => {
  await show({ d: WITH_BACK, preview: true })
  await press('카드 열기', UNFOLDED_MS)
  await press('내용 보기', 800)
  expect(screen.getByText(LETTER.body)).toBeTruthy()

  // 400 ms into the closing the open card is still there, so its turn button can be pressed, and
  // the press must have no effect.
  await press(/카드 닫기/, 400)
  await press('내용 보기', UNFOLDED_MS)
  await press('카드 열기', UNFOLDED_MS)
  expect(button('내용 보기')).toBeTruthy()
  expect(button('영상 보기')).toBeNull()
})

test.each([
  ['a long text shows its end first, then its beginning', 300, [300, 0]],
  ['a text that nearly fits stays still', 8, [undefined, undefined]],
])('on the back %s', async (_, overflow, offsets) => {
  const scrollTo = jest.spyOn(ScrollView.prototype, 'scrollTo').mockClear()
  // Without a call to scrollTo, lastCall is undefined. Object turns that into an empty object
  // whose y is undefined, as the second case expects.
  const offset = () => Object(scrollTo.mock.lastCall?.[0]).y
  await show({ d: WITH_BACK, preview: true })
  await press('카드 열기', UNFOLDED_MS)
  fireEvent(screen.UNSAFE_getByType(ScrollView), 'contentSizeChange', 300, 396 + overflow)
  await press('내용 보기', 1000)
  const first = offset()
  await wait(1600)
  expect([first, offset()]).toEqual(offsets)
})

test('in the dark theme the title and the pill stay dark on the white paper', async () => {
  useThemeStore.setState({ mode: 'dark' })
  await show({ d: WITH_BACK, preview: true })
  await press('카드 열기', UNFOLDED_MS)
  expect(screen.getByText('축하해')).toHaveStyle({ color: colors.soil[900] })
  expect(button('내용 보기')).toHaveStyle({ backgroundColor: colors.soil[900] })
})
