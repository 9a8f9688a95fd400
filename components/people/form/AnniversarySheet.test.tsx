import { fireEvent, render, screen } from '@testing-library/react-native'
import { AnniversarySheet } from './AnniversarySheet'

jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')

test('a day needs a name, and keeps its date', () => {
  const onSubmit = jest.fn()
  const initial = { label: '처음 만난 날', date: '2024-02-29' }
  render(<AnniversarySheet visible initial={initial} onClose={() => {}} onSubmit={onSubmit} />)
  const save = () => fireEvent.press(screen.getByRole('button', { name: '저장하기' }))
  const name = (text: string) => fireEvent.changeText(screen.getByDisplayValue(/.*/), text)
  name('  ')
  save()
  expect(onSubmit).not.toHaveBeenCalled()
  name(' 첫눈 오던 날 ')
  save()
  expect(onSubmit).toHaveBeenCalledWith({ label: '첫눈 오던 날', date: '2024-02-29' })
})
