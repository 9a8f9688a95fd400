/*
 * Checks how strongly the band behind the letters ends up showing, for a bright and a dark liquid
 * in both themes.
 */
import { act, render, screen } from '@testing-library/react-native'
import { useThemeStore } from '@/stores/look/theme'
import { useVeluColorStore } from '@/stores/look/veluColor'
import { VeluLogo } from './VeluLogo'

jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')

test.each([
  ['light', '#39FF14', 1],
  ['light', '#1A1D21', 0.45],
  ['dark', '#39FF14', 0.45],
  ['dark', '#1A1D21', 1],
] as const)('in the %s theme the letters stay readable over %s', (mode, color, opacity) => {
  useThemeStore.setState({ mode })
  useVeluColorStore.setState({ color })
  render(<VeluLogo motion />)
  // Two seconds outlast the default delay of 450 ms and the growth of 650 ms, so the opacity is
  // the final one.
  act(() => jest.advanceTimersByTime(2000))
  expect(screen.toJSON()).toHaveProperty('children.0.props.style.opacity', opacity)
})
