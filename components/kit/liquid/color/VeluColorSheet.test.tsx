/*
 * Plays a user who opens the sheet, picks, switches wheels, confirms or closes, and compares the
 * calls the sheet makes to its owner. All callbacks write into one mock under a name of their own,
 * so their order can be checked too.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { darkPointOf } from '@/domain/wallet/veluColor'
import { VeluColorSheet } from './VeluColorSheet'
import { Wheel } from './Wheel'

const heard = jest.fn()

const open = (current: string) => {
  jest.useFakeTimers()
  heard.mockClear()
  render(
    <VeluColorSheet
      visible
      current={current}
      onPreview={color => heard('preview', color)}
      onConfirm={color => heard('confirm', color)}
      onClose={() => heard('close')}
    />,
  )
}
/**
 * Finds the hidden wheel as well: index 0 is the colour wheel and 1 the dark one.
 */
const knobs = () => screen.UNSAFE_getAllByType(Wheel).map(({ props }) => props.pick)
const confirm = () => screen.getByRole('button', { name: '확인' })

test('a picked colour is shown at once and handed over by the button, as is the one that was there', () => {
  open('#39FF14')
  fireEvent.press(confirm())
  expect(heard.mock.calls).toEqual([['confirm', '#39FF14']])
  heard.mockClear()
  const wheel = screen.getByRole('slider', { name: '컬러' })
  const { width } = wheel.props.style
  // Takes x and y from -1 to 1 with 0, 0 as the centre, and turns them into px inside the wheel;
  // `moved` shifts the finger on the page.
  const at = (x: number, y: number, moved = 0) => ({
    nativeEvent: { locationX: (width * (1 + x)) / 2, locationY: (width * (1 + y)) / 2, pageX: moved, pageY: 0 },
  })
  fireEvent(wheel, 'responderGrant', at(0, 0))
  // Three widths are six radii, so the point 6, 0 is pulled back to the rim at 1, 0.
  fireEvent(wheel, 'responderMove', at(0, 0, 3 * width))
  expect(heard.mock.calls).toEqual([
    ['preview', '#FFFFFF'],
    ['preview', '#80FF00'],
  ])
  fireEvent.press(confirm())
  expect(heard).toHaveBeenLastCalledWith('confirm', '#80FF00')
})

test('a dark colour opens its own wheel', () => {
  open('#1a1d21')
  expect(screen.getByRole('radio', { name: '흑백' })).toBeChecked()
  expect(knobs()[1]).toEqual(darkPointOf('#1A1D21'))
  // The colour wheel cannot show a dark colour, so its knob waits at the default one.
  expect(knobs()[0].x).toBeCloseTo(0.863, 3)
})

test('the other wheel offers its colour as soon as it is shown', () => {
  open('#39FF14')
  fireEvent.press(screen.getByRole('radio', { name: '흑백' }))
  // Nobody has touched this wheel yet, so the colour comes from its starting point.
  expect(heard).toHaveBeenLastCalledWith('preview', '#141414')
  fireEvent.press(screen.getByRole('radio', { name: '컬러' }))
  expect(heard).toHaveBeenLastCalledWith('preview', '#39FF14')
})

test('closing ends the preview first', async () => {
  open('#39FF14')
  fireEvent(screen.root, 'requestClose')
  await act(() => jest.advanceTimersByTimeAsync(1000))
  expect(heard.mock.calls).toEqual([['preview', null], ['close']])
})
