/*
 * Takes a bubble through its coming, staying and leaving on fake timers. `hint` renders it and
 * returns a function that shows or hides it, and `isThere` looks for its words. The tests cover
 * the delay, the time limit, a toast in between and a tap.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import type { ComponentProps } from 'react'
import { showToast } from '@/stores/notices/toast'
import { SpeechBubble } from './SpeechBubble'

jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')

/** In steps, since what a timer changes is drawn only after the step. */
function wait(ms: number) {
  for (let left = ms; left > 0; left -= 50) act(() => jest.advanceTimersByTime(Math.min(left, 50)))
}
const isThere = () => screen.queryByText('여기예요') !== null

function hint(props: Partial<ComponentProps<typeof SpeechBubble>> = {}) {
  // The text is emptied on hiding, so finding the words afterwards proves that the bubble kept its
  // own.
  const bubble = (visible: boolean) => (
    <SpeechBubble visible={visible} text={visible ? '여기예요' : ''} position={{ top: 0 }} tailOffset={20} {...props} />
  )
  render(bubble(true))
  return (visible: boolean) => screen.rerender(bubble(visible))
}

test('comes after a moment, and keeps its words while it leaves', () => {
  const setVisible = hint()
  // One ms short of the default delay of 700.
  wait(699)
  expect(isThere()).toBe(false)
  wait(1)
  expect(isThere()).toBe(true)
  wait(20_000)
  setVisible(false)
  wait(500)
  expect(isThere()).toBe(true)
  wait(200)
  expect(isThere()).toBe(false)
})

test('hidden before it came, it never comes', () => {
  const setVisible = hint()
  wait(200)
  setVisible(false)
  wait(5000)
  expect(isThere()).toBe(false)
})

test('leaves by itself when its time is up', () => {
  hint({ delayMs: 300, hideAfterMs: 8000 })
  // The 8000 ms count from the end of the wobble, not from the moment the bubble appears.
  wait(300 + 600 + 8000)
  expect(isThere()).toBe(true)
  wait(700)
  expect(isThere()).toBe(false)
})

test('it makes room for a toast, and comes back only if its time was not up', () => {
  hint({ delayMs: 300, hideAfterMs: 8000 })
  wait(1000)
  act(() => showToast('추가했어요'))
  wait(1000)
  expect(isThere()).toBe(false)
  // The toast has gone by now. It cut the first showing short, so the bubble returns with its full
  // 8000 ms.
  wait(3000)
  expect(isThere()).toBe(true)
  // This time the limit passes, and the end of the next toast doesn't bring the bubble back.
  wait(10_000)
  act(() => showToast('추가했어요'))
  wait(5000)
  expect(isThere()).toBe(false)
})

test('a tap sends it away; asked for again on its way out, it stays', () => {
  const onDismiss = jest.fn()
  const setVisible = hint({ delayMs: 100, onDismiss })
  wait(1000)
  fireEvent.press(screen.getByText('여기예요'))
  expect(onDismiss).toHaveBeenCalledTimes(1)
  wait(100)
  // Hiding it clears the mark that the tap left. Without this step, asking for it again would have
  // no effect.
  setVisible(false)
  setVisible(true)
  wait(5000)
  expect(isThere()).toBe(true)
})
