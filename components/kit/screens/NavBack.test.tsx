import { fireEvent, render, screen } from '@testing-library/react-native'
import { router } from 'expo-router'
import { NavBack } from './NavBack'

jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')
jest.mock('@expo/vector-icons/Ionicons', () => 'Icon')
jest.mock('expo-router', () => ({ router: { canGoBack: jest.fn(), back: jest.fn(), replace: jest.fn() } }))

test.each([
  ['goes back', true, 1, []],
  ['leads to the tabs where there is nothing to go back to', false, 0, [['/(tabs)']]],
])('%s', (_, canGoBack, backs, replaced) => {
  jest.clearAllMocks()
  jest.mocked(router.canGoBack).mockReturnValue(canGoBack)
  render(<NavBack />)
  fireEvent.press(screen.getByRole('button', { name: '뒤로가기' }))
  expect(router.back).toHaveBeenCalledTimes(backs)
  expect(jest.mocked(router.replace).mock.calls).toEqual(replaced)
})

test('says where it leads, and does what its screen wants', () => {
  jest.clearAllMocks()
  const onPress = jest.fn()
  render(<NavBack label="설정" onPress={onPress} />)
  fireEvent.press(screen.getByRole('button', { name: '설정으로 뒤로가기' }))
  expect(onPress).toHaveBeenCalledTimes(1)
  expect(router.back).not.toHaveBeenCalled()
})
