/*
 * Checks which banners are mounted at a given scroll position and where the buttons lead, both for
 * real and as a preview. The banners are replaced by their names, so a page can be told by its
 * text. Scrolling is simulated through events, and the router only records its calls.
 */
import { fireEvent, render, screen } from '@testing-library/react-native'
import { router } from 'expo-router'
import { Animated, Dimensions } from 'react-native'
import { FRAME_MAX_W } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { type PendingSignup, useAuthStore } from '@/stores/account/auth'
import { getToast } from '@/stores/notices/toast'
import { IntroBody } from './IntroBody'

jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')
jest.mock('expo-router', () => ({ router: { navigate: jest.fn(), back: jest.fn() } }))
jest.mock('./VeluWordsBanner', () => mockBanner('VeluWordsBanner'))
jest.mock('./SnsIntroBanner', () => mockBanner('SnsIntroBanner'))
jest.mock('./WriteIntroBanner', () => mockBanner('WriteIntroBanner'))
jest.mock('./DateWheelBanner', () => mockBanner('DateWheelBanner'))

// A function is there before the imports above, which ask for it.
function mockBanner(name: string) {
  // The key is the name of the export, since `IntroBody` imports each banner by name.
  return { [name]: () => <Text testID="banner">{name}</Text> }
}

const EXISTING = '이미 계정이 있어요 · 로그인'
/**
 * Compared by identity later, which shows whether the store was left alone.
 */
const LEFT_OVER = { signupTicket: 'someone else' } as PendingSignup

/**
 * Has to match the width that `IntroBody` uses for a page, or the offsets below would fall between
 * pages.
 */
const width = Math.min(Dimensions.get('window').width, FRAME_MAX_W)
/**
 * Fractions are allowed: 1.5 is halfway between the second and the third page.
 */
const swipeTo = (page: number) =>
  fireEvent.scroll(screen.UNSAFE_getByType(Animated.ScrollView), {
    nativeEvent: { contentOffset: { x: page * width, y: 0 } },
  })
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }))

/**
 * Calls recorded in earlier cases are cleared and a left-over signup is put in place. The layout
 * event is needed because no banner is mounted until the footer has a height.
 */
function open(preview?: boolean) {
  jest.clearAllMocks()
  useAuthStore.setState({ pendingSignup: LEFT_OVER })
  render(<IntroBody preview={preview} />)
  fireEvent(screen.getByRole('button', { name: '다음' }), 'layout', { nativeEvent: { layout: { height: 100 } } })
}

// At rest on a page only its own banner is there; between two pages both are. The steps back to
// 1.2 and 1 check that a banner is also removed again.
test('the banners in view are there, and only the last page offers to log in', () => {
  open()
  const shown = [1, 1.5, 1.2, 1, 3].map(page => {
    swipeTo(page)
    return screen.getAllByTestId('banner', { includeHiddenElements: true }).map(banner => banner.props.children)
  })
  const [sns, write] = ['SnsIntroBanner', 'WriteIntroBanner']
  expect(shown).toEqual([[sns], [sns, write], [sns, write], [sns], ['DateWheelBanner']])
  expect(screen.queryByText('건너뛰기')).toBeNull()
  swipeTo(2)
  expect(screen.queryByText(EXISTING)).toBeNull()
})

// The columns are the preview flag, the button, the paths navigated to, the number of steps back
// and the signup left in the store. Only a real login drops the left-over signup.
test.each([
  [false, '시작하기', [['/(auth)/login']], 0, LEFT_OVER],
  [false, EXISTING, [['/(auth)/verify?mode=login']], 0, null],
  [true, '시작하기', [], 1, LEFT_OVER],
  [true, EXISTING, [], 0, LEFT_OVER],
])('with preview %s, "%s" leads to %j', (preview, name, paths, timesBack, pendingSignup) => {
  open(preview)
  swipeTo(3)
  press(name)
  expect(jest.mocked(router.navigate).mock.calls).toEqual(paths)
  expect(router.back).toHaveBeenCalledTimes(timesBack)
  expect(useAuthStore.getState().pendingSignup).toBe(pendingSignup)
  // Just one case explains itself with a toast: logging in from a preview.
  expect(getToast()?.variant).toBe(preview && name === EXISTING ? 'info' : undefined)
})
