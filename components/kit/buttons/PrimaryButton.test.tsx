/*
 * Renders PrimaryButton and reads back its label, spinner and flattened style, first through
 * loading and disabled states with one press counter, then for its opacity by theme.
 */
import { fireEvent, render, screen } from '@testing-library/react-native'
import { StyleSheet } from 'react-native'
import { Spinner } from '@/components/kit/states/Spinner'
import { lightColors } from '@/components/kit/theme'
import { useThemeStore } from '@/stores/look/theme'
import { PrimaryButton } from './PrimaryButton'

jest.mock('@/device/storage/tokenStore')

test('a loading button still takes presses, a disabled one doesn’t', () => {
  const onPress = jest.fn()
  const button = (props: object) => (
    <PrimaryButton onPress={onPress} {...props}>
      보내기
    </PrimaryButton>
  )
  // The press in this state is the one call counted at the end; the press on the disabled button
  // adds none.
  render(button({ loading: true }))
  expect(screen.UNSAFE_getByType(Spinner).props).toMatchObject({ size: 28, color: '#FFFFFF' })
  fireEvent.press(screen.getByText('보내기'))
  screen.rerender(button({ loading: true, loadingLabel: '보내는 중이에요' }))
  expect(screen.queryByText('보내기')).toBeNull()
  screen.rerender(button({ disabled: true, variant: 'outline' }))
  fireEvent.press(screen.getByText('보내기'))
  expect(onPress).toHaveBeenCalledTimes(1)
  expect(StyleSheet.flatten(screen.getByRole('button').props.style)).toMatchObject({
    backgroundColor: lightColors.soil[25],
    borderColor: lightColors.soil[100],
  })
})

// Of these rows, only the disabled button in the dark theme is expected to fade.
test.each([
  ['light', true, 1],
  ['dark', false, 1],
  ['dark', true, 0.4],
] as const)('in the %s theme, disabled %s, it has the opacity %s', (mode, disabled, shown) => {
  // Set before rendering and by every row, so no row depends on the mode an earlier one left
  // behind.
  useThemeStore.setState({ mode })
  render(
    <PrimaryButton onPress={jest.fn()} disabled={disabled}>
      보내기
    </PrimaryButton>,
  )
  // A style that names no opacity counts as fully opaque.
  const { opacity = 1 } = StyleSheet.flatten(screen.getByRole('button').props.style)
  expect(opacity).toBe(shown)
})
