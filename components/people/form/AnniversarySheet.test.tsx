/*
 * Fills in the anniversary sheet by typing a name and rolling the wheels, then checks the day that
 * is handed over on saving. The clock is fixed near the end of a year, so that a day in January
 * shows whether the year moves on to the next one or stays as it was set.
 */
import { fireEvent, render, screen } from '@testing-library/react-native'
import { ScrollView } from 'react-native'
import { AnniversarySheet } from './AnniversarySheet'

// Months count from 0, so this is noon on 29 December 2026.
jest.useFakeTimers({ now: new Date(2026, 11, 29, 12) })
jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/system/haptics')

function open(initial?: { label: string; date: string }) {
  const onSubmit = jest.fn()
  render(<AnniversarySheet visible initial={initial} onClose={() => {}} onSubmit={onSubmit} />)
  return {
    onSubmit,
    save: () => fireEvent.press(screen.getByRole('button', { name: '저장하기' })),
    // The pattern matches even an empty value, so the input is found whatever it holds; it works
    // while the sheet has a single one.
    name: (text: string) => fireEvent.changeText(screen.getByDisplayValue(/.*/), text),
    // Rows count from 0 and lie 40 apart: year 2027 is row 107 from 1920, May is row 4, and the
    // 22nd is row 21.
    roll: (wheel: string, row: number) => {
      const rows = screen.getByLabelText(wheel).findByType(ScrollView)
      fireEvent(rows, 'momentumScrollEnd', { nativeEvent: { contentOffset: { y: row * 40 } } })
    },
  }
}

test('a day needs a name, and keeps its date', () => {
  const { onSubmit, save, name } = open({ label: '처음 만난 날', date: '2024-02-29' })
  name('  ')
  save()
  expect(onSubmit).not.toHaveBeenCalled()
  name(' 첫눈 오던 날 ')
  save()
  expect(onSubmit).toHaveBeenCalledWith({ label: '첫눈 오던 날', date: '2024-02-29' })
})

test('a wedding next May can be noted', () => {
  const { onSubmit, save, name, roll } = open()
  name('결혼식')
  roll('년', 2027 - 1920)
  roll('월', 4)
  roll('일', 21)
  save()
  expect(onSubmit).toHaveBeenCalledWith({ label: '결혼식', date: '2027-05-22' })
})

test('the year of what comes but once follows the day, until it is turned', () => {
  const { onSubmit, save, name, roll } = open()
  name('무릎 수술')
  roll('월', 0)
  roll('일', 4)
  save()
  expect(onSubmit).toHaveBeenLastCalledWith({ label: '무릎 수술', date: '2027-01-05' })
  // Turning the year back to 2026 fixes it: neither the next day nor the next name moves it again.
  roll('년', 2026 - 1920)
  roll('일', 5)
  save()
  expect(onSubmit).toHaveBeenLastCalledWith({ label: '무릎 수술', date: '2026-01-06' })
  name('처음 만난 날')
  save()
  expect(onSubmit).toHaveBeenLastCalledWith({ label: '처음 만난 날', date: '2026-01-06' })
})

test('it also follows a name that is typed after the day', () => {
  const { onSubmit, save, name, roll } = open()
  roll('월', 0)
  name('무릎 수술')
  // Leaving the input is what brings the wheel to 2027; typing alone doesn't turn it.
  fireEvent(screen.getByDisplayValue('무릎 수술'), 'blur')
  expect(screen.getByLabelText('년').props['aria-valuetext']).toBe('2027년')
  save()
  expect(onSubmit).toHaveBeenCalledWith({ label: '무릎 수술', date: '2027-01-29' })
})

// The wheels end with 2031 here, five years after the fixed clock, yet 2040 must come back
// unchanged.
test('a day beyond the wheels keeps its year when its name is corrected', () => {
  const { onSubmit, save, name } = open({ label: '만기', date: '2040-03-02' })
  name('적금 만기')
  save()
  expect(onSubmit).toHaveBeenCalledWith({ label: '적금 만기', date: '2040-03-02' })
})
