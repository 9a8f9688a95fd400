import type * as phone from './everyPress'

const FINGER_REACH = 48
/** Who presses a mouse again holds it still. */
const MOUSE_REACH = 4

const PRESSING_KEYS = ['Enter', ' ']
/** Keys press what has the focus, wherever that has gone by itself. Another key between two presses moves it on purpose. */
const AT_FOCUS = { x: -1000, y: -1000 }

const OF_ONE_PRESS = ['touchstart', 'touchmove', 'touchend', 'touchcancel', 'mousedown', 'mouseup', 'click']

export const askAboutPresses: typeof phone.askAboutPresses = refuses => {
  let isRefused = false
  const hear = <Type extends keyof WindowEventMap>(type: Type, listener: (event: WindowEventMap[Type]) => void) =>
    window.addEventListener(type, listener, true)
  hear('pointerdown', ({ clientX: x, clientY: y, pointerType }) => {
    isRefused = refuses({ x, y }, pointerType === 'mouse' ? MOUSE_REACH : FINGER_REACH, true)
  })
  hear('keydown', ({ key }) => {
    isRefused = refuses(PRESSING_KEYS.includes(key) ? AT_FOCUS : null, 0, true)
  })
  for (const type of OF_ONE_PRESS)
    window.addEventListener(
      type,
      event => {
        if (!isRefused) return
        event.stopPropagation()
        if (type !== 'click') return
        event.preventDefault()
        isRefused = false // a voice or a screen reader may click next, without a press
      },
      true,
    )
  return {}
}
