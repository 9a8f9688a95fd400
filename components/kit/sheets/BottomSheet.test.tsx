/*
 * Plays sheets through opening, closing and reopening on a fake clock, and checks what is on
 * screen and which callbacks ran. `openSheet` renders one, waits out its entrance and hands back a
 * shared log with ways to act as its owner or its user. The tests then step the clock into the
 * exit and intervene there, so the order of their waits and actions is what they test.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Animated, StyleSheet, Text } from 'react-native'
import { TextInput } from '@/components/kit/text/TextInput'
import { AppModal } from './AppModal'
import { BottomSheet } from './BottomSheet'
import { SheetAbout } from './SheetAbout'

jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')

/**
 * Inside `act`, the state changes that the timers cause are rendered before the next line looks at
 * the screen.
 */
const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms))

function openSheet(props: { keepOpen?: boolean } = {}) {
  // One log for every callback, so that comparing it checks order and number at once.
  const calls: string[] = []
  const sheet = (visible: boolean) => (
    <BottomSheet
      visible={visible}
      onClose={() => calls.push('onClose')}
      onClosed={() => calls.push('onClosed')}
      {...props}
    >
      <Text onPress={() => calls.push('onPress')}>내용</Text>
    </BottomSheet>
  )
  render(sheet(true))
  wait(1000)
  return {
    calls,
    // `onClose` only logs, so `visible` stays true after the user closes the sheet, until a test
    // changes it here.
    setVisible: (visible: boolean) => screen.rerender(sheet(visible)),
    goBack: () => act(() => screen.UNSAFE_getByType(AppModal).props.onRequestClose()),
    isThere: () => screen.queryByText('내용') !== null,
  }
}

test('closed by the user: it leaves, then tells its owner, once', () => {
  const { calls, goBack, isThere } = openSheet()
  goBack()
  // Still on its way out: the second way back must not log another `onClose`.
  wait(100)
  goBack()
  expect(isThere()).toBe(true)
  wait(1000)
  expect(isThere()).toBe(false)
  expect(calls).toEqual(['onClose', 'onClosed'])
})

test('closed by its owner, it takes no more touches, and does not ask to be closed when the user goes back', () => {
  const { calls, setVisible, goBack } = openSheet()
  fireEvent.press(screen.getByText('내용'))
  setVisible(false)
  wait(100)
  fireEvent.press(screen.getByText('내용'))
  goBack()
  wait(1000)
  expect(calls).toEqual(['onPress', 'onClosed'])
})

test('opened again on its way out, it stays, and the exit is forgotten', () => {
  const { calls, setVisible, isThere } = openSheet()
  setVisible(false)
  wait(100)
  setVisible(true)
  // Longer than the exit would have taken, so an end left over from it would show up as
  // `onClosed`.
  wait(2000)
  expect(isThere()).toBe(true)
  expect(calls).toEqual([])
})

test('an exit that never reports its end still ends, with everything that follows it', () => {
  const { calls, goBack, isThere } = openSheet()
  // Its `start` drops the callback, so the animation can't be what ends the exit. It is put in
  // after the entrance, which runs normally.
  const lost = { start: () => {}, stop: () => {}, reset: () => {} }
  const parallel = jest.spyOn(Animated, 'parallel').mockReturnValue(lost as unknown as Animated.CompositeAnimation)
  goBack()
  // The exit may last 800 ms: there at 799, gone one later.
  wait(799)
  expect(isThere()).toBe(true)
  wait(1)
  expect(isThere()).toBe(false)
  expect(calls).toEqual(['onClose', 'onClosed'])
  parallel.mockRestore()
})

test('a sheet about one thing shows it until it has gone, and the next time another', () => {
  const sheet = (about?: string) => (
    <SheetAbout about={about} onClose={() => {}}>
      {text => <Text>{text}</Text>}
    </SheetAbout>
  )
  render(sheet('엄마'))
  screen.rerender(sheet())
  wait(100)
  screen.getByText('엄마')
  wait(1000)
  expect(screen.queryByText('엄마')).toBeNull()
  screen.rerender(sheet('아빠'))
  screen.getByText('아빠')
})

test('a sheet that is kept open refuses to be closed by the user', () => {
  const { calls, goBack, isThere, setVisible } = openSheet({ keepOpen: true })
  goBack()
  wait(1000)
  expect(isThere()).toBe(true)
  setVisible(false)
  wait(1000)
  expect(isThere()).toBe(false)
  expect(calls).toEqual(['onClosed'])
})

test('any field keeps the content above its keyboard while it has the focus, and no longer', () => {
  const sheet = (hasField: boolean) => (
    <BottomSheet visible onClose={() => {}}>
      {hasField && <TextInput aria-label="이름" />}
    </BottomSheet>
  )
  render(sheet(true))
  const paddings = () =>
    screen.UNSAFE_getAllByType(Animated.View).map(({ props }) => StyleSheet.flatten(props.style)?.paddingBottom)
  const room = paddings().find(padding => padding instanceof Animated.Value)
  const roomAfter = (event: 'focus' | 'blur') => {
    fireEvent(screen.getByLabelText('이름'), event)
    wait(60_000)
    // An `Animated.Value` serialises to its current number.
    return Number(JSON.stringify(room))
  }
  expect(roomAfter('focus')).toBeGreaterThan(100)
  expect(roomAfter('blur')).toBe(0)
  expect(roomAfter('focus')).toBeGreaterThan(100)
  // The field goes while it has the focus, and no blur is fired.
  screen.rerender(sheet(false))
  wait(1000)
  expect(Number(JSON.stringify(room))).toBe(0)
})
