/*
 * Drives the wheel with made-up scroll events under fake time, and checks what it reports through
 * `onChange` against where it sends the list through `scrollTo`. `Owner` keeps the index in state,
 * so a reported row comes back as a prop, which is what makes the wheel correct its position. The
 * two mocks are shared by the tests and cleared after each one, while `renderWheel` also drops the
 * scrolling done by mounting.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { type ComponentProps, useState } from 'react'
import { ScrollView } from 'react-native'
import { selectionHaptic } from '@/device/system/haptics'
import { WheelPicker } from './WheelPicker'

jest.useFakeTimers()
jest.mock('@/device/system/haptics')

const ITEMS = Array.from({ length: 12 }, (_, i) => `${i}시`)
const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms))
const rows = () => screen.UNSAFE_getByType(ScrollView)
/**
 * 40 is the row height of the wheel, written out here: row 7 lies at offset 280, and 5.6 is a
 * place between two rows.
 */
const at = (row: number) => ({ nativeEvent: { contentOffset: { y: row * 40 } } })
const rollTo = (row: number) => fireEvent(rows(), 'momentumScrollEnd', at(row))

const onChange = jest.fn()
const scrollTo = jest.spyOn(ScrollView.prototype, 'scrollTo')
// This forgets the calls but keeps the implementations, so `onChange` holds the last owner's
// setter until the next `Owner` renders.
afterEach(() => jest.clearAllMocks())

type Props = Partial<ComponentProps<typeof WheelPicker>> & { start: number }

function Owner({ start, ...props }: Props) {
  const [index, setIndex] = useState(start)
  onChange.mockImplementation(setIndex)
  return <WheelPicker items={ITEMS} index={index} onChange={onChange} {...props} />
}

function renderWheel(props: Props = { start: 5 }) {
  render(<Owner {...props} />)
  // Mounting itself scrolls to the start row, which would spoil the counts below.
  scrollTo.mockClear()
}

test('it rests where it is rolled to, and ticks once for every row it passes', () => {
  renderWheel()
  // Rounded, these are rows 5, 6, 6 and 7: from the start at 5 the row changes twice, hence two
  // ticks.
  for (const row of [5.2, 5.6, 6.1, 7]) fireEvent.scroll(rows(), at(row))
  rollTo(7)
  expect(selectionHaptic).toHaveBeenCalledTimes(2)
  expect(onChange.mock.calls).toEqual([[7]])
  expect(scrollTo).not.toHaveBeenCalled()
})

test('refused rows send it back to the first good one, until it gives up', () => {
  // Row 1 lies before 4, so the first roll reports 4 and springs to 4 × 40 = 160. The next two
  // find 4 already chosen and only spring back, without another report.
  renderWheel({ start: 5, minIndex: 4 })
  for (const spring of [1, 2, 3]) {
    rollTo(1)
    expect(scrollTo).toHaveBeenCalledTimes(spring)
    expect(scrollTo).toHaveBeenLastCalledWith({ y: 160, animated: true })
  }
  // After three refusals the fourth roll is let be: no scrolling, and the value stays 4.
  rollTo(1)
  expect(scrollTo).toHaveBeenCalledTimes(3)
  expect(onChange.mock.calls).toEqual([[4]])
})

test('rolled past its end, it tells so once for one gesture and never stays there', () => {
  // The owner answers the edge by choosing row 0, so the wheel has to jump from row 12 to the top
  // without animation.
  const onBottomEdge = jest.fn(() => onChange(0))
  renderWheel({ start: 11, bottomEdge: '0시', onBottomEdge })
  rollTo(12)
  expect(scrollTo.mock.calls).toEqual([[{ y: 0, animated: false }]])
  // No fake time has passed, so this falls within the 500 ms pause: the wheel is put back again,
  // but its owner isn't told again.
  rollTo(12)
  expect(onBottomEdge).toHaveBeenCalledTimes(1)
  expect(scrollTo).toHaveBeenCalledTimes(2)
})

test('it rolls by itself to a suggested row, once', () => {
  renderWheel({ start: 11, autoRollTo: 2 })
  // Still within the delay of 700 ms; the 2000 ms that follow outlast the rest of it and the roll
  // of 1300 ms.
  wait(650)
  expect(scrollTo).not.toHaveBeenCalled()
  wait(2000)
  expect(scrollTo).toHaveBeenLastCalledWith({ y: 80, animated: false })
  expect(onChange.mock.calls).toEqual([[2]])
})

// 300 ms falls in the delay and 1500 ms in the roll, which lasts from 700 to 2000 ms. Either way
// the stopped animation ends unfinished, and an unfinished roll reports no row.
test.each([
  ['while it waits', 300],
  ['while it rolls', 1500],
])('a wheel taken hold of %s does not roll on', (_, ms) => {
  renderWheel({ start: 11, autoRollTo: 2 })
  wait(ms)
  fireEvent(rows(), 'scrollBeginDrag', at(8))
  wait(3000)
  expect(onChange).not.toHaveBeenCalled()
})

test('a screen reader moves it row by row, over its end too', () => {
  const onBottomEdge = jest.fn()
  renderWheel({ label: '시', start: 10, bottomEdge: '0시', onBottomEdge })
  const next = () =>
    fireEvent(screen.getByLabelText('시'), 'accessibilityAction', { nativeEvent: { actionName: 'increment' } })
  // From 10 to 11, the last item: the changed index makes the wheel scroll to 11 × 40 = 440.
  next()
  expect(scrollTo).toHaveBeenLastCalledWith({ y: 440, animated: true })
  // The step to 12 reaches the extra row, so only the edge callback is called.
  next()
  expect(onBottomEdge).toHaveBeenCalledTimes(1)
})
