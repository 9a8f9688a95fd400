/*
 * Checks that a toast's message stays out of sight until its lines are known, using a fake clock
 * and hand-made `textLayout` events in place of real drawing.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { showToast } from '@/stores/notices/toast'
import { ToastPill } from './ToastPill'

jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')

const LONG = '사진이 많아서 편지를 보내는 시간이 조금 더 걸려요'
const text = () => screen.getByText(/사진/)
const layOut = (...lines: string[]) =>
  fireEvent(text(), 'textLayout', { nativeEvent: { lines: lines.map(line => ({ text: line })) } })

test('uneven lines are broken anew before they are seen, once', () => {
  render(<ToastPill />)
  act(() => showToast(LONG))
  expect(text()).not.toHaveStyle({ color: '#FFFFFF' })
  layOut('사진이 많아서 편지를 보내는 시간이 조금 ', '더 걸려요')
  expect(text()).toHaveStyle({ color: '#FFFFFF' })
  const broken = text().props.children
  expect(broken).toBe('사진이 많아서 편지를 보내는\n시간이 조금 더 걸려요')
  // Putting in the line break causes another layout report. It must not break the text again, or
  // the visible message would shift.
  layOut('사진이 많아서 편지를 보내는 시간이', '조금')
  expect(text().props.children).toBe(broken)
})

test('a text whose lines are never told is seen as it stands', () => {
  render(<ToastPill />)
  act(() => showToast(LONG))
  // No layout is reported here, so the 200 ms fallback alone makes the text visible.
  act(() => jest.advanceTimersByTime(200))
  expect(text()).toHaveStyle({ color: '#FFFFFF' })
  expect(text().props.children).toBe(LONG)
})
