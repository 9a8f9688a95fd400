import { act, screen } from '@testing-library/react-native'

type Phase = 'Grant' | 'Move' | 'End' | 'Release' | 'Terminate'

/** Tells the pad of that name about one finger. The pad lies at (20, 100) on the screen. */
export function touchPad(label: string, phase: Phase, x: number, y: number, { identifier = 0, force = 0 } = {}) {
  const touch = { identifier, force, locationX: x, locationY: y, pageX: x + 20, pageY: y + 100 }
  act(
    () => void screen.getByLabelText(label).props[`onResponder${phase}`]({ nativeEvent: { changedTouches: [touch] } }),
  )
}

/** One whole stroke through the points x0, y0, x1, y1, … */
export function drawStroke(label: string, points: number[], force = 0) {
  for (let i = 0; i < points.length; i += 2) {
    touchPad(label, i === 0 ? 'Grant' : 'Move', points[i] ?? 0, points[i + 1] ?? 0, { force })
  }
  touchPad(label, 'Release', 0, 0)
}
