/*
 * Checks when a press on PressCard calls the tap haptic, which is mocked so that its calls can be
 * counted.
 */
import { fireEvent, render, screen } from '@testing-library/react-native'
import { Text } from '@/components/kit/text/Text'
import { tapHaptic } from '@/device/system/haptics'
import { PressCard } from './PressCard'

jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/system/haptics', () => ({ tapHaptic: jest.fn() }))

const press = () => {
  // Makes the count that of this press alone. It also clears onPress, which is why one call is
  // expected below after two presses.
  jest.clearAllMocks()
  fireEvent.press(screen.getByText('편지'))
  return jest.mocked(tapHaptic).mock.calls.length
}

test('a card is felt when it is pressed, unless it does nothing or wants to be silent', () => {
  const onPress = jest.fn()
  const card = (props: object) => (
    <PressCard {...props}>
      <Text>편지</Text>
    </PressCard>
  )
  render(card({ onPress }))
  expect(press()).toBe(1)
  screen.rerender(card({ onPress, haptic: false }))
  expect(press()).toBe(0)
  expect(onPress).toHaveBeenCalledTimes(1)
  screen.rerender(card({}))
  expect(press()).toBe(0)
})
