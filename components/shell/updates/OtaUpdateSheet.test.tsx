/*
 * Opens the sheet through its store with 12 and with 15 notes, and checks the notes listed, the
 * line about the rest and that the button closes it.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { useOtaSheetStore } from '@/stores/app/otaSheet'
import { OtaUpdateSheet } from './OtaUpdateSheet'

jest.mock('@/device/storage/tokenStore')
jest.useFakeTimers()

test.each([
  [12, 12, null],
  [15, 12, '외 3가지'],
])('of %i notes %i are listed', (count, listed, rest) => {
  render(<OtaUpdateSheet />)
  const notes = Array.from({ length: count }, (_, i) => `바뀐 것 ${i + 1}`)
  act(() => useOtaSheetStore.getState().open(notes))
  expect(screen.getAllByText(/^바뀐 것/)).toHaveLength(listed)
  // With 12 notes there is no such line, and the missing value is turned into null to match the
  // table.
  expect(screen.queryByText(/^외/)?.props.children ?? null).toBe(rest)

  fireEvent.press(screen.getByRole('button', { name: '확인' }))
  // Gives the sheet time to finish closing before its title is looked for.
  act(() => jest.advanceTimersByTime(1000))
  expect(screen.queryByText('업데이트됐어요')).toBeNull()
})
