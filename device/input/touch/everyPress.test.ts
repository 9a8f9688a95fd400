/** @jest-environment jsdom */
import { askAboutPresses } from './everyPress.web'

test('an ignored press reaches nothing, and a click that comes without one is heard again', () => {
  const clicked = jest.fn()
  document.body.addEventListener('click', clicked)
  const happen = (type: string) =>
    document.body.dispatchEvent(new MouseEvent(type, { bubbles: true, cancelable: true }))
  askAboutPresses(() => true)
  happen('pointerdown')
  // dispatchEvent gives false once a listener has called preventDefault.
  expect(happen('click')).toBe(false)
  expect(clicked).not.toHaveBeenCalled()
  // The refused click has used up the refusal, so this one gets through without a new pointerdown.
  happen('click') // a screen reader's
  expect(clicked).toHaveBeenCalledTimes(1)
})
