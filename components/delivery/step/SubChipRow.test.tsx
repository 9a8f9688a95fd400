/*
 * Checks that a tiny change in the measured width leaves the drawn row as it was: 160 and then
 * 160.36 must give equal trees.
 */
import { fireEvent, render, screen } from '@testing-library/react-native'
import { AFTERLIFE_SUB_CHIPS } from '@/domain/delivery/modes'
import { SubChipRow } from './SubChipRow'

jest.mock('@/device/storage/tokenStore')

test('the row rests under its chip, though a phone measures it a little wider after each move', () => {
  render(<SubChipRow chips={AFTERLIFE_SUB_CHIPS} active="date" centre={200} onChoose={() => {}} />)
  const layOut = (width: number) =>
    fireEvent(screen.getByLabelText('전달할 날'), 'layout', { nativeEvent: { layout: { width, height: 60 } } })
  layOut(160)
  // Taken after a first measurement, since a row of width 0 is drawn with opacity 0.
  const drawn = screen.toJSON()
  layOut(160.36)
  expect(screen.toJSON()).toEqual(drawn)
})
