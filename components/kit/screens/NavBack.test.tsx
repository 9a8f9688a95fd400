/*
 * Checks where the back button leads and what a screen reader calls it. Without an `onPress` it
 * has to use the router, which is mocked so that its calls can be counted; with one, it must leave
 * the router's `back` alone.
 */
import { fireEvent, render, screen } from '@testing-library/react-native'
import { router } from 'expo-router'
import { NavBack } from './NavBack'

jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')
jest.mock('@expo/vector-icons/Ionicons', () => 'Icon')
// Jest lifts these mocks above the imports, so `NavBack` and this test share the same fake
// `router`.
jest.mock('expo-router', () => ({ router: { canGoBack: jest.fn(), back: jest.fn(), replace: jest.fn() } }))

// The last two columns are the expected number of `back` calls and the argument lists of all
// `replace` calls.
test.each([
  ['goes back', true, 1, []],
  ['leads to the tabs where there is nothing to go back to', false, 0, [['/(tabs)']]],
])('%s', (_, canGoBack, backs, replaced) => {
  // The fake router outlives a single row, so calls counted for the previous one have to be wiped
  // first.
  jest.clearAllMocks()
  jest.mocked(router.canGoBack).mockReturnValue(canGoBack)
  render(<NavBack />)
  fireEvent.press(screen.getByRole('button', { name: '뒤로가기' }))
  expect(router.back).toHaveBeenCalledTimes(backs)
  // Comparing the whole list also proves that `replace` isn't called when going back is possible.
  expect(jest.mocked(router.replace).mock.calls).toEqual(replaced)
})

// The Korean particle depends on the label's last sound: 으로 after a final consonant as in 설정, but
// 로 after a vowel as in 나 or after ㄹ as in 선물. 뒤로 already contains it, and 닫기 is read out as it
// stands.
test.each([
  ['설정', '설정으로 뒤로가기'],
  ['나', '나로 뒤로가기'],
  ['선물', '선물로 뒤로가기'],
  ['뒤로', '뒤로가기'],
  ['닫기', '닫기'],
])('says that it leads to %s, and does what its screen wants', (label, name) => {
  jest.clearAllMocks()
  const onPress = jest.fn()
  render(<NavBack label={label} onPress={onPress} />)
  // A string matches the whole name, so a wrong particle makes the button impossible to find.
  fireEvent.press(screen.getByRole('button', { name }))
  expect(onPress).toHaveBeenCalledTimes(1)
  expect(router.back).not.toHaveBeenCalled()
})
